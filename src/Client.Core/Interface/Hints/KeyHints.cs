using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What a key without words is for, or why it can't be pressed.</summary>
public static class KeyHints
{
    private static readonly Vector2 Above = new(-20, 50);

    /// <summary>Says it above the key while the mouse rests there. Calling it again changes the words.</summary>
    /// <param name="text">The key of a text; null says nothing.</param>
    public static void Explain(this SceneObject key, string? text)
    {
        var hint = HintManager.InitHint(key, EHintType.SIMPLE, 0);
        (hint.Platform, hint.DynamicHintShowCallback) = (EPlatform.Standalone, (_, _) =>
        {
            if (text is null) return null;
            var above = key.Rect().ToWorld(new(0, key.Rect().Height)) + Above * Canvas.Of(key)!.Scale;
            return new SimpleTextHintProvider(key.Stage).ShowHint(above, key, key.Stage.Text(text));
        });
    }
}
