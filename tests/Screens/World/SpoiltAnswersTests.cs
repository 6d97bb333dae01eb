/*
 * Leads the client to a town, a travel map or a fight and then sends it four rounds of a hundred
 * senseless answers. Genuine messages are caught by listeners on the way there; half of the
 * answers sent are spoilt copies of these, the rest are made up from the type of a random id.
 * After each message the memory allocated is checked, each round ends with a new sign-in, and at
 * the end the logged errors may hold no exception but the "Invalid" ones.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

/// <summary>A server that says whatever comes into its head, in every place and in a fight: the game bears it, and stays small.</summary>
public sealed class SpoiltAnswersTests : IDisposable
{
    private const int Vault = 9002, Hound = 42, Rounds = 4, Messages = 100;
    /// <summary>
    /// Limit for one message and its two turns: 200 &lt;&lt; 20 is 209,715,200 bytes.
    /// </summary>
    private const long MostBytes = 200 << 20;

    /// <summary>These lead elsewhere, and there would be nothing left to spoil.</summary>
    private static readonly short[] Leading = [MAP_RESPONCE, GAMEKEY_EXPIRED_RESPONSE, SOCIAL_AUTHORIZATION_RESPONSE];
    /// <summary>
    /// Tries the ids from 0 to 32766 and keeps those with a known message type that aren't in
    /// Leading, so a newly mapped answer joins the test by itself.
    /// </summary>
    private static readonly short[] Answers =
        [.. Enumerable.Range(0, short.MaxValue).Select(id => (short)id).Where(id => ResponseMap.GetTypeById(id) is not null && !Leading.Contains(id))];

    private readonly Journey _journey = new();
    /// <summary>
    /// The fixed seed makes a failure repeatable. The choice of messages and their content draw
    /// from this one sequence, so an added draw changes everything after it.
    /// </summary>
    private readonly Random _chance = new(7);
    /// <summary>
    /// The first genuine message seen for each id, as TryAdd keeps what is there.
    /// </summary>
    private readonly Dictionary<short, object> _true = [];

    public void Dispose() => _journey.Dispose();

    [Theory]
    [InlineData("town")]
    [InlineData("map")]
    [InlineData("fight")]
    public void Whatever_a_server_says_the_game_goes_on(string scene)
    {
        // The listeners must be in place before Lead, whose messages are the ones worth spoiling.
        // Messages without content are passed over.
        foreach (var id in Answers)
            _journey.Get<INetworkConnection>().AddMessageListener(id, message => { if (message is not null) _true.TryAdd(id, message); });
        Lead(scene);
        var hero = _journey.Hero.UserId;
        _journey.Hero.Send(USER_REFRESH_TIMEUNITS_RESPONSE, new RefreshTimeUnitsResponseMessage { MaxTimeUnits = 357_133_942 }); // this once took all memory
        // About one number in eight is the hero's own id, so that some of the nonsense concerns
        // him and isn't just dropped as unknown.
        var nonsense = new Nonsense(_chance, () => _chance.Next(8) == 0 ? hero : Nonsense.NumberFrom(_chance), "", "Grom", "things.id1", "{0}", new('a', 3000));
        for (var round = 0; round < Rounds; round++)
        {
            for (var i = 0; i < Messages; i++)
            {
                var (id, message) = i % 2 == 0 && _true.Count > 0 ? Spoil(nonsense) : Make(nonsense);
                // Counts what this thread allocates, including what is freed again, so a short
                // burst is noticed as well as a leak.
                var before = GC.GetAllocatedBytesForCurrentThread();
                _journey.Hero.Send(id, message);
                _journey.Turn(2, 1 / 30.0);
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, MostBytes);
            }
            _journey.SignInAgain(_ => { });
        }
        Assert.DoesNotContain(_journey.ExpectErrors(), error => error.Contains("Exception: ", StringComparison.Ordinal) && !error.Contains("Invalid ", StringComparison.Ordinal)); // races and genders that there aren't are named
    }

    private (short, object) Spoil(Nonsense nonsense)
    {
        var (id, message) = _true.ElementAt(_chance.Next(_true.Count));
        return (id, nonsense.Spoil(message));
    }

    private (short, object?) Make(Nonsense nonsense)
    {
        var id = Answers[_chance.Next(Answers.Length)];
        var type = ResponseMap.GetTypeById(id)!;
        // An EmptyMessage has no fields to fill and is sent as null.
        return (id, type == typeof(EmptyMessage) ? null : nonsense.Make(type));
    }

    /// <summary>
    /// Nothing needs doing for "town", where the journey begins. The fight is awaited up to its
    /// first round, so that the nonsense meets a running fight and not a loading screen.
    /// </summary>
    private void Lead(string scene)
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        if (scene == "map") _journey.Click("undergroundGate_l").Until(() => _journey.Stage.Find<TravelMap>() is not null);
        if (scene != "fight") return;
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of([new MonsterKind(world.Tables["monsters"].Find(Hound)!)])]));
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading);
    }
}
