using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public record PriceConfirmMessageBoxParams(string Caption, Sprite? Icon, Action<EMessageBoxResult>? Handler, ICash Cash, string? Message, object?[] MessageArgs)
    : MessageBoxShowDialogParams(Caption, Handler, Message, MessageArgs, Icon);

/// <summary>Asks whether something is worth its price.</summary>
public abstract class BasePriceConfirmMessageBox<TParams> : BaseConfirmMessageBox<TParams> where TParams : MessageBoxShowDialogParams
{
    /// <summary>Holds caption and price.</summary>
    public SceneObject PriceRow { get; set; } = null!;
    public PricePanel PricePanel { get; set; } = null!;
    public Label PriceCaptionText { get; set; } = null!;

    /// <summary>What the price would leave in the purse; a box may do without.</summary>
    public Label? PurseText { get; set; }

    public void UpdatePrice(ICash cash)
    {
        PricePanel.UpdatePrice(cash);
        PriceRow.Active = true;
        PurseText?.ShowPurseAfter(cash);
    }

    protected override void InitializeDialog(TParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        PriceCaptionText.Text = this.Text("messages.confirmsprice.common.currency_caption.cost");
    }
}

/// <summary>A box for a price that the caller knows.</summary>
public sealed class PriceConfirmMessageBox : BasePriceConfirmMessageBox<PriceConfirmMessageBoxParams>
{
    protected override void InitializeDialog(PriceConfirmMessageBoxParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        UpdatePrice(dialogParams.Cash);
    }
}

/// <summary>A box for a price that only the server knows. Until it has answered, only the way back is open.</summary>
public sealed class PriceConfirmMessageBoxRefreshByNetwork : BasePriceConfirmMessageBox<MessageBoxShowDialogParams>
{
    private ResponseCallbackContext? _answers;

    public SceneObject? LoadingIndicator { get; set; }

    /// <summary>Asks for the price. While the same price is being asked for by another box, this one waits in vain.</summary>
    public void Ask(EPriceKey priceKey, IReadOnlyList<int>? ids)
    {
        _answers = new(this.Resolve<INetworkConnection>());
        BaseRequest<SystemPriceResponseMessage> request = ids is null ? new SystemPriceRequest(priceKey) : new SystemPriceWithListRequest(priceKey, ids);
        _answers.Ask(request, UpdateByPriceMessage, disableTwiceSendValue: (int)priceKey);
    }

    public void UpdateByPriceMessage(SystemPriceResponseMessage price)
    {
        if (Object.IsDestroyed) return;
        LoadingIndicator.OrNull()?.Destroy();
        var cash = new Cash(price.Talls ?? 0, price.Gold ?? 0, price.Crystal ?? 0, price.Warrior ?? 0, price.Relict ?? 0, price.Trophy ?? 0);
        ContentText!.Object.Active = MbOkButton.Usable = true;
        UpdatePrice(cash);
    }

    protected override void InitializeDialog(MessageBoxShowDialogParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        ContentText!.Object.Active = MbOkButton.Usable = false;
    }

    protected override void OnDestroyed()
    {
        _answers?.Destroy();
        base.OnDestroyed();
    }
}
