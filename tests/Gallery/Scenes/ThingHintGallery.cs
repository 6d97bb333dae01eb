/*
 * Shows the card of one thing over an open bag, from a usable sword to a recipe about to be made.
 * ThingCardGallery.Steps lays out the bag with the thing under the point Clicked, clicks there and
 * lets the scene open its card; scenes vary Thing, Lacks, Clicked and Open. The state on a card,
 * such as wear, price and deltas, is written into the scene. Scenes that press a button start a
 * second routine with Run on the dialog, which has to finish within the last half second of Steps.
 */
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A card beside the thing that was clicked in the bag.</summary>
public abstract class ThingCardGallery : GalleryScene
{
    /// <summary>
    /// Actions are flags joined into one int, as the messages carry them in ActionMask.
    /// </summary>
    protected const int PutOn = (int)(EThingActionButton.DRESS | EThingActionButton.DRESS_ADDITIONAL_SLOT | EThingActionButton.SELL);

    public override void Build(GalleryStage on)
    {
        on.AddPlace("windford");
        DialogGround.AddTo(on.AddCanvas(hasGround: false));
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        TradeSamples.FillPurse(on);
        var window = on.Stage.Find("Canvas")!.Window(on.Stage.Text("messages.usermenu.tabs.inventory"));
        window.Object.Rect().Middle(860, 600);
        // The shown thing is left out here and inserted below, so it is in the bag only once.
        // Things that the hero can use all stay; of the others only ids with remainder 1 by 8,
        // such as 9 or 17, to mix in a few refused ones.
        var things = ThingSamples.Bag(thing => thing.Int("tab") == 1 && thing.Id != Thing && (ThingSamples.CanUse(thing) == 0 || thing.Id % 8 == 1));
        // Fails with an index error if no row has this id.
        var shown = ThingSamples.Bag(thing => thing.Id == Thing)[0];
        shown.CanUse = Lacks;
        // Turns the clicked point into a list index: cells start at (235, 137), 91 apart, nine in
        // a row. For (366, 180) the row is 43 / 91 = 0 and the column 131 / 91 = 1, so index 1;
        // (1000, 270) gives 9 + 8 = 17. The division must stay in whole numbers before the times
        // nine. The bag needs at least that many other things, or Insert throws.
        things.Insert((int)(Clicked.Y - 137) / 91 * 9 + (int)(Clicked.X - 235) / 91, shown);
        // A cell of 84 and a gap of 7 make the 91 of the line above, so change them together.
        window.Inside.Grid(new(84), new(7), InventoryThingItemRenderer.Build).DataProvider = new(things);
        yield return Wait.Seconds(0.2);
        // The click puts the mouse on the thing; the card itself comes from Open below.
        on.Hand?.Click(Clicked.X, Clicked.Y);
        yield return Wait.Seconds(0.1);
        Open(on);
        yield return Wait.Seconds(0.5);
    }

    protected abstract int Thing { get; }
    /// <summary>
    /// Flags of the conditions that the hero fails, 0 when he can use the thing. Steps marks the
    /// cell with it, and scenes that set it pass the same value as CanUseMask, so that cell and
    /// card agree.
    /// </summary>
    protected virtual int Lacks => 0;

    /// <summary>Where the player has clicked.</summary>
    protected virtual Vector2 Clicked => new(366, 180);

    protected abstract void Open(GalleryStage on);

    /// <summary>
    /// The description is read from the tables by Thing, while state and deltas come from the
    /// scene's message. Its SellPrice is handed over a second time as the price of the card. A
    /// quantity is given only where a number of pieces is to be chosen.
    /// </summary>
    protected ThingHintDialog Show(GalleryStage on, ContextInventoryThingHintResponseMessage context, int? quantity = null) =>
        on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(ThingSamples.Describe(on, Thing), context, EThingContextWindow.WINDOW_INVENTORY, context.SellPrice, quantity));
}

/// <summary>A sword that is better than the hero's own in all but luck, and has been used.</summary>
public sealed class ThingHintGallery : ThingCardGallery
{
    public override string Name => "thing";
    protected override int Thing => 162;
    public override bool AlsoLarge => true;

    protected override void Open(GalleryStage on) => Show(on, new()
    {
        InventoryId = 1, ActionMask = PutOn, Wear = 37, SellPrice = new() { Talls = 365 }, ParamDeltas = new() { DeltaDamage = 11, Strength = 3, Luck = -1 },
    });
}

/// <summary>For other classes and a higher level, and nearly broken: the card stands to the left of a thing at the right edge.</summary>
public sealed class RefusedThingGallery : ThingCardGallery
{
    public override string Name => "thing-refused";
    protected override int Thing => 143;
    protected override int Lacks => (int)(ERequiredUseThingConditions.LEVEL_REQUIRED | ERequiredUseThingConditions.STRENGTH_REQUIRED);
    protected override Vector2 Clicked => new(1000, 270);

    protected override void Open(GalleryStage on) => Show(on, new()
    {
        InventoryId = 1, CanUseMask = Lacks, ActionMask = (int)EThingActionButton.SELL, Wear = 4, SellPrice = new() { Talls = 87 }, Bound = true, RemoveTime = 190_000, ParamDeltas = new() { DeltaDamage = -2 },
    });
}

/// <summary>A reward for a hero who has to grow first.</summary>
public sealed class LaterThingGallery : ThingCardGallery
{
    public override string Name => "thing-later";
    protected override int Thing => 312;
    protected override int Lacks => (int)ERequiredUseThingConditions.LEVEL_REQUIRED;

    protected override void Open(GalleryStage on) => Show(on, new()
    {
        InventoryId = 1, CanUseMask = Lacks, ActionMask = (int)EThingActionButton.SELL, Wear = 50, SellPrice = new() { Talls = 21 }, ParamDeltas = new() { Luck = 2 },
    });
}

/// <summary>How many to sell.</summary>
public sealed class SellThingGallery : ThingCardGallery
{
    public override string Name => "thing-sell";
    protected override int Thing => 402;

    protected override void Open(GalleryStage on)
    {
        var dialog = Show(on, new() { InventoryId = 1, ActionMask = (int)(EThingActionButton.USE | EThingActionButton.SELL), SellPrice = new() { Talls = 7 } }, quantity: 12);
        // Runs beside Steps, which goes on waiting after Open returns. The press comes after 0.2
        // seconds of that half second, leaving 0.3 for the question to appear.
        dialog.Run(PressSell(dialog));
    }

    private static IEnumerator<Wait> PressSell(ThingHintDialog dialog)
    {
        yield return Wait.Seconds(0.2); // until it has appeared
        // The button is found by the name of the enum value, so its object has to be called SELL.
        dialog.ActionButtonsParent.FindInTree($"{EThingActionButton.SELL}")!.Get<Button>()!.Click();
    }
}

/// <summary>On offer, three at once.</summary>
public sealed class BuyThingGallery : ThingCardGallery
{
    public override string Name => "thing-buy";
    protected override int Thing => 322;

    protected override void Open(GalleryStage on)
    {
        // Built here and not through Show, because an offer has no inventory id: it names the
        // thing by ThingId, uses another kind of message and window, and has a price to pay
        // instead of a SellPrice.
        var dialog = on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(ThingSamples.Describe(on, Thing), new ContextThingHintResponseMessage
        {
            ThingId = Thing, ActionMask = (int)EThingActionButton.BUY, ParamDeltas = new() { Armor = 2, AddStamina = 2, Luck = -1 },
        }, EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, new() { Talls = 45, Gold = 2 }));
        dialog.Run(Count(dialog.Card.Quantity));
    }

    private static IEnumerator<Wait> Count(IntegerInputField quantity)
    {
        yield return Wait.Seconds(0.2);
        // Two steps up, from one to the three pieces on offer.
        quantity.IncrementButton.Click();
        quantity.IncrementButton.Click();
    }
}

/// <summary>More numbers than stand in one column, on a thing of the clan.</summary>
public sealed class ArtThingGallery : ThingCardGallery
{
    public override string Name => "thing-art";
    protected override int Thing => 252;
    protected override Vector2 Clicked => new(460, 360);

    protected override void Open(GalleryStage on)
    {
        // The card describes a thing written out here with ten values; the id in Thing only
        // chooses what lies in the bag behind it.
        var values = new GeneralThingInfoParamsMessage
        {
            Strength = 12, Reaction = 8, Constitution = 10, Dexterity = 9, Luck = 14, AddStamina = 20, Armor = 42, AstralMagicProtection = 15, BlackMagicProtection = 12, WhiteMagicProtection = 9,
        };
        // Only five of the ten values have a delta, among them gains and losses, so the card shows
        // numbers with and without a comparison.
        var deltas = new GeneralThingInfoParamsMessage { Strength = 4, Dexterity = -2, Luck = 14, Armor = 11, BlackMagicProtection = -3 };
        on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(new(new()
        {
            ThingId = 1, SubType = (int)EThingSubType.ARMOR, Image = "vanguard_cuirass", Rarity = 4, Level = 4, Durability = 120, AddedParams = values, PreferableClassMask = 60,
            Name = on.Say("Cuirass of the Seven Stubborn Brothers", "Кираса семи упрямых братьев"),
            Description = on.Say("Made to measure by the art workshop.", "Сделана на заказ в мастерской артефактов."),
        }), new ContextInventoryThingHintResponseMessage
        {
            InventoryId = 1, ActionMask = (int)(EThingActionButton.TAKE_OFF | EThingActionButton.RETURN_IN_TREASURY | EThingActionButton.TAKE_OFF_WORN), Wear = 61, ClanThing = true, ParamDeltas = deltas,
        }, EThingContextWindow.WINDOW_INVENTORY));
    }
}

/// <summary>A recipe for which one thing is missing.</summary>
public class RecipeGallery : ThingCardGallery
{
    public override string Name => "thing-recipe";
    protected override int Thing => 503;
    /// <summary>
    /// How many of component 1104 the hero has. The recipe takes 2, so 1 is too few.
    /// </summary>
    protected virtual int OfStraps => 1;

    protected override void Open(GalleryStage on)
    {
        var row = ThingSamples.Row(Thing);
        // Components tells what one piece takes and ComponentsCount what the hero has, matched by
        // id. He has 9 of 1108 for 3 each, enough for three pieces, and 12 of 1101 for six. That
        // leaves 1104 to decide: with 1 none can be made, with the 8 of CraftGallery the stock
        // reaches for three.
        var dialog = on.Stage.Dialogs().Show<PrescriptionHintDialog, PrescriptionHintDialogParams>(new(new(new()
        {
            ThingId = row.Id, SubType = row.Int("subtype"), Image = row.Key, Rarity = 1, Name = ThingSamples.Say(on, row, "name"), Profession = 9, ProfessionValue = 30,
            CurrentProfValue = 41.5f, SuccessPercent = 80, Price = 25, ResultThingId = 322, ResultThingImage = "pocket_belt", ResultThingCount = 1, ResultThingRarity = 1,
            Components = [Takes(1108, 3), Takes(1104, 2), Takes(1101, 2)],
        }), new ContextInventoryThingHintResponseMessage
        {
            InventoryId = 1, ActionMask = (int)(EThingActionButton.CRAFT | EThingActionButton.SELL), SellPrice = new() { Talls = 6 }, ComponentsCount = [new(1108, 9), new(1104, OfStraps), new(1101, 12)],
        }, EThingContextWindow.WINDOW_INVENTORY));
        dialog.Run(Play(dialog));
    }

    /// <summary>
    /// Does nothing by default, but still gives an enumerator that ends at once, so Open can pass
    /// it to Run without a check.
    /// </summary>
    protected virtual IEnumerator<Wait> Play(PrescriptionHintDialog dialog)
    {
        yield break;
    }

    /// <summary>
    /// The picture's name is the key of the thing's row, so the id must be in the table.
    /// </summary>
    private static GeneralPrescriptionInfoComponentMessage Takes(int thing, int count) => new() { ThingId = thing, Image = ThingSamples.Row(thing).Key, Rarity = 1, Count = count };
}

/// <summary>How many to make.</summary>
public sealed class CraftGallery : RecipeGallery
{
    public override string Name => "thing-craft";
    protected override int OfStraps => 8;

    protected override IEnumerator<Wait> Play(PrescriptionHintDialog dialog)
    {
        yield return Wait.Seconds(0.2);
        // The press comes before the change of the number, since it is what asks how many to make;
        // both happen in one go, without a wait between them.
        dialog.ActionButtonsParent.FindInTree($"{EThingActionButton.CRAFT}")!.Get<Button>()!.Click();
        dialog.Card.Quantity.IncrementButton.Click();
    }
}
