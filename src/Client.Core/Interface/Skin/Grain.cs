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

    protected override void Paint(Painter painter) => painter.Tiles(_sprite, painter.Whole.Shrink(new Edges(_rim)), Colour, Stretched);
}
