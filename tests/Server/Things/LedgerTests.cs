/*
 * Plays a thousand random clicks against the whole world and keeps its own books beside it. Fill
 * gives the hero his stock and copies the world's counts into the ledger, Act clicks, Book enters
 * what a successful answer should have changed, and Check compares both after each step. Now and
 * then the line breaks, and at the end a world loaded from the same file has to agree as well.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Things;

/// <summary>Whatever a player does, and whenever his line breaks: nothing is doubled, lost or negative.</summary>
public sealed class LedgerTests : IDisposable
{
    private readonly HeroThings _hero = new(level: 10);
    /// <summary>
    /// The fixed seed repeats the same choices in each run, so a failure can be played again.
    /// </summary>
    private readonly Random _chance = new(7);

    /// <summary>What there has to be of each kind, worn things included.</summary>
    private readonly Dictionary<int, int> _ledger = [];
    private decimal _silver;

    public void Dispose() => _hero.Dispose();

    [Fact]
    public void A_thousand_things_done_at_random_agree_with_the_ledger()
    {
        Fill();
        for (var i = 0; i < 1000; i++)
        {
            Act();
            Check();
            // The line breaks after every hundredth step, first at i = 99.
            if (i % 100 != 99) continue;
            _hero.Visitor.Lose();
            _hero.Visitor = _hero.Visitor.Return();
        }
        using var again = new Together(_hero.File);
        Assert.Equal(_hero.World.Things.All, again.World.Things.All);
        Assert.Equal(_silver, again.World.HeroOf(_hero.Hero.UserId)!.Money.Talls);
    }

    private void Fill()
    {
        // Things that wear out come in twos, others by 30, so the random use and crafting has
        // something to work on.
        foreach (var kind in _hero.World.Kinds.Written) _hero.Hero.Things.Give(kind.Id, kind.Wear > 0 ? 2 : 30);
        foreach (var profession in (int[])[8, 9, 10]) _hero.Hero.Professions.Levels[profession] = 3;
        // Counts what the world holds, not what was given, because the hero came with clothes on.
        foreach (var piece in _hero.World.Things.All) _ledger[piece.Thing] = _ledger.GetValueOrDefault(piece.Thing) + piece.Quantity;
        _silver = _hero.Hero.Money.Talls;
    }

    private void Act()
    {
        if (_chance.Next(10) == 0) _hero.Hero.Body.WearOut(3);
        Piece[] own = [.. _hero.World.Things.All];
        var piece = own[_chance.Next(own.Length)];
        EThingActionButton[] all = [EThingActionButton.DRESS, EThingActionButton.DRESS_ADDITIONAL_SLOT, EThingActionButton.TAKE_OFF, EThingActionButton.SELL,
            EThingActionButton.USE, EThingActionButton.CRAFT, EThingActionButton.REPAIR_INVENTORY];
        // The upper bound is excluded, so counts run from -1 to 4 and include the senseless -1 and
        // 0.
        var (button, count) = (all[_chance.Next(all.Length)], _chance.Next(-1, 5));
        if (_chance.Next(10) == 0) _hero.Hero.Condition = new(1, 1, 1);
        // Impatient players click twice: the second request is there before the first was answered.
        for (var clicks = _chance.Next(1, 3); clicks > 0; clicks--) Book(piece, button, count, _hero.World.Part<BagPart>().PriceOfMending(piece), _hero.Do(piece.Id, button, count));
    }

    /// <summary>
    /// The price of mending is the one before the click: C# evaluates arguments from left to right,
    /// so it is asked before Do mends the piece.
    /// </summary>
    private void Book(Piece piece, EThingActionButton button, int count, Price mending, ThingContextActionResponseMessage answer)
    {
        // A refusal books nothing, so Check fails if it has changed something after all.
        if (!answer.Success) return;
        var kind = _hero.World.Kinds[piece.Thing];
        if (button == EThingActionButton.SELL) (_ledger[kind.Id], _silver) = (_ledger[kind.Id] - count, _silver + kind.SellPrice.Silver * count);
        else if (button == EThingActionButton.USE) _ledger[kind.Id]--;
        else if (button == EThingActionButton.REPAIR_INVENTORY) _silver -= mending.Silver;
        else if (button == EThingActionButton.CRAFT)
        {
            var made = _hero.Visitor.Heard<CraftResultDialogResponseMessage>(CRAFT_RESULTS_DIALOG_RESPONSE).Last();
            // Materials go for each try, while the line below books only the successes.
            foreach (var need in kind.Recipe!.Needs) _ledger[need.Thing] -= need.Count * count;
            _ledger[kind.Recipe.Makes.Thing] += kind.Recipe.Makes.Count * made.SuccessCreatedCount;
        }
    }

    private void Check()
    {
        Piece[] all = [.. _hero.World.Things.All];
        Assert.All(all, piece => Assert.True(piece.Quantity > 0));
        foreach (var (thing, count) in _ledger) Assert.Equal((thing, count), (thing, all.Where(piece => piece.Thing == thing).Sum(piece => piece.Quantity)));
        Assert.Equal(_silver, _hero.Hero.Money.Talls);
        // No slot may hold two pieces, however the clicks on dressing followed each other.
        Assert.Distinct(_hero.Hero.Body.All.Select(piece => piece.Slot));
    }
}
