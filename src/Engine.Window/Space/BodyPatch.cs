using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>A figure with all that it holds: where it is on the screen, and where on the picture of a <see cref="BodyLayer"/>.</summary>
internal sealed class BodyPatch
{
    private const int Margin = 3;

    private readonly List<Body> _drawn = [];
    private ScreenArea _area;
    private Vector2 _room;

    public List<Body> Bodies { get; } = [];

    /// <summary>How far from the player.</summary>
    public float Away { get; private set; }

    public int SeenAt { get; private set; }
    public int DrawnAt { get; private set; }

    /// <summary>Whether it would look different now from when it was drawn.</summary>
    public bool HasChanged { get; private set; }

    /// <summary>The room on the screen that it took when it was drawn.</summary>
    public ScreenArea Area { get; private set; }

    /// <summary>The room that it takes now, in pixels of the still.</summary>
    public Clip Part { get; private set; }

    /// <summary>Where it begins on the picture.</summary>
    public Vector2 Corner { get; set; }

    /// <summary>The way from its place on the still to that on the picture.</summary>
    public Vector2 Shift { get; private set; }

    public Clip Place => new((int)Corner.X, (int)Corner.Y, (int)Corner.X + Part.Right - Part.Left, (int)Corner.Y + Part.Bottom - Part.Top);

    public bool Fits => Part.Right - Part.Left <= _room.X && Part.Bottom - Part.Top <= _room.Y;

    public void Begin(int frame, float away)
    {
        (SeenAt, Away, HasChanged, _area) = (frame, away, false, ScreenArea.Nothing);
        Bodies.Clear();
    }

    public void Add(Body body)
    {
        HasChanged |= body.HasMoved || Bodies.Count >= _drawn.Count || _drawn[Bodies.Count] != body;
        _area = _area.With(new(body.Area.Min - new Vector2(Margin), body.Area.Max + new Vector2(Margin)));
        Bodies.Add(body);
    }

    public void End(Vector2 screen, Vector2 still)
    {
        HasChanged |= Bodies.Count != _drawn.Count;
        _area = _area.Within(screen);
        Part = BodyLayer.Pixels(_area, screen.Y, still.X / screen.X).Meet(new(0, 0, (int)still.X, (int)still.Y));
    }

    /// <summary>Asks for a new place on the picture, with some room to grow.</summary>
    public Vector2 Take(int spare, int most)
    {
        HasChanged = true;
        return _room = new(Math.Min(Part.Right - Part.Left + spare, most), Part.Bottom - Part.Top + spare);
    }

    public void WillBeDrawn(int frame)
    {
        (DrawnAt, Area, Shift) = (frame, _area, Corner - new Vector2(Part.Left, Part.Top));
        _drawn.Clear();
        _drawn.AddRange(Bodies);
    }
}
