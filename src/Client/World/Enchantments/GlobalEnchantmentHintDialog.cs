/*
 * Puts the hint panel on a card near the upper left corner. Build wires the cross and the click
 * beside the card to closing, and InitializeDialog hands the response message to the panel.
 * GlobalEnchantmentsController closes an open one before it shows the next.
 */
namespace Ostrel.Client.World;

/// <summary>What one of the long effects on the hero does, and how long it will still last.</summary>
public sealed class GlobalEnchantmentHintDialog : BaseModalDialogWithCloseButton<EnchantmentHintByGroupResponseMessage>
{
    private const float Width = 340, Left = 16, Top = 186;

    private GlobalEnchantmentHintPanel _panel = null!;

    public static GlobalEnchantmentHintDialog Build(SceneObject on)
    {
        on.Rect().Fill();
        var dialog = on.Add<GlobalEnchantmentHintDialog>();
        var card = on.Card(Width);
        card.Rect().UpperLeft(Left, Top, Width, 0);
        card.Add<BesideClick>();
        dialog.CloseButton = card.CardCross();
        dialog._panel = card.Build("Panel", GlobalEnchantmentHintPanel.Build);
        card.Add<ModalDialogAutoClose>().WindowCloseEvent = dialog.Close;
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override void InitializeDialog(EnchantmentHintByGroupResponseMessage message) => _panel.SetData(message);
}
