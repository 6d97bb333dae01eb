/*
 * Makes a tile for one kind of thing, with its icon above its name. Build sets everything from the
 * kind, and the tile only carries the Toggle: reacting to a choice is left to its user, who can
 * read ThingSubtype to learn what was chosen.
 */
namespace Ostrel.Client.Things;

/// <summary>A kind of thing that the workshop can make.</summary>
public sealed class ArtThingItem : Component
{
    public EThingSubType ThingSubtype { get; private set; }
    public Label LabelText { get; private set; } = null!;
    public Picture ButtonImage { get; private set; } = null!;
    public Toggle Toggle { get; private set; } = null!;

    public static ArtThingItem Build(SceneObject on, EThingSubType kind)
    {
        const float picture = 50;
        var skin = on.Skin();
        var item = on.Add<ArtThingItem>();
        item.ThingSubtype = kind;
        var body = on.Add<Picture>();
        item.Toggle = on.Add<Toggle>();
        item.Toggle.Wear(body, skin.Looks.Tile);
        on.Add<ButtonClickSound>();
        item.ButtonImage = on.Show(on.Stage.Resolve<AtlasUtils>().GetArtThingIcon(kind), "ButtonImage");
        item.ButtonImage.KeepsShape = true;
        item.ButtonImage.Rect().Upper(8, picture, picture);
        var letters = skin.Body.At(13) with { LineHeight = 1.05f };
        // The number of the kind is part of the text's key, so renumbering EThingSubType would
        // show other names unless the texts change with it.
        item.LabelText = on.WriteLong(on.Stage.Text($"thingsubtypes.thingsubtype{(int)kind}.name"), letters, AlignX.Middle, "LabelText");
        item.LabelText.AlignY = AlignY.Middle;
        item.LabelText.Rect().AlongBottom(34, 4, 5, 5);
        return item;
    }
}
