using System.Diagnostics;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// How large the picture of a moving camera is drawn, as a share of the size that it is shown in. A graphics card that doesn't keep up
/// with a larger one isn't asked for it again.
/// </summary>
internal sealed class MovingSize(bool isSoftware)
{
    private const int Patience = 12;

    /// <summary>Longer than the pause, and the camera had stopped in between.</summary>
    private static readonly TimeSpan Slow = TimeSpan.FromMilliseconds(20), Pause = TimeSpan.FromMilliseconds(250);

    private float _most = 1.5f;
    private long _last;
    private int _slow;

    /// <summary>For the next frame of a moving camera: call it once for each.</summary>
    public float Next(Vector2 size)
    {
        if (isSoftware) return 0.75f;
        var (now, last) = (Stopwatch.GetTimestamp(), _last);
        _last = now;
        if (Stopwatch.GetElapsedTime(last, now) is var took && took < Pause) _slow = Math.Max(_slow + (took > Slow ? 1 : -1), 0);
        if (_slow >= Patience) _most = 1;
        return Math.Clamp(2880 / size.X, 1, _most);
    }
}
