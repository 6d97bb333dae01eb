namespace Ostrel.Tests.Gallery;

/// <summary>
/// What the game does beside its frames, for a test that waits for it: then no time passes in the game until it is done, and a busy
/// machine changes nothing.
/// </summary>
public sealed class AwaitedBackground : Background
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(5);

    private readonly List<Task> _works = [];

    public override Task Run(Action work)
    {
        // A thread of its own: many tests that wait would leave none of the shared ones.
        var task = Task.Factory.StartNew(work, default, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        lock (_works)
        {
            _works.RemoveAll(static old => old.IsCompleted); // without a waiting scene nothing is kept
            _works.Add(task);
        }
        return task;
    }

    /// <summary>Before a frame.</summary>
    public void Await()
    {
        Task[] works;
        lock (_works)
        {
            works = [.. _works];
            _works.Clear();
        }
        foreach (var work in works) ((IAsyncResult)work).AsyncWaitHandle.WaitOne(Longest);
    }
}
