using System.Collections.Concurrent;

namespace Ostrel.Server;

/// <summary>
/// Stops the world while it can't be written to the disk: answers wait, because they could still be lost, and time stands still. Players
/// who have asked something read why. It goes on by itself when there is room.
/// </summary>
internal sealed class Standstill(World world, Turn turn)
{
    /// <summary>Between two attempts to save.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly Queue<World.Arrival> _postponed = [];
    private readonly HashSet<Player> _told = [];
    private TimeSpan? _since;
    private TimeSpan _lost;

    public bool IsOn => _since is not null;

    /// <summary>How much of a time has passed for the world.</summary>
    public TimeSpan Without(TimeSpan running) => (_since ?? running) - _lost;

    public void Begin()
    {
        _since = world.Running;
        foreach (var player in turn.HoldBack()) Tell(player);
    }

    /// <summary>Saves, if that is possible again, and lets all hear what has waited.</summary>
    public bool TryToEnd()
    {
        if (!world.Saves.Save())
        {
            // Clients give up a line without signs of life.
            foreach (var player in _told) player.Send(KEEP_ALIVE_RESPONSE);
            return false;
        }
        _lost += world.Running - _since!.Value;
        _since = null;
        _told.Clear();
        turn.LetGo();
        return true;
    }

    /// <summary>Does what can be done without saving. All else waits for <see cref="Next"/>.</summary>
    public bool HandleWithoutSaving(ConcurrentQueue<World.Arrival> arrived, Action<World.Arrival> act)
    {
        var any = false;
        for (var left = Limits.Turn; left > 0 && arrived.TryDequeue(out var arrival); left--)
        {
            any = true;
            if (arrival.Always)
            {
                act(arrival);
                continue;
            }
            _postponed.Enqueue(arrival);
            if (arrival.From is { } player) Tell(player);
        }
        turn.End();
        return any;
    }

    /// <summary>What had to wait comes first.</summary>
    public World.Arrival? Next() => _postponed.TryDequeue(out var arrival) ? arrival : null;

    private void Tell(Player player)
    {
        if (_told.Add(player)) player.Tell("unsaved", world.Saves.IsDiskFull ? "unsaved_full" : "unsaved_barred", ("folder", world.Saves.Folder));
    }
}
