namespace Ostrel.Client;

/// <summary>One text of a language package.</summary>
public sealed record ResourceData(string Key, string Value);
