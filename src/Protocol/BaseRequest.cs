namespace Ostrel.Protocol;

/// <summary>
/// Something that the client asks of the server. A request class passes its id and its body:
/// <code>
/// public sealed class ClanListRequest() : BaseRequest(CLAN_LIST_REQUEST);
/// public sealed class FightJoinRequest(int fight) : BaseRequest(FIGHT_JOIN_REQUEST, new SingleIntMessage(fight));
/// </code>
/// </summary>
public abstract partial class BaseRequest(short id, object? body = null)
{
    private static readonly Lazy<IReadOnlyDictionary<short, string>> _debugConstsNames = new(() => IdNames.Of(typeof(BaseRequest)));

    public short Id => id;

    /// <summary>By this number the answer finds the callback that waits for it; 0 when none does.</summary>
    public byte CallbackId { get; set; }

    /// <summary>
    /// The body, or null for a request that is nothing but its id. A longer one may be made here: on the thread that sends, so from
    /// the request's own fields only.
    /// </summary>
    public virtual object? GenerateMessage() => body;

    /// <summary>The name of a request id for the log; null when there is no such request.</summary>
    public static string? DebugGetRequestName(short requestId) => _debugConstsNames.Value.GetValueOrDefault(requestId);
}

/// <summary>A request that one kind of response answers, so that the callback waiting for it is handed the right class.</summary>
public abstract class BaseRequest<TResponse>(short id, short responseId, object? body = null) : BaseRequest(id, body) where TResponse : class, new()
{
    public short ResponseId { get; } = ResponseMap.GetTypeById(responseId) == typeof(TResponse)
        ? responseId
        : throw new ArgumentException($"{ResponseConsts.DebugGetResponseName(responseId) ?? $"Response {responseId}"} holds no {typeof(TResponse).Name}, says ResponseMap");
}
