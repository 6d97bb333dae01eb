using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Uneven light on a large surface: slate and paper are no plastic.</summary>
internal sealed class Grain : Graphic
{
    private const float Stretched = 2;

    private Sprite _sprite = null!;
    private float _rim;

    public Grain() => TakesInput = false;

    /// <param name="rim">What it leaves out on all sides.</param>
    public void Lay(Sprite sprite, float rim, Colour colour) => (_sprite, _rim, Colour) = (sprite, rim, colour);

    protected override void Paint(Painter painter)
    {
        var (area, size) = (painter.Whole.Shrink(new Edges(_rim)), _sprite.Size * Stretched);
        var whole = painter.Narrow(area);
        for (var top = area.Top; top > area.Y; top -= size.Y)
            for (var x = area.X; x < area.Right; x += size.X)
            {
                var tile = new Area(x, top - size.Y, size.X, size.Y);
                var before = painter.Narrow(tile); // sprites reach a little over their edges
                painter.Sprite(_sprite, tile, Colour);
                painter.Widen(before);
            }
        painter.Widen(whole);
    }
}
