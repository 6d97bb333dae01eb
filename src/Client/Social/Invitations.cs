namespace Ostrel.Client.Social;

/// <summary>Somebody calls the player into a fight or a tournament: it can be answered wherever the player is.</summary>
public sealed class Invitations : IDependent
{
    private const string Summon = "combat.gui.summon.messages.";

    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public DialogFactory Dialogs { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public Stage Stage { get; init; } = null!;

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<NewMercenaryInvitationResponseMessage>(NEW_MERCENARY_INVITATION_RESPONSE, OnMercenaryInvitation);
        listeners.On<BooleanStringMessage>(JOIN_MERCENARY_INVITATION_RESPONSE, answer =>
        {
            if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        });
        listeners.On<TournamentConfirmResponseMessage>(TOURNAMENT_CONFIRM_RESPONSE, OnTournamentInvitation);
    }

    private void OnMercenaryInvitation(NewMercenaryInvitationResponseMessage call)
    {
        if (Settings.IsIgnored(call.Invitator)) return;
        Dialogs.Unasked.ShowConfirmMessageBox(Summon + "summon_agree_caption", answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Connection.SendRequest(new JoinMercenaryInvitationRequest(call.InvitationId));
        }, Summon + (call.Own ? "summon_agree_own_horn" : "summon_agree_not_own_horn"), Markup.Escape(call.Invitator ?? ""));
        Stage.Resolve<AudioManager>().PlayUISound("MercenaryInvitationSound");
    }

    /// <summary>Declining is an answer, too. Whoever is ignored gets that at once.</summary>
    private void OnTournamentInvitation(TournamentConfirmResponseMessage call)
    {
        if (Settings.IsIgnored(call.RegistratorLogin)) Answer(isComing: false);
        else Dialogs.Unasked.ShowConfirmMessageBox("tournament.invitation.caption", answer => Answer(answer == EMessageBoxResult.MB_OK),
            "tournament.invitation.text", Markup.Escape(call.RegistratorLogin ?? ""));

        void Answer(bool isComing) => Connection.SendRequest(new TournamentConfirmRequest(call.TournamentId, call.RegistratorId, isComing));
    }
}

public sealed class JoinMercenaryInvitationRequest(int invitationId) : BaseRequest(JOIN_MERCENARY_INVITATION_REQUEST, new SingleIntMessage(invitationId));

public sealed class TournamentConfirmRequest(int tournamentId, int registratorId, bool isAccepted) : BaseRequest(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(tournamentId, registratorId, isAccepted ? 1 : 0));

public sealed class InvitationsFeature : IFeature
{
    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<Invitations>().Resolve<StartList>().Add<Invitations>();
    }
}
