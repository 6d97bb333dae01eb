namespace Ostrel.Server;

/// <summary>Camps where a hero has arrived: who is there, beside whom he would fight, and the attack.</summary>
public sealed class ScoutingPart(World world) : IWorldPart
{
    private TravelPart Travel => world.Part<TravelPart>();

    public void Answer(RequestTable requests) =>
        requests.On<EmptyMessage>(GLOBALMAP_COMBAT_REQUEST, (player, _, _) => Attack(player)).NotInFights();

    /// <summary>Begins the fight at once after an ambush. Otherwise the player sees who is there, or waits until the guards are back.</summary>
    public void Meet(Player player, TableRow place, bool isAmbush)
    {
        var hero = player.Hero;
        if (isAmbush) Attack(player, isAmbush: true);
        else if (IsEmptyFor(hero, place)) Wait(player, place);
        else player.Send(SCOUTING_RESPONSE, Scout(hero, place));
        ShowAgain(hero, place);
    }

    /// <summary>Shows the camp anew to companions who look at it, after a hero has come there or left.</summary>
    public void ShowAgain(Hero hero, TableRow place)
    {
        foreach (var other in (world.Part<TroopsPart>().Of(hero.UserId)?.Members ?? []).Select(static member => member.Hero).OfType<Hero>())
        {
            if (other == hero || other.Player is not { } player || other.Now<Trek>().Scouted is not { } seen || FightsPart.IsFighting(other)) continue;
            if (Travel.LandOf(other) is not { } land || TravelPart.PositionOf(other, land) != place || IsEmptyFor(other, place)) continue;
            if (!seen.IsSameFight(MeetingAt(other, place))) player.Send(SCOUTING_RESPONSE, Scout(other, place));
        }
    }

    private bool IsResting(Camp camp) => camp.IsEmptyAt(world.Now);

    /// <summary>True if there are neither monsters nor a friend who fights them already.</summary>
    private bool IsEmptyFor(Hero hero, TableRow place) => FighterAt(hero, place) is null && IsResting(CampOf(hero, place));

    /// <summary>Every hero has camps of his own; a party meets its leader's.</summary>
    private Camp CampOf(Hero hero, TableRow place) => Camps.Of(LeaderOf(hero), place);

    /// <summary>The leader of the party if he stands at the same place, else the hero himself.</summary>
    private Hero LeaderOf(Hero hero) =>
        world.Part<TroopsPart>().Of(hero.UserId)?.Leader.Hero is { Player: not null } leader && Travel.StandsWith(leader, hero) ? leader : hero;

    /// <summary>Says that the guards rest, and shows them when they are back, if the hero is still there.</summary>
    /// <param name="isTooLate">True if the hero wanted to help a companion who has won meanwhile.</param>
    private void Wait(Player player, TableRow place, bool isTooLate = false)
    {
        player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage
        {
            Caption = $"map.{Travel.LandOf(player.Hero)!.Map.Id}.{Land.VertexOf(place)}", Message = world.Words(player.Language, isTooLate ? "camp_won" : "camp_resting"),
        });
        var (hero, land, trek) = (player.Hero, Travel.LandOf(player.Hero), player.Hero.Now<Trek>());
        trek.Waiting?.Cancel(); // one message, however often he asks
        trek.Waiting = world.Later(CampOf(hero, place).RestsUntil - world.Now, () =>
        {
            if (Travel.LandOf(hero) == land && !FightsPart.IsFighting(hero) && !IsResting(CampOf(hero, place))) hero.Player?.Send(SCOUTING_RESPONSE, Scout(hero, place));
        });
    }

    /// <summary>Looks who is there, and lets the companions know that the hero may attack.</summary>
    private ScoutingResponseMessage Scout(Hero hero, TableRow place)
    {
        var meeting = hero.Now<Trek>().Scouted = MeetingAt(hero, place);
        if (meeting.Companion is null) WarnCompanions(hero, meeting);
        return Describe(hero, meeting);
    }

    /// <summary>Tells who is there, who fights beside the hero, and what a victory brings.</summary>
    private ScoutingResponseMessage Describe(Hero hero, Meeting meeting)
    {
        var first = meeting.Foes.Monsters[0];
        return new()
        {
            Rating = Danger.RatingOf(LeaderOf(hero), new(first.Id, 1, first.IsOld), meeting.Own), Teammates = [.. meeting.FriendsOf(hero).Select(RowOf)],
            Monsters = [.. meeting.Foes.Monsters.CountBy(foe => foe.Id).Select(kind => new RaceInfo(kind.Key, kind.Value))],
            Exp = meeting.Worth.Experience, Cash = (float)meeting.Worth.Earnings.Silver,
        };

        UserRowInfoMessage RowOf(Person friend)
        {
            var row = world.Part<CrowdPart>().RowOf(friend, hero.Player?.Language ?? "");
            row.IsAway = meeting.Companion is null ? null : true; // not here, but in the fight
            return row;
        }
    }

    /// <summary>
    /// Warns players who stand with the hero that they would fight, too, so that they can leave. Those who saw him on their side when they
    /// scouted know it already.
    /// </summary>
    private void WarnCompanions(Hero hero, Meeting meeting)
    {
        foreach (var other in meeting.Own.Heroes.Where(other => other != hero && !other.Now<Trek>().IsWarned && other.Now<Trek>().Scouted?.Own.Heroes.Contains(hero) != true))
        {
            other.Now<Trek>().IsWarned = true;
            world.Part<ChatPart>().Tell(other, world.Words("troop_may_attack", ("hero", hero.Login), ("level", meeting.Foes.Monsters.Max(static foe => foe.Level))),
                EChatMessageType.MSG_TROOP, TimeSpan.FromMinutes(1));
        }
    }

    /// <summary>What an attack on a camp would come to now.</summary>
    private Meeting MeetingAt(Hero hero, TableRow place)
    {
        if (FighterAt(hero, place) is { } companion) return Meeting.In(companion, hero);
        var party = Side.OfParty(hero);
        var guards = Side.OfGuards(world.Tables, Guard.Monsters(world.Tables, CampOf(hero, place).Guards, giveUp: world.Part<QuestsPart>().IsFirstErrand(hero, place.Id)), party.Count);
        return new(party, guards, Spoils.Worth(hero, guards.Monsters, party.Count));
    }

    /// <summary>A companion who fights at this camp already, and beside whom there is room.</summary>
    private Hero? FighterAt(Hero hero, TableRow place) => world.Part<TroopsPart>().Of(hero.UserId)?.Members.Select(static member => member.Hero).OfType<Hero>()
        .FirstOrDefault(other => other != hero && Travel.StandsWith(other, hero) && FightsPart.HasRoomBeside(other, place.Int("leads_to"), hero));

    private void Attack(Player player, bool isAmbush = false)
    {
        var hero = player.Hero;
        if (Travel.LandOf(hero) is not { } land || TravelPart.PositionOf(hero, land) is not { } place || !Land.IsCamp(place)) return;
        var scouted = hero.Now<Trek>().Scouted;
        if (IsEmptyFor(hero, place))
        {
            Wait(player, place, isTooLate: scouted?.Companion is not null);
            return;
        }
        var meeting = MeetingAt(hero, place);
        if (scouted?.IsSameFight(meeting) == false)
        {
            player.Send(SCOUTING_RESPONSE, Scout(hero, place)); // the sides have changed since he scouted, so he decides anew
            return;
        }
        if (meeting.Companion is { } companion)
        {
            world.Part<FightsPart>().JoinCompanion(hero, companion);
            return;
        }
        world.Part<FightsPart>().Begin(new(place.Int("leads_to"), [meeting.Own, meeting.Foes])
        {
            Opening = isAmbush ? "fight_ambush" : null, Attacker = hero,
            After = (who, end) =>
            {
                if (end.HasWon)
                {
                    Camps.Beat(who, place);
                    world.Part<QuestsPart>().CountVictory(who, place.Id, end.Monsters);
                }
                else if (!end.IsUndone && Travel.LandOf(who) == land) end.Place = Ways.TownBehind(who, land);
            },
        });
    }
}
