/*
 * Keeps friendships between heroes and answers the client's requests about them. An invitation to
 * another player's hero is stored with him as an offer until he answers, while a local hero
 * accepts by himself after a short delay. Accepting leads to Join and deleting to End; both walk
 * through the pairs of Both, one for a local hero and two for a player's, so that the two sides
 * stay in step. Lists are built afresh whenever they are sent, and those of local heroes are
 * worked out from clans and from the players' own lists.
 */
namespace Ostrel.Server;

/// <summary>A hero's friends, and those who would like to be.</summary>
[Saved("friends")]
public sealed class Friends
{
    /// <summary>
    /// User ids, of players' heroes and local heroes alike. Between two players' heroes the entry
    /// is mutual: Join adds it on both sides and End removes it from both.
    /// </summary>
    public List<int> Heroes { get; init; } = [];

    /// <summary>The oldest first.</summary>
    public List<Offer> Offers { get; init; } = [];

    public sealed record Offer(int Id, int From);
}

/// <summary>Friendships: offered, accepted, ended. Each change is sent to both, so that open lists show it.</summary>
public sealed class FriendsPart(World world) : IWorldPart
{
    private static readonly TimeSpan Thinking = TimeSpan.FromSeconds(4);

    private CrowdPart Crowd => world.Part<CrowdPart>();
    private ChatPart Chat => world.Part<ChatPart>();

    public void Answer(RequestTable requests)
    {
        Chat.List(EUserListType.PLAYER_LIST_FRIENDS, hero => hero.Get<Friends>().Heroes.Select(Crowd.Find).OfType<Person>());
        requests.On<SingleIntMessage>(FRIENDS_LIST_REQUEST, (player, who, reply) => reply(FRIENDS_LIST_RESPONCE, ListOf(Crowd.Need(who.Value), player)));
        requests.On<SingleIntMessage>(INVITE_FRIEND_REQUEST, (player, who, reply) =>
        {
            Offer(player.Hero, Crowd.Need(who.Value));
            // Offer refuses people who are already friends, so finding him here means that his own
            // offer was waiting and has just been accepted. A local hero isn't in the list yet,
            // because he joins only after the delay.
            var haveBothAsked = player.Hero.Get<Friends>().Heroes.Contains(who.Value);
            reply(INVITE_FRIEND_RESPONCE, new BooleanStringMessage { Success = true, Message = haveBothAsked ? world.Words(player.Language, "friend_both") : null });
        }).RefusedBy(INVITE_FRIEND_RESPONCE);
        // Value1 is the offer's id, or 0; a Value2 other than 1 declines. Nothing is replied here:
        // the player sees the outcome in the lists that TellLists sends.
        requests.On<TwoIntMessage>(CONFIRM_FRIEND_REQUEST, (player, answer, _) => AnswerOffer(player.Hero, answer.Value1, isAccepted: answer.Value2 == 1));
        requests.On<SingleIntMessage>(DELETE_FRIEND_REQUEST, (player, who, _) => End(player.Hero, who.Value));
    }

    private void Offer(Hero hero, Person to)
    {
        var (mine, name) = (hero.Get<Friends>(), to.Name.In(hero.Language));
        if (to.Id == hero.UserId) throw new Refusal("friend_yourself");
        if (mine.Heroes.Contains(to.Id)) throw new Refusal("friend_already", ("hero", name));
        // Two crossing offers make a friendship at once, instead of leaving one open on each side.
        if (mine.Offers.Find(offer => offer.From == to.Id) is { } theirs) AnswerOffer(hero, theirs.Id, isAccepted: true);
        else if (to.Hero is { } other)
        {
            if (other.Get<Friends>().Offers.Any(offer => offer.From == hero.UserId)) throw new Refusal("friend_asked", ("hero", name));
            // Added at the end, which keeps the oldest first and lets AnswerOffer take the last
            // one as the newest.
            other.Get<Friends>().Offers.Add(new(world.Saves.NewId(), hero.UserId));
            Chat.Whisper(Crowd.Of(hero), other, world.Words("friend_offer", ("hero", hero.Login)));
            TellLists(other);
        }
        else world.Later(Thinking, () =>
        {
            Join(hero, to.Id);
            world.Part<TalkPart>().Reply(to, hero, "pm_greeting");
        });
    }

    /// <param name="id">0 for the newest.</param>
    private void AnswerOffer(Hero hero, int id, bool isAccepted)
    {
        var offers = hero.Get<Friends>().Offers;
        // An offer that is gone, for instance because it was answered twice, is passed over
        // without a refusal.
        if ((id == 0 ? offers.LastOrDefault() : offers.Find(offer => offer.Id == id)) is not { } offer) return;
        offers.Remove(offer);
        if (isAccepted)
        {
            Join(hero, offer.From);
            if (world.HeroOf(offer.From) is { } asked) Chat.Whisper(Crowd.Of(hero), asked, world.Words("friend_now", ("hero", hero.Login)));
        }
        else TellLists(hero);
    }

    private void Join(Hero hero, int other)
    {
        // The check matters when a local hero is asked again before his delay is over: the second
        // Join then adds nothing.
        foreach (var (one, friend) in Both(hero, other))
            if (!one.Get<Friends>().Heroes.Contains(friend)) one.Get<Friends>().Heroes.Add(friend);
        TellBoth(hero, other);
    }

    private void End(Hero hero, int other)
    {
        foreach (var (one, friend) in Both(hero, other)) one.Get<Friends>().Heroes.Remove(friend);
        TellBoth(hero, other);
    }

    /// <summary>Local heroes keep no list of their own.</summary>
    private IEnumerable<(Hero One, int Friend)> Both(Hero hero, int other) =>
        world.HeroOf(other) is { } player ? [(hero, other), (player, hero.UserId)] : [(hero, other)];

    private void TellBoth(Hero hero, int other)
    {
        foreach (var (one, _) in Both(hero, other)) TellLists(one);
    }

    private void TellLists(Hero hero)
    {
        // Without a player there is nobody to send to; the hero's lists have changed all the same.
        if (hero.Player is not { } player) return;
        Chat.TellList(player, EUserListType.PLAYER_LIST_FRIENDS);
        player.Send(FRIENDS_LIST_RESPONCE, ListOf(Crowd.Of(hero), player));
    }

    /// <summary>Offers are the business of the one who got them.</summary>
    private FriendListResponseMessage ListOf(Person who, Player reader)
    {
        var offers = who.Hero is { } hero && hero == reader.Hero ? hero.Get<Friends>().Offers : [];
        return new()
        {
            Userid = who.Id,
            Friends = [.. offers.Select(offer => Row(offer.From, offer.Id)).Concat(FriendsOf(who).Select(friend => Row(friend, null))).OfType<FriendMessage>()],
        };

        // An id that the crowd doesn't find gives null, which OfType above drops. PromptId is set
        // for offers alone, and that tells them from friends.
        FriendMessage? Row(int id, int? offer) => Crowd.Find(id) is { } friend
            ? new() { UserId = id, PromptId = offer, Login = friend.Name.In(reader.Language), Avatar = friend.Avatar, Level = friend.Level } : null;
    }

    /// <summary>Friends of a local hero are those of his clan, and the players who call him one.</summary>
    private IEnumerable<int> FriendsOf(Person who)
    {
        if (who.Hero is { } hero) return hero.Get<Friends>().Heroes;
        // Players' heroes in the clan are left out here, because the next line adds those who list
        // him; otherwise one could appear twice.
        var clan = world.Get<Clans>().Of(who.Id)?.Members.Keys.Where(member => member != who.Id && world.HeroOf(member) is null) ?? [];
        return clan.Concat(world.Heroes.Where(other => other.Get<Friends>().Heroes.Contains(who.Id)).Select(other => other.UserId));
    }
}
