using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Tests.Gallery;

namespace Ostrel.Tests.Interface;

/// <summary>
/// A player: the whole client with the local world beside it, a hand, and nothing that draws. An error that the test does not expect fails
/// it.
/// </summary>
public sealed class Player : IDisposable
{
    private readonly TestLog _log = new();
    private readonly BlindSurface _surface;

    public Player(int width = 1280, int height = 720)
    {
        _surface = new() { Size = new(width, height) };
        On = new GalleryStage(new Stage(_log.Log), _surface, russian: false);
        Canvas = On.AddCanvas();
        Until(On.IsReady);
    }

    public GalleryStage On { get; }
    public Stage Stage => On.Stage;

    /// <summary>What stands for the scene's own interface.</summary>
    public SceneObject Canvas { get; }
    public SoftScreen Hand => On.Hand!;
    public Keyboard Keys => On.Pointer.Keys;

    public T Get<T>() where T : class => On.Get<T>();

    public void Resize(int width, int height) => _surface.Size = new(width, height);

    public Player Turn(int frames = 1)
    {
        for (; frames > 0; frames--) On.Turn();
        return this;
    }

    public Player Pass(double seconds) => Turn((int)Math.Ceiling(seconds * 60));

    public void Until(Wait wait) => Until(() => wait.IsOver);

    public void Until(Func<bool> isSo) => Patience.Until(isSo, () => Turn(), _log.ToString);

    public void EnterWorld()
    {
        for (var steps = On.Enter(); steps.MoveNext();) Until(steps.Current);
    }

    /// <summary>Clicks in the middle of something, as long as that can be seen.</summary>
    public Player Click(SceneObject on)
    {
        var (x, y) = PlaceOf(on);
        Hand.Click(x, y);
        return Turn(2);
    }

    public Player Click(Component on) => Click(on.Object);

    /// <summary>Canvas units from the upper left corner of the window.</summary>
    public (float X, float Y) PlaceOf(SceneObject on)
    {
        var (unit, middle) = (_surface.Size.X / Engine.Ui.Canvas.Width, on.Rect().ToWorld(on.Rect().Size / 2));
        return (middle.X / unit, (_surface.Size.Y - middle.Y) / unit);
    }

    public T[] All<T>() where T : class
    {
        List<T> found = [];
        foreach (var root in Stage.Roots) root.GetAllInTree(found);
        return [.. found];
    }

    public void Dispose()
    {
        On.Dispose();
        _log.ExpectNoMoreErrors();
    }
}
