namespace Ostrel.Client.Quests;

/// <summary>Marks a button that a lesson keeps for later: it is grey and without a hint, and a click on it lets Iskra say what comes first.</summary>
public sealed class StepLock : Component, IClickHandler
{
    private HintHolder? _hint;
    private string _instead = "";

    /// <param name="instead">What to do first, in the player's language.</param>
    public static void Lock(Button button, string instead)
    {
        Unlock(button);
        var step = button.Object.Add<StepLock>();
        step._instead = instead;
        if (button.Object.Get<HintHolder>() is { Enabled: true } hint) (step._hint, hint.Enabled) = (hint, false);
        button.Usable = false;
    }

    public static void Unlock(Button button)
    {
        foreach (var old in button.Object.Components.OfType<StepLock>().ToArray())
        {
            old._hint?.Enabled = true;
            old._hint = null;
            old.Destroy(); // with the end of this frame
        }
        button.Usable = true;
    }

    void IClickHandler.OnClick(PointerEvent e) => this.Resolve<HelperArrows>().Insist(_instead);
}
