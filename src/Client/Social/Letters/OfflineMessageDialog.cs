/*
 * Builds and runs the window for writing a letter. Build makes the fields and buttons, and
 * InitializeDialog then joins them to Drafts and to the events, so the widgets must exist by that
 * time. The send button merely raises SendMessageEvent, whose listener reads Login and Message
 * from the dialog. After a success FlyAway empties both drafts, plays the letter's departure and
 * closes.
 */
namespace Ostrel.Client.Social;

/// <summary>A letter to another hero, who may be away. It stays open until the server has taken it.</summary>
public sealed class OfflineMessageDialog : BaseModalDialogWithCloseButton<object?>
{
    private const float Width = 560, TextHeight = 180;
    private const string Texts = "dialogs.offlinemessage.";

    private const string Addressee = "addressee", Letter = "letter";

    public TextField LoginInputField { get; private set; } = null!;
    public TextField MessageInputField { get; private set; } = null!;
    public Button InfoButton { get; private set; } = null!;
    public Button OkButton { get; private set; } = null!;

    public string Login => LoginInputField.Text.Trim();
    /// <summary>
    /// Not trimmed, so that the player's own spacing stays in the letter; only the test for
    /// emptiness trims it.
    /// </summary>
    public string Message => MessageInputField.Text;

    public event Action? SendMessageEvent;

    /// <summary>Told the name about which the player wants to know more.</summary>
    public event Action<string>? InfoEvent;

    public static OfflineMessageDialog Build(SceneObject on)
    {
        var stage = on.Stage;
        var dialog = on.Add<OfflineMessageDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window(stage.Text(Texts + "caption")).Grow();
        frame.Object.Rect().Middle(Width, 0);
        dialog.CloseButton = frame.Close;
        var sheet = frame.Inside.Sheet();
        (dialog.LoginInputField, dialog.InfoButton) = sheet.Addressee();
        dialog.MessageInputField = sheet.InkPage(TextHeight, "MessageInputField");
        dialog.MessageInputField.Hint = stage.Text(Texts + "hint");
        sheet.AddPurse();
        dialog.OkButton = frame.Inside.Answers().Answer(Texts + "send", Role.Primary, "OkButton", "mail");
        return dialog;
    }

    /// <summary>Shows that the letter was sent, and closes.</summary>
    public void FlyAway()
    {
        const float seconds = 0.45f, small = 0.15f, high = 480;
        var drafts = this.Resolve<Drafts>();
        // Uses the same two keys that InitializeDialog gave to Keep, so that a letter already sent
        // isn't left as a draft.
        drafts[Addressee] = drafts[Letter] = "";
        // Takes the window and not the dark ground, which Build added first and which must stay in
        // place while it fades.
        var letter = Object.Children.First(static child => child.Get<DialogGround>() is null);
        letter.ScaleTo(small, seconds).With(Ease.In);
        letter.MoveTo(letter.Rect().AnchoredPosition + new Vector2(high / 2, high), seconds).With(Ease.In);
        Object.FadeTo(0, seconds).With(Ease.In);
        Object.Need<Group>().TakesInput = false; // it is on its way
        var timer = Object.Add<CoroutineTimer>();
        timer.timeout = seconds;
        // Closing waits for the same 0.45 seconds as the animations; closing at once would cut
        // them off.
        timer.ActionEvent += Close;
    }

    protected override void InitializeDialog(object? dialogParams)
    {
        var drafts = this.Resolve<Drafts>();
        MessageInputField.Limit = TextLimits.Letter;
        drafts.Keep(Addressee, LoginInputField);
        drafts.Keep(Letter, MessageInputField);
        OkButton.Clicked += () => SendMessageEvent?.Invoke();
        InfoButton.Clicked += () => InfoEvent?.Invoke(Login);
        LoginInputField.Changed += _ => ShowWhatIsMissing();
        MessageInputField.Changed += _ => ShowWhatIsMissing();
        // Neither field need have changed yet, so the first state of the button is set by hand,
        // after Keep has had the fields.
        ShowWhatIsMissing();
    }

    protected override TextField FirstField => Login == "" ? LoginInputField : MessageInputField;
    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => OkButton;

    /// <summary>
    /// Names one lack at a time, the addressee first. Two blanks as the name give "write_login",
    /// whatever the text; a name with a blank text gives "write_text"; with both filled the button
    /// is usable and its explanation is null.
    /// </summary>
    private void ShowWhatIsMissing()
    {
        var hasName = Login != "";
        OkButton.Usable = hasName && Message.Trim() != "";
        OkButton.Object.Explain(OkButton.Usable ? null : Texts + (hasName ? "write_text" : "write_login"));
    }
}

public static class OfflineMessageDialogAccess
{
    public static OfflineMessageDialog ShowOfflineMessageDialog(this DialogFactory dialogs) => dialogs.Show<OfflineMessageDialog, object?>(null);
}
