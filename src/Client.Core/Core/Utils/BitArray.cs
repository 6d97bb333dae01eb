namespace Ostrel.Client;

/// <summary>Switches as the server sends them: 64 to a word, the lowest first.</summary>
public sealed class BitArray
{
    public long[] Data { get; set; } = [];

    public bool IsSet(int i) => (Data[i / 64] >> (i % 64) & 1) != 0;
    public void SetBit(int i) => Data[i / 64] |= 1L << (i % 64);
}
