namespace Ostrel.Server;

/// <summary>
/// Takes the players' requests, and leads each to the part that answers. A request happens whole or not at all, and is answered in any
/// case.
/// </summary>
internal sealed class Reception(World world, Turn turn)
{
    private readonly Pace<int> _noise = new(world, Limits.Noise, TimeSpan.FromSeconds(30));

    /// <summary>The parts' answers to requests.</summary>
    public RequestTable Requests { get; } = new();

    /// <summary>Reads a frame on the line's own thread, and queues it for the world's. The body may be reused afterwards.</summary>
    public void Receive(Player player, in Frame frame)
    {
        var (id, callbackId) = (frame.Id, frame.CallbackId);
        var name = BaseRequest.DebugGetRequestName(id) ?? $"request {id}";
        try
        {
            var type = RequestMap.GetTypeById(id) ?? typeof(EmptyMessage);
            var message = PBSerializator.Read(type, frame.Body);
            player.BeginRequest();
            world.Post(new World.Arrival(() => Answer(player, id, name, callbackId, message), player, Requests.Find(id) is { IsAlwaysAnswered: true }));
        }
        catch (Exception error)
        {
            player.BeginRequest();
            world.Post(new World.Arrival(() => world.Log($"{name} from {player} is damaged: {error.Message}"), player));
        }
    }

    private void Answer(Player player, short id, string name, byte callbackId, object message)
    {
        if (player.IsLost) return;
        world.Log($"{name} from {player}");
        var entry = Requests.Find(id);
        if (entry is null) world.Log($"Nobody answers {name}");
        else if (player.UserId == 0 && !entry.ForGuests) world.Log($"{name} is not for guests");
        else
        {
            Reply reply = (responseId, answer) => player.Send(responseId, callbackId, answer);
            world.Trouble.Around(player, id, message, reply, () => Answer(player, entry, message, reply, $"{name} from {player}"));
        }
    }

    private void Answer(Player player, RequestTable.Entry entry, object message, Reply reply, string what)
    {
        var fault = turn.Attempt(() =>
        {
            if (player.UserId != 0 && !_noise.Allows(player.UserId)) throw new Refusal("too_fast");
            var before = turn.Said;
            entry.Condition?.Invoke(player);
            entry.Answer(player, message, reply);
            if (turn.HasToldOthers(player, before)) _noise.Count(player.UserId);
        });
        if (fault is null) return;
        if (fault is Refusal) world.Log($"{what} was refused: {fault.Message}");
        else world.Report(what, fault);
        world.Try(() => entry.Refuse(player, message, fault as Refusal ?? new Refusal("world_stumbled"), reply), $"The refusal of {what}");
    }
}
