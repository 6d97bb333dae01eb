using System.Globalization;

namespace Ostrel.Server;

/// <summary>Attacks of clans on each other: who may attack, when, and what becomes of an attack to which no fighter came.</summary>
public sealed class ClanAttacksPart : IWorldPart
{
    private const int Ground = 9002, Evening = 20, DayBegins = 6;
    private const string Format = "dd.MM.yyyy H:mm";
    private static readonly TimeSpan AnHour = TimeSpan.FromHours(1), ToAnswer = TimeSpan.FromMinutes(1);

    private readonly World _world;
    private readonly ClanHall _hall;
    private readonly LocalClans _locals;
    private readonly ClanSides _sides;

    /// <summary>Players who wait at the mine for those of another clan.</summary>
    private readonly List<Challenge> _challenges = [];
    /// <summary>Attacks that are being fought out.</summary>
    private readonly List<Clans.Attack> _fought = [];

    private sealed record Challenge(Clans.Attack Battle, Clan By, Clan To)
    {
        public List<Hero> Heroes { get; } = [];
    }

    public ClanAttacksPart(World world)
    {
        (_world, _hall, _locals, _sides, Wars) = (world, new(world), new(world, (attacker, defender, at) => Announce(attacker, defender, at)), new(world), new(world));
        world.Repeat(UntilNextHour, BeginHour);
    }

    public ClanWars Wars { get; }

    private Clans Clans => _world.Get<Clans>();
    private CrowdPart Crowd => _world.Part<CrowdPart>();

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(CLAN_ATTACK_LIST_REQUEST, (player, _, reply) => reply(CLAN_ATTACK_LIST_RESPONCE, ListFor(player)));
        requests.Do<IntegerStringMessage>(DECLARE_ATTACK_REQUEST, DECLARE_ATTACK_RESPONCE, (player, attack) =>
            Declare(Clans.Need(player.UserId, ClanRight.DeclareAttack), Clans.Find(attack.Value), attack.Message, player));
    }

    /// <summary>
    /// A hero at the mine wants to fight for his clan. A battle announced for this hour comes first; otherwise he attacks the holders of the
    /// mine. Other members have a minute to join, and so have players of the other clan who are there.
    /// </summary>
    /// <returns>What the hero reads while it hasn't begun; null when it has.</returns>
    public Wording? Fight(Hero hero)
    {
        var own = Clans.Of(hero.UserId) ?? throw new Refusal("mine_no_clan");
        if (_challenges.Find(challenge => challenge.To == own) is { } challenged)
        {
            HearExcuses(hero, challenged.By);
            return WaitsUnless(Begin(challenged.Battle, own, CompanyOf(hero, own), challenged.Heroes));
        }
        if (_challenges.Find(challenge => challenge.By == own) is { } waiting) return WaitsUnless(Join(waiting, hero));
        if (_fought.Find(attack => attack.Attacker == own.Id || attack.Defender == own.Id) is { } begun) return WaitsUnless(ComeLate(hero, own, begun));
        var announced = Clans.Attacks.Find(attack => IsInItsHour(attack) && (attack.Attacker == own.Id || attack.Defender == own.Id));
        var battle = announced ?? new(own.Id, HoldersFor(own, hero.Language).Id, _world.Now);
        var enemy = EnemyOf(own.Id, battle)!;
        HearExcuses(hero, enemy);
        if (announced is null && !Confirms(hero)) return _world.Words("attack_even", ("clan", enemy.Name));
        Call(Clans.Find(battle.Attacker)!, Clans.Find(battle.Defender)!, hero.UserId);
        return WaitsUnless(Join(WaitFor(enemy, battle, own), hero));
    }

    private Wording? WaitsUnless(bool hasBegun) => hasBegun ? default(Wording?) : _world.Words("attack_waits");

    /// <summary>Lets a hero join his clan's fight late. The other side gets a local hero if it would be smaller.</summary>
    private bool ComeLate(Hero hero, Clan own, Clans.Attack battle)
    {
        var fights = _world.Part<FightsPart>();
        var friend = own.Members.Keys.Select(_world.HeroOf).OfType<Hero>().FirstOrDefault(IsThere) ?? throw new Refusal("fight_begun");
        fights.JoinCompanion(hero, friend);
        if (EnemyOf(own.Id, battle) is { } enemy
            && FightsPart.SideOf(hero).Count() > FightsPart.FoesOf(hero).Count() && _sides.StandIn(enemy, own) is { } standIn)
            fights.JoinAgainst(hero, standIn);
        return true;

        // Some fight monsters in a cellar that looks the same.
        bool IsThere(Hero other) => FightsPart.HasRoomBeside(other, Ground, hero) && FightsPart.FoesOf(other).All(static foe => foe.Fighter.Monster is null);
    }

    private Challenge WaitFor(Clan enemy, Clans.Attack battle, Clan own)
    {
        var challenge = new Challenge(battle, own, enemy);
        _challenges.Add(challenge);
        _world.Later(ToAnswer, () =>
        {
            if (_challenges.Contains(challenge)) Begin(battle, own, challenge.Heroes, []);
        });
        return challenge;
    }

    /// <summary>Adds a hero to those who wait for the enemy. The fight begins as soon as no others can come.</summary>
    private bool Join(Challenge challenge, Hero hero)
    {
        if (challenge.Heroes.Contains(hero)) return false; // a second click
        if (challenge.Heroes.Count >= ClanSides.Most) throw new Refusal("fight_side_full");
        challenge.Heroes.AddRange(CompanyOf(hero, challenge.By).Except(challenge.Heroes).Take(ClanSides.Most - challenge.Heroes.Count).ToArray());
        return !CanOthersJoin(challenge) && Begin(challenge.Battle, challenge.By, challenge.Heroes, []);
    }

    private bool CanOthersJoin(Challenge challenge) => Crowd.PlayersIn(MinePart.Place).Any(player => challenge.To.Has(player.UserId))
        || challenge.Heroes.Count < ClanSides.Most && _world.Players.Any(player => challenge.By.Has(player.UserId) && !challenge.Heroes.Contains(player.Hero) && !FightsPart.IsFighting(player.Hero));

    /// <param name="others">Players of the other clan. Where none has come, as many local heroes stand in.</param>
    private bool Begin(Clans.Attack battle, Clan own, IEnumerable<Hero> heroes, IEnumerable<Hero> others)
    {
        _challenges.RemoveAll(challenge => challenge.Battle == battle);
        var (attacker, defender) = (Clans.Find(battle.Attacker), Clans.Find(battle.Defender));
        Hero[] ours = [.. heroes.Where(IsReady)], theirs = [.. others.Where(IsReady)];
        if (ours.Length == 0 || attacker is null || defender is null) return false;
        var (one, other) = _sides.Muster(own, ours, attacker == own ? defender : attacker, theirs);
        _world.Part<FightsPart>().Begin(new(Ground, attacker == own ? [one, other] : [other, one])
        {
            After = Spoils.RewardForHeroes,
            Decided = side =>
            {
                _fought.Remove(battle);
                if (side is null) return; // it has never happened, and can be fought again
                Clans.Attacks.Remove(battle);
                Wars.End(attacker, defender, attackerWins: side == 1); // thirty rounds without a victory are a victory of the defenders
            },
        });
        _fought.Add(battle);
        return true;
    }

    /// <summary>The hero, and those of his party who are there and belong to his clan.</summary>
    private Hero[] CompanyOf(Hero hero, Clan own) => [hero, .. _world.Part<TroopsPart>().Of(hero.UserId)?.Members.Select(member => member.Hero).OfType<Hero>()
        .Where(other => other != hero && own.Has(other.UserId) && IsReady(other)) ?? []];

    private bool IsReady(Hero hero) => hero.Player is not null && !FightsPart.IsFighting(hero) && _world.Part<PlacesPart>().PlaceOf(hero).Id == MinePart.Place;

    /// <summary>Refuses the first attack if a local companion belongs to the enemy's clan and stays away, so that the hero can decide anew.</summary>
    private void HearExcuses(Hero hero, Clan enemy)
    {
        var heard = hero.Now<Excuses>().Of;
        Person[] friends = [.. CompanyOf(hero, Clans.Of(hero.UserId)!).SelectMany(_world.Part<TroopsPart>().LedBy).Where(local => enemy.Has(local.Id) && heard.Add(local.Id))];
        if (friends.Length == 0)
        {
            heard.Clear();
            return;
        }
        hero.Now<Warning>().At = _world.Now; // to attack all the same is to confirm it
        throw new Refusal("attack_friend_stays", ("hero", Wording.List(friends.Select(friend => friend.Name)).In(hero.Language)));
    }

    /// <summary>Friends who have said that they won't fight.</summary>
    private sealed class Excuses
    {
        public HashSet<int> Of { get; } = [];
    }

    /// <summary>True if the hero has just read whom he would attack. An attack that wasn't announced needs a second click.</summary>
    private bool Confirms(Hero hero)
    {
        var (warning, now) = (hero.Now<Warning>(), _world.Now);
        var confirms = now - warning.At < ToAnswer;
        warning.At = confirms ? default : now; // the next attack begins with a warning again
        return confirms;
    }

    /// <summary>The moment at which the hero was told against whom he would fight.</summary>
    private sealed class Warning
    {
        public DateTimeOffset At { get; set; }
    }

    private Clan HoldersFor(Clan own, string language)
    {
        var holders = Clans.Find(Clans.MineHolder);
        if (holders is null || holders == own) throw new Refusal("mine_ours");
        // This comes first, so that a clan doesn't declare a war in vain, and its members wait for the announced hour.
        if (AnnouncedFor(own, _world.Today) is { } ahead)
            throw new Refusal("attack_later_today", ("clan", Clans.Find(ahead.Defender)?.Name.In(language) ?? ""), ("time", ahead.At.ToString("H:mm", CultureInfo.InvariantCulture)));
        if (HasAttackedOn(own, _world.LocalNow)) throw new Refusal("attack_once_a_day");
        var relation = Clans.Between(own.Id, holders.Id);
        if (relation <= ClanRelationKind.Neutrality) throw new Refusal("attack_at_peace", ("clan", holders.Name.In(language)));
        if (relation == ClanRelationKind.Rivalry) throw new Refusal("attack_not_announced");
        return holders;
    }

    private void Declare(Clan own, Clan? other, string? date, Player by)
    {
        if (other is null || other == own) throw new Refusal("attack_own_clan");
        if (Clans.Between(own.Id, other.Id) <= ClanRelationKind.Neutrality) throw new Refusal("attack_at_peace", ("clan", other.Name.In(by.Language)));
        if (!DateTime.TryParseExact(date, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var when)
            || when.Date != _world.LocalNow.Date.AddDays(1) || when is not { Hour: > 0, Minute: 0 })
            throw new Refusal("attack_tomorrow");
        if (Clans.Attacks.Exists(attack => attack.Attacker == own.Id && attack.Defender == other.Id)) throw new Refusal("attack_announced");
        var at = new DateTimeOffset(when, _world.LocalNow.Offset);
        if (HasAttackedOn(own, at)) throw new Refusal("attack_once_a_day");
        Announce(own, other, at);
    }

    /// <summary>Both clans are told, and can put it into their evening.</summary>
    private void Announce(Clan attacker, Clan defender, DateTimeOffset at)
    {
        Clans.Attacks.Add(new(attacker.Id, defender.Id, at));
        (string, object) when = ("time", at.ToString("dd.MM H:mm", CultureInfo.InvariantCulture));
        var untilThen = at - _world.Now;
        _hall.Tell(attacker, "attack_ahead", defender, lasts: untilThen, words: when);
        _hall.Tell(defender, "attack_ahead_on_us", attacker, lasts: untilThen, words: when);
        _hall.Changed();
    }

    private Clan? EnemyOf(int clan, Clans.Attack battle) => Clans.Find(battle.Attacker == clan ? battle.Defender : battle.Attacker);

    private Clans.Attack? AnnouncedFor(Clan clan, DateOnly day) => Clans.Attacks.Find(attack => attack.Attacker == clan.Id && _world.DayOf(attack.At) == day);

    private bool HasAttackedOn(Clan clan, DateTimeOffset time) => AnnouncedFor(clan, _world.DayOf(time)) is not null
        || Clans.Battles.Exists(battle => battle.Attacker == clan.Id && _world.DayOf(battle.At) == _world.DayOf(time));

    private bool IsInItsHour(Clans.Attack attack) => _world.Now >= attack.At && _world.Now < attack.At + AnHour;

    private ClanAttackListResponseMessage ListFor(Player player)
    {
        var own = Clans.Of(player.UserId)?.Id ?? 0;
        return new()
        {
            Attacks = [.. from attack in Clans.Attacks
                          where attack.Attacker == own || attack.Defender == own
                          let other = EnemyOf(own, attack)
                          where other is not null
                          orderby attack.At
                          select new ClanAttackMessage
                          {
                              ClanName = _world.Words(player.Language, attack.Attacker == own ? "attack_row_ours" : "attack_row_theirs", ("clan", other.Name)),
                              IconCode = other.Emblem, Date = attack.At.ToString(Format, CultureInfo.InvariantCulture),
                          }],
        };
    }

    private TimeSpan UntilNextHour()
    {
        var now = _world.LocalNow;
        return AnHour - TimeSpan.FromTicks(now.TimeOfDay.Ticks % AnHour.Ticks);
    }

    private void BeginHour()
    {
        foreach (var attack in Clans.Attacks.Except(_fought).Where(attack => _world.Now >= attack.At + AnHour).ToArray()) Decide(attack);
        if (_world.LocalNow.Hour == Evening) _locals.Attack();
        foreach (var attack in Clans.Attacks.Where(IsInItsHour)) Call(Clans.Find(attack.Attacker)!, Clans.Find(attack.Defender)!);
        if (_world.LocalNow.Hour == DayBegins) _locals.FillTreasuries();
    }

    private void Call(Clan attacker, Clan defender, int by = 0)
    {
        _hall.Tell(attacker, "attack_now", defender, by, AnHour);
        _hall.Tell(defender, "attack_on_us", attacker, by, AnHour);
    }

    /// <summary>
    /// Decides a battle to which no fighter came. If players could have come, chance decides, and walls around the mine help its holders; if
    /// none of them was in the world, the attack lapses.
    /// </summary>
    private void Decide(Clans.Attack attack)
    {
        Clans.Attacks.Remove(attack);
        if (Clans.Find(attack.Attacker) is not { } attacker || Clans.Find(attack.Defender) is not { } defender) return;
        var odds = 50 - (defender.Id == Clans.MineHolder ? Mine.Gives(_world, "guard") : 0);
        if (attacker.IsLocal && defender.IsLocal || IsHere(attacker) || IsHere(defender)) Wars.End(attacker, defender, _world.Dice.Next(100) < odds);
        else _hall.Tell(attacker, "attack_lapsed", defender);
        _hall.Changed();
    }

    private bool IsHere(Clan clan) => clan.Members.Keys.Any(member => _world.Find(member) is not null);
}
