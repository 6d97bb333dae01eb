namespace Ostrel.Client;

/// <summary>One text of a language package.</summary>
internal sealed record ResourceData(string Key, string Value);
