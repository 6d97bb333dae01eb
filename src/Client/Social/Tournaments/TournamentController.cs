/*
 * Leads the player from the list of tournaments to a sign-up. MakeRegistration asks for the list,
 * ShowList opens it, and a choice there reaches Register, which goes by the tournament's type:
 * straight on, through typed names or through a clan's team. Each way ends in SignUp, whose answer
 * comes to ShowResult. The dialogs are kept in fields so that this answer can close them.
 */
namespace Ostrel.Client.Social;

/// <summary>Shows the tournaments, and signs the player up: alone, with a team of his own, or with one of his clan.</summary>
public sealed class TournamentController : Controller
{
    private TournamentListDialog? _currentDialog;
    private TournamentClanRegistrationDialog? _tournamentClanRegistrationDialog;
    private SingleEliminationRegistrationDialog? _singleEliminationRegistrationDialog;

    protected override void OnStarted()
    {
        // Both answers are handled here, which is why MakeRegistration and SignUp take no
        // callback.
        On<TournamentListResponseMessage>(TARVO3D_TOURNAMENT_LIST_RESPONSE, ShowList);
        On<BooleanStringMessage>(TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE, ShowResult);
    }

    /// <summary>Asks for the tournaments that one can join.</summary>
    public void MakeRegistration() => SendAndWait(new TournamentListRequest(), TARVO3D_TOURNAMENT_LIST_RESPONSE);

    private void ShowList(TournamentListResponseMessage list)
    {
        _currentDialog.OrNull()?.Close();
        // Cleared as well as closed, so that an empty list leaves no old dialog in the field.
        _currentDialog = null;
        if (list.Tournaments.Count == 0)
        {
            Stage.ShowInformationNotification("tournament.empty");
            return;
        }
        _currentDialog = Stage.Dialogs().Show<TournamentListDialog, TournamentListResponseMessage>(list);
        _currentDialog.MakeRegistrationEvent += Register;
    }

    private void Register(TournamentInfoMessage tournament)
    {
        switch ((ETournamentType)tournament.Type)
        {
            case ETournamentType.SINGLE_ELIMINATION: RegisterTeam(tournament); break;
            case ETournamentType.SWISS_SYSTEM_CLAN_TEAM: RegisterClan(tournament); break;
            // Types without a case of their own need no names: the player signs up alone, once the
            // fee is settled.
            default: Pay(tournament, () => new TournamentRegistrationRequest(tournament.Id)); break;
        }
    }

    private void RegisterTeam(TournamentInfoMessage tournament)
    {
        // The handlers use the local variable, so they stay with this dialog even when the field
        // holds a later one.
        var dialog = _singleEliminationRegistrationDialog = Stage.Dialogs().Show<SingleEliminationRegistrationDialog, TournamentInfoMessage>(tournament);
        dialog.InfoEvent += login => Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(0, login);
        // The names are read when the request is made, after the player has agreed to a fee. The
        // empty list stands for the reserve.
        dialog.ConfirmAction += () => Pay(tournament, () => new TeamTournamentRegistrationRequest(tournament.Id, dialog.Logins, []));
    }

    private void RegisterClan(TournamentInfoMessage tournament)
    {
        var dialog = _tournamentClanRegistrationDialog = Stage.Dialogs().Show<TournamentClanRegistrationDialog, TournamentInfoMessage>(tournament);
        dialog.ConfirmEvent += () => SignUp(new TeamTournamentRegistrationRequest(tournament.Id, dialog.MainMembers, dialog.ReserveMembers));
        Ask(new ClanMembersRequest(0), clan =>
        {
            // The clan's answer may come after the dialog was closed; it is then dropped.
            if (dialog.IsAlive()) dialog.ShowClanMembers(clan.Members);
        });
    }

    /// <summary>Signs up when the player has agreed to the fee, if there is one.</summary>
    private void Pay(TournamentInfoMessage tournament, Func<BaseRequest> request)
    {
        // A fee of 0 or less asks nothing. The request comes as a function, so it is built only
        // when it is about to be sent, and not at all if the player declines.
        if (tournament.Regprice <= 0) SignUp(request());
        else Stage.Dialogs().ShowPriceConfirmMessageBox(tournament.Name ?? "", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) SignUp(request());
        }, new Cash(Gold: tournament.Regprice), "tournament.registration.message", tournament.Name);
    }

    private void SignUp(BaseRequest request) => SendAndWait(request, TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE);

    private void ShowResult(BooleanStringMessage answer)
    {
        if (!answer.Success)
        {
            // The dialogs stay open on a failure, so that the player can change the team and try
            // again.
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        // Not all three need have been opened, and the player may have closed one meanwhile;
        // OrNull passes over those.
        _currentDialog.OrNull()?.Close();
        _tournamentClanRegistrationDialog.OrNull()?.Close();
        _singleEliminationRegistrationDialog.OrNull()?.Close();
        Stage.ShowSuccessNotification("tournament.registration.success");
    }
}
