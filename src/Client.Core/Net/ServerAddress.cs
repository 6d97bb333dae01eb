namespace Ostrel.Client;

/// <summary>Where the game server is.</summary>
/// <param name="Host">The server's name or number, for the direct connection.</param>
/// <param name="Port">The port of the direct line.</param>
/// <param name="Signature">Seven letters that open a direct line.</param>
/// <param name="Proxy">The web address that carries the same messages where the direct line is barred.</param>
public sealed record ServerAddress(string Host, int Port, string Signature, Uri Proxy);
