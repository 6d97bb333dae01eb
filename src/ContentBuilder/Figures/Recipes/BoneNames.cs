/*
 * Writes the bone names of meshes as JSON, one text per part in the order given, so that an index
 * finds the same mesh here and in the figure.
 */
using System.Text.Json;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>For each mesh the names of its bones in one text, parted by semicolons.</summary>
public static class BoneNames
{
    public static byte[] Write(IEnumerable<FigurePart> parts)
    {
        using var bytes = new MemoryStream();
        // Disposing the writer flushes it, so this block must end before the bytes are read.
        using (var json = new Utf8JsonWriter(bytes))
        {
            json.WriteStartObject();
            json.WriteStartArray("content");
            json.WriteEndArray();
            json.WriteStartArray("bonesForMesh");
            foreach (var part in parts) json.WriteStringValue(string.Join(';', part.Mesh.Bones));
            json.WriteEndArray();
            json.WriteEndObject();
        }
        return bytes.ToArray();
    }
}
