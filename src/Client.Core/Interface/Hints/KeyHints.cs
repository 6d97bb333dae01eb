namespace Ostrel.Client.Interface;

/// <summary>What a key without words is for, or why it can't be pressed.</summary>
public static class KeyHints
{
    /// <summary>Says it beside the key while the mouse rests there. Calling it again changes the words.</summary>
    /// <param name="text">The key of a text; null says nothing.</param>
    public static void Explain(this SceneObject key, string? text)
    {
        var hint = HintManager.InitHint(key, EHintType.SIMPLE, 0);
        hint.Platform = EPlatform.Standalone;
        hint.DynamicHintShowCallback = (_, at) => text is null ? null : new SimpleTextHintProvider(key.Stage).ShowHint(at, key, key.Stage.Text(text));
    }
}
