using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Figures before a still. Each has its own patch of a picture, drawn at the still's size, which is larger than the screen, and
/// brought down to it: small faces and thin blades stay calm. A figure that has hardly moved is not drawn anew.
/// </summary>
internal sealed class BodyLayer(Tools tools, FrameBuffer still) : IDisposable
{
    /// <summary>Pixels by which a figure may grow before all patches are laid out anew.</summary>
    private const int Spare = 40;

    /// <summary>Frames after which a patch is drawn again in any case: a new colour counts as no movement.</summary>
    private const int Longest = 8;

    private readonly Dictionary<Body, BodyPatch> _all = [];
    private readonly List<BodyPatch> _patches = []; // the farthest first
    private FrameBuffer? _picture;
    private int _frame;

    public void Lay(FrameBuffer onto, View view, SunMap? sun)
    {
        _frame++;
        FindPatches(view, onto.Size);
        if (_patches.Count > 0)
        {
            var picture = MakeRoom();
            foreach (var patch in _patches)
                if (patch.HasChanged || _frame - patch.DrawnAt > Longest) Clear(patch, picture);
            picture.Use();
            foreach (var patch in _patches)
            {
                if (patch.DrawnAt != _frame) continue;
                Draw(patch, view, sun);
                tools.Gl.Flush(); // other cores begin to paint what is ready
            }
            Lay(onto, picture);
        }
        onto.Use(); // the next drawer expects it in use
    }

    /// <summary>Another point of view: nothing that was drawn fits any more.</summary>
    public void Forget() => _all.Clear();

    public void Dispose() => _picture?.Dispose();

    private void FindPatches(View view, Vector2 size)
    {
        _patches.Clear();
        foreach (var body in view.Bodies)
        {
            var bearer = body.Bearer;
            if (!_all.TryGetValue(bearer, out var patch)) _all[bearer] = patch = new();
            if (patch.SeenAt != _frame)
            {
                patch.Begin(_frame, Vector3.Dot(bearer.Middle - view.Lens.Eye, view.Lens.Ahead));
                _patches.Add(patch);
            }
            patch.Add(body);
        }
        foreach (var (bearer, patch) in _all)
            if (patch.SeenAt == _frame) patch.End(size, still.Size);
            else _all.Remove(bearer);
        _patches.Sort(static (a, b) => b.Away.CompareTo(a.Away));
    }

    /// <summary>As soon as one patch has become too small, all of them are laid out in new rows.</summary>
    private FrameBuffer MakeRoom()
    {
        if (_picture is not null && _patches.TrueForAll(static patch => patch.Fits)) return _picture;
        int left = 0, top = 0, row = 0, width = still.Colour.Width;
        foreach (var patch in _patches.OrderByDescending(static patch => patch.Part.Bottom - patch.Part.Top))
        {
            var room = patch.Take(Spare, width);
            if (left + room.X > width) (left, top, row) = (0, top + row, 0);
            patch.Corner = new(left, top);
            (left, row) = (left + (int)room.X, Math.Max(row, (int)room.Y));
        }
        if (_picture?.Colour.Height >= top + row) return _picture;
        _picture?.Dispose();
        _picture = new(tools.Gl, width, top + row);
        _picture.AddDepth();
        return _picture;
    }

    /// <summary>Clears a patch, and puts the depth of what may hide the figure there.</summary>
    private void Clear(BodyPatch patch, FrameBuffer picture)
    {
        patch.WillBeDrawn(_frame);
        still.CopyDepthTo(picture, patch.Part, patch.Place);
    }

    private unsafe void Draw(BodyPatch patch, View view, SunMap? sun)
    {
        var nothing = Vector4.Zero;
        Pass.Within(tools.Gl, patch.Place);
        tools.Gl.ClearBuffer(BufferKind.Color, 0, (float*)&nothing);
        // The whole view, moved so that the figure comes to lie on its patch.
        tools.Gl.Viewport((int)patch.Shift.X, (int)patch.Shift.Y, (uint)still.Colour.Width, (uint)still.Colour.Height);
        tools.Bodies.Draw(view, patch.Bodies, sun, patch.Place);
    }

    private void Lay(FrameBuffer onto, FrameBuffer picture)
    {
        onto.Use();
        Pass.Space(tools.Gl, blend: true, bothSides: true);
        var program = tools.UseFlat("layer", ["picture", "depth"], picture.Colour, picture.Depth!);
        program.Set("scale", still.Size / picture.Size);
        program.Set("texel", Vector2.One / picture.Size);
        foreach (var patch in _patches)
        {
            program.Set("shift", patch.Shift / picture.Size);
            tools.FillPart(Pixels(patch.Area, onto.Size.Y, 1));
        }
    }

    /// <summary>From the lower left corner to the upper one, whole pixels outwards.</summary>
    public static Clip Pixels(ScreenArea area, float height, float fineness) => new(
        (int)MathF.Floor(MathF.Floor(area.Min.X) * fineness), (int)MathF.Floor(MathF.Floor(height - area.Max.Y) * fineness),
        (int)MathF.Ceiling(MathF.Ceiling(area.Max.X) * fineness), (int)MathF.Ceiling(MathF.Ceiling(height - area.Min.Y) * fineness));
}
