/*
 * Checks that windows, waiting visitors, talks and the bag can be reached and used without a
 * mouse. Each test brings its window up, waits with Until for it and its data, and pushes Tab,
 * arrows or Return. Then it looks at the focused object, the words shown or the requests sent. The
 * waits have to come first, because the keys find no stop in a window that is not there yet.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Interface;

/// <summary>What is reached by keys alone.</summary>
public sealed class TabTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private SceneObject? Focused => _journey.Client.Pointer.Keys.Focused;

    [Fact]
    public void Tab_leads_into_a_window_that_belongs_to_its_place_and_out_of_it()
    {
        const int hallOfBanners = 83;
        // The move is handed to the world through Post and not made directly from the test.
        _journey.Beside.World.Post(() => _journey.Beside.World.Part<PlacesPart>().Enter(_journey.Hero.Hero, hallOfBanners));
        // Arrival is not enough: the list must have a row, as the first one is read below.
        _journey.Until(() => _journey.Arrivals == 2 && _journey.Stage.Find<ClanListView>() is { Grid.Count: > 0 }).Turn(30);
        var (hall, menu) = (_journey.Stage.Find<ClanListView>()!, _journey.Stage.Location()!.LeftBottomMenuScript!);
        var seen = new List<SceneObject?>();
        // Fifteen presses go well past the five buttons of the hall, so that the menu of the place
        // comes up among them too.
        for (var i = 0; i < 15; i++)
        {
            _journey.Push(Key.Tab);
            seen.Add(Focused);
        }
        Button[] read = [hall.Grid.Widgets[0].SelectableButton, hall.MembersButton, hall.PoliticsButton, hall.EnterButton, hall.CreateButton];
        // The first five stops must match in order, while the menu button may come anywhere in the
        // fifteen.
        Assert.Equal(read.Select(static button => button.Object), seen.Take(read.Length)); // all clans, the chosen one, his own
        Assert.Contains(menu.InventoryMenuButton.Object, seen);
    }

    [Fact]
    public void Whoever_comes_to_a_grey_button_reads_why_it_is_grey()
    {
        _journey.Get<Doors>().Open(EObjectType.TournamentRegistration)();
        _journey.Until(() => _journey.Stage.Find<TournamentListDialog>() is not null).Turn(30);
        var button = _journey.Stage.Find<TournamentListDialog>()!.RegButton;
        // Stops as soon as the button has the focus, after three presses at most. That it is not
        // usable must not make Tab skip it.
        for (var i = 0; i < 3 && Focused != button.Object; i++) _journey.Push(Key.Tab);
        Assert.False(button.Usable);
        // Three frames are enough for the reason to appear, and one more Tab takes it away.
        Assert.True(_journey.Turn(3).Stage.Says("tournament.no_right"));
        _journey.Push(Key.Tab).Turn(3);
        Assert.False(_journey.Stage.Says("tournament.no_right"));
    }

    [Fact]
    public void Whoever_waits_for_the_hero_is_visited_by_keys()
    {
        // Two faces, with the numbers 501 and 502.
        _journey.Hero.Send(ResponseConsts.NPC_FACES_LIST_RESPONSE, new NpcFacesResponseMessage { Faces = [.. Enumerable.Range(501, 2).Select(static who => new NpcFaceMessage { QuestId = who, NpcId = who, Image = $"npc_{who}" })] });
        _journey.Until(() => _journey.Stage.Find<NpcFaceWidget>() is { Data: not null }).Turn(2);
        // Stops at whichever face gets the focus first; Return there must send exactly one
        // request.
        for (var i = 0; i < 15 && Focused?.Get<NpcFaceWidget>() is null; i++) _journey.Push(Key.Tab);
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(BaseRequest.DETAIL_INFO_FACE_REQUEST)) == 1);
    }

    /// <summary>Otherwise Down and Return would give the first answer instead of the second.</summary>
    [Fact]
    public void The_first_arrow_in_a_talk_goes_on_from_the_answer_that_Return_gives_already()
    {
        var dialog = _journey.Stage.Dialogs().Show<QuestDialog, QuestDialogData>(new("npc_508", "Sergeant Ribb", "Halt. Who goes there, and does he have a sausage?"));
        dialog.SetForwards([new() { ForwardId = 1, ForwardText = "To the yard." }, new() { ForwardId = 2, ForwardText = "What became of the king?" }], static _ => { });
        _journey.Turn(40).Push(Key.Down);
        // Index 1 is the second answer, reached by a single Down with no Tab before it.
        Assert.Equal(dialog.GetActiveQuestForwardWidgetManager()!.Widgets[1].Button.Object, Focused);
    }

    /// <summary>Without Tab before them.</summary>
    [Fact]
    public void Arrows_go_through_the_pages_of_the_bag_at_once()
    {
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        _journey.Push(Key.Down).Push(Key.Down).Push(Key.Down).Push(Key.Enter);
        // The bag closes when Return acts on the stop that three presses of Down have reached.
        _journey.Until(() => _journey.Stage.Find<InventoryPanelContent>() is null);
    }
}
