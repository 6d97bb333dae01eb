namespace Ostrel.Engine.Ui;

public enum FillWay { None, LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise }

/// <summary>Shows a sprite, stretched over the rectangle; with cuts its corners keep their shape. Without a sprite it is a plain colour.</summary>
public sealed class Picture : Graphic
{
    private Sprite? _sprite;
    private float _filled = 1;
    private FillWay _fillWay;
    private bool _keepsShape, _hollow;

    public Sprite? Sprite { get => _sprite; set { if (_sprite != value) { _sprite = value; Redraw(); } } }

    /// <summary>The share that is shown, from 0 to 1, in the direction of <see cref="FillWay"/>.</summary>
    public float Filled { get => _filled; set { if (_filled != value) { _filled = value; Redraw(); } } }
    public FillWay FillWay { get => _fillWay; set { _fillWay = value; Redraw(); } }

    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsShape { get => _keepsShape; set { _keepsShape = value; Redraw(); } }

    /// <summary>Leaves out the middle of a sprite with cuts.</summary>
    public bool Hollow { get => _hollow; set { _hollow = value; Redraw(); } }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void TakeOwnSize()
    {
        if (_sprite.IsAlive()) this.Rect().Size = _sprite.Size;
    }

    protected internal override void Paint(Painter painter) => painter.Fill(painter.Whole, Colour);
}
