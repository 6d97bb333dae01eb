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
    private const string Stairs = "0", PostOne = "1", Corridor = "2";

    private readonly Journey _journey = new();

    /// <summary>What he does, the window that follows, and what the world hears when he presses Return there.</summary>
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
        _journey.Until(() => window(_journey.Stage) is not null, seconds: 0.1).Turn(70).Push(Key.Escape).Turn(30);
        Assert.Null(window(_journey.Stage));
        if (deed.StartsWith("learn", StringComparison.Ordinal)) _journey.Click(_journey.Stage.Find<LevelupButton>()!.Button);
        else act(_journey);
        _journey.Until(() => window(_journey.Stage) is not null, seconds: 0.1).Turn(70);
        var before = _journey.Asked(answer);
        _journey.Push(Key.Enter).Until(() => _journey.Asked(answer) > before || window(_journey.Stage) is null);
    }

    /// <summary>He looks at something else as he arrives, writes where nothing hears him, or presses a key in the very moment.</summary>
    [Fact]
    public void No_fight_begins_by_a_key_that_meant_something_else()
    {
        Go(_journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Push(Key.Enter).Turn(40);
        _journey.Get<IChat>().SpokeAt = _journey.Stage.Time.Watched;
        _journey.Client.Hand!.Write("hi\n");
        _journey.Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(5); // and not for those in the camp
        for (var steps = 0; steps < 3; steps++) _journey.Turn(30).Push(Key.Escape).Turn(30); // out of the line, the chat, and the camp
        Assert.Null(ScoutingDialog.CurrentInstance);

        Go(_journey, Corridor).Until(() => _journey.Asked(nameof(GLOBALMAP_ACTION_REQUEST)) == 2, seconds: 0.1);
        Go(_journey, PostOne).Until(() => _journey.Stage.Find<Traveller>()!.IsTravelling).Push(Key.B).Until(() => !_journey.Get<ModalDialogList>().IsEmpty());
        _journey.Until(() => _journey.Asked(nameof(GLOBALMAP_ACTION_REQUEST)) == 3, seconds: 0.1).Turn(40).Push(Key.Enter).Turn(30);
        Assert.Null(ScoutingDialog.CurrentInstance); // it would hide what he does
        _journey.Push(Key.Escape).Until(() => ScoutingDialog.CurrentInstance is not null);
        Assert.Equal(0, _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)));
    }

    /// <summary>He has clicked on the map last, not into the chat's line.</summary>
    [Fact]
    public void Whoever_talks_on_his_way_attacks_nobody_by_Return()
    {
        Go(_journey, Corridor).Until(() => _journey.Asked(nameof(GLOBALMAP_ACTION_REQUEST)) == 1, seconds: 0.1).Push(Key.C).Turn(30);
        Go(_journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(60).Push(Key.Enter).Turn(30);
        Assert.Equal(0, _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)));
    }

    /// <summary>His words still stand in the chat, the line has lost the cursor, and nothing seems to come of the first Return.</summary>
    [Fact]
    public void Whoever_presses_Return_twice_for_his_words_attacks_nobody()
    {
        Go(_journey, PostOne).Until(() => _journey.Stage.Find<Traveller>()!.IsTravelling).Push(Key.C).Turn(30).Push(Key.Escape);
        _journey.Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(90).Push(Key.Enter).Turn(30).Push(Key.Enter).Turn(30);
        Assert.Equal(0, _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)));
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)) == 1);
    }

    /// <summary>With the chat open Return leads into its line: so he begins, and doesn't see the camp before he has ended.</summary>
    [Fact]
    public void Whoever_answers_a_friend_as_he_arrives_attacks_nobody()
    {
        Go(_journey, PostOne).Until(() => _journey.Stage.Find<Traveller>()!.IsTravelling);
        _journey.Push(Key.C).Turn(30).Push(Key.Escape).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(90);
        _journey.Get<IChat>().SpokeAt = _journey.Stage.Time.Watched;
        foreach (var key in (Key[])[Key.Enter, Key.H, Key.I, Key.Enter]) _journey.Push(key).Turn(2);
        _journey.Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(5);
        Assert.Equal(0, _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)));
    }

    /// <summary>The camp's window lies over the chat: he can't see that he still writes there. It says which key leads to it.</summary>
    [Fact]
    public void Esc_closes_the_window_that_hides_his_line_and_he_writes_on()
    {
        Go(_journey, PostOne).Until(() => _journey.Stage.Find<Traveller>()!.IsTravelling).Push(Key.C).Until(() => _journey.Client.Pointer.Keys.Writing is not null);
        _journey.Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(150);
        Assert.Equal("Tab, Enter", ScoutingDialog.CurrentInstance!.AttackButton.Object.Child("KeyThatLeads")?.GetInTree<Label>()?.Text);
        _journey.Push(Key.Escape).Turn(60);
        Assert.Equal((null, _journey.Stage.Find<ChatWindow>()!.ChatInputField), (ScoutingDialog.CurrentInstance, _journey.Client.Pointer.Keys.Writing));
    }

    /// <summary>He believes that he is in the chat, which the camp's window covers.</summary>
    [Fact]
    public void No_space_between_words_attacks()
    {
        Go(_journey, PostOne).Until(() => _journey.Stage.Find<Traveller>()!.IsTravelling).Push(Key.C).Turn(30).Push(Key.Escape);
        _journey.Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(90).Push(Key.Tab).Turn(5);
        foreach (var key in (Key[])[Key.I, Key.Space, Key.G, Key.O]) _journey.Push(key).Turn(2);
        Assert.Equal(0, _journey.Asked(nameof(GLOBALMAP_COMBAT_REQUEST)));
    }

    /// <summary>To a place of the cellars.</summary>
    private static Journey Go(Journey journey, string place)
    {
        if (journey.Stage.Find<TravelMap>() is null) journey.Click("undergroundGate_l").Until(() => journey.Arrivals == 2 && !journey.IsLoading).Turn(10);
        return journey.Click(journey.Stage.Find<TravelMap>()!.Object.Child(place)!);
    }
}
