namespace Ostrel.Server;

/// <summary>Things that help on the way: scrolls, a spyglass, something to drink. They lie on the travel map's own buttons.</summary>
public sealed class RoadThingsPart(World world) : IWorldPart
{
    /// <summary>The client's numbers of the two buttons: things for the journey, and what works at once.</summary>
    private const int Journey = 1, AtOnce = 2;

    /// <summary>The things that the hero's player has on the buttons.</summary>
    private sealed class Keys
    {
        public List<Piece> Pieces { get; set; } = [];
    }

    private BagPart Bag => world.Part<BagPart>();

    public void Answer(RequestTable requests) => Bag.Uses.Add("look", (hero, _) => LookAround(hero), lasts: true);

    /// <summary>Sends all buttons anew.</summary>
    public void Show(Player player)
    {
        player.Hero.Now<Keys>().Pieces = [];
        Refresh(player);
    }

    public void TurnEnds()
    {
        foreach (var player in world.Players)
            if (world.Part<TravelPart>().LandOf(player.Hero) is not null && !FightsPart.IsFighting(player.Hero)) Refresh(player);
    }

    private void Refresh(Player player)
    {
        var (keys, now) = (player.Hero.Now<Keys>(), player.Hero.Things.Pieces.Where(piece => Bag.Uses.Has(world.Kinds[piece.Thing])).ToList());
        var changes = now.Except(keys.Pieces).Concat(keys.Pieces.Where(old => !now.Exists(piece => piece.Id == old.Id)).Select(old => old with { Quantity = 0 })).ToArray();
        keys.Pieces = now;
        if (changes.Length > 0) player.Send(REFRESH_USED_THING_PANEL_RESPONSE, new UpdateButtonsResponseMessage { Buttons = [.. changes.Select(piece => KeyOf(piece, player.Language))] });
    }

    private UpdateButtonMessage KeyOf(Piece piece, string language)
    {
        var kind = world.Kinds[piece.Thing];
        return new()
        {
            Id = piece.Id, RefreshType = int.MaxValue, Name = kind.Name(language), Image = $"item{kind.Id}", Tarvo3DcombatIconAtlasId = kind.Id, Count = piece.Quantity,
            CanActivate = true, Enabled = true, Phase = 3, Turn = kind.Gives.Keys.Any(word => word is "life" or "mana" or "rest") ? AtOnce : Journey,
        };
    }

    /// <summary>Sends all others who are on the way in the same land.</summary>
    private void LookAround(Hero hero)
    {
        if (hero.Player is not { } player || world.Part<TravelPart>().LandOf(hero) is not { } land) throw new Refusal("thing_on_the_way");
        var crowd = world.Part<CrowdPart>();
        var here = land.Places.Select(place => place.Id).Append(land.Map.Id).ToHashSet();
        player.Send(SPYGLASS_RESPONCE, new SpyGlassResponseMessage
        {
            Users = [.. crowd.Awake.Where(who => who.Id != hero.UserId && here.Contains(crowd.PlaceOf(who))).Select(who => new SpyGlassInfoMessage
            {
                User = crowd.RowOf(who, player.Language), InCombat = who.Hero is { } other && FightsPart.IsFighting(other), HasTeam = world.Part<TroopsPart>().Of(who.Id) is not null,
            })],
        });
    }
}
