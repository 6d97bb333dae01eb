/*
 * Builds one storehouse row once and fills it anew for each item given to it. Build lays out the
 * icon and two labels and leads clicks on the icon to the row's own click. Show writes what stays
 * fixed for an item and ends with Refreshed, which writes only the quantity.
 */
namespace Ostrel.Client.Things;

/// <summary>A thing in the storehouse: its picture, its name, and what it is.</summary>
public sealed class StorageThingItemRenderer : ItemRenderer<IThingTradeItem>
{
    private InteractiveIcon _icon = null!;
    private Label _name = null!, _kind = null!;

    public static Vector2 Size { get; } = new(284, 78);

    public static StorageThingItemRenderer Build(SceneObject on)
    {
        // Both labels start at cell + 20 = 82, which leaves 12 after an icon that spans 8 to 70.
        const float cell = 62;
        var skin = on.Skin();
        var item = on.Add<StorageThingItemRenderer>();
        var light = on.Add<Picture>();
        on.Add<Button>().Wear(light, new(new(skin["row-paper"], Colour.Clear)) { Hover = new(skin["row-paper"], Colour.White) });
        on.Add<ButtonClickSound>();
        item._icon = on.Cell("Icon");
        item._icon.Rect().At(new(0, 0.5f), new(8, 0), cell, cell);
        // The icon has a click event of its own, so it is passed on as a click on the row.
        item._icon.ButtonClickEvent = _ => item.FireItemClick();
        item._name = on.WriteLong("", skin.Letters("card-name").At(17) with { LineHeight = 1.1f }, name: "NameLabel");
        item._name.AlignY = AlignY.Bottom;
        item._name.Rect().AlongTop(38, 6, cell + 20, 6);
        item._kind = on.Write("", skin.Letters("card-body").In(skin.Ink.Fade(0.75f)), name: "Kind");
        item._kind.Rect().AlongTop(20, 46, cell + 20, 6);
        return item;
    }

    protected override void Show(IThingTradeItem? data)
    {
        // Null data or an item without ThingInfo hides the row, and the next line leaves the old
        // texts untouched.
        Object.Active = data?.ThingInfo is not null;
        if (data?.ThingInfo is not { } thing) return;
        _icon.DisplayThing(thing.Image, thing.Rarity, data.CanUse);
        (_name.Text, _name.Style) = (thing.Name, _name.Style.In(this.Skin().RarityName(thing.Rarity)));
        // The key is made from the subtype's number: a value of 7 gives
        // "thingsubtypes.thingsubtype7.name".
        var kind = this.Text($"thingsubtypes.thingsubtype{(int)thing.ThingSubType}.name");
        // A thing without a level shows its kind alone; with level 5 it reads kind, comma, 5 and
        // the word for level in lower case.
        _kind.Text = thing.Level is { } level ? $"{kind}, {level} {this.Text("character.params.level").ToLowerInvariant()}" : kind;
        Refreshed();
    }

    /// <summary>
    /// Needs Data to be set, so it can't run for an empty row.
    /// </summary>
    protected override void Refreshed() => _icon.SetCounter(Data!.Quantity);
}
