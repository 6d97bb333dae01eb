/*
 * Unpacks a whole compressed block into memory, then hands out values from front to back. Reads go
 * through Next, which checks bounds and moves the cursor _at that the methods share. Nothing in
 * the bytes tells types apart, so calls must follow the order in which ByteWriter put the values.
 * ExpectEnd comes last and raises if bytes are left over.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Ostrel.Engine.Space;

/// <summary>Takes back what a <see cref="ByteWriter"/> put. Bytes that are cut off or name impossible sizes raise an <see cref="InvalidDataException"/>.</summary>
public sealed class ByteReader
{
    const int Most = 1 << 28;

    readonly byte[] _bytes;
    int _at;

    public ByteReader(byte[] packed)
    {
        int length = packed.Length < sizeof(int) ? -1 : BitConverter.ToInt32(packed);
        if (length is < 0 or > Most) throw Damaged();
        _bytes = new byte[length];
        try
        {
            using var zip = new ZLibStream(new MemoryStream(packed, sizeof(int), packed.Length - sizeof(int)), CompressionMode.Decompress);
            zip.ReadExactly(_bytes);
            // One more byte here means that the packed data is longer than the length stated
            // before it.
            if (zip.ReadByte() >= 0) throw Damaged();
        }
        catch (EndOfStreamException) { throw Damaged(); }
    }

    public T Take<T>() where T : unmanaged => MemoryMarshal.Read<T>(Next(Unsafe.SizeOf<T>()));

    public string TakeText() => Encoding.UTF8.GetString(Next(Take<int>()));

    public T[] TakeAll<T>() where T : unmanaged
    {
        int count = Take<int>();
        // The size is reckoned in long: 1 << 30 values of eight bytes would overflow an int. A
        // negative count gives a negative size, which Next refuses.
        var values = MemoryMarshal.Cast<byte, T>(Next((long)count * Unsafe.SizeOf<T>()));
        return values.ToArray();
    }

    public T[] TakeEach<T>(Func<T> take)
    {
        int count = Take<int>();
        // Nothing takes less than a byte, so a larger count can only be a fault.
        if (count < 0 || count > _bytes.Length - _at) throw Damaged();
        var things = new T[count];
        for (int i = 0; i < count; i++) things[i] = take();
        return things;
    }

    public T? TakeMaybe<T>(Func<T> take) where T : class => Take<bool>() ? take() : null;

    public delegate void SetField<TRow, T>(ref TRow row, T value);

    public void TakeColumn<TRow, T>(Span<TRow> rows, SetField<TRow, T> set) where T : unmanaged
    {
        bool counted = Take<bool>();
        var values = TakeAll<T>();
        var numbers = counted && values.Length > 1 ? TakeAll<byte>() : [];
        // Rows 5, 5, 9 lie as counted = true, values [5, 9] and numbers [0, 0, 1]. A lone counted
        // value serves all rows and has no numbers; uncounted, there must be one value per row.
        if (rows.Length > 0 && (counted ? values.Length == 0 || values.Length > 1 && numbers.Length != rows.Length
            || numbers.Any(number => number >= values.Length) : values.Length != rows.Length)) throw Damaged();
        for (int i = 0; i < rows.Length; i++) set(ref rows[i], values[!counted ? i : numbers.Length > 0 ? numbers[i] : 0]);
    }

    public void ExpectEnd()
    {
        if (_at != _bytes.Length) throw Damaged();
    }

    ReadOnlySpan<byte> Next(long length)
    {
        // Passing this check also means that the length fits the casts to int below.
        if (length < 0 || length > _bytes.Length - _at) throw Damaged();
        _at += (int)length;
        return _bytes.AsSpan(_at - (int)length, (int)length);
    }

    static InvalidDataException Damaged() => new("The data is damaged or of another version.");
}
