using Ostrel.Engine.Packages;
using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>What an effect looks like from its first to its last moment.</summary>
/// <param name="Seconds">It ends by itself then; with 0 it stays until it is removed.</param>
public sealed record EffectData(string Name, float Seconds, EffectPart[] Parts)
{
    public byte[] ToBytes()
    {
        var to = new ByteWriter();
        to.Put(Name);
        to.Put(Seconds);
        to.PutAll<EffectPart>(Parts);
        return to.ToArray();
    }

    public static EffectData Read(byte[] bytes)
    {
        var from = new ByteReader(bytes);
        var effect = new EffectData(from.TakeText(), from.Take<float>(), from.TakeAll<EffectPart>());
        from.ExpectEnd();
        return effect;
    }
}

/// <summary>
/// All pictures of effects on one texture, in cells of equal size. A whole fight's effects are then drawn with one call.
/// </summary>
public sealed record EffectSheet(Texture Texture, int Columns, int Rows, string[] Names)
{
    /// <summary>The number of a picture; -1 when the sheet has none of this name.</summary>
    public int Find(string name) => Array.IndexOf(Names, name);

    /// <summary>The upper left corner of a picture, and its size, as shares of the texture.</summary>
    public Vector2 CornerOf(int picture) => new Vector2(picture % Columns, picture / Columns) * Cell;
    public Vector2 Cell => new(1f / Columns, 1f / Rows);

    /// <param name="pixels">Multiplied by their opacity.</param>
    public static byte[] Write(int columns, int rows, string[] names, Painting pixels)
    {
        var to = new ByteWriter();
        to.Put(columns);
        to.Put(rows);
        to.PutEach(names, to.Put);
        to.PutAll<byte>(PictureFile.Write(pixels.Width, pixels.Height, pixels.Pixels));
        return to.ToArray();
    }

    public static EffectSheet Read(byte[] bytes)
    {
        var from = new ByteReader(bytes);
        var (columns, rows, names, picture) = (from.Take<int>(), from.Take<int>(), from.TakeEach(from.TakeText), from.TakeAll<byte>());
        from.ExpectEnd();
        return new(new(() => picture), columns, rows, names);
    }
}
