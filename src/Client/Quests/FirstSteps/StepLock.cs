namespace Ostrel.Client.Quests;

/// <summary>Marks a button that a lesson keeps for later: it is grey, and its hint tells what comes first.</summary>
public sealed class StepLock : Component
{
    private HintHolder? _hint;
    private (Func<HintHolder, Vector2, SceneObject?>? Show, EPlatform Platform, bool IsEnabled) _before;

    /// <param name="instead">What to do first, in the player's language.</param>
    public static void Lock(Button button, string instead)
    {
        Unlock(button);
        var (on, stage) = (button.Object, button.Stage);
        var isExplained = on.Get<HintHolder>() is not null;
        var hint = on.Get<HintHolder>() ?? HintManager.InitHint(on, EHintType.SIMPLE, 0);
        var step = on.Add<StepLock>();
        (step._hint, step._before) = (hint, (hint.DynamicHintShowCallback, hint.Platform, isExplained && hint.Enabled));
        (hint.DynamicHintShowCallback, hint.Platform, hint.Enabled) = ((_, at) => new SimpleTextHintProvider(stage).ShowHint(at, on, instead), EPlatform.Standalone, true);
        button.Usable = false;
    }

    public static void Unlock(Button button)
    {
        foreach (var old in button.Object.Components.OfType<StepLock>().ToArray())
        {
            old.GiveHintBack();
            old.Destroy(); // with the end of this frame
        }
        button.Usable = true;
    }

    private void GiveHintBack()
    {
        if (_hint is not { } hint) return;
        (hint.DynamicHintShowCallback, hint.Platform, hint.Enabled) = _before;
        _hint = null;
    }
}
