/*
 * Fills a shop row for a thing. Build extends the base layout with a block of numbers and a star
 * on the icon. On each refill UpdateView writes the name and the requirement lines, then the
 * numbers, and falls back to the description when there are no numbers. Derived rows can turn
 * IsPaid off to show the hero's own goods.
 */
namespace Ostrel.Client.Things;

/// <summary>A thing on offer, with all that it gives its wearer. The server can mark it with a star.</summary>
public class ShopThingItemRenderer : AbstractShopItemRenderer<IThingTradeItem>
{
    private const float Numbers = 320;

    private Picture _notificationIcon = null!;
    private ShopThingNumbers _numbers = null!;

    public static ShopThingItemRenderer Build(SceneObject on) => Build<ShopThingItemRenderer>(on);

    protected static T Build<T>(SceneObject on) where T : ShopThingItemRenderer, new()
    {
        const float mark = 25;
        // The second argument selects the base class's Build, which lays out the common parts; the
        // numbers are then put over the same area as the description.
        var row = Build<T>(on, Numbers);
        row._numbers = new(on.Add("Numbers"), new(Numbers, 78), linesOfOneColumn: 3);
        row._numbers.Object.Rect().UpperRight(PriceWidth + 22, 5, Numbers, 78);
        row._notificationIcon = row.Icon.Object.Show(on.Skin().Icon("star"), "NotificationIcon");
        row._notificationIcon.Rect().UpperRight(-6, -4, mark, mark);
        return row;
    }

    /// <summary>Whether the hero pays the price. What he sells himself he need not be able to use.</summary>
    protected virtual bool IsPaid => true;

    protected override void UpdateView(IThingTradeItem item)
    {
        // Without ThingInfo nothing is written, and the base class hides the requirement lines
        // since none was taken.
        if (item.ThingInfo is not { } thing) return;
        // For unpaid goods 0 replaces CanUse, so the hero's own limits don't reach the icon or the
        // lines.
        PrepareGeneralInfo(thing, IsPaid ? item.CanUse : 0);
        _numbers.Show(thing.ThingSubType, thing.AddedParams);
        // Both share one area, so the description appears only if the numbers are empty. IsEmpty
        // is valid only after the Show above.
        StringDescriptionText.Object.Active = _numbers.IsEmpty && thing.Description != "";
        StringDescriptionText.Text = thing.Description;
        PriceWrapper.Show(item.Price, IsPaid);
        ShowQuantity();
        _notificationIcon.Object.Active = item.ShowNotificationIcon;
    }

    private void PrepareGeneralInfo(IGeneralThingInfoDescription thing, int canUse)
    {
        Icon.DisplayThing(thing.Image, thing.Rarity, canUse);
        (NameLabel.Text, NameLabel.Style) = (thing.Name, NameLabel.Style.In(this.Skin().RarityName(thing.Rarity)));
        // The order of these checks is a priority, because only three lines exist: a weapon with a
        // level, classes and a profession loses the profession.
        if (ThingsHelper.GetHandType(thing.ThingSubType) is var hand and not EHandType.NOT_WEAPON)
            ShowText(this.Text(hand == EHandType.TWO_HAND_WEAPON ? "things.weapontype.two_hand" : "things.weapontype.one_hand"));
        if (thing.Level is { } level) ShowText($"{level} {this.Text("character.params.level").ToLowerInvariant()}", ThingsHelper.IsLevelRequired(canUse));
        if (thing.PreferableClassMask is { } mask)
        {
            var classes = ERPGClassExtension.DecodeClassMask(mask).Select(one => this.Text($"character.params.class.{(int)one}"));
            ShowText($"{this.Text("character.params.class_label")}: {string.Join(", ", classes)}", ThingsHelper.IsClassRequired(canUse));
        }
        if (thing is { Profession: { } profession, ProfessionValue: { } value })
            ShowText($"{this.Text($"professions.craft.id_{profession}")}: {value}", ThingsHelper.IsProfessionRequired(canUse));
        // Runs last, so that the kind of thing is named only when no other line was taken.
        if (!HasTexts) ShowText(this.Text($"thingsubtypes.thingsubtype{(int)thing.ThingSubType}.name"));
    }
}
