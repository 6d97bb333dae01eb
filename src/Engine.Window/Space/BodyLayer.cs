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

    /// <summary>So many pixels may people walk before the picture has to grow.</summary>
    private const int Step = 50;

    /// <summary>So many frames may pass before a patch is drawn again: a new colour is no movement.</summary>
    private const int Longest = 8;

    private FrameBuffer? _picture;
    private ScreenArea _room = ScreenArea.Nothing; // of the screen, that the picture covers
    private Clip _part; // the same of the still
    private List<Patch> _patches = [], _before = [];
    private readonly Stack<Patch> _spare = [];
    private int _frame;

    public void Lay(FrameBuffer onto, View view, SunMap? sun)
    {
        onto.Use(); // also for whoever draws next
        FindPatches(view, onto.Size);
        if (_patches.Count == 0) return;
        var picture = MakeRoom(onto.Size);
        _frame++;
        foreach (var patch in _patches)
            if (!TakeOver(patch)) Clear(patch, picture, onto.Size);
        picture.Use();
        tools.Gl.Viewport(-_part.Left, -_part.Top, (uint)still.Colour.Width, (uint)still.Colour.Height);
        foreach (var patch in _patches)
            if (patch.IsNew) tools.Bodies.Draw(view, patch.Bodies, sun);
        Lay(onto, picture);
    }

    /// <summary>Another point of view: nothing that was drawn fits any more.</summary>
    public void Forget()
    {
        Drop(_patches);
        Drop(_before);
        _room = ScreenArea.Nothing;
    }

    public void Dispose() => _picture?.Dispose();

    /// <summary>A picture for all patches. It is not much larger than they need: at this fineness a whole screen takes some thirty megabytes.</summary>
    private FrameBuffer MakeRoom(Vector2 size)
    {
        var needed = _room;
        foreach (var patch in _patches) needed = needed.With(patch.Area);
        if (_picture is not null && needed == _room) return _picture;
        _room = new ScreenArea(needed.Min - new Vector2(Step), needed.Max + new Vector2(Step)).Within(size);
        _part = Fine(_room, size);
        Drop(_before);
        _picture?.Dispose();
        _picture = new(tools.Gl, _part.Right - _part.Left, _part.Bottom - _part.Top);
        _picture.AddDepth();
        return _picture;
    }

    private Clip Fine(ScreenArea area, Vector2 size) =>
        Pixels(area, size.Y, still.Size.X / size.X).Meet(new(0, 0, still.Colour.Width, still.Colour.Height));

    private void Lay(FrameBuffer onto, FrameBuffer picture)
    {
        onto.Use();
        Pass.Space(tools.Gl, blend: true, bothSides: true);
        var program = tools.UseFlat("layer", ["picture", "depth"], picture.Colour, picture.Depth!);
        program.Set("corner", new Vector2(_part.Left, _part.Top) / still.Size);
        program.Set("size", picture.Size / still.Size);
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

    private unsafe void Clear(Patch patch, FrameBuffer picture, Vector2 size)
    {
        patch.DrawnAt = _frame;
        var from = Fine(patch.Area, size);
        var to = new Clip(from.Left - _part.Left, from.Top - _part.Top, from.Right - _part.Left, from.Bottom - _part.Top);
        still.CopyDepthTo(picture, from, to);
        picture.Use();
        tools.Gl.Enable(EnableCap.ScissorTest);
        tools.Gl.Scissor(to.Left, to.Top, (uint)(to.Right - to.Left), (uint)(to.Bottom - to.Top));
        var nothing = Vector4.Zero;
        tools.Gl.ClearBuffer(BufferKind.Color, 0, (float*)&nothing);
        tools.Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>From the lower left corner to the upper one, whole pixels outwards.</summary>
    public static Clip Pixels(ScreenArea area, float height, float fineness) => new(
        (int)MathF.Floor(MathF.Floor(area.Min.X) * fineness), (int)MathF.Floor(MathF.Floor(height - area.Max.Y) * fineness),
        (int)MathF.Ceiling(MathF.Ceiling(area.Max.X) * fineness), (int)MathF.Ceiling(MathF.Ceiling(height - area.Min.Y) * fineness));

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
