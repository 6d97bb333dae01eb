namespace Ostrel.Client.Interface;

/// <summary>Asks for the numbers of one skill at one level.</summary>
public sealed class DynamicHintRequest(EHintType hintType, int id, int? subId)
    : BaseRequest<DynamicHintResponseMessage>(DYNAMIC_HINT_REQUEST, DYNAMIC_HINT_RESPONSE, new DynamicHintRequestMessage((int)hintType, id) { SubId = subId });

/// <summary>Asks for the numbers of all levels.</summary>
public sealed class DynamicHintListRequest(EHintType hintType, int id, int? subId)
    : BaseRequest<DynamicHintListResponseMessage>(DYNAMIC_HINT_LIST_REQUEST, DYNAMIC_HINT_LIST_RESPONSE, new DynamicHintRequestMessage((int)hintType, id) { SubId = subId });

/// <summary>Asks what is to be said of a spell or a move, and what can be done with it in this window.</summary>
public sealed class ContextQuickButtonHintRequest(EHintType type, int id, int? subId, EThingContextWindow contextWindow)
    : BaseRequest<ContextQuickButtonHintResponseMessage>(CONTEXT_QUICK_BUTTON_HINT_REQUEST, CONTEXT_QUICK_BUTTON_HINT_RESPONSE, new ContextHintRequestMessage((int)type, id, (int)contextWindow) { SubId = subId });
