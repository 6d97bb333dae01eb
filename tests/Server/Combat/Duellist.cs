using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A player who fights by messages alone: he knows what he is told, comes near, strikes, and lets the pictures pass.</summary>
public sealed class Duellist(Visitor visitor, HandClock clock, World world)
{
    private static readonly TimeSpan PicturesPass = TimeSpan.FromSeconds(3);
    private int _read;

    public Dictionary<int, PlayerDescMessage> Fighters { get; } = [];
    public Dictionary<int, CharacterIndicatorsMessage> Indicators { get; private set; } = [];
    public NewRoundResponseMessage? Round { get; private set; }
    public CombatResultResponseMessage? Result { get; private set; }

    /// <summary>What the scripts say of life and mana and the bars don't: it has to stay empty.</summary>
    public List<string> Faults { get; } = [];

    private PlayerDescMessage Me => Fighters[visitor.Hero.UserId];
    private PlayerDescMessage? Enemy => Fighters.Values.Where(other => other.Team != Me.Team && Indicators.GetValueOrDefault(other.UserId) is { Dead: not true })
        .MinBy(other => Distance(Me, other));

    /// <summary>Fights to the end, or until <paramref name="isEnough"/>.</summary>
    public void Fight(Func<bool>? isEnough = null)
    {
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
            var message = visitor.Told[_read++].Message;
            if (message is PlayersDescResponseMessage all) foreach (var fighter in all.Players) Fighters[fighter.UserId] = fighter;
            else if (message is SummonCreatureResponseMessage come) Fighters[come.UserId] = new() { UserId = come.UserId, Team = come.Team, X = come.X, Y = come.Y };
            else if (message is IndicatorsResponseMessage now) Compare(now);
            else if (message is ConfirmMoveResponseMessage { Status: true } step) (Fighters[step.UserId].X, Fighters[step.UserId].Y) = (step.X!.Value, step.Y!.Value);
            else if (message is CombatResultResponseMessage result) Result = result;
            else if (message is NewRoundResponseMessage round) Act(Round = round);
            if (message is not AnimationResponseMessage script) continue;
            foreach (var group in script.Groups) Count(group.Items);
            if (script.EndBattlePhase && script.Groups.Count > 0)
            {
                clock.Pass(PicturesPass);
                Say(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(Round!.RoundNum));
            }
        }
    }

    private void Count(List<AnimationItemMessage> items)
    {
        foreach (var item in items)
        {
            var target = Indicators.GetValueOrDefault(item.TargetUserId);
            if (item.Animation == "change_life") target!.CurrentLife += item.Value;
            if (item.Animation == "change_mana") target!.CurrentMana += item.Value;
            Count(item.Items);
        }
    }

    private void Compare(IndicatorsResponseMessage now)
    {
        foreach (var one in now.Indicators)
            if (Indicators.GetValueOrDefault(one.UserId) is { } counted && (counted.CurrentLife, counted.CurrentMana) != (one.CurrentLife, one.CurrentMana))
                Faults.Add($"{one.UserId} should have {counted.CurrentLife} life and {counted.CurrentMana} mana, not {one.CurrentLife} and {one.CurrentMana}");
        Indicators = now.Indicators.ToDictionary(one => one.UserId);
    }

    private void Act(NewRoundResponseMessage round)
    {
        if (Enemy is not { } enemy) return;
        foreach (var move in visitor.Heard<UpdateButtonsResponseMessage>(DODGES_LIST_RESPONSE).SelectMany(list => list.Buttons).Select(button => button.Id).Distinct().ToArray())
            Say(USE_DODGE_REQUEST, new UseQuickButtonRequestMessage(move, round.RoundNum) { Target = move is 6 or 18 ? enemy.UserId : Me.UserId });
        foreach (var thing in visitor.Heard<UpdateButtonsResponseMessage>(QUICK_SLOTS_RESPONSE).SelectMany(list => list.Buttons).Select(button => button.Id).Distinct().ToArray())
            Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(thing, round.RoundNum) { Target = thing is 406 or 407 ? enemy.UserId : Me.UserId });
        if (Round != round) return;
        if (round.RoundType == 1)
        {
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

    private static int Distance(PlayerDescMessage one, PlayerDescMessage other) => new Cell(one.X, one.Y).DistanceTo(new(other.X, other.Y));
}
