namespace Ostrel.Client.Social;

/// <summary>Faces in texts, and the marks of the skin that a text may name.</summary>
public sealed class Smileys(Stage stage) : ITextSprites
{
    /// <summary>In this order: some codes begin like others.</summary>
    private static readonly (string Code, string Name)[] Codes =
    [
        (":D", "128_39"), ("B-]", "128_1"), (":-0", "128_34"), (":-)", "idiotic_smile"), (";-)", "128_17"), (":-(", "128_6"), (":-8)", "128_10"), (":-8", "128_12"), (":-p", "128_15"),
    ];

    /// <summary>Puts faces in place of what was typed.</summary>
    public static string Draw(string text)
    {
        foreach (var (code, name) in Codes) text = text.Replace(code, $"<sprite name=\"{name}\"/>", StringComparison.Ordinal);
        return text;
    }

    public Sprite? Find(string name) => stage.Resolve<AtlasUtils>().GetSmiley(name) ?? stage.Service<Skin>().Find(name);
}
