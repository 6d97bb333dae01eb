/*
 * Leads from the horn's button to the confirmation of a summon. OpenDialog shows the dialog and
 * asks the server for the list, which fills the dialog when it comes. Choose closes the dialog,
 * stores the chosen user in QuickSlots and opens the confirmation; when that closes, the stored
 * user is cleared.
 */
namespace Ostrel.Client.Combat;

/// <summary>Asks whom the horn is to call, and hands the choice over to the confirmation.</summary>
public sealed class SummonPlayerDialogController : Controller
{
    private SummonPlayerDialog? _dialog;

    [Dependency] public IUserData UserData { get; init; } = null!;

    private QuickSlotsButtonStateHolder QuickSlots => UserData.Get<CombatData>().ButtonManager.QuickSlots;

    protected override void OnStarted()
    {
        // The list may arrive after the dialog was closed, and is then dropped.
        On<MercenaryListResponceMessage>(MERCENARY_LIST_RESPONCE, list => _dialog.OrNull()?.FillContent(list));
        Stage.ResolveController<CombatButtonsController>()!.SummonRequested += OpenDialog;
        Stage.ResolveController<ConfirmActionDialogController>()!.Closed += () => QuickSlots.Called = null;
    }

    private void OpenDialog()
    {
        // A second request while the dialog is open changes nothing.
        if (_dialog.OrNull() is not null) return;
        _dialog = Stage.Dialogs().Show<SummonPlayerDialog, object?>(null);
        _dialog.CloseButtonClicked += CloseDialog;
        _dialog.SummonButtonClicked += Choose;
        Send(new MercenaryListRequest());
    }

    private void Choose()
    {
        // The player is taken before CloseDialog, which lets go of the dialog that holds the
        // selection.
        if (_dialog?.SelectedPlayer is not { } player) return;
        CloseDialog();
        QuickSlots.DescribeSummon(Stage.Text("combat.gui.combatbutton.summon.summon_enabled.description", Markup.Escape(player.Login ?? ""), player.Level));
        var confirm = Stage.ResolveController<ConfirmActionDialogController>()!;
        // Must come before Called is set: the Closed handler sets it to null, so closing
        // afterwards would wipe out the new choice.
        confirm.Close();
        QuickSlots.Called = player.UserId;
        confirm.OpenDialog(QuickSlots, QuickSlotsButtonStateHolder.SummonEnabledButtonId);
    }

    private void CloseDialog()
    {
        _dialog.OrNull()?.Close();
        _dialog = null;
    }
}

/// <summary>Asks who can be called.</summary>
public sealed class MercenaryListRequest() : BaseRequest(MERCENARY_LIST_REQUEST, new EmptyMessage());
