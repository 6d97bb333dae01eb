namespace Ostrel.Engine.Space;

/// <summary>One playing of a clip: how far it has come, and which events it has passed.</summary>
internal struct ClipPlay(ClipData? clip, float speed)
{
    private bool _begun;

    /// <summary>Seconds of the clip, on a looping one since the present round began.</summary>
    public float Time { get; private set; }

    /// <summary>True once the clip has come to its end.</summary>
    public bool IsOver { get; private set; } = clip is null or { Length: <= 0 };

    /// <summary>Goes on, and adds the events on the way in their order.</summary>
    public void Advance(float seconds, List<string> events)
    {
        if (clip is null) return;
        var from = _begun ? Time : -1; // an event at the very beginning counts
        var to = Time + seconds * speed;
        _begun = true;
        while (clip.Loops && clip.Length > 0 && to >= clip.Length)
        {
            Collect(from, clip.Length, events, withEnd: false);
            IsOver = true;
            (from, to) = (-1, to - clip.Length);
        }
        if (!clip.Loops && to >= clip.Length) (to, IsOver) = (clip.Length, true);
        Collect(from, to, events, withEnd: true);
        Time = to;
    }

    /// <summary>Where the bones are at this moment.</summary>
    public readonly void Pose(Span<Quaternion> turns, ref Vector3 root)
    {
        if (clip is null) return;
        var frame = Math.Clamp(Time * clip.FramesPerSecond, 0, clip.Turns.Length - 1);
        var first = Math.Min((int)frame, Math.Max(clip.Turns.Length - 2, 0));
        var next = Math.Min(first + 1, clip.Turns.Length - 1);
        var share = frame - first;
        Quaternion[] a = clip.Turns[first], b = clip.Turns[next];
        for (var i = 0; i < Math.Min(turns.Length, a.Length); i++) turns[i] = Quaternion.Lerp(a[i], b[i], share);
        root = Vector3.Lerp(clip.Roots[first], clip.Roots[next], share);
    }

    private readonly void Collect(float after, float until, List<string> events, bool withEnd)
    {
        foreach (var e in clip!.Events)
            if (e.Time > after && (e.Time < until || withEnd && e.Time == until)) events.Add(e.Name);
    }
}
