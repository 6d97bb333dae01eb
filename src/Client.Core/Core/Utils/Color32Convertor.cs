using Ostrel.Engine.Ui;

namespace Ostrel.Client;

public static class Color32Convertor
{
    /// <summary>As markup wants it: "#FF0800". Opacity is left out.</summary>
    public static string Convert(Colour colour) => $"#{Part(colour.Red)}{Part(colour.Green)}{Part(colour.Blue)}";

    private static string Part(float share) => ((int)MathF.Round(Math.Clamp(share, 0, 1) * 255)).ToString("X2", System.Globalization.CultureInfo.InvariantCulture);
}
