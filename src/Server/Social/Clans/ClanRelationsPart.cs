/*
 * Keeps how clans stand to each other and answers the requests to show or change it. A worse
 * relation goes straight to Relate; a better one becomes an entry in Clans.Offers, which waits for
 * an answer from the other clan or, if that clan is local, for a timer. Both end in Agree, which
 * takes the offer out of the list before it calls Relate, so an offer counts once at most.
 * Refusals are thrown before a new offer or relation is stored, and ClanHall passes on the news.
 */
namespace Ostrel.Server;

/// <summary>How clans get on. A worse relation begins at once, a better one needs a yes.</summary>
public sealed class ClanRelationsPart : IWorldPart
{
    /// <summary>
    /// Kinds of rows in the answer, sent in IsConfirmed. The client gets these numbers, so they
    /// have to stay as they are.
    /// </summary>
    private const int Signed = 1, OurHeading = 2, Ours = 3, TheirHeading = 4, Theirs = 5;
    private static readonly TimeSpan Thinking = TimeSpan.FromMinutes(10), Breath = TimeSpan.FromSeconds(5);

    private readonly World _world;
    private readonly ClanHall _hall;

    public ClanRelationsPart(World world)
    {
        (_world, _hall) = (world, new(world));
        // Offers that exist already get their timer here, and it runs the full ten minutes again.
        foreach (var offer in Clans.Offers) Expect(offer);
    }

    private Clans Clans => _world.Get<Clans>();

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(CLAN_RELATIONS_REQUEST, (player, clan, reply) =>
            reply(CLAN_RELATIONS_RESPONCE, RelationsOf(Clans.Find(clan.Value) ?? throw new Refusal("clan_no_right"), player.Language)));
        requests.Do<TwoIntMessage>(CHANGE_CLAN_RELATION_REQUEST, CHANGE_CLAN_RELATION_RESPONCE, (player, change) =>
            Change(Clans.Need(player.UserId, ClanRight.Diplomacy), change.Value1, (ClanRelationKind)change.Value2));
        // Any value but 1 is a no, or a withdrawal if the offer is the clan's own.
        requests.Do<TwoIntMessage>(ACCEPT_AGREEMENT_REQUEST, ACCEPT_AGREEMENT_RESPONCE, (player, answer) =>
            AnswerOffer(Clans.Need(player.UserId, ClanRight.Diplomacy), answer.Value1, isAccepted: answer.Value2 == 1));
    }

    private void Change(Clan own, int otherId, ClanRelationKind kind)
    {
        var other = Clans.Find(otherId);
        if (other is null || other == own) throw new Refusal("attack_own_clan");
        // The kind was cast from a number of the client, and a cast lets undefined values through.
        if (!Enum.IsDefined(kind)) throw new Refusal("clan_no_right");
        var now = Clans.Between(own.Id, other.Id);
        if (kind == now) throw new Refusal("relation_as_it_is");
        if (kind == ClanRelationKind.OneClan) throw new Refusal("relation_stay_apart");
        // A new wish replaces the clan's earlier offer to the same clan, so one at most is open in
        // each direction.
        Clans.Offers.RemoveAll(offer => offer.From == own.Id && offer.To == other.Id);
        if (kind > now) // the worse, the higher
        {
            // An offer of the other side goes too: accepted later, it would undo the worse
            // relation that begins now.
            Clans.Offers.RemoveAll(offer => offer.From == other.Id && offer.To == own.Id);
            Relate(own, other, kind);
            return;
        }
        if (other.IsLocal && ReasonAgainst(own, other, kind, now) is { } reason) throw reason;
        var offer = new Clans.Offer(_world.Saves.NewId(), own.Id, other.Id, kind);
        Clans.Offers.Add(offer);
        Expect(offer);
        _hall.Tell(other, $"relation_offer_{(int)kind}", own);
        if (other.IsLocal) _hall.Tell(own, "relation_considered", other, words: ("count", (int)Thinking.TotalMinutes));
        _hall.Changed();
    }

    /// <summary>Both clans are told how they get on now. Peace calls off what was announced.</summary>
    public void Relate(Clan one, Clan other, ClanRelationKind kind)
    {
        Clans.Relate(one.Id, other.Id, kind);
        // An attack may have been announced by either side, so both directions are searched.
        if (kind <= ClanRelationKind.Neutrality) Clans.Attacks.RemoveAll(attack => (attack.Attacker, attack.Defender) == (one.Id, other.Id) || (attack.Attacker, attack.Defender) == (other.Id, one.Id));
        _hall.Tell(one, $"relation_now_{(int)kind}", other);
        _hall.Tell(other, $"relation_now_{(int)kind}", one);
        _hall.Changed();
        if (kind == ClanRelationKind.War)
            foreach (var clan in new[] { one, other }) _world.Later(Breath, () => TalkOfWar(clan));
    }

    /// <summary>Lets a local member say something about the war, if there is a player to hear it.</summary>
    private void TalkOfWar(Clan clan)
    {
        // The speaker is the first member without a hero who is awake. Nothing is said if there is
        // none, or if no member's hero has a player.
        Person[] people = [.. _hall.PeopleOf(clan)];
        var crowd = _world.Part<CrowdPart>();
        if (people.Any(member => member.Hero?.Player is not null) && Array.Find(people, member => member.Hero is null && !crowd.IsAsleep(member)) is { } local)
            _world.Part<TalkPart>().Speak(local, Ear.Question, new(About: "war"), EChatMessageType.MSG_CLAN, listeners: people);
    }

    /// <summary>Local clans think about it for a while. What they had against it they have said at once.</summary>
    private void Expect(Clans.Offer offer)
    {
        // Offers to other clans get no timer and wait for an answer.
        if (Clans.Find(offer.To) is { IsLocal: true }) _world.Later(Thinking, () => Agree(offer));
    }

    /// <summary>What a local clan has against a better relation.</summary>
    private Refusal? ReasonAgainst(Clan own, Clan other, ClanRelationKind kind, ClanRelationKind now)
    {
        // An alliance is possible from neutrality only, and for a clan with at least half the
        // local clan's rating: against 1000, 499 is refused and 500 is enough.
        if (kind == ClanRelationKind.Alliance)
            return now != ClanRelationKind.Neutrality ? new("relation_peace_first") : own.Rating < other.Rating / 2 ? new("relation_too_small", ("count", other.Rating / 2)) : null;
        // For any other kind the latest battle between the two counts. If the asking clan attacked
        // in it, the local clan refuses; if the local clan did, or they never fought, it has no
        // objection.
        var last = Clans.Battles.FindLast(battle => battle.IsBetween(own.Id, other.Id));
        return last is not null && last.Attacker != other.Id ? new("relation_last_word") : null;
    }

    private void AnswerOffer(Clan own, int id, bool isAccepted)
    {
        // The clan that was asked may accept or decline. The one that asked may only withdraw, so
        // accepting its own offer ends here as if there were none.
        if (Clans.Offers.Find(offer => offer.Id == id && (offer.To == own.Id || !isAccepted && offer.From == own.Id)) is not { } offer) throw new Refusal("offer_gone");
        if (isAccepted)
        {
            Agree(offer);
            return;
        }
        Clans.Offers.Remove(offer);
        // Only a declined offer is reported to the other clan; a withdrawn one just vanishes from
        // the lists.
        if (offer.To == own.Id && Clans.Find(offer.From) is { } asked) _hall.Tell(asked, "relation_declined", own);
        _hall.Changed();
    }

    private void Agree(Clans.Offer offer)
    {
        // Remove is also the test whether the offer still stands. A timer whose offer was
        // answered, withdrawn or replaced meanwhile finds nothing to remove and does nothing.
        if (Clans.Offers.Remove(offer) && Clans.Find(offer.From) is { } one && Clans.Find(offer.To) is { } other) Relate(one, other, offer.Kind);
    }

    private ClanRelationsResponseMessage RelationsOf(Clan clan, string language)
    {
        // Relations in force come first, then the clan's own offers, then those made to it. A
        // heading is a row with nothing but its kind, and is left out when no offers follow it.
        var (ours, theirs) = (Clans.Offers.Where(offer => offer.From == clan.Id).ToArray(), Clans.Offers.Where(offer => offer.To == clan.Id).ToArray());
        return new()
        {
            ClanId = clan.Id, ClanName = clan.Name.In(language),
            Relations =
            [
                .. Clans.All.Where(other => other != clan).Select(other => Row(other.Id, Clans.Between(clan.Id, other.Id), Signed)),
                .. ours.Length > 0 ? [new ClanRelation { IsConfirmed = OurHeading }] : Array.Empty<ClanRelation>(),
                .. ours.Select(offer => Row(offer.To, offer.Kind, Ours, offer.Id)),
                .. theirs.Length > 0 ? [new ClanRelation { IsConfirmed = TheirHeading }] : Array.Empty<ClanRelation>(),
                .. theirs.Select(offer => Row(offer.From, offer.Kind, Theirs, offer.Id)),
            ],
        };

        // The id is set for offers only, and is the one by which AnswerOffer finds them.
        ClanRelation Row(int other, ClanRelationKind kind, int row, int? offer = null) => new()
        {
            Id = offer, ClanId = other, ClanName = Clans.Find(other)?.Name.In(language), IconCode = Clans.Find(other)?.Emblem, RelationId = (int)kind, IsConfirmed = row,
        };
    }
}
