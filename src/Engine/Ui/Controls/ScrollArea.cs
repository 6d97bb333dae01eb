using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Shows a part of something larger, and moves it by wheel, drag or bar. Its own rectangle is the view: give it a
/// <see cref="Mask"/> and a graphic that takes input, also between the things that it holds.
/// </summary>
public sealed class ScrollArea : Component, IDragHandler, IWheelHandler, IResizeHandler
{
    private CanvasTransform? _content;
    private ScrollBar? _verticalBar;
    [NotCopied] private ScrollMotion _x, _y;
    [NotCopied] private Vector2 _grabbedAt, _grabbedOffset, _told;
    [NotCopied] private bool _dragging, _settingBar;

    public bool Vertical { get; set; } = true;
    public bool Horizontal { get; set; }

    /// <summary>Canvas units to a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 60;

    /// <summary>Raised with <see cref="Position"/> whenever the content has moved, also from code.</summary>
    public Action<Vector2>? Changed { get; set; }

    /// <summary>For lists that keep in existence only what is in view: also raised when view or content have another size.</summary>
    public Action? Moved { get; set; }

    /// <summary>What is moved: a child that may be larger than the view.</summary>
    public CanvasTransform? Content
    {
        get => _content;
        set
        {
            _content = value;
            if (value is null) return;
            value.Object.Need<ScrolledContent>().Area = this;
            Refresh();
        }
    }

    /// <summary>Hidden while there is nothing to scroll.</summary>
    public ScrollBar? VerticalBar
    {
        get => _verticalBar;
        set
        {
            _verticalBar?.Changed -= TakeFromBar;
            _verticalBar = value;
            _verticalBar?.Changed += TakeFromBar;
            ShowInBar();
        }
    }

    /// <summary>X from 0 (left) to 1, y from 1 (top) to 0 (bottom). Where there is nothing to scroll it is the left and the top.</summary>
    public Vector2 Position
    {
        get => new(Room.X > 0 ? Offset.X / Room.X : 0, Room.Y > 0 ? 1 - Offset.Y / Room.Y : 1);
        set
        {
            Stop();
            Offset = new Vector2(value.X, 1 - value.Y) * Room;
        }
    }

    /// <summary>How far the content has been moved, in canvas units from its upper left corner: right and down.</summary>
    public Vector2 Offset
    {
        get => _content is null ? Vector2.Zero : new Vector2(-ContentCorner.X, ContentCorner.Y + _content.Height - this.Rect().Height);
        set
        {
            if (_content is null) return;
            var by = value - Offset;
            if (by == Vector2.Zero) return;
            _content.AnchoredPosition += new Vector2(-by.X, by.Y);
            Tell();
        }
    }

    /// <summary>How far it can be moved.</summary>
    public Vector2 Room
    {
        get
        {
            var over = _content is null ? Vector2.Zero : Vector2.Max(_content.Size - this.Rect().Size, Vector2.Zero);
            return new(Horizontal ? over.X : 0, Vertical ? over.Y : 0);
        }
    }

    /// <summary>The content's lower left corner, seen from that of the view.</summary>
    private Vector2 ContentCorner => new Vector2(_content!.LocalPosition.X, _content.LocalPosition.Y) + _content.Corner - this.Rect().Corner;

    /// <summary>Scrolls no further than needed to have something within the content in view.</summary>
    public void Reveal(CanvasTransform thing)
    {
        var view = this.Rect();
        var lower = view.FromWorld(thing.ToWorld(Vector2.Zero));
        var upper = view.FromWorld(thing.ToWorld(thing.Size));
        var right = Math.Max(0, upper.X - view.Width) + Math.Min(0, lower.X);
        var down = Math.Max(0, -lower.Y) - Math.Max(0, upper.Y - view.Height);
        if (right == 0 && down == 0) return;
        Stop();
        Offset = Vector2.Clamp(Offset + new Vector2(right, down), Vector2.Zero, Room);
    }

    /// <summary>Ends all movement where it is.</summary>
    public void Stop()
    {
        _x = _y = default;
        _dragging = false;
    }

    protected internal override void OnUpdate()
    {
        var seconds = Stage.Time.RealFrame;
        if (_content is null || seconds <= 0) return;
        var (offset, room) = (Offset, Room);
        if (_dragging)
        {
            _x.Follow(offset.X, seconds);
            _y.Follow(offset.Y, seconds);
        }
        else if (!_x.Rests(offset.X, room.X) || !_y.Rests(offset.Y, room.Y))
            Offset = new(_x.Glide(offset.X, room.X, seconds), _y.Glide(offset.Y, room.Y, seconds));
    }

    bool IWheelHandler.WantsWheel => Room != Vector2.Zero;

    void IWheelHandler.OnWheel(PointerEvent e)
    {
        var steps = new Vector2(e.Wheel.X, -e.Wheel.Y);
        if (!Vertical && steps.X == 0) steps.X = steps.Y;
        _x.Push(steps.X * WheelStep, Offset.X, Room.X);
        _y.Push(steps.Y * WheelStep, Offset.Y, Room.Y);
    }

    void IDragHandler.OnGrab(PointerEvent e) => Stop();

    void IDragHandler.OnDragStart(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        _dragging = true;
        (_grabbedAt, _grabbedOffset) = (this.Rect().FromWorld(e.At), Offset);
        _x.Hold(Offset.X);
        _y.Hold(Offset.Y);
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (!_dragging) return;
        var moved = this.Rect().FromWorld(e.At) - _grabbedAt;
        var (to, room, view) = (_grabbedOffset + new Vector2(-moved.X, moved.Y), Room, this.Rect().Size);
        Offset = new(ScrollMotion.Stretch(to.X, room.X, view.X), ScrollMotion.Stretch(to.Y, room.Y, view.Y));
    }

    void IDragHandler.OnDragEnd(PointerEvent e) => _dragging = false;

    void IResizeHandler.OnResized() => Refresh();
    protected internal override void OnDisabled() => Stop();

    /// <summary>View or content have another size: what was scrolled further than there is content comes back at once.</summary>
    internal void Refresh()
    {
        if (_content is null) return;
        if (!_dragging) Offset = Vector2.Clamp(Offset, Vector2.Zero, Room);
        Tell();
    }

    private void Tell()
    {
        ShowInBar();
        Moved?.Invoke();
        if (Position == _told) return;
        _told = Position;
        Tell(Changed, _told);
    }

    private void ShowInBar()
    {
        if (_content is null || !_verticalBar.IsAlive()) return;
        _settingBar = true;
        _verticalBar.Object.Active = Room.Y > 0.5f;
        _verticalBar.Share = _content.Height > 0 ? this.Rect().Height / _content.Height : 1;
        _verticalBar.Value = 1 - Position.Y;
        _settingBar = false;
    }

    private void TakeFromBar(float value)
    {
        if (!_settingBar) Position = new(Position.X, 1 - value);
    }
}

/// <summary>Tells the scroll area above that there is more or less to scroll.</summary>
internal sealed class ScrolledContent : Component, IResizeHandler
{
    public ScrollArea? Area { get; set; }
    public void OnResized() => Area.OrNull()?.Refresh();
}
