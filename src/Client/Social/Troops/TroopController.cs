using Ostrel.Client.Interface;

namespace Ostrel.Client.Social;

/// <summary>Joins the hero to a party when the player wants to, and hears who is in it.</summary>
public sealed class TroopController : IController, IDependent
{
    private MessageListeners _listeners = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public ITroop Troop { get; init; } = null!;

    public void OnInjected()
    {
        _listeners = new(Connection);
        _listeners.On<IntegerStringMessage>(TARVO3D_TROOP_INVITE_USER_RESPONSE, OnInvitation);
        _listeners.On<SingleBoolMessage>(TARVO3D_TROOP_ACCEPT_INVITATION_RESPONSE, accepted =>
        {
            if (!accepted.Value) Stage.Dialogs().ShowErrorMessageBox("troop.error.accept");
        });
        _listeners.On<TroopMembersResponceMessage>(TARVO3D_TROOP_MEMBERS_RESPONSE, list => Troop.Members = list.TroopMember);
        _listeners.On<TroopMembersResponceMessage>(TARVO3D_TROOP_UPDATE_RESPONSE, list =>
        {
            if (list.TroopMember is [var member, ..]) Troop.Update(member);
        });
    }

    public void OnDestroy() => _listeners.Dispose();

    private void OnInvitation(IntegerStringMessage inviter) => Stage.Dialogs().ShowConfirmMessageBox("troop.invitation.caption", answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) Connection.SendRequest(new AcceptInvitationRequest(inviter.Value));
    }, "troop.invitation.text", Engine.Ui.Markup.Escape(inviter.Message ?? ""));
}

public sealed class AcceptInvitationRequest(int inviterId) : BaseRequest(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST)
{
    public override object GenerateMessage() => new SingleIntMessage(inviterId);
}

public sealed class ExitTroopRequest() : BaseRequest(TARVO3D_EXIT_TROOP_REQUEST);
