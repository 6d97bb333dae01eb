namespace Ostrel.Client.Social;

/// <summary>
/// Invitations into fights, tournaments and parties. They can be answered in every place: a change of place closes the question and asks it
/// again.
/// </summary>
public sealed class Invitations : IDependent
{
    private const string Summon = "combat.gui.summon.messages.";
    private const double SecondsToAskAgain = 60;

    private readonly List<Question> _unanswered = [];

    private sealed record Question(string Caption, string Text, string? Who, Action<bool> Answered, double Until)
    {
        public ConfirmMessageBox? Box { get; set; }
    }

    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public DialogFactory Dialogs { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<NewMercenaryInvitationResponseMessage>(NEW_MERCENARY_INVITATION_RESPONSE, OnMercenaryInvitation);
        listeners.On<BooleanStringMessage>(JOIN_MERCENARY_INVITATION_RESPONSE, answer =>
        {
            if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        });
        listeners.On<TournamentConfirmResponseMessage>(TOURNAMENT_CONFIRM_RESPONSE, OnTournamentInvitation);
        Loader.OnComplete += AskAgain;
    }

    /// <param name="caption">The title, beside which the words on the buttons stand.</param>
    public void Ask(string caption, string text, string? who, Action<bool> answered)
    {
        Withdraw(caption, who); // a second invitation by the same player replaces the first
        var question = new Question(caption, text, who, answered, Stage.Time.RealNow + SecondsToAskAgain);
        _unanswered.Add(question);
        Show(question);
    }

    /// <summary>Closes a question that needs no answer any more.</summary>
    public void Withdraw(string caption, string? who)
    {
        if (_unanswered.Find(one => one.Caption == caption && one.Who == who) is not { } question) return;
        _unanswered.Remove(question);
        question.Box.OrNull()?.Close();
    }

    /// <summary>Drops all open invitations when the player signs out: they were not meant for the next one on this machine.</summary>
    public void Forget() => _unanswered.Clear();

    /// <summary>Asks the open questions again in a new place. In a fight they are dropped.</summary>
    private void AskAgain()
    {
        _unanswered.RemoveAll(one => UserData.InCombat || one.Until < Stage.Time.RealNow);
        foreach (var question in _unanswered.ToArray()) Show(question);
    }

    private void Show(Question question) => question.Box = Dialogs.ByOthers.ShowConfirmMessageBox(question.Caption, answer =>
    {
        _unanswered.Remove(question);
        question.Answered(answer == EMessageBoxResult.MB_OK);
    }, question.Text, Markup.Escape(question.Who ?? ""));

    private void OnMercenaryInvitation(NewMercenaryInvitationResponseMessage call)
    {
        if (Settings.IsIgnored(call.Invitator)) return;
        Ask(Summon + "summon_agree_caption", Summon + (call.Own ? "summon_agree_own_horn" : "summon_agree_not_own_horn"), call.Invitator, isComing =>
        {
            if (isComing) Connection.SendRequest(new JoinMercenaryInvitationRequest(call.InvitationId));
        });
        Stage.Resolve<AudioManager>().PlayUISound("MercenaryInvitationSound");
    }

    /// <summary>Asks whether the player joins a tournament team. Invitations of ignored players are declined at once.</summary>
    private void OnTournamentInvitation(TournamentConfirmResponseMessage call)
    {
        if (Settings.IsIgnored(call.RegistratorLogin)) Answer(isComing: false);
        else Ask("tournament.invitation.caption", "tournament.invitation.text", call.RegistratorLogin, Answer);

        void Answer(bool isComing) => Connection.SendRequest(new TournamentConfirmRequest(call.TournamentId, call.RegistratorId, isComing));
    }
}

public sealed class JoinMercenaryInvitationRequest(int invitationId) : BaseRequest(JOIN_MERCENARY_INVITATION_REQUEST, new SingleIntMessage(invitationId));

public sealed class TournamentConfirmRequest(int tournamentId, int registratorId, bool isAccepted)
    : BaseRequest(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(tournamentId, registratorId, isAccepted ? 1 : 0));

public sealed class InvitationsFeature : IFeature
{
    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<Invitations>().Resolve<StartList>().Add<Invitations>();
        container.Resolve<CleanUps>().ApplicationState.Add<Invitations>(static invitations => invitations.Forget());
    }
}
