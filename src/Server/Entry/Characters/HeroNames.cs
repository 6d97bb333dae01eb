using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>Checks and suggests names for heroes. No two heroes have the same name, and none has that of a person of the world.</summary>
public sealed partial class HeroNames(Saves saves, Tables tables)
{
    private const string Errors = "messages.errors.create_new_character.";

    private string? _lastSuggested;

    /// <summary>A free name in the letters of a language, and another one each time.</summary>
    public string Suggest(int gender, string language)
    {
        var names = tables["names"].Rows.Where(row => row.Int("gender") == gender).Select(row => row.Said("name", language)).ToArray();
        Random.Shared.Shuffle(names);
        // When all are taken, heroes are numbered like kings.
        for (var number = 1; ; number++)
            if (names.Select(name => number == 1 ? name : $"{name} {number}")
                .FirstOrDefault(name => name != _lastSuggested && !IsTaken(name)) is { } free) return _lastSuggested = free;
    }

    /// <summary>The text that says what is wrong with a name; null when it can be had.</summary>
    public string? FaultOf(string name) => name.Length switch
    {
        0 => Errors + "empty_login",
        < TextLimits.ShortestHeroName => Errors + "login_too_short",
        > TextLimits.HeroName => Errors + "login_too_long",
        _ when !OneAlphabet().IsMatch(name) => Errors + "login_letters",
        _ => IsTaken(name) ? Errors + "login_taken" : null,
    };

    private bool IsTaken(string name)
    {
        return saves.Heroes.Any(hero => IsSame(hero.Login)) ||
            tables["people"].Rows.Any(person => IsSame(person.Said("name", "en")) || IsSame(person.Said("name", "ru")));

        bool IsSame(string other) => Plain(other) == Plain(name);
    }

    private static string Plain(string name) => name.ToUpperInvariant().Replace('Ё', 'Е');

    /// <summary>With letters of two alphabets two names could look the same.</summary>
    [GeneratedRegex(@"^(?!.*[ '-]{2})(?:[A-Za-z][A-Za-z\d '-]*|[А-Яа-яЁё][А-Яа-яЁё\d '-]*)$")]
    private static partial Regex OneAlphabet();
}
