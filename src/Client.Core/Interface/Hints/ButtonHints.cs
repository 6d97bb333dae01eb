namespace Ostrel.Client.Interface;

/// <summary>What a button without words is for, or why it can't be pressed.</summary>
public static class ButtonHints
{
    /// <summary>Says it beside the button while the mouse or the keyboard rests there. Calling it again changes the words.</summary>
    /// <param name="text">The key of a text; null says nothing.</param>
    public static void Explain(this SceneObject button, string? text)
    {
        var hint = HintManager.InitHint(button, EHintType.SIMPLE, 0);
        (hint.Platform, hint.Enabled) = (EPlatform.Standalone, text is not null);
        hint.DynamicHintShowCallback = (_, at) => new SimpleTextHintProvider(button.Stage).ShowHint(at, button, button.Stage.Text(text!));
    }

    /// <summary>What a thing is. What it gives stands on its card, which a click opens.</summary>
    public static void ExplainThing(this SceneObject icon, int thing)
    {
        icon.Explain(icon.Stage.Text($"items.item{thing}.name"), $"{icon.Stage.Text($"items.item{thing}.description")}\n{icon.Stage.Text("things.card_by_click")}");
        icon.Get<HintHolder>()!.ComesSoon = true; // a picture without a name is explained at once
    }

    /// <summary>The same for what has a name and a description of its own.</summary>
    public static void Explain(this SceneObject thing, string name, string about)
    {
        var hint = HintManager.InitHint(thing, EHintType.SIMPLE, 0);
        (hint.Platform, hint.Enabled) = (EPlatform.Standalone, true);
        hint.DynamicHintShowCallback = (_, at) => new SimpleNameDescriptionHintProvider(thing.Stage).ShowHint(new NameDescriptionDto(name, about), at, thing);
    }
}
