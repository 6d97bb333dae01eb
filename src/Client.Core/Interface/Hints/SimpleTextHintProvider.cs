using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Explains by a text of the game: "tooltip.GROUP.ID".</summary>
public class SimpleTextHintProvider(Stage stage, string group = "") : IHintProvider
{
    protected Stage Stage => stage;

    public virtual SceneObject? ShowHint(EHintType hintType, int id, int subId, Vector2 position, SceneObject? source) =>
        ShowHint(position, source, PrepareString(GetString(id), source));

    public SceneObject? ShowHint(Vector2 position, SceneObject? source, string text)
    {
        var dialog = Instantiate();
        dialog.Object.Get<HintPositioner>()!.Position = position;
        dialog.ShowDialog(new(text), ECanvasType.Hint);
        return dialog.Object;
    }

    protected virtual string GetString(int id) => stage.Text($"tooltip.{group}.{id}");
    protected virtual string PrepareString(string text, SceneObject? source) => text;
    protected virtual SimpleHintDialog Instantiate() => stage.Prefabs().Make<SimpleHintDialog>();
}

/// <summary>How much experience there is, and how much is needed.</summary>
public sealed class ExpBarHintProvider(Stage stage) : SimpleTextHintProvider(stage, "toppanel")
{
    protected override string PrepareString(string text, SceneObject? source)
    {
        var user = Stage.Resolve<IUserData>().UserInfo;
        return string.Format(System.Globalization.CultureInfo.InvariantCulture, text, user?.Experience, user?.NextLevelExperience);
    }
}

/// <summary>Says on which key a button lies.</summary>
public interface IHotkeyOwner
{
    /// <summary>As it is printed on the key; null when there is none.</summary>
    string? KeyName { get; }
}

/// <summary>What a button does, and its key: "Look into your bag [B]".</summary>
public sealed class ButtonHintProvider(Stage stage) : SimpleTextHintProvider(stage, "buttons")
{
    protected override string PrepareString(string text, SceneObject? source) =>
        text.TrimStart() + (source?.Get<IHotkeyOwner>()?.KeyName is { } key ? $"[{Markup.Escape(key)}]" : "");
}
