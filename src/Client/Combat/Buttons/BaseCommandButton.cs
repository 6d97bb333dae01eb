using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// A button at the lower edge of a fight: a picture with its name below. A stone tells for which phase it stands; when the phase
/// changes, the picture turns over like a coin.
/// </summary>
public abstract class BaseCommandButton : BaseStateButton
{
    public const float Width = 104, Height = 88, ImageSize = 52;
    private const float SecondsToTurn = 0.12f;

    /// <summary>How wide the coin is while it stands on its edge. With nothing, a slow frame would show a button without a picture.</summary>
    private const float Edge = 0.3f;

    private Picture _light = null!, _stone = null!;
    private Label _keyName = null!;
    private RoundType? _round;

    /// <summary>The most important command has a role that stands out.</summary>
    protected virtual Role Role => Role.Secondary;

    /// <summary>Around its body.</summary>
    protected virtual float Margin => 0;

    /// <summary>Nothing but a light while the pointer is on it.</summary>
    protected virtual Look Plain => this.Skin().Looks.MenuRow;

    /// <summary>The name under the picture.</summary>
    public Label BottomText { get; private set; } = null!;

    /// <summary>Why the command is of no use now; null if it is. The hint of the button shows it, or else what the command is for.</summary>
    public string? Refusal
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value is not null) Object.Explain(BottomText.Text, value);
            else HintManager.InitHint(Object, EHintType.BUTTONS, Object.Get<HintHolder>()!.Id).DynamicHintShowCallback = null;
        }
    }

    /// <param name="text">The key of its name.</param>
    /// <param name="action">What its key on the keyboard does; a hint with the same number explains it.</param>
    public static T Build<T>(SceneObject on, string icon, string text, EHotkeyActions action) where T : BaseCommandButton, new()
    {
        var skin = on.Skin();
        var command = on.Add<T>();
        on.Add<LayoutItem>().PreferredWidth = Width;
        on.Add<Picture>().Colour = Colour.Clear;
        command.Button = on.Add<Button>();
        command._light = on.Show(null, "Light");
        command._light.KeepsShape = false;
        command._light.Rect().Fill(new Edges(command.Margin, command.Margin));
        on.Add<ButtonClickSound>();
        command.ButtonImage = on.Show(skin.Icon(icon), "ButtonImage");
        command.ButtonImage.Rect().Upper(9, ImageSize, ImageSize);
        command.Button.Wear(command.ButtonImage, skin.Looks.ButtonPicture);
        command.BottomText = on.Write(on.Stage.Text(text), skin.Strong.At(14), AlignX.Middle, "BottomText");
        command.BottomText.Rect().AlongBottom(20, bottom: 7, left: 2, right: 2);
        command.Button.Wear(command.BottomText, skin.Looks.ButtonLetters(command.Role, command.BottomText.Style));
        command.Button.OnKey(action);
        HintManager.InitHint(on, EHintType.BUTTONS, (int)action).Platform = EPlatform.Standalone;
        command._keyName = on.Write("", skin.Small, name: "KeyName");
        command._keyName.Rect().UpperLeft(11, 7, 30, 18);
        command._keyName.Object.Add<HiddenWhileWriting>();
        if (command.Role == Role.Primary) command.Button.Wear(command._keyName, skin.Looks.ButtonLetters(command.Role, skin.Small));
        command._stone = on.Show(skin["stone-ash"], "Phase");
        command._stone.Rect().UpperRight(20, 8, 14, 14);
        command.RefreshImages();
        return command;
    }

    /// <summary>Looks as this phase wants it.</summary>
    public void ChangeButtonViewByRoundType(RoundType roundType)
    {
        if (_round == roundType) return;
        var isFirst = _round is null;
        _round = roundType;
        if (isFirst) RefreshImages();
        else ButtonImage.Object.Count(1, Edge, SecondsToTurn, Turn).Then(() =>
        {
            RefreshImages();
            ButtonImage.Object.Count(Edge, 1, SecondsToTurn, Turn);
        });
    }

    protected override void RefreshImages()
    {
        var skin = this.Skin();
        _stone.Sprite = skin[Disabled ? "stone-ash" : _round == RoundType.WALK_ROUND ? "stone-teal" : "stone-amber"];
        Button.Wear(_light, Activated ? new(new(skin["row-selected"], Colour.White)) : Plain);
    }

    protected override void OnStarted() => _keyName.Text = Object.Get<IHotkeyOwner>()?.KeyName ?? "";

    private void Turn(float width) => ButtonImage.Transform.LocalScale = new(width, 1, 1);
}
