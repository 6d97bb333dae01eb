namespace Ostrel.ContentBuilder.Sprites;

/// <summary>
/// Makes a sprite from a drawing and the words in its row: a ground to stand on, other colours, a badge.
/// This is how about four hundred drawings serve more than a thousand names.
/// </summary>
static class Composer
{
    /// <summary>The first drawing, badge or word of the row that doesn't exist, as an error text; null when all do.</summary>
    public static string? Missing(SpriteRow row)
    {
        var drawn = IconSet.All.ContainsKey(row.Drawing) || Pictures.All.ContainsKey(row.Drawing) || Faces.Has(row.Drawing);
        if (!drawn) return $"no drawing \"{row.Drawing}\"";
        if (row.Reuse.TryGetValue("badge", out var badge) && !IconSet.All.ContainsKey(badge)) return $"no badge \"{badge}\"";
        return row.Reuse.Keys.FirstOrDefault(word => !Words.Contains(word) && !Materials.All.ContainsKey(word)) is { } word ? $"no such word \"{word}\"" : null;
    }

    private static readonly HashSet<string> Words = [.. Grounds.All.Keys, "badge", "grey", "stamp", "emblem", "carved", "mirror", "turn", "small", "pile", "round", "crop"];

    /// <summary>Paints the sprite into a box of any size. It is laid out in its own units, so that rims and cuts grow with it.</summary>
    public static void Paint(SKCanvas canvas, SpriteRow row, SKRect box)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / row.Width, box.Height / row.Height);
        Paint(canvas, row, row.Width, row.Height);
        canvas.Restore();
    }

    private static void Paint(SKCanvas canvas, SpriteRow row, float width, float height)
    {
        var box = SKRect.Create(width, height);
        canvas.ClipRect(box); // a neighbour in the atlas must not get any light or shadow of this one
        if (row.Reuse.ContainsKey("grey")) canvas.SaveLayer(Greyed);
        var room = box;
        foreach (var (word, value) in row.Reuse)
            if (Grounds.All.TryGetValue(word, out var ground)) room = ground(canvas, room, value);
        Subject(canvas, row, room);
        if (row.Reuse.TryGetValue("badge", out var badge)) Badge(canvas, badge, box);
        if (row.Reuse.ContainsKey("grey")) canvas.Restore();
    }

    private static readonly SKPaint Greyed = new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix([0.25f, 0.31f, 0.11f, 0, 0.03f, 0.25f, 0.32f, 0.11f, 0, 0.035f, 0.25f, 0.31f, 0.14f, 0, 0.05f, 0, 0, 0, 0.85f, 0]),
    };

    private static void Subject(SKCanvas canvas, SpriteRow row, SKRect room)
    {
        if (Pictures.All.TryGetValue(row.Drawing, out var picture)) { picture(canvas, room); return; }
        if (Faces.Has(row.Drawing)) { Faces.Paint(canvas, row, room); return; }

        var drawing = Recoloured(row);
        var side = MathF.Min(room.Width, room.Height) * (row.Reuse.ContainsKey("small") ? 0.8f : 1);
        var box = room.Middle(side, side);
        canvas.Save();
        if (row.Reuse.ContainsKey("mirror")) canvas.Scale(-1, 1, box.MidX, 0);
        if (row.Reuse.TryGetValue("turn", out var degrees)) canvas.RotateDegrees(float.Parse(degrees), box.MidX, box.MidY);
        if (row.Reuse.TryGetValue("pile", out var count)) Piles.Paint(canvas, drawing, room, int.Parse(count));
        else if (row.Reuse.TryGetValue("stamp", out var ink)) canvas.Stamp(drawing, box, ink == "dark" ? SKColor.Parse("20242F") : SKColors.White);
        else if (row.Reuse.ContainsKey("emblem")) canvas.Emblem(drawing, box);
        else if (row.Reuse.ContainsKey("carved")) canvas.Carve(drawing, box);
        else canvas.Icon(drawing, box);
        canvas.Restore();
    }

    /// <summary>"red=blue" paints everything blue that was red; "red=#5B8FB0" takes any colour.</summary>
    private static Drawing Recoloured(SpriteRow row)
    {
        var drawing = IconSet.All[row.Drawing];
        var changes = row.Reuse.Where(pair => Materials.All.ContainsKey(pair.Key)).ToDictionary(pair => Materials.All[pair.Key], pair => Materials.Named(pair.Value));
        Piece Changed(Piece piece) => changes.TryGetValue(piece.Material, out var other) ? piece with { Material = other } : piece;
        return changes.Count == 0 ? drawing : drawing with { Pieces = [.. drawing.Pieces.Select(Changed)] };
    }

    /// <summary>A small second drawing in the lower right corner.</summary>
    private static void Badge(SKCanvas canvas, string name, SKRect box)
    {
        var side = MathF.Min(box.Width, box.Height) * 0.52f;
        canvas.Icon(IconSet.All[name], Layout.Box(box.Right - side, box.Bottom - side, side, side));
    }
}

static class Materials
{
    /// <summary>The materials of <see cref="Pieces"/> by their names in small letters.</summary>
    public static readonly IReadOnlyDictionary<string, Ramp> All = typeof(Pieces).GetFields()
        .Where(field => field.FieldType == typeof(Ramp)).ToDictionary(field => field.Name.ToLowerInvariant(), field => (Ramp)field.GetValue(null)!);

    public static Ramp Named(string name) => All.TryGetValue(name, out var ramp) ? ramp : From(SKColor.Parse(name));

    /// <summary>Warm in the light, cool in the shadow, like all materials.</summary>
    private static Ramp From(SKColor color) => new(color.Mix(SKColor.Parse("FFF8E4"), 0.55f), color, color.Mix(SKColor.Parse("16142A"), 0.6f));
}
