namespace Ostrel.Server;

/// <summary>The purse of a clan, and its members who are at hand. What else lies in the treasury, <see cref="TreasuryWindow"/> shows.</summary>
public sealed class TreasuryPart(World world) : IWorldPart
{
    private const decimal MostAtOnce = 1_000_000;

    private Clans Clans => world.Get<Clans>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    public void Answer(RequestTable requests)
    {
        var windows = world.Part<ThingWindowsPart>();
        var treasury = new TreasuryWindow(world);
        windows.AddToPlaces("treasury_list", treasury);
        windows.Add(EThingContextWindow.WINDOW_PUT_THINGS_IN_CLAN_TREASURY, new IntoTreasuryWindow(world, treasury), at: "treasury_put");
        windows.Add(EThingContextWindow.WINDOW_PUT_CRISTALLS_IN_CLAN_TREASURY, new CrystalsWindow(world), at: "treasury_put");
        requests.On<SingleIntMessage>(CONTEXT_CLAN_TREASURY_THING_HINT_REQUEST, (player, piece, reply) => reply(CONTEXT_CLAN_TREASURY_THING_HINT_RESPONSE, treasury.Look(player, piece.Value)));
        requests.Do<UserCashMessage>(CLAN_DONATE_REQUEST, CLAN_DONATE_RESPONCE, (player, cash) => Donate(player.Hero, cash.Talls ?? 0));
        requests.On<EmptyMessage>(TARVO3D_GET_SOME_CLAN_ON_LOCATION_LIST_REQUEST, (player, _, reply) => reply(TARVO3D_GET_SOME_CLAN_ON_LOCATION_LIST_RESPONSE, new ListIntStringMessage
        {
            Value = [.. Here(player).Select(member => new IntStringMessage { IntValue = member.Id, StringValue = member.Name.In(player.Language) })],
        }));
    }

    /// <summary>Tells all members what is in the clan's purse: any of them may have the treasury open.</summary>
    public static void TellPurse(World world, Clan clan)
    {
        foreach (var player in clan.Members.Keys.Select(world.Find).OfType<Player>()) TellPurse(player, clan);
    }

    public static void TellPurse(Player player, Clan clan) =>
        player.Send(CLAN_TREASURY_INFO_RESPONSE, new ClanCashMessage { ClanTalls = (float)clan.Silver, ClanCrystals = clan.Crystals });

    /// <summary>Gives the last member what players have put into the treasury. Crystals become splinters again.</summary>
    internal static void HandOver(World world, Clan clan, Hero to)
    {
        var (silver, crystals, vault) = (clan.Silver - clan.SilverOfLocals, clan.Crystals, TreasuryWindow.Of(world, clan));
        clan.Pay(world, clan.Silver, crystals);
        to.Earn(new(Silver: silver));
        if (crystals > 0) to.Things.Give(MinePart.Splinter, crystals);
        foreach (var piece in vault.Pieces) vault.Move(piece.Id, to.Things, piece.Quantity);
    }

    private void Donate(Hero hero, float amount)
    {
        var clan = Clans.Need(hero.UserId);
        if (!float.IsFinite(amount) || amount <= 0 || amount > (float)MostAtOnce) throw new Refusal("messages.errors.dialogs.invalid_value");
        var silver = Math.Round((decimal)amount, 2);
        hero.Pay(new(Silver: silver));
        clan.Earn(world, silver);
    }

    /// <summary>Players of the clan who are in the same place. Local heroes bring what they need.</summary>
    private IEnumerable<Person> Here(Player player) => Crowd.PlayersIn(Crowd.PlaceOf(Crowd.Of(player.Hero)))
        .Where(other => Clans.Of(player.UserId) is { } own && own.Has(other.UserId)).Select(other => Crowd.Of(other.Hero));
}
