using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text;

namespace Ostrel.Engine.Space;

/// <summary>Puts numbers, texts and rows of plain values one after another. The same values always give the same bytes.</summary>
public sealed class ByteWriter
{
    readonly MemoryStream _bytes = new();

    /// <summary>Everything that was put, squeezed.</summary>
    public byte[] ToArray()
    {
        using var packed = new MemoryStream();
        packed.Write(BitConverter.GetBytes((int)_bytes.Length));
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) _bytes.WriteTo(zip);
        return packed.ToArray();
    }

    /// <summary>For numbers, vectors and other values without gaps between their fields: a gap holds whatever was there before.</summary>
    public void Put<T>(T value) where T : unmanaged => _bytes.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void Put(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Put(bytes.Length);
        _bytes.Write(bytes);
    }

    /// <summary>The number of values, then the values.</summary>
    public void PutAll<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Put(values.Length);
        _bytes.Write(MemoryMarshal.AsBytes(values));
    }

    /// <summary>The number of things, then each of them in its own way.</summary>
    public void PutEach<T>(IReadOnlyCollection<T> things, Action<T> put)
    {
        Put(things.Count);
        foreach (var thing in things) put(thing);
    }

    public void PutMaybe<T>(T? thing, Action<T> put) where T : class
    {
        Put(thing != null);
        if (thing != null) put(thing);
    }

    /// <summary>
    /// One field of many records. When it has few different values they are kept once and counted with a byte each;
    /// when it has only one, nothing else is kept.
    /// </summary>
    public void PutColumn<TRow, T>(ReadOnlySpan<TRow> rows, Func<TRow, T> field) where T : unmanaged, IEquatable<T>
    {
        var column = new T[rows.Length];
        for (int i = 0; i < column.Length; i++) column[i] = field(rows[i]);
        T[] values = [.. column.Distinct().Take(257)];
        Put(values.Length <= 256);
        if (values.Length > 256) { PutAll<T>(column); return; }
        PutAll<T>(values);
        if (values.Length < 2) return;
        var numbers = values.Select((value, number) => (value, number)).ToDictionary(v => v.value, v => (byte)v.number);
        PutAll<byte>(Array.ConvertAll(column, value => numbers[value]));
    }
}
