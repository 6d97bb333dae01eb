/*
 * Lets the player write a message to the whole world and see it beforehand as a chat line.
 * InitializeDialog ties the field to its draft, and each change runs ShowPreview, which renders
 * the text and decides whether the button can be used. A click closes the dialog and raises
 * SendMessageEvent; GlobalMessageController then asks for the price and, if the player agrees,
 * sends the text.
 */
namespace Ostrel.Client.Social;

/// <summary>Writes a message that is announced in the whole world. Below the field stands what all players will read.</summary>
public sealed class GlobalMessageDialog : BaseModalDialogWithCloseButton<object?>
{
    private const float Width = 560, TextHeight = 120, PreviewHeight = 62;
    private const string Texts = "dialogs.globalmessage.";

    /// <summary>
    /// GlobalMessageController empties the draft under this key when the player's own message comes
    /// back from the server, so both must use the same one.
    /// </summary>
    public const string Draft = "herald";

    private Label _preview = null!;

    public TextField MessageInputField { get; private set; } = null!;
    public Button OkButton { get; private set; } = null!;

    /// <summary>Told the text. The dialog has closed.</summary>
    public event Action<string>? SendMessageEvent;

    public static GlobalMessageDialog Build(SceneObject on)
    {
        var (skin, stage) = (on.Skin(), on.Stage);
        var dialog = on.Add<GlobalMessageDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window(stage.Text(Texts + "caption")).Grow();
        frame.Object.Rect().Middle(Width, 0);
        dialog.CloseButton = frame.Close;
        var sheet = frame.Inside.Sheet();
        sheet.Write(stage.Text(Texts + "message"), skin.Letters("card-name"), name: "MessageCaptionText");
        dialog.MessageInputField = sheet.InkPage(TextHeight, "MessageInputField");
        sheet.AddPurse();
        var preview = frame.Inside.Surface("well", "Preview");
        preview.Add<LayoutItem>().PreferredHeight = PreviewHeight;
        preview.Show(skin.Icon("horn")).Rect().At(new(0, 0.5f), new(12, 0), 36, 36);
        dialog._preview = preview.WriteLong("", skin.Body, name: "Words");
        dialog._preview.AlignY = AlignY.Middle;
        // The horn ends at 12 + 36 = 48, so a left edge of 60 keeps the words 12 away from it.
        dialog._preview.Rect().Fill(new Edges(60, 6, 14, 6));
        dialog.OkButton = frame.Inside.Button(stage.Text(Texts + "send"), Role.Primary, name: "OkButton");
        dialog.OkButton.Object.Add<LayoutItem>().PreferredHeight = 52;
        return dialog;
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        MessageInputField.Limit = TextLimits.Line;
        this.Resolve<Drafts>().Keep(Draft, MessageInputField);
        MessageInputField.Changed += ShowPreview;
        OkButton.Clicked += () =>
        {
            // Closes first, so that the question about the price doesn't open on top of this
            // dialog. If the player declines, the words are still in the draft.
            Close();
            SendMessageEvent?.Invoke(MessageInputField.Text);
        };
        // Sets the first state by hand, since the button must be blocked for an empty field before
        // anything has been typed.
        ShowPreview(MessageInputField.Text);
    }

    protected override TextField FirstField => MessageInputField;
    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => OkButton;

    private void ShowPreview(string text)
    {
        var hero = this.Resolve<IUserData>().UserInfo;
        // Uses the same kind of chat content as a global message, under the player's own name. An
        // empty text shows an ellipsis instead.
        _preview.Text = new ChatContent(new() { Type = (int)EChatMessageType.MSG_GLOBAL, Sender = hero?.Login, Text = text == "" ? "…" : text }, new(0, null)).Body ?? "";
        // Spaces alone don't count as a message: they are not replaced by the ellipsis above, but
        // the button stays blocked.
        OkButton.Usable = text.Trim() != "";
        // The hint tells why the button is blocked; null takes it away again.
        OkButton.Object.Explain(OkButton.Usable ? null : "dialogs.offlinemessage.write_text");
    }
}

public static class GlobalMessageDialogAccess
{
    /// <summary>
    /// The dialog needs no parameters: InitializeDialog doesn't read the null.
    /// </summary>
    public static GlobalMessageDialog ShowGlobalMessageDialog(this DialogFactory dialogs) => dialogs.Show<GlobalMessageDialog, object?>(null);
}
