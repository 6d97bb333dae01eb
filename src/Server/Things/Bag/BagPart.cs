/*
 * Answers the buttons that a player presses on his own things and tells clients about worn things
 * and stats. Answer registers the window, the price of mending, the word "go" and two requests.
 * The window's hints come from Look and ActionsWith as button flags, and Act carries out a chosen
 * button after looking the piece up again by its id. What can't be done ends in a Refusal with the
 * key of its reason. Pieces are looked for both in hero.Things and in hero.Body, so a worn piece
 * can also reach Act.
 */
namespace Ostrel.Server;

/// <summary>The bag: things are put on, taken off, used, sold, mended and made into others. It also tells what a hero wears.</summary>
public sealed class BagPart(World world) : OwnThingsWindow, IWorldPart
{
    private const int MendSome = 26;
    private const EThingActionButton PutOn = EThingActionButton.DRESS, PutIntoReserve = EThingActionButton.DRESS_ADDITIONAL_SLOT, TakeOff = EThingActionButton.TAKE_OFF,
        Sell = EThingActionButton.SELL, Use = EThingActionButton.USE, Craft = EThingActionButton.CRAFT, Mend = EThingActionButton.REPAIR_INVENTORY,
        HideSpell = EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE;

    /// <summary>Whether a hero has been given his first clothes.</summary>
    [Saved("wardrobe")]
    private sealed class Wardrobe
    {
        public bool IsDressed { get; set; }
    }

    /// <summary>
    /// Shared with other parts, which add their own words here; a word decides whether Use is
    /// offered and what it does.
    /// </summary>
    public UsedThings Uses { get; } = new();

    /// <summary>Raised when a hero has followed a recipe with success, with what he has made, and how often.</summary>
    public event Action<Hero, int, int>? Made;

    /// <summary>
    /// Must run only once for each world: adding "go" to Uses a second time would throw, because
    /// the words are dictionary keys.
    /// </summary>
    public void Answer(RequestTable requests)
    {
        world.Part<ThingWindowsPart>().Add(EThingContextWindow.WINDOW_INVENTORY, this);
        // The sum over all ids given; a single id that the hero doesn't own refuses the whole
        // request through FindOwn.
        world.Part<PricesPart>().Add(MendSome, (player, ids) => ids.Aggregate(default(Price), (sum, id) => sum + PriceOfMending(FindOwn(player.Hero, id))));
        Uses.Add("go", (hero, kind) => GoTo(hero, kind.Gives["go"]));
        world.Traits.Add(hero => Traits.Names.Append("pluck").Select(trait => (trait, Effects.On(hero, trait))));
        requests.On<OptionalIntMessage>(INVENTORY_WEAR_REQUEST, (player, whose, reply) =>
        {
            // Null or 0 asks for the player's own hero. For another id without a hero the reply
            // repeats that id with an empty list.
            var hero = whose.Value is null or 0 ? player.Hero : world.HeroOf(whose.Value.Value);
            reply(INVENTORY_WEAR_RESPONSE, new InventoryWearResponseMessage { UserId = hero?.UserId ?? whose.Value!.Value, Items = [.. (hero?.Body.All ?? []).Select(Tell)] });
        });
        requests.On<EmptyMessage>(GET_USER_STATS_REQUEST, (player, _, reply) => reply(USER_STATS_RESPONSE, StatsOf(player.Hero)));
    }

    /// <summary>Dresses a hero who arrives for the first time.</summary>
    public void Arrived(Player player)
    {
        var (hero, wardrobe) = (player.Hero, player.Hero.Get<Wardrobe>());
        if (wardrobe.IsDressed) return;
        wardrobe.IsDressed = true;
        var row = world.Tables["classes"].Find((int)hero.Class)!;
        // Clothes for the hero's gender come first, then those for both. Each is given first,
        // because PutOn needs the id of an existing piece.
        foreach (var thing in row.Numbers(hero.Gender == EGender.MALE ? "wears_man" : "wears_woman").Concat(row.Numbers("wears"))) hero.Body.PutOn(hero.Things.Give(thing).Id);
    }

    public override ContextInventoryThingHintResponseMessage Look(Player player, int id)
    {
        // Worn pieces are described here and others by the base class. One in an additional slot
        // can also be put on, one in a main slot only taken off.
        if (player.Hero.Body.Find(id) is not { } worn) return base.Look(player, id);
        return ThingCards.Describe(player, worn, ESlots.IsAdditionalSlot((SlotType)worn.Slot) ? PutOn | TakeOff : TakeOff);
    }

    public override EThingActionButton ActionsWithSpell(Hero hero, int spell) => hero.Spells.Contains(spell) ? HideSpell : EThingActionButton.NONE;

    public override void Act(ThingAction action)
    {
        // Comes before the search for a piece, because the id is a spell's here and could match no
        // piece or an unrelated one.
        if (action.Button == HideSpell)
        {
            if (!action.Hero.Spells.Contains(action.Id)) throw new Refusal("thing_gone");
            var hidden = action.Hero.SpellBook.Hidden;
            // A switch: Remove returns false for a spell that isn't hidden, which is then hidden;
            // the next press shows it again.
            if (!hidden.Remove(action.Id)) hidden.Add(action.Id);
            return;
        }
        var (hero, piece) = (action.Hero, FindOwn(action.Hero, action.Id));
        var kind = world.Kinds[piece.Thing];
        switch (action.Button)
        {
            case PutOn or PutIntoReserve:
                hero.Body.PutOn(piece.Id, action.Button == PutIntoReserve);
                break;
            case TakeOff:
                hero.Body.TakeOff(piece.Id);
                break;
            case Sell:
                // FindOwn also finds worn pieces, so they have to be ruled out here before the
                // sale.
                if (hero.Body.Find(piece.Id) is not null) throw new Refusal("thing_worn");
                if (hero.HasPromised(kind)) throw new Refusal("thing_promised");
                hero.Things.Take(piece.Id, action.Quantity);
                hero.Earn(kind.SellPrice * action.Quantity);
                break;
            // A kind without a known word, or one that can be worn, fails this condition and falls
            // to the default refusal.
            case Use when Uses.Has(kind):
                Fitness.Refuse(hero, kind);
                if (!Uses.IsReusable(kind)) hero.Things.Take(piece.Id);
                Uses.Use(hero, kind);
                break;
            case Craft:
                // Made counts successful tries, not things: with 3 successes of a recipe that
                // makes 5, the hero gets 15 and the event says 3. Craft refuses a kind without a
                // recipe, so Recipe isn't null here.
                if (Workbench.Craft(action.Player, kind, action.Quantity) is > 0 and var made) Made?.Invoke(hero, kind.Recipe!.Makes.Thing, made);
                break;
            case Mend:
                // Wear counts what is left, so a piece at its kind's full value has nothing to
                // mend.
                if (piece.Wear >= kind.Wear) throw new Refusal("mend_nothing");
                hero.Pay(PriceOfMending(piece));
                world.Things.Put(piece with { Wear = kind.Wear });
                break;
            default:
                throw new Refusal("thing_gone");
        }
    }

    /// <summary>
    /// Used for both the quoted price and the payment, so that the two agree.
    /// </summary>
    public Price PriceOfMending(Piece piece) => world.Kinds[piece.Thing].MendingOf(piece);

    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind)
    {
        var can = EThingActionButton.NONE;
        // PutIntoReserve is added only if one of the slots for this subtype is additional.
        // Uses.Has rejects whatever can be worn, so Use never appears beside PutOn.
        if (ThingsHelper.CanThingBeWorn(kind.Subtype) && Fitness.Lacks(hero, kind, piece) == 0)
            can |= ESlots.GetSlotsByThingSubtype(kind.Subtype).Any(ESlots.IsAdditionalSlot) ? PutOn | PutIntoReserve : PutOn;
        if (Uses.Has(kind)) can |= Use;
        if (kind.Recipe is not null) can |= Craft;
        if (!hero.HasPromised(kind) && kind.SellPrice.Silver > 0) can |= Sell;
        return can;
    }

    private void GoTo(Hero hero, int place)
    {
        var places = world.Part<PlacesPart>();
        if (places.PlaceOf(hero).Id == place) throw new Refusal("thing_there");
        places.Enter(hero, place);
    }

    /// <summary>
    /// Never returns null: an id found neither among the things nor on the body is refused.
    /// </summary>
    private static Piece FindOwn(Hero hero, int id) => hero.Things.Find(id) ?? hero.Body.Find(id) ?? throw new Refusal("thing_gone");

    private InventoryWearResponseMessageItem Tell(Piece piece)
    {
        var kind = world.Kinds[piece.Thing];
        return new(piece.Id, kind.Id, piece.Slot, (int)kind.Subtype, kind.Rarity, kind.Key, kind.Skin, kind.Level);
    }

    private static UserStatsMessage StatsOf(Hero hero)
    {
        var sheet = hero.Sheet;
        return new()
        {
            Strength = sheet.Trait("strength"), Dexterity = sheet.Trait("dexterity"), Constitution = sheet.Trait("constitution"), Intelligence = sheet.Trait("intelligence"),
            Wisdom = sheet.Trait("wisdom"), Luck = sheet.Trait("luck"), Reaction = sheet.Trait("reaction"), Armor = sheet.Armour, Rank = sheet.Rank,
            WhiteMagicProtection = sheet.Ward(ESpellSide.SPELL_SCHOOL_WHITE), BlackMagicProtection = sheet.Ward(ESpellSide.SPELL_SCHOOL_BLACK),
            AstralMagicProtection = sheet.Ward(ESpellSide.SPELL_SCHOOL_ASTRAL),
            MdStrength = More("strength"), MdDexterity = More("dexterity"), MdConstitution = More("constitution"), MdIntelligence = More("intelligence"),
            MdWisdom = More("wisdom"), MdLuck = More("luck"), MdReaction = More("reaction"),
        };

        // What is added to the hero's own value: a trait of 14 with 10 of his own gives 4, and a
        // lowered trait gives a negative number.
        int More(string trait) => sheet.Trait(trait) - sheet.Own(trait);
    }
}
