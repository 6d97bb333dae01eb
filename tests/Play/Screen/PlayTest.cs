namespace Ostrel.Tests.Play.Screen;

/// <summary>A test in the game's window. An error that the game logs fails it, whatever else it saw.</summary>
public abstract class PlayTest : IDisposable
{
    protected PlayTest(GameScreen screen)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Real keys and clicks need an X display: Linux has one.");
        Screen = screen;
    }

    protected GameScreen Screen { get; }
    protected Hands Hands => Screen.Hands;

    public virtual void Dispose() => Assert.Empty(Screen.TakeFaults());
}
