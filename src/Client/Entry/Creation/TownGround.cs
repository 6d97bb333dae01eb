namespace Ostrel.Client.Entry;

/// <summary>
/// The market far behind the new hero, out of focus, with a warm light around the stone. It is a still that comes with the program.
/// </summary>
public sealed class TownGround : Component
{
    private const float Quickness = 5, Arrived = 0.001f;

    /// <summary>The town lies a little darker than the hero.</summary>
    private static readonly Colour Dim = new(0.82f, 0.82f, 0.85f);

    /// <summary>How large the still is laid down, and where its middle lies, in shares of the window: the market is seen, not the roofs.</summary>
    private static readonly Vector3 Far = new(1.83f, 0.443f, 0.726f), Near = new(2.06f, 0.388f, 0.972f);

    private Picture _shown = null!;
    private Vector3 _seen = Far;

    /// <summary>As the hero comes closer, so does the town.</summary>
    public bool IsClose { get; set; }

    public static TownGround Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var night = canvas.Add("Night").Add<Picture>();
        (night.Colour, night.TakesInput) = (skin.Tone("night"), false);
        night.Rect().Fill();

        var ground = night.Object.Add<TownGround>();
        ground._shown = night.Object.Show(skin.View("market"), "Town");
        (ground._shown.FillsInShape, ground._shown.Colour) = (true, Dim);
        ground._shown.Rect().Fill();
        ground.Lay();

        canvas.Shade("edges", 0.6f).Fill();
        // A veil is darkest below: this one hangs upside down from its upper edge.
        canvas.Shade("veil", 0.8f).AlongTop(190, top: 190).LocalDegrees = new(0, 0, 180);
        Spot(canvas, "sunlight", 0.22f).Middle(720, 790);
        Spot(canvas, "dusk", 0.95f).Lower(-20, 600, 144);
        return ground;
    }

    private static CanvasTransform Spot(SceneObject canvas, string colour, float strength)
    {
        var spot = canvas.Spread("glow", colour);
        spot.Colour = canvas.Skin().Tone(colour).Fade(strength);
        return spot.Rect();
    }

    protected override void OnUpdate()
    {
        var wanted = IsClose ? Near : Far;
        if (Vector3.Distance(_seen, wanted) < Arrived) return;
        _seen = Vector3.Lerp(_seen, wanted, 1 - MathF.Exp(-Quickness * Stage.Time.Frame));
        Lay();
    }

    private void Lay()
    {
        var (middle, half) = (new Vector2(_seen.Y, _seen.Z), new Vector2(_seen.X / 2));
        (_shown.Rect().AnchorMin, _shown.Rect().AnchorMax) = (middle - half, middle + half);
    }
}
