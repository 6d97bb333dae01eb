namespace Ostrel.Tests.Play.Screen;

/// <summary>A test in the game's window. An error that the game logs fails it, whatever else it saw.</summary>
public abstract class PlayTest(GameScreen screen) : IDisposable
{
    protected GameScreen Screen { get; } = screen;
    protected Hands Hands => Screen.Hands;

    public virtual void Dispose() => Assert.Empty(Screen.TakeFaults());
}
