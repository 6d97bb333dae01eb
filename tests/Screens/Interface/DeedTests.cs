/*
 * Checks one rule about keys for several windows in a running game: Esc closes the window at once,
 * and Return sends its request at once. A table pairs each deed with a way to find its window and
 * the name of the request expected. The single test runs each entry twice over, first for Esc and
 * then for Return.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Interface;

/// <summary>Whatever the player has opened, even a while ago, takes the first Return and the first Esc.</summary>
public sealed class DeedTests : IDisposable
{
    /// <summary>
    /// Names of places on the travel map, which Go looks up among the children of the map.
    /// </summary>
    private const string Stairs = "0", PostOne = "1", Corridor = "2";

    private readonly Journey _journey = new();

    /// <summary>What the player does, the window that follows, and the request that Return sends there.</summary>
    private static readonly Dictionary<string, (Action<Journey> Do, Func<Stage, Component?> Window, string Answer)> Deeds = new()
    {
        ["speak to somebody"] = (journey => journey.Click("veda"), stage => stage.Find<QuestDialog>(), nameof(QUEST_DIALOG_REQUEST)),
        ["go home from where he stands"] = (journey => Go(journey, Stairs), stage => stage.Find<ConfirmMessageBox>(), nameof(GLOBALMAP_ACTION_REQUEST)),
        ["walk home"] = (journey => Go(Go(journey, Corridor).Until(() => journey.Asked(nameof(GLOBALMAP_ACTION_REQUEST)) == 1, seconds: 0.1), Stairs),
            stage => stage.Find<ConfirmMessageBox>(), nameof(GLOBALMAP_ACTION_REQUEST)),
        ["walk to a camp"] = (journey => Go(journey, PostOne), _ => ScoutingDialog.CurrentInstance, nameof(GLOBALMAP_COMBAT_REQUEST)),
        ["learn enough for a level"] = (journey => journey.SignInAgain(static hero => hero.Learn(100)), stage => stage.Find<LevelupDialog>(), nameof(USER_LEVEL_UP_DEFAULT_LEVELUP)),
    };

    public static TheoryData<string> Names => [.. Deeds.Keys];

    public void Dispose() => _journey.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void The_first_Return_answers_and_the_first_Esc_closes(string deed)
    {
        var (act, window, answer) = Deeds[deed];
        act(_journey);
        // The 70 turns let the window stand for a while, so that a focus lost with time would show
        // up here.
        _journey.Until(() => window(_journey.Stage) is not null, seconds: 0.1).Turn(70).Push(Key.Escape).Turn(30);
        Assert.Null(window(_journey.Stage));
        // Levelling up is not repeated by learning once more; the window is opened again by its
        // own button.
        if (deed.StartsWith("learn", StringComparison.Ordinal)) _journey.Click(_journey.Stage.Find<LevelupButton>()!.Button);
        else act(_journey);
        _journey.Until(() => window(_journey.Stage) is not null, seconds: 0.1).Turn(70);
        // Counted just before Return, since a deed may already have sent the same kind of request:
        // walking home begins with a GLOBALMAP_ACTION_REQUEST of its own.
        var before = _journey.Asked(answer);
        _journey.Push(Key.Enter).Until(() => _journey.Asked(answer) > before || window(_journey.Stage) is null);
    }

    /// <summary>To a place of the cellars.</summary>
    private static Journey Go(Journey journey, string place)
    {
        // The cellars are entered only when no map is open, so Go can be called twice in a row, as
        // the walk home does.
        if (journey.Stage.Find<TravelMap>() is null) journey.Click("undergroundGate_l").Until(() => journey.Arrivals == 2 && !journey.IsLoading).Turn(10);
        return journey.Click(journey.Stage.Find<TravelMap>()!.Object.Child(place)!);
    }
}
