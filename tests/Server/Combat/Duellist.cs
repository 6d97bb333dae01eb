/*
 * Plays one hero through a fight by reading the messages told to his visitor and answering with
 * requests. Fight and Pass move the hand clock, let the world step until nothing is left to do,
 * and then Listen works through the unread messages: the ledger hears a message first, and a new
 * round sets off Act, which casts a spell or uses buttons and then walks or strikes. Say listens
 * again after its request, so Listen, Act and Say nest, and the shared Round may be newer when
 * control comes back.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A player who fights by messages alone: he knows what he is told, comes near, strikes, and lets the pictures pass.</summary>
public sealed class Duellist(Visitor visitor, HandClock clock, World world)
{
    private static readonly TimeSpan PicturesPass = TimeSpan.FromSeconds(3);
    /// <summary>
    /// Index of the next unread message in Told. Listen moves it on before handling a message, so a
    /// nested Listen goes on behind it and hears nothing twice.
    /// </summary>
    private int _read;

    /// <summary>What comes out uneven there has to stay empty.</summary>
    public FightLedger Ledger { get; } = new(visitor.Hero.UserId);
    public NewRoundResponseMessage? Round { get; private set; }
    public CombatResultResponseMessage? Result { get; private set; }

    private Dictionary<int, PlayerDescMessage> Fighters => Ledger.Fighters;
    private PlayerDescMessage Me => Fighters[visitor.Hero.UserId];
    /// <summary>
    /// A fighter without indicators yet is left out, and a Dead that is null counts as alive.
    /// </summary>
    private PlayerDescMessage? Enemy => Fighters.Values.Where(other => other.Team != Me.Team && Ledger.Indicators.GetValueOrDefault(other.UserId) is { Dead: not true })
        .MinBy(other => Distance(Me, other));

    /// <summary>Fights to the end, or until <paramref name="isEnough"/>.</summary>
    public void Fight(Func<bool>? isEnough = null)
    {
        // The cap of 1000 turns keeps a stuck fight from running forever; Result then stays null.
        for (var i = 0; i < 1000 && Result is null && isEnough?.Invoke() != true; i++)
        {
            Listen();
            if (i == 0) Say(MAP_LOADED_REQUEST);
            Pass(TimeSpan.FromSeconds(0.5));
        }
    }

    public void Pass(TimeSpan time)
    {
        clock.Pass(time);
        while (world.Step()) { }
        Listen();
    }

    private void Say(short id, object? message = null)
    {
        visitor.Say(id, message);
        Listen();
    }

    private void Listen()
    {
        while (_read < visitor.Told.Count)
        {
            var (id, message) = visitor.Told[_read++];
            Ledger.Hear(id, message);
            if (message is CombatResultResponseMessage result) Result = result;
            else if (message is NewRoundResponseMessage round) Act(Round = round);
            else if (message is AnimationResponseMessage { EndBattlePhase: true, Groups.Count: > 0 })
            {
                clock.Pass(PicturesPass);
                Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(Round!.RoundNum));
            }
        }
    }

    private void Act(NewRoundResponseMessage round)
    {
        if (Enemy is not { } enemy || Cast(round, enemy)) return;
        foreach (var move in Some(DODGES_LIST_RESPONSE, round)) Say(USE_DODGE_REQUEST, new UseQuickButtonRequestMessage(move, round.RoundNum) { Target = move is 6 or 18 ? enemy.UserId : Me.UserId });
        foreach (var thing in Some(QUICK_SLOTS_RESPONSE, round)) Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(thing, round.RoundNum) { Target = thing is 406 or 407 ? enemy.UserId : Me.UserId });
        // A button may have brought on the next round, and the nested Listen has then acted for it
        // already, so the rest of this older one is dropped.
        if (Round != round) return;
        if (round.RoundType == 1)
        {
            // A cell costs two units: with 4 units the cells up to 2 away qualify. Sorted by
            // nearness to the enemy, they are tried until one is taken; a refused step leaves Me
            // where he was, and TakeWhile stops at the first cell that brings him no nearer.
            var best = from x in Enumerable.Range(Me.X - 2, 5) from y in Enumerable.Range(Me.Y - 2, 5) let cell = new Cell(x, y)
                where cell.DistanceTo(new(Me.X, Me.Y)) <= round.MovementTimeUnits / 2 && cell != new Cell(enemy.X, enemy.Y) orderby cell.DistanceTo(new(enemy.X, enemy.Y)) select cell;
            foreach (var cell in best.TakeWhile(cell => cell.DistanceTo(new(enemy.X, enemy.Y)) < Distance(Me, enemy)))
            {
                Say(COMBAT_MOVE_REQUEST, new CombatMoveRequestMessage(round.RoundNum, cell.X, cell.Y));
                if ((Me.X, Me.Y) == (cell.X, cell.Y)) break;
            }
        }
        else Say(COMBAT_REQUEST, new CombatRequestMessage(round.RoundNum) { Kicks = [new(3, enemy.UserId) { TargetBody = 2 }, new(4, enemy.UserId) { TargetBody = 2 }] });
        if (Round == round) Say(END_TURN_REQUEST, new SingleIntMessage(round.RoundNum));
    }

    /// <summary>Three buttons of a list, others in each phase. A round has room for one, and not every one is ready.</summary>
    private int[] Some(short list, NewRoundResponseMessage round)
    {
        var all = visitor.Heard<UpdateButtonsResponseMessage>(list).FirstOrDefault()?.Buttons ?? [];
        // The round number shifts the start: with 5 buttons round 4 takes the indices 4, 0 and 1.
        // An empty list yields nothing before the modulo is reached.
        return [.. Enumerable.Range(0, Math.Min(3, all.Count)).Select(i => all[(round.RoundNum + i) % all.Count].Id)];
    }

    /// <summary>Casts a spell in every third round, if the mana lasts: a helpful one while walking, a harmful one instead of blows.</summary>
    private bool Cast(NewRoundResponseMessage round, PlayerDescMessage enemy)
    {
        var isWalk = round.RoundType == 1;
        // Remainders 3 and 4 are the walking and the striking phase of the same round: 3 and 4,
        // then 9 and 10.
        if (round.RoundNum % 6 is not (3 or 4) || visitor.Heard<RefreshSpellbookResponseMessage>(REFRESH_SPELLBOOK_RESPONSE).LastOrDefault() is not { } book) return false;
        var able = book.Items.Where(spell => spell.CanCastByMovementPoints == isWalk && spell.ManaCost <= Ledger.Indicators[Me.UserId].CurrentMana).ToArray();
        if (able.Length == 0) return false;
        var spell = able[round.RoundNum % able.Length].Id;
        if (isWalk) Say(CASTSPELL_REQUEST, new CastSpellRequestMessage(spell, round.RoundNum) { Targets = [new() { UserId = Me.UserId }] });
        else Say(COMBAT_REQUEST, new CombatRequestMessage(round.RoundNum) { Kicks = [new(1, enemy.UserId) { SpellId = spell }] });
        if (Round == round) Say(END_TURN_REQUEST, new SingleIntMessage(round.RoundNum));
        return true;
    }

    private static int Distance(PlayerDescMessage one, PlayerDescMessage other) => new Cell(one.X, one.Y).DistanceTo(new(other.X, other.Y));
}
