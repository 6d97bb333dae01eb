/*
 * Sends the hero a call for help in a fight and checks that the box for it appears and leads to a
 * request to join. Call brings the invitation and waits for its text, and Follow clicks the box
 * and looks for the request. Between the two, the tests put an occupation, a change of place or
 * another sign-in.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.World;

namespace Ostrel.Tests.Screens;

/// <summary>A friend's horn is heard whatever one is doing, and can be followed with one click.</summary>
public sealed class HornCallTests : IDisposable
{
    private readonly Journey _journey = new();

    /// <summary>
    /// Each entry becomes a test case through All. The dictionary is static while each test has its
    /// own journey, so the actions take the journey as a parameter.
    /// </summary>
    private static readonly Dictionary<string, Action<Journey>> Doings = new()
    {
        ["nothing"] = _ => { },
        ["talks"] = journey => journey.Click("veda").Until(() => journey.Stage.Find<QuestDialog>() is not null),
        ["looks into the bag"] = journey => journey.Click(journey.Stage.Location()!.LeftBottomMenuScript!.InventoryMenuButton),
        ["writes"] = journey => journey.Stage.ResolveController<ChatWindowController>()!.Toggle(),
        ["shops"] = journey =>
        {
            // The hero has to stand at the blacksmith's before the shop is opened.
            Go(journey, "blacksmith");
            journey.Stage.ResolveController<ShopController>()!.Open();
        },
        ["travels"] = journey => Go(journey, "undergroundGate_l"),
    };

    /// <summary>
    /// Hands out only the names, which xUnit can show for each case. The test looks up the action
    /// itself.
    /// </summary>
    public static TheoryData<string> All => [.. Doings.Keys];

    public void Dispose() => _journey.Dispose();

    [Theory]
    [MemberData(nameof(All))]
    public void It_is_heard_by_who(string does)
    {
        Doings[does](_journey);
        _journey.Turn(60);
        Call();
        Follow();
    }

    /// <summary>The new place closes every window.</summary>
    [Fact]
    public void It_is_heard_again_behind_the_next_door()
    {
        Call();
        _journey.Get<INetworkConnection>().SendRequest(new ChangeMapRequest(13));
        _journey.Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(40);
        // Nobody calls a second time, so there is a box to click only if the unanswered call has
        // come back after the move.
        Follow();
        _journey.Get<INetworkConnection>().SendRequest(new ChangeMapRequest(2));
        _journey.Until(() => _journey.Arrivals == 3 && !_journey.IsLoading).Turn(40);
        // The call was followed before this move, so it is used up and must not return.
        Assert.Null(_journey.Stage.Find<ConfirmMessageBox>());
    }

    [Fact]
    public void It_is_not_for_the_next_hero_who_plays_here()
    {
        Call();
        _journey.Get<ApplicationStateCleaner>().ClearApplicationState();
        _journey.SignInAgain(static _ => { });
        Assert.Null(_journey.Stage.Find<ConfirmMessageBox>());
    }

    /// <summary>
    /// Works for the first move of a journey only: signing in is arrival 1, so this waits for 2.
    /// </summary>
    private static void Go(Journey journey, string where) => journey.Click(where).Until(() => journey.Arrivals == 2 && !journey.IsLoading);

    private void Call()
    {
        _journey.Beside.Tell(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 7, Invitator = "Leva" });
        _journey.Until(() => _journey.Stage.Says("Leva is in a fight")).Turn(40);
    }

    /// <summary>
    /// Needs an open box, or the lookup fails at once.
    /// </summary>
    private void Follow()
    {
        _journey.Click(_journey.Stage.Find<ConfirmMessageBox>()!.MbOkButton).Turn(10);
        Assert.NotEqual(0, _journey.Asked(nameof(JOIN_MERCENARY_INVITATION_REQUEST)));
    }
}
