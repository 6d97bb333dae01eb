namespace Ostrel.Client.Quests;

/// <summary>A click on what can be won opens its card.</summary>
internal static class PrizeNames
{
    /// <remarks>Above all windows: who speaks has a canvas of his own over the usual one.</remarks>
    public static void OpensCardOf(this InteractiveIcon icon, int thing)
    {
        icon.Id = thing;
        icon.Object.ExplainThing(thing);
        icon.ButtonClickEvent = id => icon.Resolve<IThingHintController>().ShowThingHint(id, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null, null, ECanvasType.Hint);
    }
}
