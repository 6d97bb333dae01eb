using System.Globalization;

namespace Ostrel.Client;

/// <summary>The client's version. The server compares <see cref="GetVersion"/>; people read <see cref="GetVersionForPlay"/>.</summary>
public sealed class BuildVersionHolder(ClientSettings settings)
{
    /// <summary>Major, minor, build, and one that only developers see. What isn't said is 0.</summary>
    private readonly int[] _numbers =
        [.. settings.Version.Split('.', StringSplitOptions.RemoveEmptyEntries).Select(static number => int.Parse(number, CultureInfo.InvariantCulture)), 0, 0, 0, 0];

    /// <summary>What the server takes the client for: a phone. It decides about texts and offers by it.</summary>
    public const int CurrentPlatform = 2;

    public int GetVersion() => _numbers[0] * 10000 + _numbers[1] * 100 + _numbers[2];

    public string GetVersionForPlay() => string.Join('.', _numbers.Take(settings.IsDevelopment ? 4 : 3));
}
