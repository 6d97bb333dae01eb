/*
 * Start runs a routine up to its first wait at once and keeps it in _all only if it is still
 * running. The step methods then go through _all, each with its own test of which waits are due.
 * Routines that have ended stay in _all until a pass is over, so starting or stopping others from
 * within a routine leaves the indexes valid.
 */
namespace Ostrel.Engine;

/// <summary>All routines that wait, in the order in which they were started.</summary>
internal sealed class RoutineList(Stage stage)
{
    private readonly List<Routine> _all = [];
    private readonly Dictionary<Routine, long> _waitsSince = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(stage, owner, steps);
        if (owner.IsDestroyed)
        {
            stage.Log.Warning($"{owner.GetType().Name} on \"{owner.Object}\" is gone: its routine does not start.");
            routine.Stop();
            return routine;
        }
        (owner.Routines ??= []).Add(routine);
        // The owner already lists the routine here, so ending the owner during this first step
        // also stops it.
        Step(routine);
        if (routine.IsRunning) _all.Add(routine);
        return routine;
    }

    public void Stop(Component owner)
    {
        while (owner.Routines is { Count: > 0 } routines)
        {
            var last = routines[^1];
            last.Stop();
            // A routine that is stopped from within its own step leaves the owner's list only
            // after that step, so without this removal the loop would never end.
            routines.Remove(last);
        }
    }

    public void StepFixed() => StepAll(static (routine, _) => routine.Waits == Wait.FixedStep);
    public void StepEndOfFrame() => StepAll(static (routine, _) => routine.Waits == Wait.EndOfFrame);

    /// <summary>Those that wait for a frame, for seconds or for something of their own; never in the frame in which they began.</summary>
    public void StepWaiting() => StepAll(static (routine, list) =>
        routine.Waits != Wait.FixedStep && routine.Waits != Wait.EndOfFrame && list._waitsSince[routine] < list.Frame && list.IsOver(routine));

    private long Frame => stage.FrameNumber;

    private bool IsOver(Routine routine)
    {
        try { return routine.Waits!.IsOver; }
        catch (Exception error)
        {
            stage.Log.Exception(error, $"A routine of {routine.Owner.GetType().Name} can't tell whether its wait is over");
            // Stopped, or the same error would be logged again in each frame.
            routine.Stop();
            return false;
        }
    }

    private void StepAll(Func<Routine, RoutineList, bool> ready)
    {
        var ended = false;
        for (int i = 0, count = _all.Count; i < count; i++)
        {
            var routine = _all[i];
            if (routine.IsRunning && ready(routine, this)) Step(routine);
            ended |= !routine.IsRunning;
        }
        // The "| true" drops an ended routine whether or not it still had a stamp.
        if (ended) _all.RemoveAll(routine => !routine.IsRunning && _waitsSince.Remove(routine) | true);
    }

    private void Step(Routine routine)
    {
        routine.Step();
        // Stamped in frame 7, a routine is passed over by StepWaiting until frame 8.
        if (routine.IsRunning) _waitsSince[routine] = Frame;
        else _waitsSince.Remove(routine);
    }
}
