/*
 * Builds the messages that show a fight's members, their gauges and their effects, and sends them
 * to those who watch. It keeps no state of its own: each message is made from the fight and the
 * list of combatants at the moment of the call, so callers change the fight first and tell
 * afterwards. ShowAll serves a player who has loaded the ground, ShowNew the others when somebody
 * joins, and the Tell methods send changes to all watchers. StatesOf and Explain only build
 * answers, which the caller sends.
 */
namespace Ostrel.Server;

/// <summary>Tells players who is in a fight, and each fighter's state and effects.</summary>
public sealed class FightTeller(Fight fight, List<Combatant> combatants)
{
    private const int Stunned = 1, Clear = 0;

    /// <summary>Tells all who watch.</summary>
    public void Tell(short id, object message)
    {
        // Combatants without a player behind them have no Watcher and are passed over.
        foreach (var who in combatants) who.Watcher?.Send(id, message);
    }

    /// <summary>Sends all fighters as they are now to a player who has just loaded the ground.</summary>
    public void ShowAll(Player player)
    {
        // The fighters come first, because the clothes and gauges that follow refer to them by
        // UserId.
        player.Send(PLAYERS_DESC_RESPONCE, new PlayersDescResponseMessage { Players = [.. Present.Select(who => Describe(who, player.Language))] });
        foreach (var who in Present) if (who.Sheet is not null) player.Send(WEAR_RESPONCE, WearOf(who));
        player.Send(BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE, Indicators());
    }

    /// <summary>Shows a fighter who comes while the fight runs.</summary>
    public void ShowNew(Combatant who)
    {
        // The newcomer himself is left out. Names depend on the language, so the description is
        // made anew for each watcher.
        foreach (var watcher in combatants.Where(other => other != who).Select(other => other.Watcher).OfType<Player>())
        {
            var (fighter, to) = (who.Fighter, Describe(who, watcher.Language));
            watcher.Send(SUMMON_CREATURE_RESPONCE, new SummonCreatureResponseMessage
            {
                ElementId = to.ElementId, Level = to.Level, Team = to.Team, UserId = to.UserId, Gender = to.Gender, Race = to.Race, Bot = to.Bot, X = to.X, Y = to.Y,
                Rank = to.Rank, Login = to.Login, Avatar = to.Avatar, AssetBundle = fighter.Monster?.Row["model"], CurrentLife = fighter.Life, MaxLife = fighter.MostLife,
                CurrentMana = fighter.Mana, MaxMana = fighter.MostMana, CurrentStamina = fighter.Energy, MaxStamina = fighter.MostEnergy,
                CurrentExpower = fighter.Pluck, MaxExpower = Fighter.MostPluck,
            });
            if (who.Sheet is not null) watcher.Send(WEAR_RESPONCE, WearOf(who));
        }
    }

    public void TellIndicators() => Tell(BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE, Indicators());

    /// <summary>The icons of these have changed. Clients ask for those that they show.</summary>
    public void TellStates(IEnumerable<Fighter> changed)
    {
        // A fighter can change more than once in a step, so his id is sent once; without changes
        // nothing is sent.
        int[] ids = [.. changed.Select(fighter => fighter.Id).Distinct()];
        if (ids.Length > 0) Tell(COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE, new ListIntMessage { Value = [.. ids] });
    }

    /// <summary>Marks the fighters who are dazed in this round.</summary>
    public void TellDazed(IEnumerable<Fighter> changed)
    {
        // Those who are no longer dazed get Clear, so the caller has to pass them too, or their
        // mark would stay.
        var marks = changed.Select(fighter => new TwoIntMessage(fighter.Id, fighter.Has(ELasting.Dazed, fight.Round) ? Stunned : Clear)).ToList();
        if (marks.Count > 0) Tell(TARVO3D_COMBAT_REFRESH_STATE_VISUAL_EFFECTS, new TwoIntMessageList { Item = marks });
    }

    public StateGroupsOnUserResponseMessage StatesOf(int id) => new()
    {
        UserId = id, Groups = [.. EffectsOn(id).Select(effect => new StateGroup { StateId = effect.SourceId, StateType = (int)effect.Kind, Highlighting = (int)Frame(effect) })],
    };

    /// <summary>
    /// Duration counts the rounds left, the running one included. An effect from round 3 to 5 has 5
    /// - 4 + 1 = 2 in round 4; in round 2, before it begins, it has its full 5 - 3 + 1 = 3.
    /// </summary>
    public UserEnchantmentsResponseMessage Explain(int id) => new()
    {
        UserId = id,
        Items = [.. EffectsOn(id).Select(effect => new UserEnchantmentsResponseItem
        {
            StateId = effect.SourceId, StateType = (int)effect.Kind, Highlighting = (int)Frame(effect), Duration = effect.Last - Math.Max(effect.First, fight.Round) + 1,
            Sources = [new() { SourceUserId = effect.CasterId, Power = effect.Power }],
        })],
    };

    /// <summary>
    /// Who left while standing is gone from the picture, but the fallen stay in it even after their
    /// player has left.
    /// </summary>
    private IEnumerable<Combatant> Present => combatants.Where(who => !who.HasLeft || who.Fighter.IsDown);

    /// <summary>
    /// Effects that are over and those without a positive SourceId are hidden, while those still to
    /// begin are included. An unknown id gives an empty list, not an error.
    /// </summary>
    private IEnumerable<Lasting> EffectsOn(int id) => fight.Find(id)?.Effects.Where(effect => effect.Last >= fight.Round && effect.SourceId > 0) ?? [];

    private static EHighlightingType Frame(Lasting effect) => effect.IsHarmful ? EHighlightingType.Negative : EHighlightingType.Positive;

    /// <summary>
    /// ElementId rests on the place in the list, as in FightMap: the fighter at index 2 is element
    /// 12. Combatants must therefore keep their places while the fight runs, and new ones belong at
    /// the end. Monsters get neither login nor avatar.
    /// </summary>
    private PlayerDescMessage Describe(Combatant who, string language)
    {
        var fighter = who.Fighter;
        return new()
        {
            ElementId = FightMap.ElementOf(combatants.IndexOf(who)), UserId = fighter.Id, Team = fighter.Team, Level = fighter.Level, Gender = who.Gender, Race = who.Race,
            Bot = fighter.Monster is not null, X = fighter.Cell.X, Y = fighter.Cell.Y, Rank = who.Sheet?.Rank ?? 0,
            Login = fighter.Monster is null ? who.Name.In(language) : null,
            Avatar = fighter.Monster is null ? who.Avatar : null,
        };
    }

    /// <summary>
    /// Needs a Sheet, which both callers check before. A thing without a positive Piece is sent
    /// without an inventory id, and only weapons get a range.
    /// </summary>
    private static WearResponseMessage WearOf(Combatant who) => new()
    {
        UserId = who.Fighter.Id,
        Slots = [.. who.Sheet!.Worn.Select(thing => new InventorySlotMessage((int)thing.Slot, thing.Kind.Skin, thing.Kind.Id)
        {
            InventoryId = thing.Piece > 0 ? thing.Piece : null, Range = ThingsHelper.IsWeapon(thing.Kind.Subtype) ? thing.Kind.Reach : null, Subtype = (int)thing.Kind.Subtype,
        })],
    };

    /// <summary>
    /// Covers the same fighters as ShowAll describes, the fallen included and marked Dead. For
    /// monsters the upper bound of pluck is sent as 0.
    /// </summary>
    private IndicatorsResponseMessage Indicators() => new()
    {
        Indicators = [.. Present.Select(who => who.Fighter).Select(fighter => new CharacterIndicatorsMessage
        {
            UserId = fighter.Id, CurrentLife = fighter.Life, MaxLife = fighter.MostLife, CurrentMana = fighter.Mana, MaxMana = fighter.MostMana,
            CurrentStamina = fighter.Energy, MaxStamina = fighter.MostEnergy, CurrentExpower = fighter.Pluck, MaxExpower = fighter.Monster is null ? Fighter.MostPluck : 0,
            Dead = fighter.IsDown, Decayed = false,
        })],
    };
}
