namespace Ostrel.ContentBuilder.Sprites;

/// <summary>
/// One atlas of small pictures. Most hold ready sprites; the large ones hold a single texture, whose sprites the game finds
/// through the table "atlases_database".
/// </summary>
sealed class AtlasRecipe(string atlas, SpriteRow[] rows) : IRecipe
{
    /// <summary>Emblems of clans stand beside names, and on banners.</summary>
    private readonly float[] _scales = atlas.StartsWith("gui_user_row", StringComparison.Ordinal) ? [1, 2, 4] : [1, 2];

    /// <summary>By the numbers that the game has for them.</summary>
    public static readonly string[] Dynamic =
    [
        "", "thing_atlas-", "combat_icons_atlas-", "combat_visualization_atlas-", "enchantment_icons_atlas-",
        "big_npc_faces_atlas-", "race_round_avatars-", "races_default_avatars-",
    ];

    public static IReadOnlyList<AtlasRecipe> All { get; } =
        [.. SpriteRow.ReadAll().GroupBy(row => row.Atlas).Select(atlas => new AtlasRecipe(atlas.Key, [.. atlas]))];

    public string Name => $"atlases/{atlas}";
    public string[] Inputs => [SpriteRow.Table, "content/faces", "content/skin", .. PicturePage.Sources, "src/ContentBuilder/Skin"];

    /// <summary>The number of a dynamic atlas, 0 for all others.</summary>
    public int Kind => Math.Max(0, Array.FindLastIndex(Dynamic, start => start != "" && atlas.StartsWith(start, StringComparison.Ordinal)));

    /// <summary>What follows the kind in the name of a dynamic atlas.</summary>
    public string Number => atlas[Dynamic[Kind].Length..];

    public void Make(PackageWriter to, Quality quality)
    {
        Check();
        var page = Arrange(out var places);
        if (Kind > 0)
            to.Add(new Asset(atlas, AssetType.Texture, atlas) { Scales = _scales });
        else
            foreach (var (name, place) in places)
                to.Add(new Asset(name, AssetType.Sprite, atlas) { Scales = _scales, Rect = [place.Left, place.Top, place.Width, place.Height] });
        page.Save(to, atlas, _scales);
    }

    /// <summary>Where each sprite lies, without drawing anything.</summary>
    public PicturePage Arrange(out IReadOnlyDictionary<string, SKRectI> places)
    {
        var page = new PicturePage();
        foreach (var row in rows)
            page.Add(row.Name, row.Width, row.Height, (canvas, place) => Composer.Paint(canvas, row, place));
        places = page.Arrange();
        return page;
    }

    private void Check()
    {
        foreach (var row in rows)
            if (Composer.Missing(row) is { } fault)
                throw new BrokenContent(row.Place, $"{row.Name}: {fault}");
        if (rows.GroupBy(row => row.Name).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new BrokenContent(twice.Last().Place, $"{atlas} has two sprites named {twice.Key}");
    }
}
