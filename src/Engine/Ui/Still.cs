namespace Ostrel.Engine.Ui;

/// <summary>
/// What the window showed at one moment, to lie behind a dialog. It is as large as the window was then: take another one
/// when that changes.
/// </summary>
public sealed class Still : IDisposable
{
    private readonly ISurface _surface;
    private readonly Texture _texture;

    private Still(ISurface surface, float blur)
    {
        _surface = surface;
        _texture = new((int)surface.Size.X, (int)surface.Size.Y, []) { Page = surface.TakeStill(blur) };
        Sprite = Sprite.Of(_texture);
    }

    public Sprite Sprite { get; }

    /// <summary>Takes it now: at the end of a frame, that is all that was drawn in it. The blur is pixels.</summary>
    public static Still Take(Stage stage, float blur = 0) => new(stage.Service<ISurface>(), blur);

    public void Dispose()
    {
        if (_texture.Page is not { } page) return;
        _texture.Page = null;
        _texture.Destroy();
        _surface.RemovePage(page);
    }
}
