using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Figures before a still: drawn at its size, larger than the screen, and brought down to it, so that small faces and
/// thin blades stay calm. Only the parts of the screen where somebody is are touched, and who breathes too little for the
/// eye to see is not drawn anew.
/// </summary>
internal sealed class BodyLayer(Tools tools, FrameBuffer still) : IDisposable
{
    private const int Margin = 3;

    /// <summary>So many frames may pass before a patch is drawn again: a new colour is no movement.</summary>
    private const int Longest = 8;

    private readonly FrameBuffer _picture = NewPicture(tools, still);
    private List<Patch> _patches = [], _before = [];
    private readonly Stack<Patch> _spare = [];
    private int _frame;

    public void Lay(FrameBuffer onto, View view, SunMap? sun)
    {
        var fineness = still.Size.X / onto.Size.X;
        FindPatches(view, onto.Size);
        _frame++;
        foreach (var patch in _patches)
            if (!TakeOver(patch)) Clear(patch, fineness, onto.Size.Y);
        _picture.Use();
        foreach (var patch in _patches)
            if (patch.IsNew) tools.Bodies.Draw(view, patch.Bodies, sun);
        Lay(onto);
    }

    /// <summary>Another point of view: nothing that was drawn fits any more.</summary>
    public void Forget()
    {
        Drop(_patches);
        Drop(_before);
    }

    public void Dispose() => _picture.Dispose();

    private void Lay(FrameBuffer onto)
    {
        onto.Use(); // also for whoever draws next
        if (_patches.Count == 0) return;
        Pass.Space(tools.Gl, blend: true, bothSides: true);
        tools.UseFlat("layer", ["picture", "depth"], _picture.Colour, _picture.Depth!);
        foreach (var patch in _patches) tools.FillPart(Pixels(patch.Area, onto.Size.Y, 1));
    }

    /// <summary>The room of all bodies; where two meet, theirs together, so that nothing is laid down twice.</summary>
    private void FindPatches(View view, Vector2 size)
    {
        (_patches, _before) = (_before, _patches);
        Drop(_patches);
        foreach (var body in view.Bodies)
        {
            var patch = _spare.Count > 0 ? _spare.Pop() : new Patch();
            (patch.Area, patch.IsNew) = (new ScreenArea(body.Area.Min - new Vector2(Margin), body.Area.Max + new Vector2(Margin)).Within(size), true);
            patch.Bodies.Add(body);
            for (var i = 0; i < _patches.Count; i++)
            {
                if (!_patches[i].Area.Meets(patch.Area)) continue;
                patch.Area = patch.Area.With(_patches[i].Area);
                patch.Bodies.AddRange(_patches[i].Bodies);
                _spare.Push(_patches[i].Empty());
                _patches.RemoveAt(i);
                i = -1; // it has grown and may meet others now
            }
            _patches.Add(patch);
        }
    }

    private void Drop(List<Patch> patches)
    {
        foreach (var patch in patches) _spare.Push(patch.Empty());
        patches.Clear();
    }

    /// <summary>Whether the picture still holds this patch as it should look.</summary>
    private bool TakeOver(Patch patch)
    {
        foreach (var body in patch.Bodies)
            if (body.HasMoved) return false;
        foreach (var old in _before)
        {
            if (!old.HoldsSame(patch.Bodies) || _frame - old.DrawnAt > Longest) continue;
            // What lies outside the old room was not cleared then.
            (patch.Area, patch.DrawnAt, patch.IsNew) = (new(Vector2.Max(patch.Area.Min, old.Area.Min), Vector2.Min(patch.Area.Max, old.Area.Max)), old.DrawnAt, false);
            return true;
        }
        return false;
    }

    private unsafe void Clear(Patch patch, float fineness, float height)
    {
        patch.DrawnAt = _frame;
        var part = Pixels(patch.Area, height, fineness);
        still.CopyDepthTo(_picture, part);
        _picture.Use();
        tools.Gl.Enable(EnableCap.ScissorTest);
        tools.Gl.Scissor(part.Left, part.Top, (uint)(part.Right - part.Left), (uint)(part.Bottom - part.Top));
        var nothing = Vector4.Zero;
        tools.Gl.ClearBuffer(BufferKind.Color, 0, (float*)&nothing);
        tools.Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>From the lower left corner to the upper one, whole pixels outwards.</summary>
    public static Clip Pixels(ScreenArea area, float height, float fineness) => new(
        (int)MathF.Floor(MathF.Floor(area.Min.X) * fineness), (int)MathF.Floor(MathF.Floor(height - area.Max.Y) * fineness),
        (int)MathF.Ceiling(MathF.Ceiling(area.Max.X) * fineness), (int)MathF.Ceiling(MathF.Ceiling(height - area.Min.Y) * fineness));

    private static FrameBuffer NewPicture(Tools tools, FrameBuffer still)
    {
        var picture = new FrameBuffer(tools.Gl, still.Colour.Width, still.Colour.Height);
        picture.AddDepth();
        return picture;
    }

    /// <summary>A part of the screen with the bodies in it.</summary>
    private sealed class Patch
    {
        public ScreenArea Area { get; set; }
        public List<Body> Bodies { get; } = [];
        public int DrawnAt { get; set; }
        public bool IsNew { get; set; }

        public Patch Empty()
        {
            Bodies.Clear();
            return this;
        }

        public bool HoldsSame(List<Body> bodies)
        {
            if (bodies.Count != Bodies.Count) return false;
            for (var i = 0; i < bodies.Count; i++)
                if (bodies[i] != Bodies[i]) return false;
            return true;
        }
    }
}
