using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Server;

/// <summary>Makes keys that can't be guessed, and hashes of all that lets a player in, so that a stolen file is of no use.</summary>
public static class Secrets
{
    private const int KeyBytes = 20, SaltBytes = 16, HashBytes = 32, Rounds = 100_000;

    // Compared when there is no such account, so that it takes as long as with one.
    private static readonly string UnknownAccount = HashPassword("");

    public static string NewKey() => RandomNumberGenerator.GetHexString(KeyBytes * 2, lowercase: true);

    /// <summary>For what is long and random already.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>For what people think up: salt and hash.</summary>
    public static string HashPassword(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return Convert.ToHexStringLower([.. salt, .. Stretch(password, salt)]);
    }

    public static bool IsPassword(string password, string? hash)
    {
        var known = Convert.FromHexString(hash ?? UnknownAccount);
        return CryptographicOperations.FixedTimeEquals(Stretch(password, known[..SaltBytes]), known.AsSpan(SaltBytes)) && hash is not null;
    }

    private static byte[] Stretch(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashBytes);
}
