namespace Ostrel.Engine.Ui;

/// <summary>A rectangle in canvas units, y upwards: seen from its object's lower left corner unless said otherwise.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Top;

    public Area Shrink(Edges by) => new(X + by.Left, Y + by.Bottom, Width - by.Width, Height - by.Height);

    public Area Grow(Edges by) => new(X - by.Left, Y - by.Bottom, Width + by.Width, Height + by.Height);
}

/// <summary>Four distances from the edges of a rectangle.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
