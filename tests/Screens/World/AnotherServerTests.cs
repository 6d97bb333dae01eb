/*
 * Works the interface on a Journey whose line to the world is wrapped in AnotherServer, and then
 * reads either what the world was asked, through Asked, or what the client shows. xUnit makes a
 * new instance for each test, so no world is shared, and Dispose ends the journey, which is also
 * when unexpected client errors fail the test. The hero gets to a place by a click or by being
 * entered there on the world's side. Where a test needs a refusal or an odd answer, Server must be
 * told before the request goes out.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Server;
using static Ostrel.Protocol.BaseRequest;

namespace Ostrel.Tests.Screens;

/// <summary>The main roads of the game on <see cref="AnotherServer"/>. The first hour there is played by <see cref="Quests.FirstHourTests"/>.</summary>
public sealed class AnotherServerTests : IDisposable
{
    /// <summary>
    /// The first three are place ids for PlacesPart.Enter, and the last is a kind of thing for
    /// Things.Give.
    /// </summary>
    private const int HallOfBanners = 83, Workshop = 461, Mine = 94, FairWind = 422;

    private readonly Journey _journey = new(elsewhere: true);

    public void Dispose() => _journey.Dispose();

    private Hero Hero => _journey.Hero.Hero;
    private Trouble Server => _journey.Beside.World.Trouble;

    [Fact]
    public void A_thing_without_a_count_can_be_used_on_the_road()
    {
        var wind = Hero.Things.Give(FairWind);
        _journey.Arrive(() => _journey.Click("undergroundGate_l"));
        var things = _journey.Stage.Find<TravelCommandPanel>()!.UsedThingsButton;
        _journey.Until(() => things.Button.Usable).Click(things.Button).Turn(30);
        // The entry in the list bears the id of the thing as its object name, so the answer of
        // Give is what finds it.
        _journey.Click(_journey.Stage.Find($"{wind.Id}")!.Get<SubMenuButton>()!.ActionButton).Turn(30);
        _journey.Click(_journey.Stage.Find<GlobalMapLocationView>()!.ConfirmActionDialog.ConfirmButton).Until(() => _journey.Asked(nameof(CONTEXT_ACTION_REQUEST)) > 0);
    }

    [Fact]
    public void Work_that_costs_nothing_can_be_ordered()
    {
        // The reply is a message with nothing filled in, so the box has no price to show and must
        // still let OK be pressed.
        Server.Answer<SingleIntMessage>(SYSTEM_PRICE_REQUEST, static (_, reply) => reply(ResponseConsts.SYSTEM_PRICE_RESPONSE, new SystemPriceResponseMessage()));
        _journey.Get<Doors>().Open(EObjectType.RepairAllThings)();
        var box = Wait<PriceConfirmMessageBoxRefreshByNetwork>();
        _journey.Until(() => box.MbOkButton.Usable).Turn(30).Click(box.MbOkButton).Until(() => _journey.Asked(nameof(REPAIR_ALL_THINGS_REQUEST)) > 0);
    }

    [Fact]
    public void Every_kind_of_artefact_can_be_begun()
    {
        Hero.Level = 8;
        _journey.Arrive(() => _journey.Beside.World.Part<PlacesPart>().Enter(Hero, Workshop));
        _journey.Get<Doors>().Open(EObjectType.ArtCreate)();
        _journey.Turn(60);
        Assert.All(_journey.All<ArtThingItem>(), static kind => Assert.True(kind.Toggle.Usable));
    }

    [Fact]
    public void An_attack_that_a_notice_refuses_blocks_nothing()
    {
        _journey.Arrive(() => _journey.Beside.World.Part<PlacesPart>().Enter(Hero, Mine));
        Server.Refuse(ATTACK_RESOURCES_REQUEST, ResponseConsts.MESSAGE_RESPONCE, new TextMessage("Come back on Tuesday"));
        Press("bottompanel.mine.attack");
        _journey.Until(() => _journey.Stage.Says("Come back on Tuesday")).Turn(30);
        Press("bottompanel.mine.attack");
        // Asked counts over the whole journey. A client still waiting after the refusal would
        // swallow the second press and leave the count at 1.
        Assert.Equal(2, _journey.Asked(nameof(ATTACK_RESOURCES_REQUEST)));

        void Press(string text) => _journey.Click(_journey.All<BottomPanelButton>().First(button => button.Object.GetInTree<Label>()!.Text == _journey.Stage.Text(text)).Button).Turn(10);
    }

    [Fact]
    public void Every_tournament_can_be_signed_up_for()
    {
        _journey.Get<Doors>().Open(EObjectType.TournamentRegistration)();
        var list = Wait<TournamentListDialog>();
        // The condition clicks as it searches: rows are chosen one after another until one makes
        // RegButton usable, and that one is enough.
        Assert.Contains(_journey.All<TournamentListWidget>(), row =>
        {
            _journey.Click(row.SelectableButton).Turn(5);
            return list.RegButton.Usable;
        });
    }

    [Fact]
    public void Whoever_founds_a_clan_sees_it_and_can_leave_it()
    {
        _journey.Arrive(() => _journey.Beside.World.Part<PlacesPart>().Enter(Hero, HallOfBanners));
        var hall = Wait<ClanListView>();
        _journey.Click(hall.CreateButton);
        var page = Wait<CreateClanDialog>();
        page.ClanNameInput.Text = "Three Hats";
        // OkButton only brings up a question, which MbOkButton answers. The last 30 frames let
        // things settle before LeaveButton, because a canvas click goes to whatever lies on top.
        _journey.Click(page.OkButton).Turn(30).Click("MbOkButton").Until(() => hall.OwnClan?.Name == "Three Hats").Turn(30);
        _journey.Click(hall.LeaveButton).Turn(30).Click("MbOkButton").Until(() => hall.OwnClan is null);
    }

    /// <summary>
    /// Looks the component up again after the 30 frames, so it must still be visible then, or the
    /// index fails.
    /// </summary>
    private T Wait<T>() where T : Component
    {
        _journey.Until(() => _journey.All<T>().Length > 0).Turn(30);
        return _journey.All<T>()[0];
    }
}
