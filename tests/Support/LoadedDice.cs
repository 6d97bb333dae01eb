namespace Ostrel.Tests;

/// <summary>Chance that falls alike in every run, or as a test wants it to fall next.</summary>
public sealed class LoadedDice() : Random(1)
{
    private readonly Queue<double> _next = [];

    /// <summary>The next throws, each between 0 and 1: 0 is the lowest number and what hardly ever happens.</summary>
    public void Load(params ReadOnlySpan<double> throws)
    {
        foreach (var value in throws) _next.Enqueue(value);
    }

    protected override double Sample() => _next.TryDequeue(out var value) ? value : base.Sample();
}
