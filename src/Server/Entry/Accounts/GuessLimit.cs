namespace Ostrel.Server;

/// <summary>Lets nobody try passwords until one fits: after five wrong ones an address has to wait for a minute.</summary>
public sealed class GuessLimit(World world)
{
    private const int Most = 5;
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, (int Count, DateTimeOffset Last)> _wrong = new(StringComparer.OrdinalIgnoreCase);

    public bool MayGuess(string email)
    {
        foreach (var (old, guesses) in _wrong)
            if (world.Now - guesses.Last >= Pause) _wrong.Remove(old);
        return _wrong.GetValueOrDefault(email).Count < Most;
    }

    public void Note(string email, bool isRight)
    {
        if (isRight) _wrong.Remove(email);
        else _wrong[email] = (_wrong.GetValueOrDefault(email).Count + 1, world.Now);
    }
}
