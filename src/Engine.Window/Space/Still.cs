using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// The finished picture of a place from one point of view, at twice its size and with its depth. It is bent a little where
/// leaves, fire and water are.
/// </summary>
internal sealed class Still : IDisposable
{
    private const int Fineness = 2;

    private readonly Tools _tools;
    private readonly FrameBuffer _picture, _motion;
    private readonly Glow _glow;
    private Rim? _rim;
    private IEnumerator<int>? _taking;
    private bool _taken;

    public Still(Tools tools, Vector2 size)
    {
        (_tools, Size) = (tools, size);
        _picture = new(tools.Gl, (int)size.X * Fineness, (int)size.Y * Fineness);
        _picture.AddDepth();
        // Coarse on purpose: what moves takes its nearest surroundings along, and no edge tears.
        _motion = new(tools.Gl, (int)size.X / 3, (int)size.Y / 3);
        _motion.AddDepth();
        _glow = new(tools, size);
    }

    public Vector2 Size { get; }

    /// <summary>The point of view is another one now.</summary>
    public void Forget()
    {
        _taking = null;
        _taken = false;
        _rim?.Forget();
    }

    /// <summary>Goes on with taking the picture, for about so long. True when it is done.</summary>
    public bool Take(Scenery place, in Lens lens, TimeSpan atMost)
    {
        if (_taken) return true;
        _taken = Slices.Work(_tools.Gl, _taking ??= Steps(place, lens), atMost);
        return _taken;
    }

    private IEnumerator<int> Steps(Scenery place, Lens lens)
    {
        _motion.Clear(Vector4.UnitW);
        place.DrawMotion(lens);
        yield return 0;
        _picture.Clear(new(Air.OnScreen(place.Data.Mood.Fog), 1));
        foreach (var step in place.Draw(lens))
        {
            yield return step;
            _picture.Use();
        }
        yield return 0;
        _glow.Gather(_picture.Colour, place.Data.Mood.Glow);
    }

    /// <summary>Leaves and water start to move only little by little after the camera has stopped.</summary>
    public void Lay(FrameBuffer onto, float time, float stir)
    {
        onto.Use();
        Pass.Space(_tools.Gl, bothSides: true);
        _tools.Gl.DepthFunc(DepthFunction.Always);
        var program = _tools.UseFlat("still", ["still", "depth", "motion", "glow"], _picture.Colour, _picture.Depth!, _motion.Colour, _glow.Light);
        program.Set("time", time);
        program.Set("stir", stir);
        _tools.Fill();
    }

    public void LayRim(FrameBuffer onto, Scenery place, in Lens lens, string name) =>
        (_rim ??= new(_tools, Size, _picture.Depth!)).Lay(onto, place, lens, name);

    public void Dispose()
    {
        _rim?.Dispose();
        _picture.Dispose();
        _motion.Dispose();
        _glow.Dispose();
    }
}
