using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;

namespace Ostrel.Game;

public static class WindowIcon
{
    /// <summary>Shows a square sprite in title bar and task list, without what reaches over its edges.</summary>
    public static void SetIcon(this GameWindow window, Sprite sprite)
    {
        // At its plain size: the first screen needs that page of the skin anyway.
        var (part, side) = (sprite.At(1), (int)sprite.Size.X);
        var (left, top) = (part.X + (int)sprite.Outside.Left, part.Y + (int)sprite.Outside.Top);
        var pixels = new byte[side * side * 4];
        for (var y = 0; y < side; y++) part.Texture.Row(top + y).Slice(left * 4, side * 4).CopyTo(pixels.AsSpan(y * side * 4));
        window.SetIcon(pixels, side);
    }
}
