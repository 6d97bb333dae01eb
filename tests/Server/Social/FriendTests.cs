/*
 * Plays friendship, gifts and letters by sending the requests a client would send and checking
 * answers, lists and purse. Each test gets a fresh village with Anna and Boris in it, since the
 * constructor runs before each one. Later checks in a test build on the state its earlier requests
 * left, so their order counts.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>Friends, gifts and letters.</summary>
public sealed class FriendTests
{
    private const int Alda = 9001, WarmSocks = 603;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public FriendTests() => (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));

    /// <summary>
    /// The answer is returned whole because the tests tell the cases apart by Success and by
    /// Message, which is null for an offer just made.
    /// </summary>
    private static BooleanStringMessage Befriend(Visitor who, int other) => who.Ask<BooleanStringMessage>(INVITE_FRIEND_REQUEST, new SingleIntMessage(other), INVITE_FRIEND_RESPONCE);

    private static FriendMessage[] FriendsOf(Visitor who) =>
        [.. who.Ask<FriendListResponseMessage>(FRIENDS_LIST_REQUEST, new SingleIntMessage(who.Hero.UserId), FRIENDS_LIST_RESPONCE).Friends];

    [Fact]
    public void Friendship_takes_two_and_ends_for_both()
    {
        Assert.True(Befriend(_anna, _boris.Hero.UserId).Success);
        Assert.Contains("thinking", Befriend(_anna, _boris.Hero.UserId).Message);
        var offer = Assert.Single(FriendsOf(_boris));
        Assert.NotNull(offer.PromptId);
        // Anna looks at Boris's list here: an offer still waiting is shown to him but not to her.
        Assert.Empty(_anna.Ask<FriendListResponseMessage>(FRIENDS_LIST_REQUEST, new SingleIntMessage(_boris.Hero.UserId), FRIENDS_LIST_RESPONCE).Friends);
        Assert.Empty(FriendsOf(_anna));

        _boris.Say(CONFIRM_FRIEND_REQUEST, new TwoIntMessage(0, 1)); // a click on the name has no offer's number
        // A PromptId marks an entry as an open offer, so null on Boris's side means that the same
        // entry has become a friendship.
        Assert.Equal(("Boris", null), (Assert.Single(FriendsOf(_anna)).Login, FriendsOf(_boris)[0].PromptId));
        _anna.Say(DELETE_FRIEND_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        Assert.Empty(FriendsOf(_boris));
        Assert.False(Befriend(_anna, _anna.Hero.UserId).Success);
    }

    [Fact]
    public void Two_who_ask_each_other_are_friends()
    {
        Assert.Null(Befriend(_anna, _boris.Hero.UserId).Message);
        Assert.Equal("You are friends now", Befriend(_boris, _anna.Hero.UserId).Message);
        Assert.Null(Assert.Single(FriendsOf(_boris)).PromptId);
    }

    [Fact]
    public void A_gift_is_paid_once_and_kept()
    {
        // Adding the difference sets the purse to exactly 3 gold whatever it held before; the
        // socks cost 2, so 1 is left.
        _anna.Hero.Earn(new(Gold: 3 - _anna.Hero.Money.Gold));
        Assert.True(Give(WarmSocks, Alda).Success);
        Assert.Equal(1, _anna.Hero.Money.Gold);
        Assert.False(Give(101, Alda).Success);              // a bow is no gift
        Assert.False(Give(WarmSocks, _anna.Hero.UserId).Success);
        // One gold can't pay for a second pair. Say is used because the reply comes as another
        // response than the one Give waits for, and Single shows that the refusals above did not
        // send it.
        _anna.Say(SEND_GIFT_REQUEST, new SendGiftRequestMessage(Alda, WarmSocks, "again"));
        Assert.Single(_anna.Heard<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE));
        var gift = Assert.Single(_boris.Ask<GiftListResponseMessage>(GIFT_LIST_REQUEST, new SingleIntMessage(Alda), GIFT_LIST_RESPONCE).Gifts);
        Assert.Equal(("Anna", "for you"), (gift.Login, gift.Description));
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Contains(_anna.Lines(), line => line.Who == "Alda");

        BooleanStringMessage Give(int thing, int to) => _anna.Ask<BooleanStringMessage>(SEND_GIFT_REQUEST, new SendGiftRequestMessage(to, thing, "for you"), SEND_GIFT_RESPONSE);
    }

    [Fact]
    public void A_hero_is_found_without_the_dots_of_his_name_and_nobody_else_can_have_it()
    {
        // Join is evaluated first, so the hero exists when the search runs. The search has a
        // leading space, a small first letter and е for ё, and still has to find her.
        Assert.Equal(_village.Join("Дарёна").Hero.UserId, _village.World.Part<CrowdPart>().Find(" дарена")?.Id);
        Assert.ThrowsAny<InvalidOperationException>(() => _village.Join("Дарена"));
    }

    [Theory]
    [InlineData("Ксения", "Ksenia")]
    [InlineData("Ксения", "kseniya ")]
    [InlineData("Yuri", "Юрий")]
    [InlineData("Martha", "марта")]
    public void A_letter_in_the_other_alphabet_is_told_who_may_be_meant(string name, string written)
    {
        _village.Join(name);
        Assert.EndsWith($"Did you mean {name}?", _anna.Ask<BooleanStringMessage>(OFFLINE_MESSAGE_COST_REQUEST, new TextMessage(written), OFFLINE_MESSAGE_RESPONSE).Message);
    }

    [Fact]
    public void A_letter_to_nobody_costs_nothing()
    {
        _anna.Hero.Earn(new(Gold: 1));
        // Earn adds to what is there, so the sum is read afterwards and compared as a difference.
        var gold = _anna.Hero.Money.Gold;
        Assert.False(Write("Nobody", "Hello").Success);
        Assert.False(Write("Boris", new('a', 1001)).Success);
        Assert.False(Write("Boris", "  ").Success);
        Assert.Equal(gold, _anna.Hero.Money.Gold);
        // Small letters in the name still reach Boris, and this is the first letter that is
        // charged: 0.1 gold.
        Assert.True(Write("boris", "Dear Boris").Success);
        Assert.Equal(gold - 0.1m, _anna.Hero.Money.Gold);
        Assert.Contains((EChatMessageType.MSG_PRIVATE, "Anna", "Dear Boris"), _boris.Lines());

        BooleanStringMessage Write(string to, string letter) => _anna.Ask<BooleanStringMessage>(OFFLINE_MESSAGE_REQUEST, new TwoStringMessage(to, letter), OFFLINE_MESSAGE_RESPONSE);
    }

    [Fact]
    public void The_gold_of_a_day_buys_a_letter_and_flowers()
    {
        const int flowers = 602;
        // Exactly 1 gold to start with: the letter takes 0.1, and the flowers must be payable from
        // the 0.9 left.
        _anna.Hero.Earn(new(Gold: 1 - _anna.Hero.Money.Gold));
        Assert.True(_anna.Ask<BooleanStringMessage>(OFFLINE_MESSAGE_REQUEST, new TwoStringMessage("Boris", "Look out of the window"), OFFLINE_MESSAGE_RESPONSE).Success);
        Assert.True(_anna.Ask<BooleanStringMessage>(SEND_GIFT_REQUEST, new SendGiftRequestMessage(_boris.Hero.UserId, flowers, ""), SEND_GIFT_RESPONSE).Success);
    }
}
