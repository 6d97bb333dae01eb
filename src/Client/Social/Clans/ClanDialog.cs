namespace Ostrel.Client.Social;

/// <summary>What all dialogs about clans have: a title, a cross that closes them, and mostly a main button, which Return presses, too.</summary>
public abstract class ClanDialog<TParams> : BaseModalDialogWithCloseButton<TParams>
{
    public Label CaptionText { get; internal set; } = null!;
    public Button OkButton { get; internal set; } = null!;

    protected override bool IsAutoCloseDialog() => true;

    protected override Button? MainButton => OkButton;
}
