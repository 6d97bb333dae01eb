namespace Ostrel.Server;

/// <summary>An account. Passwords and keys are kept as hashes only.</summary>
public sealed class Account
{
    public required int Id { get; init; }
    public string? Email { get; set; }
    public string? Password { get; set; }

    /// <summary>Devices, and accounts in social networks.</summary>
    public List<Way> Ways { get; init; } = [];

    /// <summary>Game keys that are still valid, the newest last.</summary>
    public List<string> Keys { get; init; } = [];
}

/// <param name="Secret">The hash of what only this person's device knows.</param>
public sealed record Way(ESocialNetwork Network, string Secret);
