using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>A picture that a camera draws anew in each frame, and that a canvas can show.</summary>
public sealed class CameraPicture : IDisposable
{
    private readonly ISurface _surface;
    private readonly Texture _texture;

    /// <param name="pixelsPerUnit">How many of its pixels make a canvas unit.</param>
    public CameraPicture(ISurface surface, int width, int height, float pixelsPerUnit = 1)
    {
        _surface = surface;
        _texture = new(width, height, []) { Page = surface.AddPage(width, height) };
        Sprite = new("camera", new SpritePart(_texture, 0, 0, width, height, pixelsPerUnit));
    }

    public Sprite Sprite { get; }
    public Vector2 Size => new(_texture.Width, _texture.Height);

    /// <summary>All drawing goes here until <see cref="End"/>.</summary>
    internal void Begin() => _surface.DrawInto(_texture.Page);
    internal void End() => _surface.DrawInto(null);

    public void Dispose()
    {
        if (_texture.Page is { } page) _surface.RemovePage(page);
        _texture.Page = null;
    }
}
