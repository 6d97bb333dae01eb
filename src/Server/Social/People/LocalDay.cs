namespace Ostrel.Server;

/// <summary>
/// Where local heroes are as long as nothing keeps them. Each goes through his day at his own minute. After a fight he stays for a while, and
/// when he was called out of bed he stays up.
/// </summary>
internal sealed class LocalDay(World world)
{
    private const int FirstLocal = 9000;

    private readonly Dictionary<int, (int Place, DateTimeOffset Until)> _stays = [];

    /// <summary>Local heroes who were called out of bed, each with the time until which they stay up.</summary>
    private readonly Dictionary<int, DateTimeOffset> _upUntil = [];

    /// <summary>Local heroes who have told a player that they sleep.</summary>
    private readonly HashSet<int> _sleepOn = [];

    /// <summary>0 in bed.</summary>
    public int PlaceOf(Person local)
    {
        if (_stays.TryGetValue(local.Id, out var stay) && stay.Until > world.LocalNow) return stay.Place;
        var place = PlaceAt(local, world.LocalNow - DelayOf(local));
        return place == 0 && _upUntil.GetValueOrDefault(local.Id) > world.LocalNow ? local.Local!.Int("place") : place;
    }

    /// <summary>When the day takes a local hero to another place.</summary>
    public DateTimeOffset NextMoveOf(Person local) => Days.NextPart(world.LocalNow - DelayOf(local)) + DelayOf(local);

    /// <summary>When a sleeping local hero gets up by himself: by day at the latest.</summary>
    public DateTimeOffset WakesAt(Person local)
    {
        var time = Days.NextPart(world.LocalNow - DelayOf(local));
        while (PlaceAt(local, time) == 0 && Days.PartOf(time) != "day") time = Days.NextPart(time);
        return time + DelayOf(local);
    }

    /// <summary>Keeps a local hero in a place for a while.</summary>
    public void Stay(Person local, int place, TimeSpan time) => _stays[local.Id] = (place, world.LocalNow + time);

    /// <summary>Keeps a local hero up who was called out of bed: until his next move he is where he spends his days.</summary>
    public void GetUp(Person local)
    {
        _sleepOn.Remove(local.Id);
        _upUntil[local.Id] = NextMoveOf(local);
    }

    /// <summary>Notes that a local hero has told a player that he sleeps.</summary>
    public void SleepOn(Person local) => _sleepOn.Add(local.Id);

    public bool HasSaidThatHeSleeps(Person local) => _sleepOn.Contains(local.Id);

    private static int PlaceAt(Person local, DateTimeOffset time) => local.Local!.Int(Days.PartOf(time) switch
    {
        "day" => "place",
        var part => part,
    });

    /// <summary>Hero 9007 comes and goes at seven minutes past the hour.</summary>
    private static TimeSpan DelayOf(Person local) => TimeSpan.FromMinutes(local.Id - FirstLocal);
}
