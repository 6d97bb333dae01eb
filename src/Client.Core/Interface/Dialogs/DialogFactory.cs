using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Opens the dialogs that all features use. Features add theirs as extension methods, beside the dialog itself: <code>public static
/// LevelupDialog ShowLevelupDialog(this DialogFactory dialogs, LevelUp message) => dialogs.Show&lt;LevelupDialog,
/// LevelUp&gt;(message);</code>
/// </summary>
public sealed class DialogFactory
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    /// <summary>For a window that the player has not opened, such as an invitation: see <see cref="EOpenedBy"/>.</summary>
    public DialogFactory ByOthers => By(EOpenedBy.Others);

    /// <summary>For a window at the end of something that the player has begun a while ago, such as a journey.</summary>
    public DialogFactory ByPlayerBefore => By(EOpenedBy.PlayerBefore);

    private EOpenedBy OpenedBy { get; init; }

    /// <summary>A new dialog that its caller fills and shows.</summary>
    public TDialog Get<TDialog>(string? name = null) where TDialog : Component, IDialog
    {
        var dialog = Stage.Prefabs().Make<TDialog>(name);
        if (OpenedBy != EOpenedBy.Player) dialog.OpenedBy = OpenedBy;
        return dialog;
    }

    /// <summary>A new dialog, filled and shown.</summary>
    public TDialog Show<TDialog, TParams>(TParams dialogParams, ECanvasType canvasType = ECanvasType.ModalWindow, string? name = null)
        where TDialog : BaseModalDialog<TParams>
    {
        var dialog = Get<TDialog>(name);
        dialog.ShowDialog(dialogParams, canvasType);
        return dialog;
    }

    /// <param name="icon">An owl without one.</param>
    public MessageBox ShowMessageBox(string caption, Sprite? icon, Action<EMessageBoxResult>? handler, string? message, params object?[] messageArgs) =>
        Ask<MessageBox, MessageBoxShowDialogParams>(new(caption, handler, message, messageArgs, icon ?? DefaultIcon));

    public MessageBox ShowErrorMessageBox(string error, params object?[] messageArgs) =>
        ShowMessageBox("messages.errors.common.caption", null, null, error, messageArgs);

    /// <param name="icon">An owl without one.</param>
    public ConfirmMessageBox ShowConfirmMessageBox(string caption, Sprite? icon, Action<EMessageBoxResult>? handler, string? message, params object?[] messageArgs) =>
        Ask<ConfirmMessageBox, MessageBoxShowDialogParams>(new(caption, handler, message, messageArgs, icon ?? DefaultIcon));

    /// <summary>Without a picture.</summary>
    public ConfirmMessageBox ShowConfirmMessageBox(string caption, Action<EMessageBoxResult>? handler, string? message, params object?[] messageArgs) =>
        Ask<ConfirmMessageBox, MessageBoxShowDialogParams>(new(caption, handler, message, messageArgs));

    public ConfirmMessageBoxWithDropDown ShowConfirmMessageBoxWithDropDown(
        string caption, Action<EMessageBoxResult, int> handler, IReadOnlyList<IntStringWrapper> options, string? message, params object?[] messageArgs) =>
        Ask<ConfirmMessageBoxWithDropDown, ConfirmMessageBoxWithDropDownParams>(new(caption, handler, options, message, messageArgs));

    public ConfirmMessageBoxWithCurrencyInput ShowConfirmMessageBoxWithCurrencyInput(
        string caption, ECurrencyType currencyType, Action<EMessageBoxResult, float> handler, string? message, params object?[] messageArgs) =>
        Ask<ConfirmMessageBoxWithCurrencyInput, ConfirmMessageBoxWithCurrencyInputParams>(new(caption, currencyType, handler, message, messageArgs));

    public MessageBoxWithHeader ShowMessageBoxWithHeader(
        string caption, Sprite? headerSprite, Action<EMessageBoxResult>? handler, string? message, string? finalizeText, params object?[] messageArgs) =>
        Ask<MessageBoxWithHeader, MessageBoxWithHeaderShowDialogParams>(new(caption, headerSprite ?? DefaultIcon, handler, message, finalizeText, messageArgs));

    /// <summary>For a price that is known.</summary>
    /// <param name="icon">An owl without one.</param>
    public PriceConfirmMessageBox ShowPriceConfirmMessageBox(
        string caption, Sprite? icon, Action<EMessageBoxResult>? handler, ICash cash, string? message, params object?[] messageArgs) =>
        Ask<PriceConfirmMessageBox, PriceConfirmMessageBoxParams>(new(caption, icon ?? DefaultIcon, handler, cash, message, messageArgs));

    /// <summary>For a price that the server has to be asked.</summary>
    /// <param name="icon">An owl without one.</param>
    public PriceConfirmMessageBoxRefreshByNetwork ShowPriceConfirmMessageBox(
        string caption, Sprite? icon, Action<EMessageBoxResult>? handler, EPriceKey priceKey, string? message, params object?[] messageArgs) =>
        ShowPriceConfirmMessageBox(caption, icon, handler, priceKey, ids: null, message, messageArgs);

    /// <summary>The same for what is done to several things.</summary>
    public PriceConfirmMessageBoxRefreshByNetwork ShowPriceConfirmMessageBox(
        string caption, Sprite? icon, Action<EMessageBoxResult>? handler, EPriceKey priceKey, IReadOnlyList<int>? ids, string? message, params object?[] messageArgs)
    {
        var box = Ask<PriceConfirmMessageBoxRefreshByNetwork, MessageBoxShowDialogParams>(new(caption, handler, message, messageArgs, icon ?? DefaultIcon));
        box.Ask(priceKey, ids);
        return box;
    }

    private DialogFactory By(EOpenedBy who) => new() { Stage = Stage, Atlases = Atlases, OpenedBy = who };

    internal Sprite? DefaultIcon => Atlases.GetMessageBoxIcon(EMessageBoxIcon.DEFAULT);

    private TBox Ask<TBox, TParams>(TParams boxParams) where TBox : BaseModalDialog<TParams> => Show<TBox, TParams>(boxParams, ECanvasType.MessageBox);
}

public static class DialogAccess
{
    /// <summary>The short way to a dialog: <c>Stage.Dialogs().ShowErrorMessageBox("troop.error.accept")</c>.</summary>
    public static DialogFactory Dialogs(this Stage stage) => stage.Resolve<DialogFactory>();
}
