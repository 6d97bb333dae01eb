namespace Ostrel.Server;

/// <summary>What a hero takes out of a fight: experience, silver, finds, wounds and worn steel. All of it happens at once, or nothing.</summary>
public sealed class Spoils(World world, RunningFight fight)
{
    private const int Weak = 3, FreshVictories = 8;
    private const int Archivist = 1, Rockhound = 2, Hunter = 3;
    private const float WakesWith = 0.1f;

    /// <summary>Rare to common, in 100, by the table's numbers.</summary>
    private static readonly int[] Odds = [0, 2, 8, 20, 45, 90];

    public FightEnd Carry(Combatant who)
    {
        var (hero, fighter) = (who.Hero!, who.Fighter);
        var places = world.Part<PlacesPart>();
        var hasWon = !fight.IsUndone && fight.Rules.Winner == fighter.Team;
        var end = new FightEnd
        {
            HasWon = hasWon, IsUndone = fight.IsUndone, Place = hasWon || fight.IsUndone ? places.PlaceOf(hero).Id : PlacesPart.Windford,
            Monsters = hasWon ? [.. fight.Combatants.Select(other => other.Fighter.Monster).OfType<MonsterKind>()] : [],
            Heroes = [.. fight.Rules.Fallen.TakeWhile(fallen => fallen != fighter).Where(fallen => fallen.Monster is null && fallen.Team != fighter.Team).Select(fallen => fallen.Id)],
            Victors = [.. fight.Combatants.Select(other => other.Fighter).Where(other => other is { Monster: null, IsDown: false } && other.Team != fighter.Team).Select(other => other.Id)],
            Moves = who.MovesDone, Bonus = who.Bonus,
        };
        if (hasWon) Reward(who, end);
        Tell(hero, end);
        var shabby = end.IsUndone ? [] : Settle(who, end);
        TellPrizes(hero, end.Earnings);
        hero.Rest = Rest.OnTheWay;
        places.Enter(hero, end.Place, afterFight: who.Watcher is not null);
        if (who.Watcher is { } player) player.Send(NEW_COMBAT_RESULT_RESPONCE, ResultFor(who, end, shabby, player.Language));
        else MissedEnd.Keep(hero, end, [.. shabby.Where(static piece => piece.Wear == 0).Select(piece => world.Kinds[piece.Thing])]);
        return end;
    }

    /// <summary>Books what the hero has used and earned. Returns the things that are worn out or soon will be.</summary>
    private static IReadOnlyList<Piece> Settle(Combatant who, FightEnd end)
    {
        var hero = who.Hero!;
        foreach (var (thing, count) in who.Used)
        {
            hero.Things.TakeKind(thing, Math.Min(count, hero.Things.Count(thing)));
            var last = hero.Get<LastUsed>().Things;
            last.Remove(thing);
            last.Insert(0, thing);
        }
        foreach (var thing in end.Things) hero.Things.Give(thing);
        hero.Pay(new(Gold: Math.Min(who.GoldSpent, hero.Money.Gold))); // it may have been given away meanwhile
        hero.Earn(end.Earnings);
        hero.Learn(end.Experience);
        var shabby = hero.Body.WearOut(end.HasWon ? 1 : 2);
        Hurt(hero, who.Fighter, end.HasWon);
        return shabby;
    }

    /// <summary>Tells valour and trophies in the chat: the picture of the end has room for experience and silver only.</summary>
    private void TellPrizes(Hero hero, Price earnings)
    {
        foreach (var (news, count) in new[] { ("fight_valour", earnings.Valour), ("fight_trophies", earnings.Trophies) })
            if (count > 0) world.Part<ChatPart>().Tell(hero, world.Words(news, ("count", count)));
    }

    /// <summary>An error in the caller's code must not keep players in the fight.</summary>
    private void Tell(Hero hero, FightEnd end) => world.Try(() => fight.Plan.After(hero, end), "What comes after a fight");

    /// <summary>Friends share the reward, but each searches at least one monster of each kind, so that a promised thing can be found.</summary>
    private void Reward(Combatant winner, FightEnd end)
    {
        var hero = winner.Hero!;
        var friends = fight.Combatants.Count(who => who.Fighter.Monster is null && who.Fighter.Team == winner.Fighter.Team && !who.HasCome);
        (end.Experience, end.Earnings) = Worth(hero, end.Monsters, winner.Bonus, friends);
        var beaten = hero.Get<Victories>();
        // The first victory of a day over the strongest brings a trophy.
        end.Earnings += new Price(Trophies: end.Monsters.Select(kind => kind.Id).Distinct().Count(kind => kind is MonsterKind.Marrow or MonsterKind.ActingKing && !beaten.Today.ContainsKey(kind)));
        foreach (var kind in end.Monsters.Select(kind => kind.Id).Distinct()) beaten.Today[kind] = beaten.Today.GetValueOrDefault(kind) + 1;
        foreach (var kind in end.Monsters.GroupBy(kind => kind.Id).SelectMany(alike => alike.Take(Math.Max(1, alike.Count() / friends)))) end.Things.AddRange(Find(hero, kind));
    }

    /// <summary>What a victory over monsters would bring a hero now: weak ones, and those that he has beaten often today, bring half.</summary>
    public static (int Experience, Price Earnings) Worth(Hero hero, IEnumerable<MonsterKind> monsters, int friends = 1) => Worth(hero, monsters, BonusOf(hero), friends);

    public static (int Experience, int Silver) BonusOf(Hero hero) => (Effects.On(hero, "experience"), Effects.On(hero, "silver"));

    private static (int Experience, Price Earnings) Worth(Hero hero, IEnumerable<MonsterKind> monsters, (int Experience, int Silver) bonus, int friends)
    {
        var beaten = hero.Get<Victories>();
        beaten.Since(hero.World.Today);
        var (experience, silver) = (0.0, 0.0);
        foreach (var kind in monsters)
        {
            var share = kind.Strength * (kind.Level <= hero.Level - Weak ? 0.5 : 1) * (beaten.Today.GetValueOrDefault(kind.Id) >= FreshVictories ? 0.5 : 1) / friends;
            (experience, silver) = (experience + kind.Row.Int("exp") * share, silver + kind.Row.Int("silver") * share * (1 + hero.Professions.GainOf(hero.World, ProfessionFor(kind)) / 100.0));
        }
        return (With(bonus.Experience, experience), new(Silver: With(bonus.Silver, silver)));
    }

    private static int With(int bonus, double much) => (int)Math.Round(much * (1 + bonus / 100.0));

    /// <summary>What each hero who fell before him brings: half of what a monster of his own level does, and valour.</summary>
    public static void RewardForHeroes(Hero hero, FightEnd end) => RewardForHeroes(hero, end, valour: end.Heroes.Count);

    /// <param name="valour">Tournaments give their own, at the end.</param>
    public static void RewardForHeroes(Hero hero, FightEnd end, int valour)
    {
        if (end.IsUndone) return;
        var (count, level) = (end.Heroes.Count, hero.Level);
        hero.Get<Deeds>().Wins += count;
        end.Experience += With(end.Bonus.Experience, count * (15 + 12 * level) / 2);
        end.Earnings += new Price(Silver: With(end.Bonus.Silver, count * (4 + 4 * level) / 2), Valour: valour);
    }

    /// <summary>Some things are only found by those who know the kind, and they find more of everything.</summary>
    private int[] Find(Hero hero, MonsterKind kind)
    {
        var (known, profession) = (hero.Professions, ProfessionFor(kind));
        var more = 1 + (hero.Sheet.Skill("find") + known.GainOf(world, profession)) / 100.0;
        int[] found = [.. kind.Loot.Where(entry => entry.Profession == 0 || known.LevelOf(entry.Profession) > 0)
            .Where(entry => world.Dice.NextDouble() * 100 < Odds[entry.Odds] * more).Select(entry => entry.Thing)];
        known.Practise(profession, found.Length);
        return found;
    }

    /// <summary>The profession that finds more on this kind; 0 for none.</summary>
    private static int ProfessionFor(MonsterKind kind) => kind.Row["model"].Split('_')[0] switch { "bone" => Archivist, "stone" => Rockhound, "wolf" or "hound" => Hunter, _ => 0 };

    private static void Hurt(Hero hero, Fighter fighter, bool hasWon)
    {
        var most = hero.Most;
        var life = hasWon ? Math.Min(1, (float)fighter.Life / fighter.MostLife + fighter.Skill("rest") / 100f) : WakesWith;
        hero.Condition = new(most.Life * life, most.Mana * Part(fighter.Mana, fighter.MostMana), most.Energy * Part(fighter.Energy, fighter.MostEnergy));

        static float Part(int now, int most) => most == 0 ? 1 : (float)now / most;
    }

    private CombatResultResponseMessage ResultFor(Combatant who, FightEnd end, IReadOnlyList<Piece> shabby, string language) => new()
    {
        // A loser sees the others' victory, even while the fight goes on.
        WinnerTeam = end.HasWon ? who.Fighter.Team : fight.Rules.Winner ?? 0,
        Participants = [.. fight.Combatants.Select(other => new CombatParticipantResultMessage
        {
            Id = other.Fighter.Id, Login = other.Name.In(language), Team = other.Fighter.Team,
            Exp = other == who ? end.Experience : 0, Cash = other == who ? (double)end.Earnings.Silver : 0,
        })],
        Items = [.. end.Things.CountBy(thing => thing).Select(found => ThingCards.Line(world.Kinds[found.Key], found.Value))],
        WearWarningInventory = [.. shabby.Select(piece => (Piece: piece, Kind: world.Kinds[piece.Thing]))
            .Select(worn => ThingCards.Line(worn.Kind, 100 * worn.Piece.Wear / worn.Kind.Wear, worn.Piece))],
    };
}

/// <summary>How often a hero has beaten each kind since six in the morning: from the ninth time on it brings half.</summary>
[Saved("victories")]
public sealed class Victories
{
    public DateOnly Day { get; set; }
    public Dictionary<int, int> Today { get; init; } = [];

    public void Since(DateOnly today)
    {
        if (today != Day) Today.Clear();
        Day = today;
    }
}
