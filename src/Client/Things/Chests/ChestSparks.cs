using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>The light of a chest: it hovers around today's, and breaks out of the one that opens.</summary>
public sealed class ChestSparks : SpacePainting
{
    private const int Around = 22, Thrown = 40, Rays = 7;
    private const float Slow = 0.32f, SecondsOfFlight = 1.3f, Mouth = 0.42f;

    private float _glow;
    private double? _openSince;

    public bool IsGlowing { get; set; }

    /// <summary>For the small chest in the corner, whose shine soon passes and must not light up half of the window.</summary>
    public bool IsSmall { get; set; }

    public override Texture? Texture => this.Skin()["glow"].Alone;

    /// <summary>The lid springs open.</summary>
    public void Burst() => _openSince = Stage.Time.Now;

    protected override void OnUpdate() => _glow += ((IsGlowing || _openSince is not null ? 1 : 0) - _glow) * MathF.Min(1, Stage.Time.Frame * 5);

    public override void Paint(SpaceBrush brush)
    {
        if (_glow < 0.01f) return;
        var amber = this.Skin().Material("amber");
        var gold = IsSmall ? amber.Light.Mix(amber.Middle, 0.4f) : amber.Light; // by day only a deep colour can be seen
        var white = Colour.White.Mix(gold, 0.4f);
        var now = (float)Stage.Time.Now;
        Spot(brush, new(0, 0.55f, -1.1f), new Vector2(3.4f, 3.0f) * (IsSmall ? 0.9f : 1), gold.Fade((IsSmall ? 1 : 0.85f) * _glow * (0.88f + 0.12f * MathF.Sin(now * 2.6f))));
        if (IsGlowing && (IsSmall || _openSince is null)) Sunburst(brush, now, white.Fade((IsSmall ? 0.75f : 0.4f) * _glow));
        for (var i = 0; i < Around; i++)
        {
            var (time, turn) = (Share(now * Slow + i * 0.618f), i * 2.4f + now * 0.35f);
            var at = new Vector3(MathF.Sin(turn) * 0.66f, time * 1.05f - 0.02f, MathF.Cos(turn) * 0.5f);
            Spot(brush, at, new(0.035f + 0.035f * Share(i * 0.37f)), white.Fade(_glow * MathF.Sin(time * MathF.PI)));
        }
        if (_openSince is { } since && (!IsSmall || Stage.Time.Now - since < SecondsOfFlight)) Fountain(brush, (float)(Stage.Time.Now - since), gold, white);
    }

    private void Fountain(SpaceBrush brush, float seconds, Colour gold, Colour white)
    {
        // A flash that stays as a warm shine over the open chest. In the corner there is less room for it.
        var (flash, size) = (MathF.Exp(-seconds * 4), IsSmall ? 0.5f : 1);
        Spot(brush, new(0, 0.5f + 0.6f * size, -1.25f), new Vector2(5.6f, 3.4f) * size, gold.Fade(0.8f * MathF.Min(1, seconds * 3)));
        Spot(brush, new(0, Mouth + 0.1f, 0.05f), new Vector2(1.3f + flash * 2.2f, 0.6f + flash * 2) * size, gold.Fade(0.3f + 0.7f * flash));
        for (var i = 0; i < Rays; i++)
        {
            var lean = (i - (Rays - 1) / 2f) * 0.3f + MathF.Sin(seconds * 0.7f + i * 1.7f) * 0.05f;
            Ray(brush, lean, (2.3f + 0.3f * MathF.Sin(i * 2.1f)) * size, white.Fade((0.42f + 0.5f * flash) * MathF.Min(1, seconds * 4)));
        }
        if (seconds > SecondsOfFlight) return;
        for (var i = 0; i < Thrown; i++)
        {
            var (turn, speed, time) = (i * 2.4f, 0.5f + 0.9f * Share(i * 0.618f), seconds);
            var at = new Vector3(MathF.Sin(turn) * speed * time * 1.3f, Mouth + (2.2f + speed) * time - 2.6f * time * time, MathF.Cos(turn) * speed * time * 0.8f);
            Spot(brush, at, new(0.05f + 0.05f * Share(i * 0.29f)), white.Fade(1 - time / SecondsOfFlight));
        }
    }

    /// <summary>Rays that turn slowly behind the chest, to draw the eye.</summary>
    private void Sunburst(SpaceBrush brush, float now, Colour colour)
    {
        const int rays = 11;
        var (middle, far) = (Transform.ToWorld(new(0, 0.5f, -0.9f)), IsSmall ? 0.72f : 0.95f);
        for (var i = 0; i < rays; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / rays + now * 0.25f);
            var (along, across) = (brush.Lens.Right * cos + brush.Lens.Up * sin, brush.Lens.Up * cos - brush.Lens.Right * sin);
            brush.Piece(middle + along * far, across * (far * 0.15f), along * far, SpaceBrush.Paint(colour));
        }
    }

    /// <summary>A beam that rises at a slant behind the open lid.</summary>
    private void Ray(SpaceBrush brush, float lean, float far, Colour colour)
    {
        var way = Vector3.Normalize(new Vector3(lean, 1, 0));
        var (up, right) = (Vector3.TransformNormal(way, Transform.World), Vector3.TransformNormal(new(way.Y, -way.X, 0), Transform.World));
        brush.Piece(Transform.ToWorld(new Vector3(lean * 0.5f, Mouth, -0.95f) + way * (far * 0.28f)), right * 0.12f, up * (far / 2), SpaceBrush.Paint(colour));
    }

    private void Spot(SpaceBrush brush, Vector3 at, Vector2 size, Colour colour) =>
        brush.Piece(Transform.ToWorld(at), brush.Lens.Right * (size.X / 2), brush.Lens.Up * (size.Y / 2), SpaceBrush.Paint(colour));

    private static float Share(float value) => value - MathF.Floor(value);
}
