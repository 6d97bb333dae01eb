/*
 * Plays five outings and compares what the server logged with an exact, ordered list of requests
 * for each step. Does performs a step, lets the client run on, reads the log from _read onwards
 * and puts any difference into _faults, which ExpectNoFaults reports together at the end of the
 * test. Each step moves _read to the end of the log, so a request that comes late is charged to
 * the step after it. Steps build on the windows and places that earlier ones left open, and can't
 * be reordered freely.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Server;
using static Ostrel.Protocol.BaseRequest;

namespace Ostrel.Tests.Screens;

/// <summary>
/// What the client asks a server for each thing that a player does, in order, and nothing besides. What isn't needed to do it, but
/// tells the player more, is marked by <see cref="Extra"/>.
/// </summary>
public sealed class RequestTests : IDisposable
{
    /// <summary>
    /// The first four are entered as places and Fur is given as a thing. Kettle is both the forward
    /// id of the smith's answer and the id by which the face is found afterwards; NightShift is
    /// looked up among the clans.
    /// </summary>
    private const int Fair = 18, HallOfBanners = 83, Smithy = 13, Workshop = 461, Fur = 1101, Kettle = 1001, NightShift = 3;

    private readonly Journey _journey = new();
    private readonly List<string> _faults = [];
    /// <summary>
    /// Index of the first line of the server's log that no step has judged yet.
    /// </summary>
    private int _read;

    /// <summary>
    /// The sixty turns let the requests of the arrival reach the log before it is counted, so a
    /// test starts with nothing left to judge.
    /// </summary>
    public RequestTests() => _read = _journey.Turn(60).Beside.Log.Count;

    public void Dispose() => _journey.Dispose();

    private Hero Hero => _journey.Hero.Hero;

    [Fact]
    public void In_town_and_among_his_things()
    {
        // Gives the click on a thing further down something to find, as First throws when no cell
        // has Data.
        Hero.Things.Give(Fur);
        // Goes back to the login, which happened in the constructor, so that the first step can
        // judge the arrival although its own act is empty.
        _read = _journey.Beside.Log.FindIndex(static line => line.StartsWith(nameof(LOGIN_REQUEST), StringComparison.Ordinal));
        Does("arrive in the town", () => { }, LOGIN_REQUEST, PAYMENT_DIALOGS_REQUEST, TARVO3D_GET_INTEGRATORS_GOLD_PRICES_REQUEST, SERVER_DATETIME_REQUEST, GET_NPC_FOR_DIALOG_INFO_REQUEST, MAP_LOADED_REQUEST);
        Does("open the bag", () => _journey.Push(Key.B), GET_THINGS_TABS_REQUEST, GET_TAB_CONTENT_REQUEST, INVENTORY_WEAR_REQUEST);
        Does("change its tab", () => Turn("gui.tabs.thingtabs", (int)EThingTabType.COMPONENTS_TAB), GET_TAB_CONTENT_REQUEST);
        Does("click a thing", () => _journey.Click(_journey.All<InventoryThingItemRenderer>().First(static cell => cell.Data is not null)), GENERAL_THING_HINT_REQUEST, CONTEXT_INVENTORY_THING_HINT_REQUEST);
        // A step without requests is a check as well: closing the card must ask the server for
        // nothing.
        Does("close its card", () => _journey.Push(Key.Escape));
        Does("look at the qualities", () => Turn("messages.usermenu", (int)EUserMenuTabs.Stats), GET_USER_STATS_REQUEST);
        Does("look at the skills", () => Turn("messages.usermenu", (int)EUserMenuTabs.Skills), USER_MASTERY_REQUEST, Extra(DYNAMIC_HINT_LIST_REQUEST));
        Does("look at the spells", () => Turn("messages.usermenu", (int)EUserMenuTabs.SpellBook), USER_SPELLBOOK_DODGES_LIST_REQUEST);
        Does("look at the professions", () => Turn("messages.usermenu", (int)EUserMenuTabs.Professions), USER_PROFESSION_LIST_REQUEST);
        Does("close the window", () => _journey.Push(Key.Escape));
        Does("open the tasks of the day", () => _journey.Push(Key.T), TARVO3D_GET_DAILY_TASKS_REQUEST);
        Does("close them", () => _journey.Push(Key.Escape));
        Does("begin a letter", () => Enter(EObjectType.Mail));
        Does("close it", () => _journey.Push(Key.Escape));
        Does("go to the herald", () => Enter(EObjectType.GlobalMessage));
        Does("leave him", () => _journey.Push(Key.Escape));
        Does("look at the tournaments", () => Enter(EObjectType.TournamentRegistration), TARVO3D_TOURNAMENT_LIST_REQUEST);
        Does("close them", () => _journey.Push(Key.Escape));
        Does("open the settings", () => Enter(EMenuButton.Setup), GET_ATTACHED_SOCIAL_NETWORKS_REQUEST);
        ExpectNoFaults();
    }

    [Fact]
    public void With_an_errand()
    {
        Does("go into the smithy", () => _journey.Arrive(() => _journey.Click("blacksmith")), CHANGE_MAP_REQUEST, GET_NPC_FOR_DIALOG_INFO_REQUEST, MAP_LOADED_REQUEST);
        Does("speak to the smith", () => _journey.Click(EObjectType.Npc), QUEST_DIALOG_REQUEST);
        // The answer is picked by its forward id and not by its position, so the order of the
        // smith's answers doesn't matter here.
        Does("take his errand", () => _journey.Click(_journey.Stage.Find<QuestDialog>()!.GetActiveQuestForwardWidgetManager()!.Widgets.First(static answer => answer.Data.ForwardId == Kettle).Button), QUEST_DIALOG_REQUEST);
        Does("click its face", () => _journey.Click(_journey.Stage.GetFace(Kettle)!), DETAIL_INFO_FACE_REQUEST);
        ExpectNoFaults();
    }

    [Fact]
    public void Among_the_traders()
    {
        // The silver has to be there before the shop is entered, since a purchase follows two
        // steps later.
        Hero.Earn(new(Silver: 500));
        Hero.Things.Give(Fur);
        Does("enter a shop", () => _journey.Click("shop"), GET_THINGS_TABS_REQUEST, GET_TAB_CONTENT_REQUEST);
        Does("click a row", () => _journey.Click(_journey.All<ShopThingItemRenderer>()[0]), GENERAL_THING_HINT_REQUEST, CONTEXT_THING_HINT_REQUEST);
        Does("press \"Buy\"", () => _journey.Click(_journey.All<ThingHintDialog>()[0].ActionButtonsParent.FindInTree($"{EThingActionButton.BUY}")!), CONTEXT_ACTION_REQUEST);
        Does("leave the shop", Leave);
        // Go only brings the hero to the next place; what is asked during the arrival itself is
        // left out of the comparison.
        Go(Smithy);
        Does("let everything be mended", () => Enter(EObjectType.RepairAllThings), SYSTEM_PRICE_REQUEST);
        Go(Fair);
        Does("look at what others sell", () => Enter(EObjectType.MarketBuy), GET_THINGS_TABS_REQUEST, GET_TAB_CONTENT_REQUEST);
        Does("leave", Leave);
        Does("look at what can be sold", () => Enter(EObjectType.MarketSell), GET_THINGS_TABS_REQUEST, GET_TAB_CONTENT_REQUEST);
        Go(Workshop);
        Does("begin an artefact", () => Enter(EObjectType.ArtCreate));
        ExpectNoFaults();
    }

    [Fact]
    public void In_the_hall_of_clans()
    {
        // The arrival is judged here, unlike with Go, because the hall asks for clans and rights
        // besides what a place usually needs.
        Does("enter", () => _journey.Arrive(() => _journey.Beside.World.Part<PlacesPart>().Enter(Hero, HallOfBanners)), CLAN_LIST_REQUEST, GET_NPC_FOR_DIALOG_INFO_REQUEST, MAP_LOADED_REQUEST, CLAN_RIGHTS_REQUEST);
        var hall = _journey.Stage.Find<ClanListView>()!;
        // Choosing happens on the client alone. It must come before the buttons below, which are
        // pressed for the chosen clan.
        Does("choose a clan", () => hall.SelectItem(hall.FindClan(NightShift)!.Data!));
        Does("look at its relations", () => _journey.Click(hall.PoliticsButton), CLAN_RELATIONS_REQUEST);
        Does("close them", () => _journey.Push(Key.Escape));
        Does("look at its members", () => _journey.Click(hall.MembersButton), CLAN_MEMBERS_REQUEST);
        Does("close them", () => _journey.Push(Key.Escape));
        Does("join", () => _journey.Click(hall.EnterButton), ENTERCLAN_REQUEST, CLAN_RIGHTS_REQUEST);
        ExpectNoFaults();
    }

    [Fact]
    public void On_the_road_and_in_a_fight()
    {
        // This holds the method and not its result: there is no fight yet, and each later call of
        // fight() reads the state of that moment.
        var fight = _journey.Get<IUserData>().Combat;
        Does("go down to the cellars", () => _journey.Arrive(() => _journey.Click("undergroundGate_l")), LEAVE_TOWN_REQUEST, MAP_LOADED_REQUEST, INVENTORY_WEAR_REQUEST, GLOBAL_MAP_TRANSPORT_REQUEST);
        // The step ends when the scouting dialog is there, so the walk and the question at its end
        // are judged together.
        Does("walk to a camp", () => _journey.Click(_journey.Stage.Find<TravelMap>()!.Object.Child("1")!).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1), BEGIN_MOVE_REQUEST, GLOBALMAP_ACTION_REQUEST);
        Does("attack", () => _journey.Arrive(() => _journey.Click(ScoutingDialog.CurrentInstance!.AttackButton)), GLOBALMAP_COMBAT_REQUEST, MAP_LOADED_REQUEST, GET_STATE_GROUPS_ON_USER_REQUEST);
        var panels = _journey.Stage.Find<CombatInterfaceView>()!;
        Does("end the walk", EndPhase, END_TURN_REQUEST);
        Does("open the spells", () => _journey.Click(panels.CombatCommandPanel.SpellsButton.Button));
        Does("choose one", () => _journey.Click(_journey.All<SubMenuButton>()[0].ActionButton), GET_ACTION_EFFECT_DESCRIPTION_REQUEST);
        Does("close its card", () => _journey.Push(Key.Escape));
        // The fight is won outside of Does, because what the client asks while it ends isn't under
        // test here.
        _journey.Hero.FellFoes();
        panels.EndPhaseButton.EndButton.Click();
        _journey.Until(() => _journey.Stage.Find<CombatResultDialog>()?.Canvas is not null, seconds: 0.1).Turn(90);
        // Skips everything logged since the last step, or the requests of the final phase would be
        // charged to the way back.
        _read = _journey.Beside.Log.Count;
        Does("go back to the road", () => _journey.Arrive(() => _journey.Stage.Find<CombatResultDialog>()!.CloseButton!.Click()), MAP_LOADED_REQUEST, INVENTORY_WEAR_REQUEST, GLOBAL_MAP_TRANSPORT_REQUEST);
        Does("open the large map", () => _journey.Push(Key.M));
        ExpectNoFaults();

        // The round is read before the click. Read afterwards, it might already be the new one,
        // and the wait for a greater number could go on past it.
        void EndPhase()
        {
            var number = fight()!.RoundNum;
            panels.EndPhaseButton.EndButton.Click();
            _journey.Until(() => fight()!.RoundNum > number);
        }
    }

    /// <summary>Marks a request that a window could do without.</summary>
    private static short Extra(short request) => request;

    /// <summary>Notes it when the client asks for anything else than these requests.</summary>
    private void Does(string what, Action act, params short[] requests)
    {
        // The act comes first and _read is used only afterwards, which lets an act move _read
        // itself, as Go does. The 120 turns leave time for requests that follow from the answers
        // to earlier ones.
        act();
        _journey.Turn(120);
        List<string> asked = [];
        foreach (var line in _journey.Beside.Log.Skip(_read).Where(static line => line.Contains(" from ", StringComparison.Ordinal) && !line.Contains(" was refused", StringComparison.Ordinal)))
        {
            // The name is everything before the first space. There is one in each line that gets
            // here, since the filter wants " from " in it.
            var request = line[..line.IndexOf(' ')];
            // Repeats of this one request are folded into the first, so two of them and a
            // MAP_LOADED_REQUEST are compared as one and one. Any other request sent twice stays
            // twice and is a fault. Keep-alives are dropped, as they depend on time and not on the
            // act.
            var isAboutAnother = request == nameof(GET_NPC_FOR_DIALOG_INFO_REQUEST) && asked.Contains(request); // one for each person who isn't known yet
            if (request != nameof(KEEP_ALIVE_REQUEST) && !isAboutAnother) asked.Add(request);
        }
        _read = _journey.Beside.Log.Count;
        var expected = requests.Select(static id => DebugGetRequestName(id)!);
        // Order and number both count: the same requests in another order are a fault. It is noted
        // and not thrown, so the steps after it still run.
        if (!asked.SequenceEqual(expected)) _faults.Add($"To {what} the client asks {string.Join(", ", asked)}, and not {string.Join(", ", expected)}");
    }

    private void ExpectNoFaults() => Assert.True(_faults.Count == 0, string.Join('\n', _faults));

    /// <summary>
    /// Moving _read inside the act, after the arrival, hides what the entry asks. The turns that
    /// Does adds are still judged, and nothing may be asked in them.
    /// </summary>
    private void Go(int place) => Does($"come to place {place}", () =>
    {
        _journey.Arrive(() => _journey.Beside.World.Part<PlacesPart>().Enter(Hero, place));
        _read = _journey.Beside.Log.Count;
    });

    /// <summary>
    /// Open returns the action behind the door, and the second pair of brackets runs it.
    /// </summary>
    private void Enter(Enum door) => _journey.Get<Doors>().Open(door)();

    /// <summary>
    /// Escape is pressed three times, with twenty turns after each for a window to close before the
    /// next press.
    /// </summary>
    private void Leave()
    {
        for (var i = 0; i < 3; i++) _journey.Push(Key.Escape).Turn(20);
    }

    /// <summary>
    /// Finds the tab panel by the start of its tabs' names, as several may be open at once. First
    /// throws if no such window is open, so it has to be opened by an earlier step.
    /// </summary>
    private void Turn(string pages, int page) =>
        _journey.All<TabPanel>().First(panel => panel.Items.Any(tab => tab.Name.StartsWith(pages, StringComparison.Ordinal))).SetSelectedTabByTabId(page);
}
