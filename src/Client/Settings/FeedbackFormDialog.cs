/*
 * A letter passes through here in three steps. Build makes the field to write in, InitializeDialog
 * fills it from the draft that Feedback holds, and OnButtonClick checks it and tells the handler
 * through the base class. The handler reads Message, so that is set first. When the form goes,
 * OnDestroyed puts the text back into the draft, where the next form finds it.
 */
namespace Ostrel.Client.Settings;

/// <summary>A letter to the support. It stays open until it has been sent, and nothing that was written is lost.</summary>
public sealed class FeedbackFormDialog : ConfirmMessageBox
{
    private const float Width = 560, PageHeight = 214;
    private const string Texts = "initialize_game.support_dialog.";

    public TextField MessageInputField { get; private set; } = null!;

    /// <summary>What was written, without blanks around it.</summary>
    public string Message { get; private set; } = "";

    public static FeedbackFormDialog Build(SceneObject on)
    {
        var dialog = on.Add<FeedbackFormDialog>();
        var inside = on.Box(dialog, Width);
        inside.Write(on.Stage.Text(Texts + "subject"), on.Skin().Strong, name: "MesageLabelText");
        dialog.MessageInputField = inside.WritingPage(name: "MessageInputField");
        dialog.MessageInputField.Object.Add<LayoutItem>().PreferredHeight = PageHeight;
        inside.WriteLong(on.Stage.Text(Texts + "log"), on.Skin().Body.At(14).In(on.Skin().Soft), name: "LogText");
        return dialog;
    }

    protected override void InitializeDialog(MessageBoxShowDialogParams dialogParams)
    {
        // MB_OK must leave the form open while the letter is sent, so the other answers call Close
        // themselves in OnButtonClick.
        AutoClose = false;
        base.InitializeDialog(dialogParams);
        MessageInputField.Text = this.Resolve<Feedback>().Draft;
    }

    protected override void OnDestroyed()
    {
        // The draft keeps the text as typed, blanks included; only Message is trimmed.
        this.Resolve<Feedback>().Draft = MessageInputField.Text;
        base.OnDestroyed();
    }

    protected override TextField FirstField => MessageInputField;

    protected override void OnButtonClick(EMessageBoxResult result)
    {
        if (result != EMessageBoxResult.MB_OK)
        {
            Close();
            return;
        }
        Message = MessageInputField.Text.Trim();
        // Text of nothing but blanks trims to "", so the handler hears nothing: the player gets an
        // error and is put back into the field.
        if (Message != "") base.OnButtonClick(result);
        else
        {
            Stage.ShowErrorNotification(Texts + "description_empty");
            MessageInputField.Select();
        }
    }
}

public static class FeedbackDialogs
{
    /// <param name="handler">Hears that something was written and is to be sent. It closes the form.</param>
    public static FeedbackFormDialog ShowFeedbackFormDialog(this DialogFactory dialogs, Action<EMessageBoxResult> handler) =>
        dialogs.Show<FeedbackFormDialog, MessageBoxShowDialogParams>(new("initialize_game.support_dialog.caption", handler, null, []));
}
