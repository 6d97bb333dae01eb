namespace Ostrel.Server;

/// <summary>
/// Days begin at six in the morning, or when the first player comes after it: on days without players nothing is due.
/// <code>world.Part&lt;MorningPart&gt;().Came += () => ...</code>
/// </summary>
public sealed class MorningPart : IWorldPart
{
    private const int Hour = 6;
    private static readonly TimeSpan ADay = TimeSpan.FromDays(1);

    private readonly World _world;

    public MorningPart(World world)
    {
        _world = world;
        world.Repeat(UntilMorning, Begin);
    }

    [Saved("mornings")]
    private sealed class Mornings
    {
        public DateOnly Last { get; set; }
    }

    public event Action? Came;

    public void Arrived(Player player) => Begin();

    private void Begin()
    {
        var (mornings, today) = (_world.Get<Mornings>(), _world.Today);
        if (_world.Players.Count == 0 || mornings.Last == today) return;
        mornings.Last = today;
        Came?.Invoke();
    }

    private TimeSpan UntilMorning() => ADay - _world.LocalNow.AddHours(-Hour).TimeOfDay;
}
