/*
 * Sends thousands of random requests to a village and checks that it logs no failure and keeps
 * serving its players. The first test sends well-formed messages from two heroes who are led from
 * place to place; the second sends frames damaged by Spoil, from guests and from a returning hero.
 * Nonsense fills the messages and takes numbers from Number, which mixes in ids that exist. All of
 * them draw from one seeded Random, so an added or removed draw changes everything after it.
 */
using Ostrel.Server;
using Ostrel.Tests.Social;

namespace Ostrel.Tests;

/// <summary>A client that says whatever comes into its head, in every place and in the middle of fights.</summary>
public sealed class BabbleTests
{
    private static readonly short[] Entry =
    [
        QUIT_REQUEST, LOGOUT_FROM_ACCOUNT, LOGIN_REQUEST, CREATE_CHARACTER_REQUEST, CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST,
        AUTHORIZATION_BY_INTERNAL_ACCOUNT_REQUEST, CLIENT_SOCIAL_AUTHORIZATION_REQUEST, ATTACH_SOCIAL_NETWORK_REQUEST,
    ];
    /// <summary>
    /// Takes the ids that have a message type, less those in Entry. Entry must stay above this
    /// field, because static fields are initialised in the order they are written.
    /// </summary>
    private static readonly short[] Requests =
        [.. Enumerable.Range(0, short.MaxValue).Select(id => (short)id).Where(id => RequestMap.GetTypeById(id) is not null && !Entry.Contains(id))];

    private readonly Village _village = new();
    private readonly Random _chance = new(11);
    private readonly Nonsense _nonsense;
    private readonly Visitor[] _players;

    public BabbleTests()
    {
        // Number reads _players, which is filled on the next line, so it is handed over as a
        // delegate and must not be called before then.
        _nonsense = new(_chance, Number, "", "Grom", "Boris", "Three Hats", "02.03.2026 13:00");
        _players = [_village.Join("Anna"), _village.Join("Boris")];
        foreach (var player in _players)
        {
            player.Hero.Learn(20_000);
            foreach (var kind in _village.World.Kinds.Written) player.Hero.Things.Give(kind.Id, 2);
            player.Say(TARVO3D_USER_DISABLE_TUTORIAL_REQUEST); // the first fight would wait for ever
        }
    }

    [Fact]
    public void Whatever_is_said_the_world_goes_on()
    {
        for (var i = 0; i < 4000; i++)
        {
            var player = _players[_chance.Next(_players.Length)];
            if (i % 10 == 0) Lead(player.Hero);
            if (i % 3 == 0) player.Say(MAP_LOADED_REQUEST);
            var id = Requests[_chance.Next(Requests.Length)];
            player.Say(id, RequestMap.GetTypeById(id) == typeof(EmptyMessage) ? null : _nonsense.Make(RequestMap.GetTypeById(id)!));
            _village.Pass(TimeSpan.FromSeconds(_chance.Next(5)));
            player.Told.Clear();
        }
        // An hour without requests gives fights that are still going on time to end, before the
        // check that nobody is fighting.
        _village.Pass(TimeSpan.FromHours(1));
        Assert.DoesNotContain(_village.Log, line => line.Contains(" failed: "));
        Assert.All(_players, player => Assert.False(FightsPart.IsFighting(player.Hero)));
        Assert.All(_players, player => Assert.InRange(player.Hero.Money.Talls, 0, 100_000));
    }

    /// <summary>Frames that were cut, doubled or changed on their way, from guests and heroes: also those that let people in.</summary>
    [Fact]
    public void Whatever_bytes_arrive_the_others_get_their_answers()
    {
        short[] all = [.. Requests, .. Entry.Except([QUIT_REQUEST])];
        var babbler = Visitor.Guest(_village.World);
        for (var i = 0; i < 4000; i++)
        {
            // The speaker changes every 20 frames: a new guest at 0, 40, 80, and the first player
            // come back at 20, 60, 100. The second player sends no spoiled frames, and his
            // question about the time shows that others are still answered.
            if (i % 20 == 0) babbler = i % 40 == 0 ? Visitor.Guest(_village.World) : _players[0].Return();
            var id = all[_chance.Next(all.Length)];
            babbler.Say(Spoil(Frame.Encode(id, (byte)_chance.Next(256), _nonsense.Make(RequestMap.GetTypeById(id)!))));
            if (i % 40 == 0) Assert.NotNull(_players[1].Ask<SingleLongMessage>(SERVER_DATETIME_REQUEST, null, SERVER_DATETIME_RESPONSE));
        }
        Assert.DoesNotContain(_village.Log, line => line.Contains(" failed: "));
    }

    private byte[] Spoil(byte[] frame)
    {
        // Two of the six draws leave the frame whole, so about a third arrive undamaged. The cut
        // is shorter than the frame and may be empty; the change of length needs a frame of at
        // least 7 bytes.
        switch (_chance.Next(6))
        {
            case 0: return frame[.._chance.Next(frame.Length)];
            case 1: return [.. frame, .. frame];
            case 2:
                frame[3 + _chance.Next(4)] = (byte)_chance.Next(256); // its length
                return frame;
            case 3:
                for (var changes = _chance.Next(1, 5); changes > 0; changes--) frame[_chance.Next(frame.Length)] = (byte)_chance.Next(256);
                return frame;
            default: return frame;
        }
    }

    /// <summary>Somewhere else, so that there is always something to be done.</summary>
    private void Lead(Hero hero)
    {
        TableRow[] places = [.. _village.World.Tables["places"].Rows.Where(place => place["kind"] is not ("camp" or "stop" or "road" or "ground" or "wait"))];
        // The move is posted to the world instead of being made here, and a hero in a fight is
        // left where he is.
        if (!FightsPart.IsFighting(hero)) _village.World.Post(() => _village.World.Part<PlacesPart>().Enter(hero, places[_chance.Next(places.Length)].Id));
    }

    /// <summary>Mostly something that there is.</summary>
    private int Number()
    {
        var (world, hero) = (_village.World, _players[_chance.Next(_players.Length)].Hero);
        // Four draws in ten look up an id in the world, and the other six leave the number to
        // Nonsense. A hero with empty bags gives 0.
        return _chance.Next(10) switch
        {
            3 => hero.UserId,
            4 => hero.Things.Pieces is { Count: > 0 } own ? own[_chance.Next(own.Count)].Id : 0,
            5 => world.Tables["things"].Rows[_chance.Next(100)].Id,
            6 => world.Tables["people"].Rows[_chance.Next(30)].Id,
            _ => Nonsense.NumberFrom(_chance),
        };
    }
}
