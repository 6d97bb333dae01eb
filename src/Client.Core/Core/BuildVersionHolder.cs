using System.Globalization;

namespace Ostrel.Client;

/// <summary>The client's version. The server compares <see cref="GetVersion"/>; people read <see cref="GetVersionForPlay"/>.</summary>
public sealed class BuildVersionHolder
{
    private readonly int _majorVersion, _minorVersion, _buildVersion, _devVersion;
    private readonly bool _isDevelopment;

    public BuildVersionHolder(ClientSettings settings)
    {
        var parts = settings.Version.Split('.', StringSplitOptions.RemoveEmptyEntries).Select(part => int.Parse(part, CultureInfo.InvariantCulture));
        if (parts.Concat([0, 0, 0, 0]).Take(4).ToArray() is [var major, var minor, var build, var dev])
            (_majorVersion, _minorVersion, _buildVersion, _devVersion) = (major, minor, build, dev);
        _isDevelopment = settings.IsDevelopment;
    }

    /// <summary>What the server takes the client for: a phone. It decides about texts and offers by it.</summary>
    public const int CurrentPlatform = 2;

    public int GetVersion() => _majorVersion * 10000 + _minorVersion * 100 + _buildVersion;

    public string GetVersionForPlay() => $"{_majorVersion}.{_minorVersion}.{_buildVersion}{(_isDevelopment ? $".{_devVersion}" : "")}";
}
