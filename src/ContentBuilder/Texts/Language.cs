namespace Ostrel.ContentBuilder.Texts;

/// <summary>A language of the game: its code, its column in the tables of texts, and the ending of its columns in the tables of the world.</summary>
sealed record Language(string Code, string Column)
{
    public static readonly Language[] All = [new("en", "English"), new("ru", "Russian")];
}
