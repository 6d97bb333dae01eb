/*
 * Asks for a hero's name on behalf of either altar. Build makes one window without texts or
 * colours, and InitializeDialog gives it those of the altar it is shown for. While a name is
 * typed, CheckLogin decides whether the buttons can be pressed. OkButton only raises
 * SendMessageEvent; the owner reads Login, sends the request and closes the dialog.
 */
namespace Ostrel.Client.Social;

public enum EAltar { Life, Destruction }

/// <summary>Asks an altar for something that concerns a hero. It stays open until its owner has heard that it is done.</summary>
public sealed class AltarDialog : BaseModalDialogWithCloseButton<EAltar>
{
    private const float Width = 500, AltarHeight = 168, Stone = 132, InfoSize = 42;

    private Picture _light = null!, _stone = null!;
    private Label _caption = null!, _loginCaption = null!;
    private TextField _login = null!;
    private SceneObject _sparks = null!;

    public Button OkButton { get; private set; } = null!;

    /// <summary>Tells about the hero whose name was typed.</summary>
    public Button InfoButton { get; private set; } = null!;

    public string Login => _login.Text.Trim();

    public event Action? SendMessageEvent;

    public static AltarDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<AltarDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window("").Grow();
        // The height of 0 is only a start: Grow lets the window follow its content.
        frame.Object.Rect().Middle(Width, 0);
        (dialog.CloseButton, dialog._caption) = (frame.Close, frame.Title);
        dialog.AddAltar(frame.Inside);
        dialog._loginCaption = frame.Inside.Write("", skin.Strong, name: "LoginCaption");
        var line = frame.Inside.Add("Line");
        line.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        dialog._login = line.Field(name: "LoginField");
        // Leaves 42 and a gap free on the right for the info button.
        dialog._login.Rect().Fill(new Edges(0, 0, InfoSize + skin.Gap, 0));
        dialog.InfoButton = line.InfoButton(InfoSize);
        dialog.InfoButton.Rect().UpperRight(0, 0, InfoSize, InfoSize);
        dialog.OkButton = frame.Inside.BigButton("", name: "OkButton");
        dialog.OkButton.Object.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight;
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override Button? MainButton => OkButton;

    /// <summary>
    /// Uses the button and the field that Build assigns. CheckLogin is also called directly,
    /// because an untouched field reports no change and the buttons would otherwise start out
    /// usable.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        OkButton.Clicked += () => SendMessageEvent?.Invoke();
        _login.Changed += _ => CheckLogin();
        CheckLogin();
    }

    protected override void InitializeDialog(EAltar altar)
    {
        // The key picks the altar's own texts: Life gives
        // "dialogs.altaroflife.logininput.caption".
        var (key, isLife) = (altar == EAltar.Life ? "altaroflife" : "altarofdestruction", altar == EAltar.Life);
        _caption.Text = this.Text($"dialogs.{key}.logininput.caption");
        _loginCaption.Text = this.Text($"dialogs.{key}.logininput.login");
        OkButton.Caption().Text = this.Text(isLife ? "bottompanel.altar.life" : "bottompanel.altar.destruction");
        _stone.Sprite = this.Skin().Icon(isLife ? "altar" : "dark altar");
        var material = this.Skin().Material(isLife ? "leaf" : "crimson");
        _light.Colour = material.Light.Fade(0.55f);
        _sparks.Get<AltarSparks>()!.Colour = material.Light;
    }

    /// <summary>Canvases lie above those that were there before them.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas) => _sparks.Active = true;

    protected override TextField FirstField => _login;

    /// <summary>
    /// Login is trimmed, so a name of blanks alone counts as none and keeps both buttons off.
    /// </summary>
    private void CheckLogin() => OkButton.Usable = InfoButton.Usable = Login != "";

    private void AddAltar(SceneObject inside)
    {
        var skin = inside.Skin();
        var well = inside.Surface("well", "Altar");
        well.Add<LayoutItem>().PreferredHeight = AltarHeight;
        var room = well.Add("Room");
        room.Rect().Fill(2);
        // The light is 460 by 300, far higher than the altar's 168; the mask cuts off what reaches
        // beyond the room.
        room.Add<Mask>();
        _light = room.Show(skin["glow"], "Light");
        _light.KeepsShape = false;
        _light.Rect().At(new(0.5f, 0.35f), Vector2.Zero, 460, 300);
        // Has no picture yet: InitializeDialog chooses the stone by the altar.
        _stone = room.Show(null, "Stone");
        _stone.Rect().Middle(Stone, Stone);
        _sparks = room.Add("Sparks");
        _sparks.Rect().Fill();
        _sparks.Add<Canvas>().TakesInput = false; // of their own, so that nothing else is drawn anew
        _sparks.Add<AltarSparks>();
        // Kept off until DoBeforeShowDialogModification, when the dialog's own canvas is there.
        // Switched on earlier, the sparks' canvas would lie beneath it.
        _sparks.Active = false;
    }
}
