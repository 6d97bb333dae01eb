namespace Ostrel.ContentBuilder.Kit;

/// <summary>The inner faces of a square room. On each of them u runs to the right and "outwards" points into the room.</summary>
public sealed record Room(float Left, float Right, float Back, float Front, float High)
{
    public Surface BackWall => Surface.Wall(new(Left, 0, Back), new(Right - Left, 0, 0), High);
    public Surface LeftWall => Surface.Wall(new(Left, 0, Front), new(0, 0, Back - Front), High);
    public Surface RightWall => Surface.Wall(new(Right, 0, Back), new(0, 0, Front - Back), High);
    public Surface FrontWall => Surface.Wall(new(Right, 0, Front), new(Left - Right, 0, 0), High);
    public Surface Ceiling => new((u, v, o) => new(Left + (Right - Left) * u, High - o, Back + (Front - Back) * v), Right - Left, Right - Left, Front - Back);

    public Ground Floor(Func<float, float, Soil> paint) =>
        new() { From = new(Left, Back), To = new(Right, Front), Height = (_, _) => 0, Paint = paint, Cell = 0.5f, PaintSize = 1792, LightSize = 400 };
}
