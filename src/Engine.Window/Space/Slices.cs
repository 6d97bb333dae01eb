using System.Diagnostics;

namespace Ostrel.Engine.Window.Space;

/// <summary>Spreads long work over several frames, so that a loading screen keeps moving.</summary>
internal static class Slices
{
    /// <summary>Takes steps until the time is over. True when none is left.</summary>
    public static bool Work<T>(GL gl, IEnumerator<T> steps, TimeSpan atMost)
    {
        var start = Stopwatch.GetTimestamp();
        while (steps.MoveNext())
        {
            gl.Finish(); // else the work would only be ordered, and the next frame pay for all of it
            if (Stopwatch.GetElapsedTime(start) >= atMost) return false;
        }
        return true;
    }
}
