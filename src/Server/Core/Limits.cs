namespace Ostrel.Server;

/// <summary>
/// How much the world takes from one line, one guest or one letter, so that a single client can't make it slow for the others. All of these
/// numbers stand here, and no honest player comes near one. How often something may happen is counted by a <see cref="Pace{TKey}"/>.
/// </summary>
internal static class Limits
{
    /// <summary>Things that happen in one turn.</summary>
    public const int Turn = 1000;

    /// <summary>Questions of one line that wait for their answer. It is not read on before there are fewer.</summary>
    public const int Questions = 500;

    /// <summary>Bytes that wait for a client that reads nothing. With more its line is cut.</summary>
    public const int UnreadBytes = 16 << 20;

    /// <summary>What one hero does within half a minute and others hear of: words, invitations, new clothes.</summary>
    public const int Noise = 60;

    /// <summary>How often one hero enters the world within half a minute.</summary>
    public const int Entrances = 20;

    /// <summary>Wrong passwords for one address within a minute, and from one line.</summary>
    public const int WrongPasswords = 5, WrongPasswordsOfLine = 15;

    /// <summary>New accounts by e-mail from one line within a minute.</summary>
    public const int Registrations = 10;

    /// <summary>Guests who have made no hero yet. When there are more, the oldest is forgotten.</summary>
    public const int GuestsWithoutHero = 100;

    /// <summary>Letters to the support within an hour, and bytes of one with its logs.</summary>
    public const int Letters = 20, LetterBytes = 30_000_000;
}
