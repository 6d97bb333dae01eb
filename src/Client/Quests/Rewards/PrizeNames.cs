namespace Ostrel.Client.Quests;

/// <summary>A click on what can be won opens its card.</summary>
internal static class PrizeNames
{
    public static void OpensCardOf(this InteractiveIcon icon, int thing)
    {
        icon.Id = thing;
        icon.ButtonClickEvent = id => icon.Resolve<IThingHintController>().ShowThingHint(id, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null, null, ECanvasType.ModalWindow);
    }
}
