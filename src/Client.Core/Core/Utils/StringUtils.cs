namespace Ostrel.Client;

public static class StringUtils
{
    /// <summary>A thing's name as location maps write it, without the ending of former times.</summary>
    public static string NormalizeAssetName(string name) => WithoutOldEnding(name.Trim());

    /// <summary>A picture's file name: what has no ending of a picture gets the default one.</summary>
    public static string NormalizeExtension(string fileName, string defaultExtension)
    {
        var name = WithoutOldEnding(fileName);
        return name.EndsWith(".jpg", StringComparison.Ordinal) || name.EndsWith(".png", StringComparison.Ordinal) ? name : name + defaultExtension;
    }

    public static string UpperFirstLetter(string? value) => string.IsNullOrEmpty(value) ? "" : char.ToUpperInvariant(value[0]) + value[1..];

    /// <summary>Up to ten; larger numbers stay as they are.</summary>
    public static string GetRomanNumber(int value) => value is >= 1 and <= 10
        ? ((string[])["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"])[value - 1]
        : $"{value}";

    private static string WithoutOldEnding(string name) => name.EndsWith(".swf", StringComparison.Ordinal) ? name[..^4] : name;
}
