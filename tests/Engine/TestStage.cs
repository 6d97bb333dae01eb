using Ostrel.Engine;

namespace Ostrel.Tests;

/// <summary>A stage turned by hand. An error that is logged and not asked for fails the test that made it.</summary>
internal sealed class TestStage : IDisposable
{
    private readonly List<string> _errors = [];

    public TestStage()
    {
        var log = new Log();
        log.Written += entry =>
        {
            if (entry.Kind is LogKind.Error or LogKind.Exception) _errors.Add(entry.Message);
        };
        Stage = new(log, new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc));
    }

    public Stage Stage { get; }

    public void Turn(int frames = 1, double seconds = 0.05)
    {
        for (var i = 0; i < frames; i++) Stage.Turn(seconds);
    }

    /// <summary>The errors since the last call, which the test then knows of.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    public void Dispose() => Assert.Empty(_errors);
}
