using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// The place as one camera sees it. While the camera rests, a still of it with its depth lies under every frame: figures
/// and smoke still go behind houses, at the price of one picture. While it moves, each frame is drawn anew.
/// </summary>
internal sealed class Backdrop(Tools tools) : IDisposable
{
    /// <summary>How long the camera must have been still before a new still is taken, and until all leaves move again.</summary>
    private const float Rest = 0.15f, Stir = 0.8f;

    /// <summary>How long a frame may go on handing over a place, or taking a still beside a picture that is shown already.</summary>
    private static readonly TimeSpan Loading = TimeSpan.FromMilliseconds(12), Beside = TimeSpan.FromMilliseconds(6);

    private Still? _still;
    private FreshFrame? _fresh;
    private Tremor? _tremor;
    private Matrix4x4 _seen;
    private float _movedAt = float.MinValue;

    /// <summary>Whether the camera has moved since its place came. Nothing is shown before the first still is taken; later ones are taken beside what is shown.</summary>
    private bool HasMoved => _movedAt != float.MinValue;

    /// <summary>Lays the place down with its depth. False while it can't be seen yet.</summary>
    public bool Draw(View view, Scenery place, FrameBuffer onto)
    {
        var still = StillFor(view, onto.Size);
        if (!place.Load(Slice(Loading))) return false;
        var rested = RestOf(view, still);
        if (rested >= Rest && still.Take(place, view, Slice(HasMoved ? Beside : Loading))) Lay(still, onto, view, place, stir: Math.Clamp((rested - Rest) / Stir, 0, 1));
        else if (HasMoved) Refresh(onto.Size).Draw(onto, place, view);
        else return false;
        if (view.Shake > 0) (_tremor ??= new(tools)).Draw(onto, view.Shake, view.Time);
        return true;
    }

    private Still StillFor(View view, Vector2 size)
    {
        if (_still?.Size == size) return _still;
        // Only the first still is waited for. After a change of the window's size the place is drawn directly until the new one is ready.
        (_seen, _movedAt) = (view.Lens.Matrix, _still is null ? float.MinValue : view.Time);
        Dispose();
        _fresh = null;
        return _still = tools.BorrowStill(size);
    }

    /// <summary>For how long the camera has stood still. What it saw before it moved is forgotten.</summary>
    private float RestOf(View view, Still still)
    {
        if (view.Lens.Matrix != _seen)
        {
            (_seen, _movedAt) = (view.Lens.Matrix, view.Time);
            still.Forget();
        }
        else if (!still.HasAll(view.StillPaintings))
        {
            if (still.IsTaken) _movedAt = view.Time - Rest - Stir; // what is seen already doesn't vanish meanwhile
            still.Forget();
        }
        var rested = view.Time - _movedAt;
        return rested < 0 || tools.IsPatient ? Rest + Stir : rested; // below 0 the clock began anew
    }

    private void Lay(Still still, FrameBuffer onto, View view, Scenery place, float stir)
    {
        still.Lay(onto, view.Time, stir);
        if (view.Place!.Pointed is { } pointed) still.LayRim(onto, place, view.Lens, pointed);
        still.LayBodies(onto, view, place);
        Air.Draw(tools, place.Data, view.Lens, view.Time);
        Paintings.Draw(tools, view.Lens, view.Paintings);
    }

    private FreshFrame Refresh(Vector2 size)
    {
        var fineness = tools.MovingSize.Next(size);
        if (_fresh?.Fineness == fineness) return _fresh;
        _fresh?.Dispose();
        return _fresh = new(tools, size, fineness);
    }

    private TimeSpan Slice(TimeSpan usual) => tools.IsPatient ? TimeSpan.MaxValue : usual;

    public void Dispose()
    {
        _tremor?.Dispose();
        _tremor = null;
        if (_still is not null) tools.Return(_still);
        _fresh?.Dispose();
    }
}
