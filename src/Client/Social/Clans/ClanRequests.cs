namespace Ostrel.Client.Social;

public sealed class ClanListRequest() : BaseRequest<ClanListResponseMessage>(CLAN_LIST_REQUEST, CLAN_LIST_RESPONCE);

/// <summary>Asks what the player may do in his clan.</summary>
public sealed class ClanRightsRequest() : BaseRequest(CLAN_RIGHTS_REQUEST);

/// <param name="clanId">0 for the player's own.</param>
public sealed class ClanMembersRequest(int clanId)
    : BaseRequest<ClanMembersResponseMessage>(CLAN_MEMBERS_REQUEST, CLAN_MEMBERS_RESPONCE, new SingleIntMessage(clanId));

public sealed class ClanPostsRequest() : BaseRequest(CLAN_POSTS_REQUEST);

public sealed class ClanRelationsRequest(int clanId)
    : BaseRequest<ClanRelationsResponseMessage>(CLAN_RELATIONS_REQUEST, CLAN_RELATIONS_RESPONCE, new SingleIntMessage(clanId));

public sealed class ClanAttackListRequest() : BaseRequest<ClanAttackListResponseMessage>(CLAN_ATTACK_LIST_REQUEST, CLAN_ATTACK_LIST_RESPONCE);

public sealed class EnterClanRequest(int clanId) : BaseRequest(ENTERCLAN_REQUEST, new SingleIntMessage(clanId));

/// <param name="userId">The member who is sent away; null when the player himself leaves.</param>
public sealed class LeaveClanRequest(int? userId = null) : BaseRequest(LEAVECLAN_REQUEST, new OptionalIntMessage { Value = userId });

public sealed class CreateClanRequest(string name, int iconCode) : BaseRequest(CREATE_CLAN_REQUEST, new IntegerStringMessage(iconCode) { Message = name });

/// <summary>Invites a player by name.</summary>
public sealed class AddClanCandidateRequest(string login) : BaseRequest(ADD_CANDIDATE_REQUEST, new TextMessage(login));

/// <summary>Gives a member another role.</summary>
public sealed class ChangeUserPostRequest(int userId, int postId) : BaseRequest(CHANGE_USER_POST_REQUEST, new TwoIntMessage(userId, postId));

public sealed class CreateClanPostRequest(string name, int prestige, List<int> rights)
    : BaseRequest(CREATE_CLAN_POST_REQUEST, new CreateClanPostRequestMessage(prestige, name) { Rights = rights });

public sealed class RemoveClanPostRequest(int postId) : BaseRequest(REMOVE_CLAN_POST_REQUEST, new SingleIntMessage(postId));

public sealed class ChangePostRightsRequest(ClanPost post) : BaseRequest(CHANGE_POST_RIGHTS_REQUEST, new ClanPostsResponseMessage { Posts = [post] });

public sealed class ChangeClanRelationRequest(int clanId, int relationId) : BaseRequest(CHANGE_CLAN_RELATION_REQUEST, new TwoIntMessage(clanId, relationId));

/// <summary>Answers another clan's proposal, or takes back an own one.</summary>
public sealed class AcceptAgreementRequest(int agreementId, bool isAccepted)
    : BaseRequest(ACCEPT_AGREEMENT_REQUEST, new TwoIntMessage(agreementId, isAccepted ? 1 : 0));

/// <param name="clanId">The clan to attack.</param>
/// <param name="date">The day and the hour: "24.05.2026 9:00".</param>
public sealed class DeclareAttackRequest(int clanId, string date) : BaseRequest(DECLARE_ATTACK_REQUEST, new IntegerStringMessage(clanId) { Message = date });

public sealed class ChangeClanLeaderRequest(int leaderId) : BaseRequest(CHANGE_CLAN_LEADER_REQUEST, new SingleIntMessage(leaderId));

public sealed class ChangeClanIconRequest(int iconCode) : BaseRequest(CHANGE_CLAN_ICON_REQUEST, new SingleIntMessage(iconCode));

/// <summary>Gives silver to the player's clan.</summary>
public sealed class ClanDonateRequest(float talls)
    : BaseRequest<BooleanStringMessage>(CLAN_DONATE_REQUEST, CLAN_DONATE_RESPONCE, new UserCashMessage { Talls = talls });
