/*
 * Builds the emblem editor's controls and hands them to a ClanImageEditor, which does the
 * choosing. Build lays a preview beside a column of three layers: sign, pattern and ground. Each
 * layer has a heading line that carries its dyes, and the first two have a palette of shapes below
 * it. The editor's OnCreated subscribes to all five palettes, so each must be assigned by then.
 */
namespace Ostrel.Client.Social;

/// <summary>The banner on the left, what it can be made of on the right.</summary>
internal static class ClanImageEditorLayout
{
    private const float BannerWidth = 188, Choices = 582, Line = 31, Dye = 30, Gap = 3;

    /// <summary>
    /// 188 + 24 + 582 = 794. The 24 is the row's spacing in Build, so the two must change together.
    /// </summary>
    public const float Width = BannerWidth + 24 + Choices;

    public static ClanImageEditor Build(SceneObject on)
    {
        var editor = on.Add<ClanImageEditor>();
        var row = on.Add<Row>();
        (row.Spacing, row.StretchesAcross) = (24, true);
        AddPreview(on.Add("Preview"), editor);
        var choices = on.Add("Choices");
        choices.Fix(Choices, 0);
        // Only the width is to stay fixed, so the height given to Fix is taken back.
        choices.Need<LayoutItem>().PreferredHeight = null;
        choices.Add<Column>().Spacing = on.Skin().Gap;
        choices.Add<KeyGroup>().StopsAtEach = true;
        var atlases = on.Stage.Resolve<AtlasUtils>();
        editor.FrontColors = choices.Heading("clans.emblem.sign");
        // 51 signs are numbered 0 to 50, which must match LastFront in ClanImageEditor. 13 columns
        // take 13 * (42 + 3) - 3 = 582, exactly the width of Choices.
        editor.Fronts = choices.Build("Fronts", place => EmblemPalette.Build(place, 51, 13, 42, Gap, (tile, i) => Shape(tile, atlases.GetClanIconFrontImage(i), -1)));
        editor.BackColors = choices.Heading("clans.emblem.pattern");
        // 31 patterns match LastBack, which is 30. 16 columns take 16 * (33.5 + 3) - 3 = 581, one
        // less than Choices.
        editor.Backs = choices.Build("Backs", place => EmblemPalette.Build(place, 31, 16, 33.5f, Gap, (tile, i) => Shape(tile, atlases.GetClanIconFonImage(i), 6)));
        editor.Grounds = choices.Heading("clans.emblem.ground");
        return editor;
    }

    /// <summary>How it hangs in the hall, and how it stands beside a name.</summary>
    private static void AddPreview(SceneObject on, ClanImageEditor editor)
    {
        const float emblem = 22, plate = 38;
        var skin = on.Skin();
        on.Fix(BannerWidth, ClanBanner.HeightOf(BannerWidth));
        on.Need<LayoutItem>().PreferredHeight = null;
        editor.Banner = on.Banner(BannerWidth);
        var beside = on.Surface("well", "BesideName");
        beside.Rect().AlongBottom(plate);
        var name = beside.Write(on.Stage.Resolve<IUserData>().UserInfo?.Login ?? "", skin.Strong, name: "Login");
        // A login is shown letter by letter, even if it contains what would read as markup.
        name.ReadsMarkup = false;
        // The right margin is 22 + 18 = 40, which keeps a long login clear of the small emblem.
        name.Rect().Fill(new Edges(12, 0, emblem + 18, 0));
        editor.Small = beside.Emblem(emblem);
        editor.Small.Rect().At(new(1, 0.5f), new(-10, 0), emblem, emblem);
    }

    /// <summary>The name of a layer, with its dyes at the end of the line.</summary>
    private static EmblemPalette Heading(this SceneObject on, string key)
    {
        var skin = on.Skin();
        var line = on.Add("Heading");
        line.Add<LayoutItem>().PreferredHeight = Line;
        var row = line.Add<Row>();
        (row.AlignY, row.StretchesAcross) = (AlignY.Middle, false);
        line.Write(on.Stage.Text(key), skin.Heading.At(18)).Object.Add<LayoutItem>().ShareOfWidth = 1;
        // As many columns as colours, so the dyes stay in one row.
        return line.Build("Dyes", place => EmblemPalette.Build(place, ClanIconData.Colors.Count, ClanIconData.Colors.Count, Dye, 6, (tile, i) =>
        {
            // The muted patch has a margin of 4 and the dye on top of it one of 5, which leaves a
            // rim one unit wide around the colour.
            tile.Patch(skin.Muted.Fade(0.55f), 4);
            tile.Patch(ClanIconData.Colors[i], 5);
        }));
    }

    private static void Patch(this SceneObject tile, Colour colour, float margin)
    {
        var patch = tile.Add("Patch").Add<Picture>();
        (patch.TakesInput, patch.Colour) = (false, colour);
        patch.Rect().Fill(margin);
    }

    private static void Shape(SceneObject tile, Sprite? sprite, float margin)
    {
        var shape = tile.Show(sprite, "Shape");
        (shape.KeepsShape, shape.Colour) = (true, tile.Skin().Ivory);
        shape.Rect().Fill(margin);
    }
}
