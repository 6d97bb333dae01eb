/*
 * Shows and changes what a clan's treasury holds, through three windows. TreasuryWindow works on
 * the clan's shelf, where keepers sell, give out or restore pieces. The other two start from the
 * hero's own things: IntoTreasuryWindow moves a piece onto that shelf, and CrystalsWindow turns
 * splinters into crystals in the clan's purse. After an action on the shelf, Changed sends tabs
 * and contents anew to the members looking into it.
 */
namespace Ostrel.Server;

/// <summary>What lies in the treasury of the hero's clan. Its keepers sell it, give it out and have it restored.</summary>
public sealed class TreasuryWindow(World world) : IThingWindow
{
    /// <summary>
    /// In crystals of the clan, for one piece. Look shows this price and Act charges it.
    /// </summary>
    private const int RestoringCosts = 1;
    private const EThingActionButton Sell = EThingActionButton.CLAN_TREASURY_SELL, Give = EThingActionButton.CLAN_TREASURY_GIVE, Restore = EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN;

    private Clans Clans => world.Get<Clans>();

    public static Shelf Of(World world, Clan clan) => world.Things.Shelf("treasury", clan.Id);

    public Shelf? ShelfOf(Hero hero) => Clans.Of(hero.UserId) is { } clan ? Of(world, clan) : null;

    public IReadOnlyList<EThingTabType> TabsOf(Hero hero)
    {
        if (Clans.Of(hero.UserId) is not { } clan) throw new Refusal("clan_no_right");
        // Asking for the tabs also sends the purse, so Changed, which comes through here,
        // refreshes silver and crystals as well.
        if (hero.Player is { } player) TreasuryPart.TellPurse(player, clan);
        EThingTabType[] tabs = [.. Of(world, clan).Pieces.Select(piece => world.Kinds[piece.Thing].Tab).Distinct().Order()];
        return tabs.Length > 0 ? tabs : [EThingTabType.EQUIPMENT_TAB];
    }

    public void Show(Player player, EThingTabType tab, int windowId, Reply reply) => reply(CLAN_TREASURY_RESPONSE, new ShopTabContentResponseMessage
    {
        WindowId = windowId, TabId = (int)tab,
        Items = [.. (ShelfOf(player.Hero)?.Pieces ?? []).Select(piece => (Piece: piece, Kind: world.Kinds[piece.Thing])).Where(one => one.Kind.Tab == tab).Select(one => new ShopItemMessage
        {
            ThingInfo = ThingCards.Describe(one.Kind, player.Language), ShopItemId = one.Piece.Id, Quantity = one.Piece.Quantity, CanUse = (int)Fitness.Lacks(player.Hero, one.Kind, one.Piece),
        })],
    });

    /// <summary>Shows the treasury anew to all members who have it open.</summary>
    public void Changed(Clan clan)
    {
        foreach (var (player, tab, id) in world.Part<ThingWindowsPart>().LookingInto(this).Where(look => clan.Has(look.Player.UserId)))
        {
            // Tabs go first, as they may have changed: when the last piece under a tab is gone,
            // the tab is gone too.
            player.Send(THING_TYPE_TABS_RESPONSE, new ThingTypeTabsResponseMessage { WindowId = id, TabIds = [.. TabsOf(player.Hero).Select(one => (int)one)] });
            Show(player, tab, id, player.Send);
        }
    }

    public ContextInventoryThingHintResponseMessage Look(Player player, int id)
    {
        // Any member may look; his rights only decide which buttons the card offers.
        var (clan, piece) = (Clans.Need(player.UserId), ShelfOf(player.Hero)?.Find(id) ?? throw new Refusal("thing_gone"));
        var can = EThingActionButton.NONE;
        if (clan.May(player.UserId, ClanRight.Treasury)) can |= Sell | Give;
        // Wear counts what is left: a piece with 12 of 30 can be restored, one with 30 cannot.
        if (clan.May(player.UserId, ClanRight.TakeOffWorn) && piece.Wear < world.Kinds[piece.Thing].Wear) can |= Restore;
        var card = ThingCards.Describe(player, piece, can);
        card.ClanTreasuryTakeOffWornPrice = RestoringCosts;
        return card;
    }

    public void Act(ThingAction action)
    {
        // The card only offers buttons, so rights are checked again here. Any button but Restore
        // needs the Treasury right, even one that the switch then refuses.
        var clan = Clans.Need(action.Hero.UserId, action.Button == Restore ? ClanRight.TakeOffWorn : ClanRight.Treasury);
        var (shelf, piece) = (Of(world, clan), Of(world, clan).Find(action.Id) ?? throw new Refusal("thing_gone"));
        var kind = world.Kinds[piece.Thing];
        switch (action.Button)
        {
            case Sell:
                shelf.Take(piece.Id, action.Quantity);
                // The silver goes to the clan and not to the keeper: 4 pieces at 2.5 bring it 10.
                clan.Earn(world, silver: kind.SellPrice.Silver * action.Quantity);
                break;
            case Give:
                // Without a recipient the id is 0. One who is unknown or outside the clan is
                // refused before anything moves.
                var to = world.HeroOf(action.Message.AdditionalInt ?? 0);
                if (to is null || !clan.Has(to.UserId)) throw new Refusal("name_unknown");
                shelf.Move(piece.Id, to.Things, action.Quantity);
                if (to != action.Hero) world.Part<ChatPart>().Whisper(new(action.Hero), to, world.Words("gift_came", ("hero", action.Hero.Login), ("thing", Wording.Of(kind.Name))));
                break;
            case Restore:
                if (piece.Wear >= kind.Wear) throw new Refusal("mend_nothing");
                // Paid after the check for wear, so a whole piece costs nothing, and before Put,
                // so a payment that throws leaves the piece as it was.
                clan.Pay(world, crystals: RestoringCosts);
                world.Things.Put(piece with { Wear = kind.Wear });
                break;
            default:
                throw new Refusal("thing_gone");
        }
        Changed(clan);
    }
}

/// <summary>Gives something of one's own to the clan.</summary>
public sealed class IntoTreasuryWindow(World world, TreasuryWindow treasury) : OwnThingsWindow
{
    public override void Act(ThingAction action)
    {
        var clan = world.Get<Clans>().Need(action.Hero.UserId);
        if (action.Button != EThingActionButton.CLAN_TREASURY_PUT || action.Hero.Things.Find(action.Id) is not { } piece) throw new Refusal("thing_gone");
        // ActionsWith offers no button for such a thing, but a request could still name it.
        if (action.Hero.HasPromised(world.Kinds[piece.Thing])) throw new Refusal("thing_promised");
        action.Hero.Things.Move(action.Id, TreasuryWindow.Of(world, clan), action.Quantity);
        // Changed looks for players by the window object itself, so this must be the instance that
        // TreasuryPart registered.
        treasury.Changed(clan);
    }

    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind) => hero.HasPromised(kind) ? EThingActionButton.NONE : EThingActionButton.CLAN_TREASURY_PUT;
}

/// <summary>Teal splinters become crystals of the clan.</summary>
public sealed class CrystalsWindow(World world) : OwnThingsWindow
{
    /// <summary>Opens where the splinters lie, for nothing else is shown.</summary>
    public override IReadOnlyList<EThingTabType> TabsOf(Hero hero) => [world.Kinds[MinePart.Splinter].Tab];

    public override void Act(ThingAction action)
    {
        var clan = world.Get<Clans>().Need(action.Hero.UserId);
        if (action.Button != EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS || action.Hero.Things.Find(action.Id) is not { Thing: MinePart.Splinter }) throw new Refusal("thing_gone");
        // One splinter makes one crystal, the same rate at which TreasuryPart.HandOver turns them
        // back. The shelf is not touched.
        action.Hero.Things.Take(action.Id, action.Quantity);
        clan.Earn(world, crystals: action.Quantity);
    }

    protected override bool Shows(Hero hero, Piece piece, ThingKind kind) => kind.Id == MinePart.Splinter;
    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind) => EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS;
}
