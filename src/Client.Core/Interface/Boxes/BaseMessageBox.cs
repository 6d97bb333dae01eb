using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Tells something short, and closes with its answer. Return means OK.</summary>
public abstract class BaseMessageBox<TParams> : BaseModalDialog<TParams> where TParams : MessageBoxShowDialogParams
{
    private const int LongText = 200;
    private const float WiderForLongText = 1.6f;

    public event Action<EMessageBoxResult>? PressedHandler;

    public Label CaptionText { get; set; } = null!;
    public Button MbOkButton { get; set; } = null!;
    public Label? ContentText { get; set; }
    public Picture? MessageImage { get; set; }

    /// <summary>Off: the box stays until its owner closes it.</summary>
    public bool AutoClose { get; set; } = true;

    protected override void InitializeDialog(TParams dialogParams)
    {
        MbOkButton.Clicked += () => OnButtonClick(EMessageBoxResult.MB_OK);
        CaptionText.Text = this.Text(dialogParams.Caption, dialogParams.MessageArgs);
        if (dialogParams.Handler is { } handler) PressedHandler += handler;
        if (ContentText is not null)
        {
            ContentText.Text = dialogParams.Message is { } message ? Shorten(this.Text(message, dialogParams.MessageArgs)) : "";
            ContentText.Object.Active = dialogParams.Message is not null;
            if (ContentText.Text.Length > LongText) DialogWindow!.Rect().Width *= WiderForLongText;
        }
        if (MessageImage is null) return;
        MessageImage.Sprite = dialogParams.Icon;
        MessageImage.Object.Active = dialogParams.Icon is not null;
        // Faces are square, the owl is not: both begin beside the first line.
        if (dialogParams.Icon is { } icon && MessageImage.Object.Get<LayoutItem>() is { } item) item.MaximumHeight = item.PreferredWidth * icon.Size.Y / icon.Size.X;
    }

    private static string Shorten(string text) => text.Length <= Limits.BoxLetters ? text : text[..Limits.BoxLetters] + "…";

    protected virtual void OnButtonClick(EMessageBoxResult result)
    {
        PressedHandler?.Invoke(result);
        if (AutoClose) Close();
    }

    protected override Button? MainButton => MbOkButton;
}

/// <summary>
/// Asks something that can be declined. The question is the title, and the button its verb. Their words stand beside the text or
/// the caption that the caller names: KEY.ask for the title, KEY.yes and KEY.no for the buttons.
/// </summary>
public abstract class BaseConfirmMessageBox<TParams> : BaseMessageBox<TParams> where TParams : MessageBoxShowDialogParams
{
    private const float WidestTitle = 620;

    public Button MbCancelButton { get; set; } = null!;

    protected override void InitializeDialog(TParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        MbCancelButton.Clicked += () => OnButtonClick(EMessageBoxResult.MB_CANCEL);
        if (Beside("ask") is { } question) CaptionText.Text = this.Text(question, dialogParams.MessageArgs);
        DialogWindow!.Rect().Width = Math.Max(DialogWindow!.Rect().Width, Math.Min(CaptionText.OwnSize.X + 2 * Object.Skin().Wide, WidestTitle));
        if (Beside("yes") is { } yes) this.Resolve<ResourceStrings>().LocalizeButton(MbOkButton, yes);
        if (Beside("no") is { } no) this.Resolve<ResourceStrings>().LocalizeButton(MbCancelButton, no);

        string? Beside(string word) => Array.Find([$"{dialogParams.Message}.{word}", $"{dialogParams.Caption}.{word}"], this.Resolve<ResourceStrings>().IsKeyPresent);
    }

    protected override void CloseByKey() => MbCancelButton.Click();
}

public sealed class MessageBox : BaseMessageBox<MessageBoxShowDialogParams>;

public class ConfirmMessageBox : BaseConfirmMessageBox<MessageBoxShowDialogParams>;
