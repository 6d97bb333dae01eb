namespace Ostrel.Server;

/// <summary>What a player can use in a fight besides his blows, why not, and what it would do.</summary>
public sealed class FightButtons(RunningFight running, Lore lore)
{
    private const int All = int.MaxValue, OnlyEnabled = 0x10, OnlyCount = 0x2, Fixed = 2, Varies = 3, Alive = 1, MostKinds = 8, Blow = 0, HardlyDodges = 5;

    private readonly Fight fight = running.Rules;

    /// <summary>All lists, for a player who has just loaded the ground.</summary>
    public void ShowAll(Player player, Combatant who)
    {
        var moves = who.Fighter.Moves.Keys.ToLookup(move => move.Kind == EStateType.ActiveDodge);
        player.Send(DODGES_LIST_RESPONSE, List(moves[true].Select(move => Describe(who.Fighter, move))));
        player.Send(ACTIVE_ABILITY_LIST_RESPONSE, List(moves[false].Select(move => Describe(who.Fighter, move))));
        player.Send(QUICK_SLOTS_RESPONSE, List(ThingsOf(who).Select(thing => Describe(thing.Row, thing.Count, player.Language))));
        TellChanges(player, who);
    }

    /// <summary>
    /// Sends what the hero can do at this moment, and why not the rest. It changes with each phase, and with much that happens in it.
    /// </summary>
    public void TellChanges(Player player, Combatant who)
    {
        TellReach(player, who.Fighter);
        TellMoves(player, who);
        TellThings(player, who);
    }

    private void TellMoves(Player player, Combatant who)
    {
        foreach (var kind in who.Fighter.Moves.Keys.GroupBy(move => move.Kind == EStateType.ActiveDodge))
            player.Send(kind.Key ? DODGES_LIST_RESPONSE : ACTIVE_ABILITY_LIST_RESPONSE, List(kind.Select(move => Enable(move.Id, Say(player, WhyNot(who.Fighter, move))))));
    }

    /// <summary>
    /// Why a move can't be done, as a key of the words; null if it can. A round has room for one move, and one without effect is refused.
    /// </summary>
    private string? WhyNot(Fighter fighter, Move move) => fighter.HasMoved ? "fight_one_move" : move.Does switch
    {
        "heal" when fighter.Life >= fighter.MostLife => "fight_life_full",
        "hit" or "pierce_block" when running.IsActing && !Reaches(fighter) => "fight_nobody_near",
        "aim" when fight.EnemiesOf(fighter).All(enemy => enemy.Dodge < HardlyDodges) => "fight_nobody_dodges",
        "ward" when fight.EnemiesOf(fighter).All(enemy => enemy.Spells.Count == 0) => "fight_nobody_casts",
        _ => null,
    };

    private bool Reaches(Fighter fighter) => fighter.Hands.Any(hand => fight.EnemiesOf(fighter).Any(enemy => enemy.Cell.DistanceTo(fighter.Cell) <= fighter.ReachOf(hand)));

    /// <summary>How many are left of each thing, and why it can't be used now.</summary>
    private void TellThings(Player player, Combatant who)
    {
        var horn = player.World.Part<HornPart>();
        var things = ThingsOf(who).Where(static thing => thing.Count > 0).Select(thing => Enable(thing.Row.Id, Say(player, WhyNotNow(thing.Row)), thing.Count));
        if (HornPart.HasButton(player.Hero)) things = things.Prepend(Enable(HornPart.Button, Say(player, horn.WhyNot(running, who))));
        player.Send(QUICK_SLOTS_RESPONSE, List(things));

        string? WhyNotNow(TableRow thing) => thing.Id == HornPart.Horn ? horn.WhyNot(running, who) : WhyNot(who.Fighter, thing);
    }

    private static string? Say(Player player, string? why) => why is null ? null : player.World.Words(player.Language, why);

    /// <summary>Why nothing at all can be used now, as a key of the answers.</summary>
    public string? WhyNoThings(Fighter fighter) => !running.Plan.AllowsThings ? "fight_no_things"
        : fighter.ThingsUsed >= Fight.MostThings ? "fight_three_things" : fighter.HasUsedThing ? "fight_one_thing" : null;

    /// <summary>Why a thing can't be used now, as a key of the answers; also when it would change nothing.</summary>
    private string? WhyNot(Fighter fighter, TableRow thing) => WhyNoThings(fighter) ?? Lore.Given(thing).First().Word switch
    {
        "life" when fighter.Life >= fighter.MostLife => "fight_life_full",
        "mana" when fighter.Mana >= fighter.MostMana => "fight_mana_full",
        "pluck" when fighter.Pluck >= Fighter.MostPluck => "fight_pluck_full",
        _ => null,
    };

    /// <summary>Tells reach and spells anew: after a step weapons reach less far, and harmful spells succeed half as often. All others can be cast instead of walking.</summary>
    private void TellReach(Player player, Fighter fighter)
    {
        player.Send(REFRESH_RANGE_RESPONSE, new RefreshRangeResponseMessage
        {
            Ranges = [.. fighter.Hands.Where(hand => hand.Piece > 0).Select(hand => new InventoryRange { InventoryId = hand.Piece, Range = fighter.ReachOf(hand) })],
        });
        TellSpells(player, fighter);
    }

    /// <summary>Tells what an action would do to a fighter.</summary>
    public GetActionEffectDescriptionResponseMessage Explain(Combatant who, GetActionEffectDescriptionRequestMessage asked)
    {
        var (fighter, target) = (who.Fighter, fight.Find(asked.TargetId) ?? who.Fighter);
        var answer = new GetActionEffectDescriptionResponseMessage { ButtonType = asked.ButtonType, ButtonId = asked.ButtonId, TargetId = asked.TargetId };
        switch ((EQuickButtonType)asked.ButtonType)
        {
            case EQuickButtonType.SPELL when lore.Spells.TryGetValue(asked.ButtonId, out var spell):
                var power = spell.IsHarmful ? fight.HarmNow(fighter, spell, target) : Fight.PowerOf(fighter, spell);
                answer.ActionEffectMessage = spell.Grows == "" ? Effect(spell.Turns, power, power) : Effect(spell.Turns, power * 0.8, power * 1.2);
                if (spell.IsHarmful && target.Ward(spell.Side) is > 0 and var ward) Protect(answer, spell.Side, ward);
                break;
            case EQuickButtonType.DODGE when FindMove(fighter, EStateType.ActiveDodge, asked.ButtonId) is { } move:
                answer.ActionEffectMessage = Effect(move.Turns, move.Power, move.Power);
                break;
            case EQuickButtonType.SKILL when FindMove(fighter, EStateType.ActiveAbility, asked.ButtonId) is { } move:
                answer.ActionEffectMessage = Effect(move.Turns, move.Power, move.Power);
                break;
            case EQuickButtonType.QUICK_SLOT when lore.Tables["things"].Find(asked.ButtonId) is { } thing && thing["gives"] != "":
                var (word, number) = Lore.Given(thing).First();
                answer.ActionEffectMessage = Effect(0, number, number);
                if (word is "life" or "heal" or "hurt") answer.ActionEffectMessage.ActionEffectItems[0].EffectType = Varies; // so clients show the life that it leaves
                break;
        }
        return answer;
    }

    /// <summary>
    /// Sends how often a blow would land, for the panel of the chosen enemy. No request asks for it: clients ask for a fighter's state when
    /// they show him.
    /// </summary>
    public void TellOdds(Player player, Fighter fighter, int about)
    {
        foreach (var enemy in fight.EnemiesOf(fighter).Where(enemy => about == fighter.Id || about == enemy.Id))
        {
            var odds = fight.OddsOf(fighter, enemy);
            player.Send(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, new GetActionEffectDescriptionResponseMessage { ButtonType = Blow, TargetId = enemy.Id, ActionEffectMessage = Effect(0, odds, odds) });
        }
    }

    public static Move? FindMove(Fighter fighter, EStateType kind, int id) => fighter.Moves.Keys.FirstOrDefault(move => move.Kind == kind && move.Id == id);

    /// <summary>
    /// The used things that are left in the hero's bag: those that he used last. Each keeps its place from fight to fight, so that the player
    /// finds it without looking.
    /// </summary>
    public static IEnumerable<(TableRow Row, int Count)> ThingsOf(Combatant who)
    {
        if (who.Hero is not { } hero) return [];
        var last = hero.Get<LastUsed>().Things;
        return hero.Things.Pieces.Where(piece => hero.World.Kinds[piece.Thing].Subtype == EThingSubType.COMBAT_USED_THING).GroupBy(piece => piece.Thing)
            .Select(kind => (Row: hero.World.Tables["things"].Find(kind.Key)!, Count: kind.Sum(piece => piece.Quantity))).Where(thing => thing.Row.Int("level") <= hero.Level
                && !(thing.Row.Id == HornPart.Horn && HornPart.HasButton(hero)))
            .Select(thing => thing with { Count = thing.Count - who.Used.GetValueOrDefault(thing.Row.Id) })
            .OrderBy(thing => last.IndexOf(thing.Row.Id) is >= 0 and var place ? place : int.MaxValue).Take(MostKinds).OrderBy(thing => thing.Row.Id);
    }

    private void TellSpells(Player player, Fighter fighter) => player.Send(REFRESH_SPELLBOOK_RESPONSE, new RefreshSpellbookResponseMessage
    {
        Items = [.. fighter.Spells.Select(spell => new RefreshSpellbookResponseItem
        {
            Id = spell.Id, ManaCost = Fight.ManaFor(fighter, spell), Probability = fight.CanCast(fighter) ? Fight.OddsOf(fighter, spell) : 0, CanCastByMovementPoints = !spell.IsHarmful,
        })],
    });

    private static UpdateButtonMessage Enable(int id, string? why, int? count = null) => new()
    {
        Id = id, RefreshType = OnlyEnabled | (count is null ? 0 : OnlyCount), Enabled = why is null, DisableCause = why, Count = count,
    };

    private UpdateButtonMessage Describe(Fighter fighter, Move move)
    {
        var left = Math.Max(0, fighter.Moves[move] - fight.Round);
        return new()
        {
            Id = move.Id, RefreshType = All, Phase = 2, Target = (int)move.Target, TargetCondition = Alive, StaminaCost = move.Energy, ExpowerCost = move.Pluck,
            Recharge = move.Recharge, CanActivate = left == 0, Turn = left == 0 ? 0 : move.Recharge - left, Enabled = true,
        };
    }

    private static UpdateButtonMessage Describe(TableRow thing, int count, string language)
    {
        var target = Lore.Given(thing).First().Word switch { "hurt" => ETarget.Enemy, "heal" => ETarget.Friend, _ => ETarget.Self };
        return new()
        {
            Id = thing.Id, RefreshType = All, Phase = 3, Target = (int)target, TargetCondition = Alive, Count = count, CanActivate = true,
            Enabled = true, Name = thing.Said("name", language), Tarvo3DcombatIconAtlasId = thing.Id, Tarvo3DDescriptionId = thing.Id,
        };
    }

    private static ActionEffectDescriptionMessage Effect(int turns, double least, double most) => new()
    {
        Duration = turns,
        ActionEffectItems = [new() { EffectType = least == most ? Fixed : Varies, MinEffect = (int)Math.Round(least), MaxEffect = (int)Math.Round(most) }],
    };

    private static void Protect(GetActionEffectDescriptionResponseMessage answer, ESpellSide side, int ward) => _ = side switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => answer.TargetWhiteMagicProtection = ward,
        ESpellSide.SPELL_SCHOOL_BLACK => answer.TargetBlackMagicProtection = ward,
        _ => answer.TargetAstralMagicProtection = ward,
    };

    private static UpdateButtonsResponseMessage List(IEnumerable<UpdateButtonMessage> buttons) => new() { Buttons = [.. buttons] };
}

/// <summary>What a hero used last is on his buttons, when there is no room for all.</summary>
[Saved("used things")]
public sealed class LastUsed
{
    public List<int> Things { get; init; } = [];
}
