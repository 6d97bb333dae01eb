namespace Ostrel.Engine.Ui;

public static class Markup
{
    /// <summary>Text that is shown exactly as it stands, whatever tags are in it: for everything that other players wrote.</summary>
    public static string Escape(string text) => text.Replace("<", "<\u200B", StringComparison.Ordinal);
}
