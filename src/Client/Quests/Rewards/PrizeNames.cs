using Ostrel.Client.Things;

namespace Ostrel.Client.Quests;

/// <summary>What can be won is named where it is shown, and a click opens its card.</summary>
internal static class PrizeNames
{
    /// <summary>Writes the name as soon as it is known.</summary>
    public static void ShowNameOf(this Label label, int thing) => label.Resolve<GeneralThingInfoDescriptionManager>().Get(thing, known =>
    {
        if (label.IsAlive()) label.Text = known.Name;
    });

    public static void OpensCardOf(this InteractiveIcon icon, int thing)
    {
        icon.Id = thing;
        icon.ButtonClickEvent = id => icon.Resolve<IThingHintController>().ShowThingHint(id, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null, null, ECanvasType.ModalWindow);
    }
}
