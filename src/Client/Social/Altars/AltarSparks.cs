namespace Ostrel.Client.Social;

/// <summary>Sparks that rise from an altar, in the colour of what it does.</summary>
public sealed class AltarSparks : Component
{
    private const int Count = 22;
    private const float SecondsToRise = 4.2f;

    private readonly List<Picture> _sparks = [];

    public Colour Colour { get; set; }

    protected override void OnStarted()
    {
        for (var i = 0; i < Count; i++)
        {
            var spark = Object.Show(this.Skin()["glow"], "Spark");
            spark.KeepsShape = false;
            _sparks.Add(spark);
        }
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        var size = this.Rect().Size;
        foreach (var (i, spark) in _sparks.Index())
        {
            // Each has its own column and pace; the golden section keeps neighbours apart.
            var column = i * 0.618f % 1;
            var risen = ((float)Stage.Time.RealNow / SecondsToRise * (0.7f + 0.6f * column) + i * 0.37f) % 1;
            var sway = MathF.Sin(risen * 9 + i) * 10;
            var width = 7 + 9 * (i * 0.77f % 1);
            spark.Rect().At(default, new((0.22f + 0.56f * column) * size.X + sway, risen * size.Y), width, width);
            spark.Colour = Colour.Fade(MathF.Sin(risen * MathF.PI) * 0.9f);
        }
    }
}
