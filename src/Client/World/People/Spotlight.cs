namespace Ostrel.Client.World;

/// <summary>
/// Darkens everything but one thing, which stands in a soft round light. After some seconds all is light again. It never keeps the
/// pointer from anything.
/// </summary>
public sealed class Spotlight : Graphic
{
    private const float Darkness = 0.62f, SecondsToFade = 0.4f, SecondsToLook = 4, Least = 150;

    /// <summary>How much wider and higher the light is than the thing, and the least share that its shorter side has of the longer one.</summary>
    private const float Around = 1.4f, Roundness = 0.7f;

    private SceneObject? _target;
    private Area _hole;

    public static Spotlight Build(SceneObject on)
    {
        on.Rect().Fill();
        on.Need<Group>().Opacity = 0;
        var light = on.Add<Spotlight>();
        (light.TakesInput, light.Colour) = (false, on.Skin().Tone("night").Fade(Darkness));
        return light;
    }

    /// <param name="target">A control, or something in the world.</param>
    /// <param name="stays">The light doesn't come back by itself.</param>
    public void LightUp(SceneObject target, bool stays = false)
    {
        _target = target;
        Object.FadeTo(1, SecondsToFade);
        if (!stays) Object.FadeTo(0, SecondsToFade * 2).After(SecondsToLook);
    }

    protected override void OnLateUpdate()
    {
        if (!_target.IsAlive() || Targets.AreaOf(_target) is not { } pixels) return;
        var (low, high) = (this.Rect().FromWorld(new(pixels.X, pixels.Y)), this.Rect().FromWorld(new(pixels.Right, pixels.Top)));
        var (middle, size) = ((low + high) / 2, (high - low) * Around);
        size = Vector2.Max(size, new(MathF.Max(Least, Roundness * MathF.Max(size.X, size.Y))));
        var hole = new Area(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        if (hole == _hole) return;
        _hole = hole;
        Redraw();
    }

    protected override void Paint(Painter painter)
    {
        var all = painter.Whole;
        painter.Fill(new(all.X, _hole.Top, all.Width, all.Top - _hole.Top), Colour);
        painter.Fill(new(all.X, all.Y, all.Width, _hole.Y - all.Y), Colour);
        painter.Fill(new(all.X, _hole.Y, _hole.X - all.X, _hole.Height), Colour);
        painter.Fill(new(_hole.Right, _hole.Y, all.Right - _hole.Right, _hole.Height), Colour);
        painter.Sprite(this.Skin()["spotlight"], _hole, Colour);
    }
}
