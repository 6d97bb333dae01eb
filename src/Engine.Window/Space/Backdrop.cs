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

    /// <summary>When the camera has moved last. Until it does for the first time nothing is shown before the still is taken.</summary>
    private float _movedAt = float.MinValue;

    /// <summary>Lays the place down with its depth. False while it can't be seen yet.</summary>
    public bool Draw(View view, Scenery place, FrameBuffer onto)
    {
        var size = onto.Size;
        if (_still is null || _still.Size != size)
        {
            // Only the first still is waited for: whoever changes the window's size sees the place all the while.
            (_seen, _movedAt) = (view.Lens.Matrix, _still is null ? float.MinValue : view.Time);
            Dispose();
            (_still, _fresh) = (tools.BorrowStill(size), null);
        }
        if (!place.Load(Slice(Loading))) return false;
        if (view.Lens.Matrix != _seen)
        {
            (_seen, _movedAt) = (view.Lens.Matrix, view.Time);
            _still.Forget();
        }
        else if (!_still.Holds(view.StillPaintings))
        {
            if (_still.IsTaken) _movedAt = view.Time - Rest - Stir; // what is seen already doesn't vanish meanwhile
            _still.Forget();
        }
        var rested = view.Time - _movedAt;
        if (rested < 0 || tools.IsPatient) rested = Rest + Stir; // the clock began anew
        var isFirst = _movedAt == float.MinValue;
        if (rested >= Rest && _still.Take(place, view, Slice(isFirst ? Loading : Beside)))
        {
            _still.Lay(onto, view.Time, Math.Clamp((rested - Rest) / Stir, 0, 1));
            if (view.Place!.Pointed is { } pointed) _still.LayRim(onto, place, view.Lens, pointed);
            _still.LayBodies(onto, view, place);
            Air.Draw(tools, place.Data, view.Lens, view.Time);
            Paintings.Draw(tools, view.Lens, view.Paintings);
        }
        else if (isFirst) return false;
        else Refresh(size).Draw(onto, place, view);
        if (view.Shake > 0) (_tremor ??= new(tools)).Draw(onto, view.Shake, view.Time);
        return true;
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
