/*
 * Puts a portrait from the PNG files of one folder into a sprite's box. The words in the row's
 * Reuse choose the path: with "ground" the face lies on a coloured field, clipped to a circle or a
 * cut shape. Without it, Whole draws only the picture and leaves the rest clear.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Portraits of people and monsters, taken by the figure kit. Their background is clear.</summary>
static class Faces
{
    private static readonly Dictionary<string, SKImage> Files = Directory.GetFiles(Repository.PathOf("content/faces"), "*.png")
        .ToDictionary(file => "face " + Path.GetFileNameWithoutExtension(file), file => SKImage.FromEncodedData(file));

    public static bool Has(string drawing) => Files.ContainsKey(drawing);

    public static void Paint(SKCanvas canvas, SpriteRow row, SKRect box)
    {
        // The name must be a key of Files, which Has can tell beforehand; an unknown one throws
        // here.
        var face = Files[row.Drawing];
        if (!row.Reuse.TryGetValue("ground", out var field)) { Whole(canvas, face, row, box); return; }

        using var shape = row.Reuse.ContainsKey("round") ? Circle(box) : Facets.Cut(box, box.Width * 0.1f);
        var color = Grounds.Fields[field];
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        canvas.Fill(shape, color.At(-0.10f), color.At(-0.75f));
        canvas.Spot(box.Left + box.Width * 0.36f, box.Top + box.Height * 0.36f, box.Width * 0.62f, color.Light.Fade(0.70f));
        canvas.DrawImage(face, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
        // Comes after the face, so that the shade also darkens the portrait's edge.
        canvas.InnerBlur(shape, SKColor.Parse("0B0D16").Fade(0.6f), box.Width * 0.045f);
    }

    /// <summary>A standing figure; "crop" keeps only its upper part.</summary>
    private static void Whole(SKCanvas canvas, SKImage face, SpriteRow row, SKRect box)
    {
        // With "crop" the source gets the proportions of the box: a face 300 wide in a box of 80 x
        // 100 gives its upper 375 rows. Otherwise the whole picture is stretched to the box.
        var height = row.Reuse.ContainsKey("crop") ? face.Width * box.Height / box.Width : face.Height;
        canvas.DrawImage(face, new SKRect(0, 0, face.Width, height), box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private static SKPath Circle(SKRect box)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(box, SKPathDirection.Clockwise);
        return builder.Detach();
    }
}
