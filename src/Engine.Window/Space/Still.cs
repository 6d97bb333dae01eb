using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// The finished picture of a place from one point of view, with its depth. It is taken once, larger than it is shown; each
/// frame then costs one copy and what moves.
/// </summary>
internal sealed class Still : IDisposable
{
    private readonly Tools _tools;
    private readonly FrameBuffer _large, _finished, _motion;
    private readonly Glow _glow;
    private Stirring? _stirring;
    private Rim? _rim;
    private BodyLayer? _bodies;
    private Shades? _shades;
    private readonly List<SpacePainting> _paintings = [];
    private IEnumerator<int>? _taking;

    public Still(Tools tools, Vector2 size)
    {
        (_tools, Size) = (tools, size);
        // Twice its size makes calm edges; of a large window that would take more memory than it is worth.
        var fineness = Math.Clamp(2880 / size.X, 1.25f, 2);
        _large = new(tools.Gl, (int)(size.X * fineness), (int)(size.Y * fineness));
        _large.AddDepth();
        _finished = new(tools.Gl, (int)size.X, (int)size.Y);
        _finished.AddDepth();
        // Coarse on purpose: what moves takes its nearest surroundings along, and no edge tears.
        _motion = new(tools.Gl, (int)size.X / 3, (int)size.Y / 3);
        _motion.AddDepth();
        _glow = new(tools, size);
    }

    public Vector2 Size { get; }

    public bool IsTaken { get; private set; }

    /// <summary>The point of view is another one now.</summary>
    public void Forget()
    {
        _taking = null;
        IsTaken = false;
        _rim?.Forget();
        _bodies?.Forget();
        _shades?.Forget();
    }

    /// <summary>
    /// Frees what can be drawn again while the place isn't shown. Only what every place needs is kept: figures before the camera of a room
    /// take more memory than the whole town.
    /// </summary>
    public void Rest()
    {
        Forget();
        DropExtras();
        (_bodies, _shades, _rim, _stirring) = (null, null, null, null);
    }

    /// <summary>Whether these lie on the picture, or will when it is taken.</summary>
    public bool HasAll(List<SpacePainting> paintings) => _taking is null || _paintings.SequenceEqual(paintings);

    /// <summary>Goes on with taking the picture, for about so long. True when it is done.</summary>
    public bool Take(Scenery place, View view, TimeSpan atMost)
    {
        if (IsTaken) return true;
        if (_taking is null)
        {
            _paintings.Clear();
            _paintings.AddRange(view.StillPaintings);
            _taking = Steps(place, view.Lens);
        }
        return IsTaken = Slices.Work(_tools.Gl, _taking, atMost);
    }

    private IEnumerator<int> Steps(Scenery place, Lens lens)
    {
        _motion.Clear(Vector4.UnitW);
        foreach (var step in place.DrawMotion(lens))
        {
            yield return step;
            _motion.Use();
        }
        yield return 0;
        _stirring?.Dispose();
        _stirring = new(_tools, _motion, Size);
        _large.Clear(new(Air.OnScreen(place.Data.Mood.Fog), 1));
        foreach (var step in place.Draw(lens))
        {
            yield return step;
            _large.Use();
        }
        Paintings.Draw(_tools, lens, _paintings);
        yield return 0;
        _glow.Gather(_large.Colour, place.Data.Mood.Glow);
        yield return 0;
        _finished.Use();
        Pass.Space(_tools.Gl, bothSides: true);
        _tools.Gl.DepthFunc(DepthFunction.Always);
        _tools.UseFlat("still", ["still", "depth", "glow"], _large.Colour, _large.Depth!, _glow.Light);
        _tools.Fill();
    }

    /// <summary>Leaves and water start to move only little by little after the camera has stopped.</summary>
    public void Lay(FrameBuffer onto, float time, float stir)
    {
        _finished.Use();
        _stirring!.Draw(_large.Colour, _motion.Colour, _glow.Light, time, stir);
        _finished.CopyTo(onto, withDepth: true);
        onto.Use();
    }

    public void LayRim(FrameBuffer onto, Scenery place, in Lens lens, string name) =>
        (_rim ??= new(_tools, Size, _large.Depth!)).Lay(onto, place, lens, name);

    /// <summary>Lays down figures, and their shadows before them.</summary>
    public void LayBodies(FrameBuffer onto, View view, Scenery place)
    {
        Spots.Draw(_tools, view);
        var sun = (_shades ??= new(_tools, _finished)).Lay(onto, view, place);
        (_bodies ??= new(_tools, _large)).Lay(onto, view, sun);
    }

    private void DropExtras()
    {
        _bodies?.Dispose();
        _shades?.Dispose();
        _rim?.Dispose();
        _stirring?.Dispose();
    }

    public void Dispose()
    {
        DropExtras();
        _large.Dispose();
        _finished.Dispose();
        _motion.Dispose();
        _glow.Dispose();
    }
}
