using Ostrel.ContentBuilder.Sprites;

namespace Ostrel.ContentBuilder.Tables;

/// <summary>Where each sprite lies in the atlases that are one large texture.</summary>
static class AtlasTable
{
    private const int StateAtlas = 4;

    public static string[] Inputs => [SpriteRow.Table, "src/ContentBuilder/Sprites", "src/ContentBuilder/Brushes"];

    private static IEnumerable<AtlasRecipe> Atlases => AtlasRecipe.All.Where(atlas => atlas.Kind > 0);

    /// <summary>In canvas units. The game counts y from the lower edge of the texture.</summary>
    public static IEnumerable<(string, object)[]> Rows()
    {
        foreach (var atlas in Atlases)
        {
            var page = atlas.Arrange(out var places);
            foreach (var (name, place) in places)
                yield return
                [
                    ("atlasType", atlas.Kind), ("image", name), ("atlasName", atlas.Number),
                    ("x", place.Left), ("y", page.Size.Height - place.Bottom), ("width", place.Width), ("height", place.Height),
                ];
        }
    }

    /// <summary>Names of the pictures for whatever works on a fighter for a while.</summary>
    public static IEnumerable<string> States()
    {
        foreach (var atlas in Atlases.Where(atlas => atlas.Kind == StateAtlas))
        {
            atlas.Arrange(out var places);
            foreach (var name in places.Keys.Where(name => char.IsAsciiDigit(name[^1])))
                yield return name;
        }
    }
}
