/*
 * Checks what goes into and out of a clan's treasury: silver, crystals and things. The constructor
 * founds a clan with Anna, takes Boris in as an ordinary member and brings both to the hall. The
 * tests then send the messages of a player and compare purses, the clan's silver and the vault
 * before and after. Do presses a button on a thing, and Look tells which buttons a player is
 * offered for it.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class TreasuryTests
{
    private const int HallOfBanners = 83, Sword = 109, TealSplinter = 1112;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public TreasuryTests()
    {
        (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));
        // The order matters: the clan must exist before its id can be read, and Boris is made a
        // candidate before he asks to enter.
        _anna.Ask<BooleanStringMessage>(CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = "Three Hats" }, CREATE_CLAN_RESPONCE);
        _anna.Ask<BooleanStringMessage>(ADD_CANDIDATE_REQUEST, new TextMessage("Boris"), ADD_CANDIDATE_RESPONCE);
        _boris.Ask<BooleanStringMessage>(ENTERCLAN_REQUEST, new SingleIntMessage(Own.Id), CLAN_RESPONCE);
        foreach (var member in new[] { _anna, _boris }) _village.World.Part<PlacesPart>().Enter(member.Hero, HallOfBanners);
    }

    /// <summary>
    /// Found through Anna's membership at each call, so it can't be used any more once she has left
    /// the clan.
    /// </summary>
    private Clan Own => _village.World.Get<Clans>().Of(_anna.Hero.UserId)!;
    private Shelf Vault => TreasuryWindow.Of(_village.World, Own);

    /// <summary>
    /// Covers a negative gift, nothing, no number at all and more than he owns. NaN needs its own
    /// case because every comparison with it is false, so a check such as "silver &lt;= 0" would
    /// let it through.
    /// </summary>
    [Theory]
    [InlineData(-5f)]
    [InlineData(0f)]
    [InlineData(float.NaN)]
    [InlineData(100_000f)]
    public void Nobody_gives_what_he_has_not(float silver)
    {
        var before = _boris.Hero.Money.Talls;
        _boris.Say(CLAN_DONATE_REQUEST, new UserCashMessage { Talls = silver });
        Assert.Equal((before, 0m), (_boris.Hero.Money.Talls, Own.Silver));
    }

    [Fact]
    public void A_gift_to_the_clan_is_seen_by_all()
    {
        var before = _boris.Hero.Money.Talls;
        _boris.Say(CLAN_DONATE_REQUEST, new UserCashMessage { Talls = 2.5f });
        // 2.5 is exact as a float and as a decimal, so both can be compared without rounding.
        // Anna's message is read, not the giver's, to show that others are told.
        Assert.Equal((before - 2.5m, 2.5f), (_boris.Hero.Money.Talls, _anna.Heard<ClanCashMessage>(CLAN_TREASURY_INFO_RESPONSE).Last().ClanTalls));
        _boris.Hero.Things.Give(TealSplinter, 3);
        // Only 2 of his 3 splinters are put in, so the clan's count must follow the quantity and
        // not the whole pile.
        Assert.True(Do(_boris, _boris.Hero.Things.Pieces.First(piece => piece.Thing == TealSplinter).Id, EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS, EThingContextWindow.WINDOW_PUT_CRISTALLS_IN_CLAN_TREASURY, 2).Success);
        Assert.Equal(2, Own.Crystals);
    }

    /// <summary>A founder who lets others fill the treasury, sends them away and leaves would be paid for nothing.</summary>
    [Fact]
    public void What_local_members_have_put_in_is_nobodys_wages()
    {
        // The clan is held on to here, because Own finds nothing after Anna has gone.
        var (own, silver) = (Own, _anna.Hero.Money.Talls);
        own.Earn(_village.World, silver: 240, fromLocals: true);
        _anna.Say(CLAN_DONATE_REQUEST, new UserCashMessage { Talls = 20 });
        own.Pay(_village.World, silver: 10);
        _boris.Ask<BooleanStringMessage>(LEAVECLAN_REQUEST, new OptionalIntMessage(), CLAN_RESPONCE);
        // Anna leaves last, with 240 + 20 - 10 = 250 in the treasury. She gets back her own 20,
        // which makes her purse what it was, and the other 230 go to nobody.
        _anna.Ask<BooleanStringMessage>(LEAVECLAN_REQUEST, new OptionalIntMessage(), CLAN_RESPONCE);
        Assert.Equal((silver, 0m), (_anna.Hero.Money.Talls, own.Silver));
    }

    [Fact]
    public void Only_its_keeper_gives_out_what_lies_in_the_vault()
    {
        _anna.Say(GET_TAB_CONTENT_REQUEST, new GetTabContentRequestMessage((int)EThingTabType.EQUIPMENT_TAB));
        // Opening the bag afterwards must not make the server forget that Anna has the treasury
        // open: she still gets the new list when Boris puts something in.
        _anna.Say(GET_TAB_CONTENT_REQUEST, new GetTabContentRequestMessage((int)EThingTabType.EQUIPMENT_TAB) { WindowId = (int)EThingContextWindow.WINDOW_INVENTORY }); // the bag, over the treasury
        var sword = _boris.Hero.Things.Give(Sword);
        Assert.True(Do(_boris, sword.Id, EThingActionButton.CLAN_TREASURY_PUT, EThingContextWindow.WINDOW_PUT_THINGS_IN_CLAN_TREASURY).Success);
        var kept = Assert.Single(Vault.Pieces);
        Assert.Equal(kept.Id, Assert.Single(_anna.Heard<ShopTabContentResponseMessage>(CLAN_TREASURY_RESPONSE).Last().Items).ShopItemId); // Anna's open list shows it
        Assert.Equal(kept.Id, Assert.Single(_boris.Ask<ShopTabContentResponseMessage>(GET_TAB_CONTENT_REQUEST, new GetTabContentRequestMessage((int)EThingTabType.EQUIPMENT_TAB), CLAN_TREASURY_RESPONSE).Items).ShopItemId);
        // No button is offered to Boris, and the next line presses one all the same, to show that
        // the server refuses it too.
        Assert.Equal(0, Look(_boris, kept.Id));
        Assert.False(Do(_boris, kept.Id, EThingActionButton.CLAN_TREASURY_SELL).Success);
        Assert.Equal((int)(EThingActionButton.CLAN_TREASURY_SELL | EThingActionButton.CLAN_TREASURY_GIVE), Look(_anna, kept.Id));
        // The refused gift must leave the sword in the vault, or the same id could not be given to
        // Boris next.
        Assert.False(Do(_anna, kept.Id, EThingActionButton.CLAN_TREASURY_GIVE, to: 9004).Success);
        Assert.True(Do(_anna, kept.Id, EThingActionButton.CLAN_TREASURY_GIVE, to: _boris.Hero.UserId).Success);
        Assert.Empty(Vault.Pieces);
        Assert.Contains(_boris.Hero.Things.Pieces, piece => piece.Thing == Sword);
        Assert.Contains(_boris.Lines(), line => line.Who == "Anna" && line.Text!.Contains("gives you"));
    }

    private static int Look(Visitor who, int id) =>
        who.Ask<ContextInventoryThingHintResponseMessage>(CONTEXT_CLAN_TREASURY_THING_HINT_REQUEST, new SingleIntMessage(id), CONTEXT_CLAN_TREASURY_THING_HINT_RESPONSE).ActionMask;

    private static ThingContextActionResponseMessage Do(Visitor who, int id, EThingActionButton button,
        EThingContextWindow window = EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, int? quantity = null, int? to = null) =>
        who.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage
        {
            Id = id, ButtonId = (int)button, WindowId = (int)window, TabId = (int)EThingTabType.EQUIPMENT_TAB, Quantity = quantity, AdditionalInt = to,
        }, THING_CONTEXT_ACTION_RESPONSE);
}
