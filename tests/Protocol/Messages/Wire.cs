using System.Buffers;
using System.Text.Json;

namespace Ostrel.Tests;

/// <summary>Bodies as text, and messages as text, so that two of them can be compared.</summary>
internal static class Wire
{
    public static string Write(object message)
    {
        var writer = new ArrayBufferWriter<byte>();
        PBSerializator.Write(message, writer);
        return Hex(writer.WrittenSpan);
    }

    public static T Read<T>(string bytes) => (T)Read(typeof(T), bytes);

    public static object Read(Type type, string bytes) => PBSerializator.Read(type, Bytes(bytes));

    public static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    public static string Hex(ReadOnlySpan<byte> bytes) => string.Join(' ', bytes.ToArray().Select(value => value.ToString("X2")));

    /// <summary>All properties with their values, absent ones and empty lists included.</summary>
    public static string Show(object? message) => JsonSerializer.Serialize(message);
}
