namespace Ostrel.Server;

/// <summary>The same in both languages. What players write stands in both as they wrote it.</summary>
public readonly record struct Wording(string English, string Russian)
{
    public static implicit operator Wording(string text) => new(text, text);

    /// <summary>Says something once for each language.</summary>
    public static Wording Of(Func<string, string> say) => new(say("en"), say("ru"));

    /// <summary>"Pip, Willow"</summary>
    public static Wording List(IEnumerable<Wording> names) => Of(language => string.Join(", ", names.Select(name => name.In(language))));

    /// <summary>True if this was written in either language, in whatever letters.</summary>
    public bool Is(string written) => written.Equals(English, StringComparison.OrdinalIgnoreCase) || written.Equals(Russian, StringComparison.OrdinalIgnoreCase);

    /// <summary>A name as a player has written it, without what would work as markup where others read it.</summary>
    public static string NameFrom(string? written) => string.Concat((written ?? "").Where(static letter => !char.IsControl(letter) && letter is not '<' and not '>')).Trim();

    public string In(string language) => language == "ru" ? Russian : English;
}
