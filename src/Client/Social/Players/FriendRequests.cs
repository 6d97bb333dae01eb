/*
 * Pairs each friendship command with the ids it carries; a yes or no travels as 1 or 0.
 */
namespace Ostrel.Client.Social;

/// <summary>Offers friendship to a player.</summary>
public sealed class InviteFriendRequest(int userId) : BaseRequest(INVITE_FRIEND_REQUEST, new SingleIntMessage(userId));

/// <summary>Answers an offer of friendship.</summary>
public sealed class ConfirmFriendRequest(int offerId, bool isAccepted) : BaseRequest(CONFIRM_FRIEND_REQUEST, new TwoIntMessage(offerId, isAccepted ? 1 : 0));

/// <summary>
/// Takes the friend's user id, unlike ConfirmFriendRequest, which takes the id of the offer.
/// </summary>
public sealed class DeleteFriendRequest(int userId) : BaseRequest(DELETE_FRIEND_REQUEST, new SingleIntMessage(userId));

public sealed class FriendsListRequest(int userId) : BaseRequest(FRIENDS_LIST_REQUEST, new SingleIntMessage(userId));
