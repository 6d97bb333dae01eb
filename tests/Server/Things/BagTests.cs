/*
 * Checks what a hero can do with the things in his bag: wearing, comparing, using, selling,
 * mending and crafting, and what the cards say about it. Most tests give the hero pieces, send the
 * request that a click would send, and then compare the answer with the state of the world. Some
 * set the level, the quest log, the wear or the dice directly, to reach a case without playing up
 * to it. The world belongs to one test alone, since xUnit makes a new instance of the class for
 * each test case.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Things;

public sealed class BagTests : IDisposable
{
    /// <summary>
    /// These are ids of kinds, which Give takes and a piece holds in Thing. PutOn and Do want the
    /// Id of the piece instead, and mixing the two up compiles, as both are int.
    /// </summary>
    private const int Argument = 108, BridgeSword = 126, Sword = 109, Ring = 311, Tonic = 401, Scrap = 1108, Tongs = 702;

    private readonly HeroThings _hero = new(level: 4);

    /// <summary>
    /// Deletes the folder of this test's world file, so nothing is left for the next run.
    /// </summary>
    public void Dispose() => _hero.Dispose();

    [Fact]
    public void A_window_without_actions_shows_worn_things_too()
    {
        using var things = new HeroThings();
        var worn = things.Hero.Body.All.First();
        var card = things.Visitor.Ask<ContextInventoryThingHintResponseMessage>(CONTEXT_INVENTORY_THING_HINT_REQUEST,
            new ContextHintRequestMessage(0, worn.Id, (int)EThingContextWindow.WINDOW_WITHOUT_ACTION), CONTEXT_INVENTORY_THING_HINT_RESPONSE);
        Assert.Equal(0, card.ActionMask);
        // The same piece does offer actions in the inventory window, so the 0 above comes from the
        // window and not from the piece.
        Assert.NotEqual(0, things.Card(worn).ActionMask);
    }

    [Fact]
    public void A_new_hero_comes_dressed_and_only_once()
    {
        int[] first = [.. _hero.Hero.Body.All.Select(piece => piece.Thing).Order()];
        Assert.Equal([Argument, 242, 246], first);
        _hero.Visitor.Lose();
        // Hero is read through Visitor, so the next line looks at the hero as he is after coming
        // back.
        _hero.Visitor = _hero.Visitor.Return();
        Assert.Equal(first, _hero.Hero.Body.All.Select(piece => piece.Thing).Order());
    }

    [Fact]
    public void A_better_sword_takes_the_place_of_the_old_one_and_both_are_told()
    {
        var before = _hero.Hero.Sheet.Trait("constitution");
        var ring = _hero.Hero.Things.Give(Ring);
        var sword = _hero.Hero.Things.Give(BridgeSword);
        var answer = _hero.Do(sword.Id, EThingActionButton.DRESS);
        // The order counts: slot 12 is told empty first and then filled, so the new sword is what
        // remains for whoever applies the changes one by one.
        Assert.Equal([(12, false), (12, true)], answer.ChangesInSlots.Select(change => (change.SlotId, change.IsDressed)));
        // The bag is told the opposite: the new sword has left it (0 pieces) and the old one is
        // back in it (1 piece).
        Assert.Equal([(sword.Id, 0), (_hero.Hero.Things.Pieces.First(piece => piece.Thing == Argument).Id, 1)], answer.ChangesInTab.Select(change => (change.Id, change.Quantity)));
        _hero.Do(ring.Id, EThingActionButton.DRESS);
        Assert.Equal(before + 1, _hero.Hero.Sheet.Trait("constitution"));
    }

    [Fact]
    public void Hands_are_two()
    {
        const int bow = 121, knife = 122;
        using var ranger = new HeroThings(ERPGClass.RANGER, ERaces.RACE_HUMAN, level: 4);
        var body = ranger.Hero.Body;
        int[] knives = [ranger.Hero.Things.Give(knife).Id, ranger.Hero.Things.Give(knife).Id];
        body.PutOn(knives[0]); // the first bow took both hands
        Assert.DoesNotContain(101, ranger.Worn.Values);
        // The second knife goes to the free left hand instead of replacing the first one.
        body.PutOn(knives[1]);
        Assert.Equal((knife, knife), (ranger.Worn[SlotType.RIGHTHANDSLOT], ranger.Worn[SlotType.LEFTHANDSLOT]));

        // In reserve the bow goes to the additional slots, and the knives stay in the hands.
        body.PutOn(ranger.Hero.Things.Give(bow).Id, inReserve: true);
        body.PutOn(body.At(SlotType.ADDITIONALRIGHTHANDSLOT)!.Id); // a click changes both sets
        Assert.Equal(bow, ranger.Worn[SlotType.RIGHTHANDSLOT]);
        // Both knives have moved to the reserve, although only the bow was clicked: the sets are
        // exchanged as a whole.
        Assert.Equal((knife, knife), (ranger.Worn[SlotType.ADDITIONALRIGHTHANDSLOT], ranger.Worn[SlotType.ADDITIONALLEFTHANDSLOT]));
    }

    [Fact]
    public void The_weakest_ring_goes_and_the_card_compares_with_that_one()
    {
        const int copper = 311, goodIntentions = 312, wedding = 314;
        _hero.Hero.Level = 8;
        // Four rings fill the places for rings, so the fifth has to push one out. Copper is
        // neither first nor last here, so going by the order of putting on would pick the wrong
        // one.
        foreach (var ring in (int[])[wedding, copper, goodIntentions, wedding]) _hero.Hero.Body.PutOn(_hero.Hero.Things.Give(ring).Id);
        var next = _hero.Hero.Things.Give(wedding);
        Assert.Equal((3, 1), (_hero.Card(next).ParamDeltas!.Strength, _hero.Card(next).ParamDeltas!.Constitution)); // against the copper one
        _hero.Do(next.Id, EThingActionButton.DRESS);
        // The range leaves only the rings of what is worn. Copper (311) is gone, and the three
        // wedding rings show that equal ones may be worn together.
        Assert.Equal([goodIntentions, wedding, wedding, wedding], _hero.Hero.Body.All.Select(piece => piece.Thing).Where(thing => thing is > 310 and < 320).Order());
    }

    [Fact]
    public void The_better_blade_is_in_the_right_hand_and_no_blade_pushes_out_the_shield()
    {
        const int kitchenDagger = 102, twin = 122, sword = 105, better = 124, shield = 107;
        using var ranger = new HeroThings(ERPGClass.RANGER, ERaces.RACE_HUMAN, level: 4);
        // Both hands are full when the twin blade comes. It takes the right hand, and one kitchen
        // dagger stays in the left.
        foreach (var dagger in (int[])[kitchenDagger, kitchenDagger, twin]) ranger.Hero.Body.PutOn(ranger.Hero.Things.Give(dagger).Id);
        Assert.Equal((twin, kitchenDagger), (ranger.Worn[SlotType.RIGHTHANDSLOT], ranger.Worn[SlotType.LEFTHANDSLOT]));
        // Compared with the kitchen dagger in the left hand, which is the one that the next step
        // replaces.
        Assert.Equal(2, ranger.Card(ranger.Hero.Things.Give(twin)).ParamDeltas!.DeltaDamage); // the second hand does half
        ranger.Hero.Body.PutOn(ranger.Hero.Things.Give(twin).Id);
        Assert.Equal((twin, twin), (ranger.Worn[SlotType.RIGHTHANDSLOT], ranger.Worn[SlotType.LEFTHANDSLOT]));

        using var guard = new HeroThings(ERPGClass.SHIELD_MASTER, ERaces.RACE_HUMAN, level: 4);
        // The better sword comes when both hands are full, and has to replace the sword and leave
        // the shield alone.
        foreach (var thing in (int[])[sword, shield, better]) guard.Hero.Body.PutOn(guard.Hero.Things.Give(thing).Id);
        Assert.Equal((better, shield), (guard.Worn[SlotType.RIGHTHANDSLOT], guard.Worn[SlotType.LEFTHANDSLOT]));
    }

    /// <summary>
    /// The first two numbers are the wear left on the offered sword and on the worn one. At 5 a
    /// blade does about half: the offered one falls from an average of about 13 to 6.5, against
    /// about 8 for the worn one, so the card shows -1.
    /// </summary>
    [Theory]
    [InlineData(50, 50, 6)] // 10 to 16 against 6 to 10, or so
    [InlineData(5, 50, -1)]
    [InlineData(50, 5, 10)]
    [InlineData(0, 50, null)] // it can't be put on
    public void What_is_worn_out_is_compared_as_it_works(int offered, int worn, int? harm)
    {
        // The changed copy keeps its Id, so Put replaces the piece in the world. Changing the copy
        // alone would not reach the card.
        var sword = _hero.World.Things.Put(_hero.Hero.Things.Give(BridgeSword) with { Wear = offered });
        _hero.World.Things.Put(_hero.Hero.Body.At(SlotType.RIGHTHANDSLOT)! with { Wear = worn });
        // With no wear left the card has no ParamDeltas at all, and the ?. turns that into the
        // null of the last case.
        Assert.Equal(harm, _hero.Card(sword).ParamDeltas?.DeltaDamage);
    }

    [Fact]
    public void In_a_fight_a_card_offers_nothing_that_would_be_refused()
    {
        var sword = _hero.Hero.Things.Give(BridgeSword);
        _hero.Hero.Level = 9;
        // With the same sword at the same level the button is there, so only the fight can take it
        // away below.
        Assert.True(((EThingActionButton)_hero.Card(sword).ActionMask).HasFlag(EThingActionButton.DRESS));
        _hero.Hero.Rest = Rest.Fighting;
        // The card and the refusal are checked together: a button that Do would refuse must not be
        // in the mask.
        Assert.Equal((0, "Finish your fight first"), (_hero.Card(sword).ActionMask, _hero.Do(sword.Id, EThingActionButton.DRESS).ErrorMessage));
    }

    [Fact]
    public void A_second_scroll_adds_its_time()
    {
        const int pupil = 423;
        var scroll = _hero.Hero.Things.Give(pupil, 2);
        _hero.Do(scroll.Id, EThingActionButton.USE);
        _hero.Do(scroll.Id, EThingActionButton.USE);
        // Single makes sure that the second scroll prolongs the running effect instead of starting
        // another beside it. Two scrolls leave two hours from now.
        Assert.Equal(TimeSpan.FromHours(2), _hero.World.Part<EffectsPart>().Of(new(_hero.Hero)).Single().Until - _hero.World.Now);
    }

    /// <summary>
    /// The hero's level changes the order of the carriers: for 1111 Milestone leads at level 0 and
    /// Cobble at level 3. Three are named, and 1103 shows how further ones are summed up as "and
    /// others". What a quest will need stands before the carriers.
    /// </summary>
    [Theory]
    [InlineData(0, 1111, "Carried by: Milestone (The Rusty Wood), Bone Corporal (Post Two), Cobble (The Restless Field; profession: Rockhound).")]
    [InlineData(3, 1111, "Carried by: Cobble (The Restless Field; profession: Rockhound), Milestone (The Rusty Wood), Bone Corporal (Post Two).")]
    [InlineData(3, 1101, "Hummock will need 6: keep enough.\nCarried by: Grey Wolf (The Cheese Hall), Royal Hound (The Pickle Vault), Pack Leader (Three Pots).")]
    [InlineData(3, 1103, "Carried by: Bone Sentry (Post One), Bone Corporal (Post Two), Bone Bowman (The Jam Archive) and others.")]
    [InlineData(3, 1102, "Aspen will need 2: keep enough.\nCarried by: Royal Hound (The Pickle Vault), Grey Wolf (The Cheese Hall), Pack Leader (Three Pots).")]
    [InlineData(0, 1110, "Sold in: Windford.")]
    [InlineData(0, 303, "Aspen gives one to whoever helps out.")]
    public void The_card_of_a_thing_says_where_it_is_to_be_had(int level, int thing, string where)
    {
        _hero.Hero.Level = level;
        Assert.Contains(where, Describe(thing), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_looks_for_a_material_reads_whether_the_Fair_has_it_now()
    {
        const int iron = 1111;
        // Another hero does the trading, so the bag and money of the one who reads the card stay
        // as they are.
        var (fair, seller) = (_hero.World.Part<FairPart>().Fair, new Visitor(_hero.World, "Dobrawa").Hero);
        seller.Earn(new(Silver: 10_000));
        // The offers are copied first, because buying one out changes the list that is being
        // walked through. With all the iron bought, the card has to fall back to the vaguer
        // sentence.
        foreach (var offer in fair.Offers.Where(static offer => offer.Piece.Thing == iron).ToArray()) fair.Buy(seller, offer.Id, offer.Piece.Quantity);
        Assert.EndsWith("\nNow and then at the Fair, too.", Describe(iron), StringComparison.Ordinal);
        fair.Offer(seller, seller.Things.Give(iron).Id, 1, 6, together: false);
        Assert.EndsWith("\nThe Fair has some now.", Describe(iron), StringComparison.Ordinal);
    }

    /// <summary>
    /// Asks about a kind, not about a piece, so the hero need not own the thing.
    /// </summary>
    private string Describe(int thing) =>
        _hero.Visitor.Ask<GeneralThingInfoMessage>(GENERAL_THING_HINT_REQUEST, new SingleIntMessage(thing), GENERAL_THING_HINT_RESPONSE).Description!;

    /// <summary>Old Grist asks for help, and Elder Veda pays for it.</summary>
    [Fact]
    public void A_thing_that_is_earned_already_says_who_has_it()
    {
        const int goodIntentions = 312, stones = 1005;
        Assert.EndsWith("Old Grist gives one to whoever helps out.", Describe(), StringComparison.Ordinal);
        // Puts the quest into the log as taken. From then on the card names the one who pays, not
        // the one who asks.
        _hero.Hero.Get<QuestLog>().Taken[stones] = 0;
        Assert.EndsWith("Elder Veda gives one to whoever helps out.", Describe(), StringComparison.Ordinal);
        string Describe() => _hero.Visitor.Ask<GeneralThingInfoMessage>(GENERAL_THING_HINT_REQUEST, new SingleIntMessage(goodIntentions), GENERAL_THING_HINT_RESPONSE).Description!;
    }

    [Fact]
    public void A_recipe_says_who_hands_it_over_until_he_has_done_so()
    {
        const int somethingForACough = 1003, recipe = 501;
        Assert.EndsWith("Aspen gives one to whoever helps out.", Describe(), StringComparison.Ordinal);
        // With the quest in the log the hint at Aspen has to disappear, since the recipe is handed
        // over by then.
        _hero.Hero.Get<QuestLog>().Taken[somethingForACough] = 0;
        Assert.DoesNotContain("Aspen", Describe());
        // A recipe is asked for with the same request but answered with another message, so the
        // Describe that takes a thing can't be used here.
        string Describe() => _hero.Visitor.Ask<GeneralPrescriptionInfoMessage>(GENERAL_THING_HINT_REQUEST, new SingleIntMessage(recipe), GENERAL_RECIPE_HINT_RESPONSE).Description!;
    }

    [Theory]
    [InlineData(101, EThingActionButton.DRESS, null, "This was made for another class. On you it would only be heavy.")]
    [InlineData(261, EThingActionButton.DRESS, null, "You need level")]
    [InlineData(Tonic, EThingActionButton.USE, null, "You are quite well. Keep it for a worse day.")]
    [InlineData(421, EThingActionButton.USE, null, "You are there already.")]
    [InlineData(Tongs, EThingActionButton.SELL, 1, "Somebody is waiting for this. Deliver it first.")]
    [InlineData(Scrap, EThingActionButton.SELL, 6, "There are only 5 of these")]
    [InlineData(Scrap, EThingActionButton.SELL, -2, "There are only")]
    [InlineData(Sword, EThingActionButton.REPAIR_INVENTORY, null, "Nothing is worn out.")]
    public void What_cant_be_done_says_why_and_changes_nothing(int thing, EThingActionButton button, int? quantity, string why)
    {
        // Five pieces of scrap make 6 one too many. The case of -2 has to be refused in the same
        // way, or selling would add pieces.
        var piece = _hero.Hero.Things.Give(thing, thing == Scrap ? 5 : 1);
        // Taken after Give, so the comparison at the end sees only what the refused click did.
        var before = _hero.World.Things.All.ToArray();
        var answer = _hero.Do(piece.Id, button, quantity);
        Assert.False(answer.Success);
        Assert.StartsWith(why, answer.ErrorMessage, StringComparison.Ordinal);
        Assert.Equal(before, _hero.World.Things.All);
    }

    [Fact]
    public void Things_wear_out_do_half_fall_off_and_are_mended()
    {
        var armour = _hero.Hero.Sheet.Armour;
        Assert.Empty(_hero.Hero.Body.WearOut(40));
        // The 41st point of wear brings all three worn things to the state in which they do half,
        // and WearOut returns those that have just got there. The 40 before it returned none.
        Assert.Equal(3, _hero.Hero.Body.WearOut(1).Count);
        Assert.Equal(armour / 2, _hero.Hero.Sheet.Armour);
        _hero.Hero.Body.WearOut(20);
        // After 20 more, 61 in all, the things have left the body. They still belong to the hero,
        // which is why the helmet is found among his pieces below.
        Assert.Empty(_hero.Hero.Body.All);
        var helmet = _hero.Hero.Things.Pieces.First(piece => piece.Thing == 242);
        Assert.Equal("This has fallen apart. Have it mended first.", _hero.Do(helmet.Id, EThingActionButton.DRESS).ErrorMessage);
        // Mending comes before dressing: the same click that was refused above succeeds once the
        // wear is restored.
        Assert.True(_hero.Do(helmet.Id, EThingActionButton.REPAIR_INVENTORY).Success);
        Assert.True(_hero.Do(helmet.Id, EThingActionButton.DRESS).Success);
    }

    [Fact]
    public void An_artefact_protects_in_fights_and_shows_it()
    {
        // A copy of a written kind under a new id, with its gifts replaced, so just the two values
        // given here are at work. It has to be among the artefacts before Give can be asked for
        // its id.
        var helmet = _hero.World.Kinds[242] with { Id = 5001, Gives = new() { ["armour_head"] = 8, ["ward_black"] = 4 } };
        _hero.World.Get<Artefacts>().Kinds[helmet.Id] = helmet;
        // Builds the fighter anew from the sheet at each call, so the calls after PutOn see the
        // artefact while before keeps the old values.
        Fighter Fighter() => new Muster(new(_hero.World.Tables)).Hero(_hero.Hero.Sheet, 1, 1);
        var before = Fighter();
        _hero.Hero.Body.PutOn(_hero.Hero.Things.Give(helmet.Id).Id);
        // The 8 for the head arrives at index 1 and leaves index 2 alone, so protection stays with
        // its part of the body.
        Assert.Equal((before.Armour[1] + 8, before.Armour[2], 4), (Fighter().Armour[1], Fighter().Armour[2], Fighter().Ward(ESpellSide.SPELL_SCHOOL_BLACK)));
        Assert.Equal(4, _hero.Hero.Sheet.Ward(ESpellSide.SPELL_SCHOOL_BLACK));
    }

    [Fact]
    public void The_first_work_always_succeeds_and_later_work_costs_what_it_needs()
    {
        var recipe = _hero.World.Kinds[501].Recipe!;
        var scroll = _hero.Hero.Things.Give(501);
        Assert.Equal((int)ERequiredUseThingConditions.PROFESSION_REQUIRED, _hero.Card(scroll).CanUseMask);
        _hero.Hero.Get<QuestLog>().Taken[1003] = 0; // who has given it helps
        Assert.Equal(0, _hero.Card(scroll).CanUseMask);
        // Takes the giver's help away again, so that the profession is what is missing in the next
        // step.
        _hero.Hero.Get<QuestLog>().Taken.Clear();
        Assert.StartsWith("This recipe needs a profession", _hero.Do(scroll.Id, EThingActionButton.CRAFT, 1).ErrorMessage, StringComparison.Ordinal);
        _hero.Hero.Professions.Levels[recipe.Profession] = 1;
        Assert.StartsWith("Still missing", _hero.Do(scroll.Id, EThingActionButton.CRAFT, 1).ErrorMessage, StringComparison.Ordinal);
        // Enough for three tries, and the last check relies on nothing being left after them.
        foreach (var need in recipe.Needs) _hero.Hero.Things.Give(need.Thing, need.Count * 3);
        // At a chance of 90% a roll below 0.90 succeeds. The first try uses up 0.99 and succeeds
        // all the same, 0.91 fails and 0.89 succeeds, which gives the results 1, 0 and 1 below.
        _hero.Dice.Load(0.99, 0.91, 0.89);
        Assert.True(_hero.Do(scroll.Id, EThingActionButton.CRAFT, 1).Success);
        Assert.Equal(recipe.Makes.Count, _hero.Hero.Things.Count(recipe.Makes.Thing));
        Assert.Single(_hero.Hero.Get<WaitingLines>().Lines, static line => line.Words.In("en").Contains("the chance is 90%", StringComparison.Ordinal)); // the hero reads it in the next place
        _hero.Do(scroll.Id, EThingActionButton.CRAFT, 1);
        _hero.Do(scroll.Id, EThingActionButton.CRAFT, 1);
        Assert.Equal([(1, 1), (1, 0), (1, 1)], _hero.Visitor.Heard<CraftResultDialogResponseMessage>(CRAFT_RESULTS_DIALOG_RESPONSE).Select(result => (result.TryCount, result.SuccessCreatedCount)));
        // The failed second try has used up its materials too, otherwise a third of them would be
        // left.
        Assert.All(recipe.Needs, need => Assert.Equal(0, _hero.Hero.Things.Count(need.Thing)));
    }

    /// <summary>Its card says 100 %, however many are ordered.</summary>
    [Fact]
    public void The_first_order_succeeds_as_a_whole()
    {
        var recipe = _hero.World.Kinds[501].Recipe!;
        var scroll = _hero.Hero.Things.Give(501);
        _hero.Hero.Professions.Levels[recipe.Profession] = 1;
        foreach (var need in recipe.Needs) _hero.Hero.Things.Give(need.Thing, need.Count * 3);
        // At the later chance of 90% each of these rolls would fail, so three successes can only
        // come from the rule for the first order.
        _hero.Dice.Load(0.99, 0.99, 0.99);
        _hero.Do(scroll.Id, EThingActionButton.CRAFT, 3);
        Assert.Equal(3 * recipe.Makes.Count, _hero.Hero.Things.Count(recipe.Makes.Thing));
    }
}
