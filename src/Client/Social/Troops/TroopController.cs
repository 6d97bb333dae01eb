/*
 * Turns troop messages into changes of the shared ITroop and into questions for the player.
 * OnStarted hooks up the handlers: a member list replaces Troop.Members, an update passes one
 * member to Troop.Update, and an invitation becomes a question whose yes sends
 * AcceptInvitationRequest.
 */
namespace Ostrel.Client.Social;

/// <summary>Joins the hero to a party when the player wants to, and hears who is in it.</summary>
public sealed class TroopController : Controller
{
    /// <summary>
    /// Ask and Withdraw both get this key together with a login, which is how an open question is
    /// found again. The two calls must keep using the same pair.
    /// </summary>
    private const string Question = "troop.invitation.caption";

    [Dependency] public ITroop Troop { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public Invitations Invitations { get; init; } = null!;

    protected override void OnStarted()
    {
        On<IntegerStringMessage>(TARVO3D_TROOP_INVITE_USER_RESPONSE, OnInvitation);
        On<SingleBoolMessage>(TARVO3D_TROOP_ACCEPT_INVITATION_RESPONSE, accepted =>
        {
            if (!accepted.Value) Stage.Dialogs().ShowErrorMessageBox("troop.error.accept");
        });
        On<TroopMembersResponceMessage>(TARVO3D_TROOP_MEMBERS_RESPONSE, list =>
        {
            Troop.Members = list.TroopMember;
            foreach (var member in list.TroopMember) Invitations.Withdraw(Question, member.Login); // both have asked each other
        });
        On<TroopMembersResponceMessage>(TARVO3D_TROOP_UPDATE_RESPONSE, list =>
        {
            // Only the first member in the list is used, and an empty list changes nothing.
            if (list.TroopMember is [var member, ..]) Troop.Update(member);
        });
    }

    /// <summary>Asks the player, unless he ignores the one who invites.</summary>
    private void OnInvitation(IntegerStringMessage inviter)
    {
        // Returns before anything is asked, so the one who invites gets no answer from here. A no
        // below sends nothing either.
        if (Settings.IsIgnored(inviter.Message)) return;
        Invitations.Ask(Question, "troop.invitation.text", inviter.Message, isComing =>
        {
            if (isComing) Send(new AcceptInvitationRequest(inviter.Value));
        });
    }
}

public sealed class AcceptInvitationRequest(int inviterId) : BaseRequest(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(inviterId));

public sealed class ExitTroopRequest() : BaseRequest(TARVO3D_EXIT_TROOP_REQUEST);

public sealed class TroopInvitationRequest(int userId) : BaseRequest(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(userId));
