namespace Ostrel.ContentBuilder.Kit;

/// <summary>What is seen through windows and doors: a few bright bands well behind the opening.</summary>
public static class Outside
{
    /// <summary>The spots run to the right and up as seen from inside; colours run from below to above.</summary>
    public static void Bands(Place place, Func<float, float, Vector3> spot, params Vector3[] colours)
    {
        var m = place.Add("outside", 1, airy: true);
        int bands = colours.Length * 4;
        for (int i = 0; i < bands; i++)
        {
            float v = (i + 0.5f) / bands * (colours.Length - 1), low = (float)i / bands, high = (i + 1f) / bands;
            m.Fire = Vector3.Lerp(colours[(int)v], colours[Math.Min((int)v + 1, colours.Length - 1)], v - (int)v);
            m.Quad(spot(0, low), spot(1, low), spot(1, high), spot(0, high), default, default);
        }
    }
}
