/*
 * Fills a shared brush with pieces worked out from the place's data and the time alone, so nothing
 * is remembered between frames. Draw works in two rounds, smoke with one picture, then halos and
 * haze with another. Each round ends in a batch draw that empties the brush for the next. Haze
 * that counts as a beam is left out here.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>What moves in the air of a place: smoke over chimneys, halos around lamps, dust and sparks.</summary>
internal static class Air
{
    public static bool IsBeam(Haze haze) => haze is { Size: > 0.2f, Rise: <= 0 };

    public static Vector3 OnScreen(Vector3 linear) => new(MathF.Pow(linear.X, 1 / 2.2f), MathF.Pow(linear.Y, 1 / 2.2f), MathF.Pow(linear.Z, 1 / 2.2f));

    public static void Draw(Tools tools, PlaceData place, in Lens lens, float time)
    {
        // Has to come before the pieces are added, since AddHalo reads the eye from the brush's
        // lens.
        tools.Air.Brush.Lens = lens;
        foreach (var smoke in place.Smokes) AddSmoke(tools.Air.Brush, smoke, place.Mood.LampStrength > 0.5f, time);
        tools.Air.Draw(lens, tools.Puff);
        foreach (var lamp in place.Lamps) AddHalo(tools.Air.Brush, lamp, place.Mood.LampStrength, time);
        foreach (var haze in place.Haze)
            if (!IsBeam(haze)) AddHaze(tools.Air.Brush, haze, time);
        tools.Air.Draw(lens, tools.Soft);
    }

    private static void AddSmoke(SpaceBrush air, Smoke smoke, bool evening, float time)
    {
        const int puffs = 12;
        // Goes from the oldest puff to the youngest, so younger smoke blends over older.
        for (var i = puffs - 1; i >= 0; i--)
        {
            // At time 10 the fraction is 0.5, so puff 3 has age 3.5 / 12, about 0.29. When the
            // fraction wraps, puff 4 starts at the age where puff 3 left off.
            var age = (i + time * 0.35f % 1) / puffs;
            var size = smoke.Size * (0.9f + age * 3.4f);
            var at = smoke.From + smoke.Drift * (age * 5.5f * smoke.Size) + new Vector3(MathF.Sin(i * 1.7f + time * 0.3f), 0, 0) * age * 0.7f;
            var solid = smoke.Strength * (1 - age) * (1 - age * 0.4f) * MathF.Min(1, age * 9 + 0.3f) * 1.25f;
            var colour = evening ? new Colour(0.59f, 0.49f, 0.57f) : new(0.94f, 0.925f, 0.895f);
            air.Facing(at, size, SpaceBrush.Paint(colour.Fade(evening ? solid * 0.82f : solid)));
        }
    }

    private static void AddHalo(SpaceBrush air, Lamp lamp, float lampStrength, float time)
    {
        // Each flame has its own restlessness.
        var restless = 1 + 0.09f * MathF.Sin(time * 9 + lamp.Position.X * 5) * MathF.Sin(time * 5.3f + lamp.Position.Z * 3);
        // A fire keeps a halo at lamp strength 0; other lamps lose theirs.
        var strength = (lamp.Fire ? 0.45f + 0.3f * lampStrength : lampStrength * 0.6f) * restless;
        if (strength <= 0.01f || lamp.Halo <= 0) return;
        var colour = lamp.Colour / MathF.Max(lamp.Colour.X, MathF.Max(lamp.Colour.Y, lamp.Colour.Z));
        // Half a unit towards the eye, so the lamp's own body doesn't hide the halo.
        var towards = Vector3.Normalize(air.Lens.Eye - lamp.Position) * 0.5f;
        air.Facing(lamp.Position + towards, lamp.Halo * 2.4f, Light(colour, strength * 0.59f));
    }

    private static void AddHaze(SpaceBrush air, Haze haze, float time)
    {
        // A phase taken from the position, so that neighbours don't move in step.
        var own = haze.At.X * 7 + haze.At.Y * 13 + haze.At.Z * 5;
        if (haze.Rise <= 0)
        {
            var drift = new Vector3(MathF.Sin(time * 0.31f + own), MathF.Sin(time * 0.23f + own * 2), 0) * 0.16f;
            air.Facing(haze.At + drift, haze.Size, Light(haze.Colour, haze.Strength));
            return;
        }
        var way = time * 0.4f + own;
        // Keeps the fraction from 0 up to 1, for negative phases too: 4.5 gives 0.5, half the rise
        // at half strength. Strength nears 0 at the top, which hides the jump back.
        way -= MathF.Floor(way);
        air.Facing(haze.At + new Vector3(0.15f * MathF.Sin(time * 2 + own), haze.Rise * way, 0), haze.Size, Light(haze.Colour, haze.Strength * (1 - way)));
    }

    public static uint Light(Vector3 colour, float strength) => SpaceBrush.Light(new(colour.X, colour.Y, colour.Z, strength));
}
