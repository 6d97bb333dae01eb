namespace Ostrel.Engine.Ui;

public enum FillWay { None, LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise }

/// <summary>Shows a sprite, stretched over the rectangle; with cuts its corners keep their shape. Without a sprite it is a plain colour.</summary>
public sealed class Picture : Graphic
{
    private Sprite? _sprite;
    private float _filled = 1;
    private FillWay _fillWay;
    private bool _keepsShape, _fillsInShape, _hollow;

    public Sprite? Sprite { get => _sprite; set { if (_sprite != value) { _sprite = value; Redraw(); } } }

    /// <summary>The share that is shown, from 0 to 1, in the direction of <see cref="FillWay"/>.</summary>
    public float Filled { get => _filled; set { if (_filled != value) { _filled = value; Redraw(); } } }
    public FillWay FillWay { get => _fillWay; set { _fillWay = value; Redraw(); } }

    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsShape { get => _keepsShape; set { _keepsShape = value; Redraw(); } }

    /// <summary>Fills the whole rectangle without stretching the sprite: what reaches over the edges is left out.</summary>
    public bool FillsInShape { get => _fillsInShape; set { _fillsInShape = value; Redraw(); } }

    /// <summary>Leaves out the middle of a sprite with cuts.</summary>
    public bool Hollow { get => _hollow; set { _hollow = value; Redraw(); } }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void TakeOwnSize()
    {
        if (_sprite.IsAlive()) this.Rect().Size = _sprite.Size;
    }

    protected internal override void Paint(Painter painter)
    {
        if (_sprite is { IsDestroyed: true } || _filled <= 0 && _fillWay != FillWay.None) return;
        var area = _sprite != null && (_keepsShape || _fillsInShape) ? InShape(painter.Whole, _sprite.Size) : painter.Whole;
        if (_fillWay == FillWay.Clockwise && _sprite != null)
        {
            painter.Ring(_sprite, area, Colour, _filled);
            return;
        }
        var before = painter.Narrow(_fillsInShape ? painter.Whole : Shown(area));
        if (_sprite == null) painter.Fill(area, Colour);
        else painter.Sprite(_sprite, area, Colour, _hollow);
        painter.Widen(before);
    }

    private Area InShape(Area area, Vector2 size)
    {
        var (wide, high) = (area.Width / size.X, area.Height / size.Y);
        var shown = size * (_fillsInShape ? Math.Max(wide, high) : Math.Min(wide, high));
        return new(area.X + (area.Width - shown.X) / 2, area.Y + (area.Height - shown.Y) / 2, shown.X, shown.Y);
    }

    /// <summary>The filled part, with room on its other sides for what the sprite draws outside.</summary>
    private Area Shown(Area area)
    {
        var all = area.Grow(new Edges(1000));
        var (width, height) = (area.Width * _filled, area.Height * _filled);
        return _fillWay switch
        {
            _ when _filled >= 1 => all,
            FillWay.LeftToRight => all with { Width = area.X + width - all.X },
            FillWay.RightToLeft => all with { X = area.Right - width, Width = all.Right - area.Right + width },
            FillWay.BottomToTop => all with { Height = area.Y + height - all.Y },
            FillWay.TopToBottom => all with { Y = area.Top - height, Height = all.Top - area.Top + height },
            _ => all,
        };
    }
}
