/*
 * Builds a temporary canvas under the given object, starts stars at its middle and queues their
 * animations, each delayed by the same wait. The canvas destroys itself when they end, so the
 * caller keeps nothing.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A handful of stars that burst out of the middle of something, once.</summary>
public static class Sparks
{
    private const float Away = 210, Flat = 0.62f, Seconds = 1.1f, Size = 24;

    public static void Burst(SceneObject from, int count, float after = 0)
    {
        var sparks = from.Add("Sparks");
        sparks.Rect().Middle(0, 0);
        sparks.Add<LayoutItem>().LeftOut = true;
        sparks.Add<Canvas>().TakesInput = false;
        for (var i = 0; i < count; i++)
        {
            // The golden angle spreads any number of them evenly.
            var (turn, far) = (i * 2.4f, Away * (0.55f + 0.45f * (i * 0.618f % 1)));
            var spark = sparks.Show(from.Skin().Icon(i % 3 == 0 ? "star" : "spark"), "Spark").Object;
            spark.Rect().Middle(Size, Size);
            // Unseen at first, or the stars would lie in a heap in the middle while the delay
            // runs.
            spark.Need<Group>().Opacity = 0;
            spark.FadeTo(1, 0.08f).After(after);
            spark.MoveTo(new Vector2(MathF.Cos(turn), MathF.Sin(turn) * Flat) * far, Seconds).After(after);
            spark.TurnBy(new(0, 0, 160 * (i % 2 == 0 ? 1 : -1)), Seconds).After(after);
            // Starts 0.55 s into the flight, so the fade ends together with the movement at 1.1 s.
            spark.FadeTo(0, Seconds / 2).After(after + Seconds / 2);
        }
        sparks.Destroy(after: after + Seconds);
    }
}
