/*
 * Compares the odds a player is shown with how often his spells and blows succeed. Begin starts a
 * fight, EndPhase leads it from walking to blows and pictures, and BringSomebodyNear gives the
 * hero a target. Cast and Strike then read the shown odds before Order sends the kicks and reads
 * the results from the animation. A Tally adds up both sides and judges them at the end. World,
 * clock and hero are shared by all fights of a test case, so each fight has to be left before the
 * next begins.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// How often something succeeds is read before it is tried, and that number holds: against heroes, in a heap and in teams, in the first
/// round as in all others. Thousands of spells and blows are ordered by messages, as players do it.
/// </summary>
public sealed class OddsTests
{
    /// <summary>
    /// The numbers belong to different messages: SpellKick, RightKick and LeftKick go into a
    /// KickMessage, Blow is a button type, and Spell, RightHand and LeftHand are action types in
    /// the animation. Equal values don't mean the same thing.
    /// </summary>
    private const int Ground = 9004, Fights = 250, Rounds = 4, SpellKick = 1, RightKick = 3, LeftKick = 4, Blow = 0, Spell = 1, RightHand = 2, LeftHand = 3, Wolf = 41;
    private static readonly TimeSpan Soon = TimeSpan.FromSeconds(0.5);

    private readonly HandClock _clock = new();
    private readonly World _world;
    private readonly TableRow[] _locals;
    private readonly Visitor _hero;

    public OddsTests()
    {
        _world = new(_clock, _ => { }, dice: new LoadedDice());
        _world.AddAll();
        // An array of its own, because Begin shuffles it in place.
        _locals = [.. _world.Part<CrowdPart>().Locals.Select(local => local.Local!)];
        _hero = new(_world, trade: ERPGClass.MAGE);
    }

    /// <summary>
    /// The number of the latest round told to the hero, which orders and ends of phases must carry.
    /// It throws if no round has been announced yet.
    /// </summary>
    private int Phase => _hero.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum;

    [Theory]
    [InlineData(true), InlineData(false)]
    public void What_is_shown_holds_against_heroes(bool casts)
    {
        // Three tallies, because errors could cancel out in one: the first round, the later ones,
        // and the tries right after a success. The last would fail if the memory in the luck made
        // a success less likely than the number shown.
        var (first, later, again) = (new Tally(), new Tally(), new Tally());
        var hasJustWorked = false;
        for (var fight = 0; fight < Fights; fight++)
        {
            // Levels run from 3 to 12, and heaps take turns with teams.
            Begin(level: 3 + fight % 10, isHeap: fight % 2 == 0);
            for (var round = 1; round <= Rounds && FightsPart.IsFighting(_hero.Hero); round++)
            {
                EndPhase(END_TURN_REQUEST); // without walking
                var (odds, results) = casts ? Cast(BringSomebodyNear()) : Strike(BringSomebodyNear());
                foreach (var hasWorked in results)
                {
                    (round == 1 ? first : later).Add(odds, hasWorked);
                    // The flag is not reset between rounds or fights, so a first try may follow a
                    // success from the fight before.
                    if (hasJustWorked) again.Add(odds, hasWorked);
                    hasJustWorked = hasWorked;
                }
                EndPhase(END_COMBAT_ANIMATION_REQUEST);
            }
            // Four rounds may leave the fight undecided, so the hero goes out of it before the
            // next one begins.
            _hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        }
        first.Check();
        later.Check();
        again.Check();
    }

    /// <summary>A hero without a player covers himself with both hands. His opponent hears that the odds have changed.</summary>
    [Fact]
    public void What_is_shown_holds_against_a_player_who_has_gone()
    {
        var (gone, tally) = (new Visitor(_world, "Yaroslav"), new Tally());
        for (var fight = 0; fight < Fights; fight++)
        {
            Begin(level: 5, Side.Of(gone.Hero));
            gone.Say(MAP_LOADED_REQUEST);
            gone.Lose();
            // Ends a whole round without orders: walking, blows, pictures. After it the hero must
            // have heard that the state of the absent one has changed, and only then are the odds
            // read.
            foreach (var request in (short[])[END_TURN_REQUEST, END_TURN_REQUEST, END_COMBAT_ANIMATION_REQUEST]) EndPhase(request);
            Assert.Contains(_hero.Heard<ListIntMessage>(COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE), changed => changed.Value.Contains(gone.Hero.UserId));
            EndPhase(END_TURN_REQUEST);
            var (odds, results) = Strike(BringSomebodyNear());
            foreach (var hasWorked in results) tally.Add(odds, hasWorked);
            // The lost visitor can't speak any more, so the variable moves on to the one who has
            // returned and can leave the fight.
            gone = gone.Return();
            foreach (var visitor in (Visitor[])[_hero, gone]) visitor.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        }
        tally.Check();
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void What_is_shown_holds_for_a_beginners_spells_against_wolves(int level)
    {
        var wolf = new MonsterKind(_world.Tables["monsters"].Find(Wolf)!);
        var (standing, walked) = (new Tally(), new Tally());
        for (var fight = 0; fight < Fights; fight++)
        {
            Begin(level, Side.Of(wolf));
            for (var round = 1; round <= Rounds && FightsPart.IsFighting(_hero.Hero); round++)
            {
                // Walks in even rounds only. If no cell is free Walk returns false, and the try
                // counts as one made standing.
                var walks = round % 2 == 0 && Walk();
                EndPhase(END_TURN_REQUEST);
                var (odds, results) = Cast(BringSomebodyNear());
                foreach (var hasWorked in results) (walks ? walked : standing).Add(odds, hasWorked);
                EndPhase(END_COMBAT_ANIMATION_REQUEST);
            }
            _hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        }
        standing.Check();
        walked.Check();
    }

    private void Begin(int level, bool isHeap)
    {
        _world.Dice.Shuffle(_locals);
        // A heap is five sides of one local each; otherwise three locals stand together on one
        // side.
        Begin(level, isHeap ? [.. _locals[..5].Select(local => new Side { Locals = [local] })] : [new() { Locals = _locals[..3] }]);
    }

    private void Begin(int level, params Side[] others)
    {
        _hero.Hero.Level = level;
        _hero.Hero.SpellBook.Learned.AddRange(_world.Tables["spells"].Rows.Where(spell => spell.Int("level") <= level).Select(spell => spell.Id));
        _hero.Told.Clear();
        _world.Part<FightsPart>().Begin(new(Ground, [Side.Of(_hero.Hero), .. others]));
        _hero.Say(MAP_LOADED_REQUEST);
    }

    /// <summary>One step to a free cell, if there is one.</summary>
    private bool Walk()
    {
        (int X, int Y)? to = null;
        FightsPart.In(_hero.Hero.Player!, (fight, who) =>
        {
            var taken = fight.Rules.Standing.Select(fighter => fighter.Cell).ToHashSet();
            // Cells with a fighter on them block the way. Of several cells one step away the last
            // one found is taken.
            foreach (var (cell, steps) in fight.Rules.Ground.StepsFrom(who.Fighter.Cell, taken.Contains))
                if (steps == 1) to = (cell.X, cell.Y);
        });
        if (to is { } free) _hero.Say(COMBAT_MOVE_REQUEST, new CombatMoveRequestMessage(Phase, free.X, free.Y));
        return to is not null;
    }

    /// <summary>Restores all fighters, and puts the nearest enemy beside the hero. Returns its id.</summary>
    private int BringSomebodyNear()
    {
        var id = 0;
        FightsPart.In(_hero.Hero.Player!, (fight, who) =>
        {
            // Full life and mana keep the fight going over its rounds and let the hero pay for any
            // spell he picks.
            foreach (var fighter in fight.Rules.Fighters) (fighter.Life, fighter.Mana) = (fighter.MostLife, fighter.MostMana);
            var enemy = fight.Rules.EnemiesOf(who.Fighter).MinBy(other => other.Cell.DistanceTo(who.Fighter.Cell))!;
            // An enemy who already stands beside the hero keeps his cell; only a farther one is
            // moved.
            if (enemy.Cell.DistanceTo(who.Fighter.Cell) > 1) enemy.Cell = fight.Rules.Ground.StepsFrom(who.Fighter.Cell, _ => false).First(cell => cell.Value == 1).Key;
            id = enemy.Id;
        });
        return id;
    }

    private (int Odds, IEnumerable<bool> HasWorked) Cast(int enemy)
    {
        // The latest spellbook is read, as the odds in it may have changed since the round before.
        // Spells that can be cast by movement points are left out.
        var book = _hero.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).Last().Items.Where(spell => !spell.CanCastByMovementPoints).ToArray();
        var spell = book[_world.Dice.Next(book.Length)];
        // A failed spell shows the gesture "cast" as its first picture; anything else there means
        // that it worked.
        return (spell.Probability, Order(new KickMessage(SpellKick, enemy) { SpellId = spell.Id }).Select(act => act[0].Animation != "cast"));
    }

    private (int Odds, IEnumerable<bool> HasWorked) Strike(int enemy)
    {
        _hero.Say(GET_STATE_GROUPS_ON_USER_REQUEST, new SingleIntMessage(enemy)); // as the panel of the chosen enemy does
        // Answers may concern other buttons or other enemies, so the last one for this button and
        // this enemy counts.
        var shown = _hero.Heard<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE).Last(answer => (answer.ButtonType, answer.TargetId) == (Blow, enemy));
        // Both hands strike at the same shown odds, which gives two tries an order. A blow has
        // worked if the second picture is a wound.
        return (shown.ActionEffectMessage!.ActionEffectItems[0].MinEffect, Order(new(RightKick, enemy), new(LeftKick, enemy)).Select(act => act[1].Animation == "wound"));
    }

    /// <summary>What came of each, as the pictures show it.</summary>
    private List<AnimationItemMessage>[] Order(params KickMessage[] kicks)
    {
        _hero.Say(COMBAT_REQUEST, new CombatRequestMessage(Phase) { Kicks = [.. kicks] });
        EndPhase(END_TURN_REQUEST);
        // The script also holds what the others did, so only groups that start from the hero are
        // kept. The list is empty if he didn't get to act.
        return [.. _hero.Heard<AnimationResponseMessage>(ANIMATION_RESPONCE).Last(script => script.EndBattlePhase).Groups
            .Where(group => group.ActionType is Spell or RightHand or LeftHand && group.Items[0].SourceUserId == _hero.Hero.UserId).Select(group => group.Items)];
    }

    private void EndPhase(short request)
    {
        // Two passes make one second for watching, and four more give the world two seconds to go
        // on. The phase number is read between them, when it is up to date.
        for (var i = 0; i < 2; i++) Pass(); // pictures that were seen too soon don't count
        _hero.Say(request, new SingleIntMessage(Phase));
        for (var i = 0; i < 4; i++) Pass();
    }

    private void Pass()
    {
        _clock.Pass(Soon);
        // Runs the world until it has nothing more to do at this moment, so that all answers are
        // there before the test reads them.
        while (_world.Step()) { }
    }

    /// <summary>What was promised, and what has come of it.</summary>
    private sealed class Tally
    {
        private double _promised, _variance;
        private int _worked, _tried;

        public void Add(int odds, bool hasWorked)
        {
            _tried++;
            _promised += odds / 100.0;
            // The variance of one try is p * (1 - p): 0.16 for odds of 80. The sum allows each try
            // to have odds of its own.
            _variance += odds * (100 - odds) / 10_000.0;
            _worked += hasWorked ? 1 : 0;
        }

        /// <summary>Chance alone brings it out of this range once in a thousand times.</summary>
        public void Check()
        {
            // For 250 tries at 80 the promise is 200, the variance 40 and the range about 20.9, so
            // 180 to 220 successes pass.
            var range = 3.3 * Math.Sqrt(_variance);
            // At least 225 tries are needed. Without this an empty tally would pass, as 0 lies
            // between 0 and 0.
            Assert.True(_tried >= Fights * 0.9);
            Assert.InRange(_worked, _promised - range, _promised + range);
        }
    }
}
