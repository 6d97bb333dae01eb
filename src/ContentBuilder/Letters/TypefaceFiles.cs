using System.Reflection;

namespace Ostrel.ContentBuilder.Letters;

/// <summary>The font files that came with this program's packages: Inter for everything that is read or counted, Alegreya for titles.</summary>
static class TypefaceFiles
{
    private static readonly Dictionary<string, byte[]> Inter = ReadInter();

    /// <summary>By the names that text styles use.</summary>
    public static IReadOnlyDictionary<string, byte[]> All { get; } = new SortedDictionary<string, byte[]>(StringComparer.Ordinal)
    {
        ["text"] = Weight("Regular"),
        ["text-medium"] = Weight("Medium"),
        ["text-semibold"] = Weight("SemiBold"),
        ["text-bold"] = Weight("Bold"),
        ["title"] = Resource("title") ?? Weight("Bold"),
    };

    private static byte[] Weight(string name) => Inter[$"/Assets/Inter-{name}.ttf"];

    /// <summary>The package keeps its files one after another in a resource of its assembly, behind an index of names, offsets and sizes.</summary>
    private static Dictionary<string, byte[]> ReadInter()
    {
        using var stream = Assembly.Load(Resource("inter")!).GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(stream);
        var indexLength = reader.ReadInt32();
        reader.ReadInt32(); // version
        var entries = new (string Name, int Offset, int Size)[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++)
            entries[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());

        return entries.ToDictionary(entry => entry.Name, entry =>
        {
            stream.Position = 4 + indexLength + entry.Offset;
            return reader.ReadBytes(entry.Size);
        });
    }

    private static byte[]? Resource(string name)
    {
        using var stream = typeof(TypefaceFiles).Assembly.GetManifestResourceStream(name);
        if (stream == null)
            return null;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
