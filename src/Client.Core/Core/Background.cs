namespace Ostrel.Client;

/// <summary>
/// Work that must not hold up a frame. A test has one that does it at once and never waits, so that nothing depends on
/// chance.
/// </summary>
public class Background
{
    public virtual Task Run(Action work) => Task.Run(work);

    public virtual Task Delay(TimeSpan time, CancellationToken cancel) => Task.Delay(time, cancel);
}
