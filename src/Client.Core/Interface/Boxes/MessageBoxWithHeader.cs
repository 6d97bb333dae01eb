/*
 * Adds a header picture and an optional last line to the plain message box, after the base has
 * filled title, message and button.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>News with a wide picture on top and a last line below.</summary>
public sealed class MessageBoxWithHeader : BaseMessageBox<MessageBoxWithHeaderShowDialogParams>
{
    public Picture CaptionImage { get; set; } = null!;
    public Label FinalizeText { get; set; } = null!;

    protected override void InitializeDialog(MessageBoxWithHeaderShowDialogParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        CaptionImage.Sprite = dialogParams.Icon;
        FinalizeText.Object.Active = dialogParams.FinalizeText is not null;
        // Gets no MessageArgs, unlike caption and message, so this text can't use them.
        if (dialogParams.FinalizeText is { } text) FinalizeText.Text = this.Text(text);
    }
}
