using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>What the sun sees of the bodies that are near enough to throw a shadow.</summary>
internal sealed class SunMap(Tools tools) : IDisposable
{
    /// <summary>The picture's side in pixels: fine when a body is near, coarse for a whole fight.</summary>
    private const int Fine = 2048, Coarse = 1024;

    /// <summary>Frames by which shadows may be late when no body is near: from afar it can't be seen.</summary>
    private const int Patience = 3;

    private readonly List<Body> _bodies = [];
    private FrameBuffer? _picture;
    private Matrix4x4 _matrix;
    private Vector3 _way;
    private float _deep;
    private int _age;
    private bool _moved;

    /// <summary>Whether the last look found another picture than the one before.</summary>
    public bool IsFresh { get; private set; }

    /// <summary>Looks at these bodies of a view. False when there are none.</summary>
    public bool Draw(View view)
    {
        var (count, near) = (_bodies.Count, false);
        _bodies.Clear();
        foreach (var body in view.Bodies)
        {
            if (!body.ThrowsShadow) continue;
            _bodies.Add(body);
            (_moved, near) = (_moved | body.HasMoved, near | body.IsNear);
        }
        if (_bodies.Count == 0) return false;
        _age++;
        IsFresh = _bodies.Count != count || _moved && (near || _age >= Patience);
        if (!IsFresh) return true;
        (_age, _moved) = (0, false);
        Aim(view);
        var texels = near ? Fine : Coarse;
        if (_picture?.Colour.Width != texels)
        {
            _picture?.Dispose();
            _picture = NewPicture(tools, texels);
        }
        _picture.Clear(Vector4.Zero);
        Pass.Space(tools.Gl, bothSides: true);
        tools.Bodies.DrawShadows(tools.Use("lit", "depth"), _matrix, _bodies);
        return true;
    }

    public List<Body> Bodies => _bodies;

    /// <summary>Makes the next <see cref="Draw"/> find all bodies anew.</summary>
    public void Forget() => _bodies.Clear();

    /// <summary>Marks where on the picture the shadow of a body can fall: from the body itself to its tip.</summary>
    public void MarkShadow(View view, Body body, Tiles tiles)
    {
        const int steps = 4;
        var far = body.Middle - _way * (body.Radius * 2 / MathF.Max(_way.Y, 0.35f));
        var tip = view.Lens.ToScreen(far with { Y = body.Middle.Y - body.Radius * 0.8f });
        var reach = new Vector2(body.Radius * 0.8f * view.Lens.PixelsPerMetre(body.Middle));
        Vector2 low = new Vector2(tip.X, tip.Y) - reach, high = new Vector2(tip.X, tip.Y) + reach;
        for (var i = 0; i <= steps; i++)
            tiles.Mark(new(Vector2.Lerp(body.Area.Min, low, (float)i / steps), Vector2.Lerp(body.Area.Max, high, (float)i / steps)));
    }

    /// <summary>Lets the program in use find out what lies in the shadow.</summary>
    public void Bind(ShaderProgram program)
    {
        const int unit = 5;
        _picture!.Depth!.Use(unit);
        program.Set("sunDepth", unit);
        program.Set("sunView", _matrix);
        program.Set("sunDeep", _deep);
        program.Set("sunTexel", _deep / 3 / _picture.Colour.Width);
    }

    public void Dispose() => _picture?.Dispose();

    private void Aim(View view)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var body in _bodies) (low, high) = (Vector3.Min(low, body.Middle - new Vector3(body.Radius)), Vector3.Max(high, body.Middle + new Vector3(body.Radius)));
        var (middle, radius) = ((low + high) / 2, Vector3.Distance(low, high) / 2 * 0.75f);
        _way = view.LightAt(_bodies[0].Transform.Position).Way;
        _deep = radius * 6; // what stands a little off still throws its shadow here
        var eye = middle + _way * _deep / 2;
        _matrix = Matrix4x4.CreateLookAt(eye, middle, MathF.Abs(_way.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY)
            * new Matrix4x4(1 / radius, 0, 0, 0, 0, 1 / radius, 0, 0, 0, 0, -2 / _deep, 0, 0, 0, -1, 1);
    }

    private static FrameBuffer NewPicture(Tools tools, int texels)
    {
        var picture = new FrameBuffer(tools.Gl, texels, texels, InternalFormat.R8); // only its depth counts
        picture.AddDepth();
        picture.Depth!.Compare();
        return picture;
    }
}
