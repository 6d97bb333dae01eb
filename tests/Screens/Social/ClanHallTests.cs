/*
 * Plays the clan hall in a whole client, with the world running beside it. The constructor brings
 * the hero into the hall and waits until the list has rows, so tests may use Hall at once. Anna
 * acts from outside by sending requests, while the player clicks, types and pushes keys. One test
 * puts scripted answers in place of the world's own, to see what the client asks for by itself.
 * Changes take a while to reach the screen, so steps wait with Until for a condition or with Turn
 * for some frames.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Engine.Input;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>The player stands in the Hall of Banners, and so does Anna.</summary>
public sealed class ClanHallTests : IDisposable
{
    /// <summary>
    /// Ids from the world's own data: the place that the constructor enters, and a clan that must
    /// already be in the list there.
    /// </summary>
    private const int HallOfBanners = 83, NightShift = 3;

    private readonly Journey _journey = new();
    private readonly Visitor _anna;

    public ClanHallTests()
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        // The move is posted to the world, not made here, so it hasn't happened yet when the next
        // line starts to wait.
        world.Post(() => world.Part<PlacesPart>().Enter(hero, HallOfBanners));
        // The arrival after signing in was the first, so the hall is the second. Without rows in
        // the grid there would be no clan to select.
        _journey.Until(() => _journey.Arrivals == 2 && Hall is { Grid.Count: > 0 }).Turn(30);
        _anna = new(world, "Anna");
    }

    public void Dispose() => _journey.Dispose();

    /// <summary>
    /// Looked up on every use and null until the view is there, which lets the constructor poll it.
    /// </summary>
    private ClanListView? Hall => _journey.Stage.Find<ClanListView>();

    /// <summary>
    /// Goes to the server without any dialog, so the player's client learns of the clan only from
    /// outside.
    /// </summary>
    private void Found(string name) => _anna.Say(BaseRequest.CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = name });

    /// <summary>The player founds it himself.</summary>
    private void FoundOwn(string name)
    {
        // Two steps found a clan: the page's button opens a question, and MbOkButton answers it.
        // OwnClan is set only once the client knows of the result, hence the wait.
        _journey.Click(Hall!.CreateButton).Turn(30);
        var page = _journey.Stage.Find<CreateClanDialog>()!;
        page.ClanNameInput.Text = name;
        _journey.Click(page.OkButton).Turn(30).Click("MbOkButton").Until(() => Hall.OwnClan is not null).Turn(30);
    }

    [Fact]
    public void A_new_clan_is_seen_at_once_and_the_chosen_one_stays_chosen()
    {
        // Chosen before the list changes. The check is by id, so the row itself may be replaced.
        Hall!.SelectItem(Hall.FindClan(NightShift)!.Data!);
        Found("Three Hats");
        _journey.Until(() => Hall.Grid.Widgets.Any(static row => row.Data?.Name == "Three Hats"));
        Assert.Equal(NightShift, Hall.SelectedClan?.Id);
    }

    /// <summary>This server sends nothing that it isn't asked for, and answers neither those who join nor those who leave.</summary>
    [Fact]
    public void The_hall_asks_for_whatever_the_player_has_changed()
    {
        var (server, me) = (_journey.Beside.World.Trouble, _journey.Get<IUserData>().UserInfo!.UserId);
        List<ClanMessage> clans = [new() { Id = 5, Name = "Salt and Sail", Leader = new() { UserId = 1, Login = "Moroz" } }];
        // The answers below capture this variable and the list of clans, not their present values,
        // so each reply shows how things stand when the client asks.
        var standing = new ClanRightsResponseMessage();
        List<ClanMember> members = [new() { UserId = me, Login = "Me" }, new() { UserId = 2, Login = "Zlata" }];
        server.Answer<EmptyMessage>(BaseRequest.CLAN_LIST_REQUEST, (_, reply) => reply(ResponseConsts.CLAN_LIST_RESPONCE, new ClanListResponseMessage { Clans = clans }));
        server.Answer<EmptyMessage>(BaseRequest.CLAN_RIGHTS_REQUEST, (_, reply) => reply(ResponseConsts.CLAN_RIGHTS_RESPONCE, standing));
        server.Answer<EmptyMessage>(BaseRequest.CLAN_POSTS_REQUEST, static (_, reply) => reply(ResponseConsts.CLAN_POSTS_RESPONCE, new ClanPostsResponseMessage()));
        server.Answer<SingleIntMessage>(BaseRequest.CLAN_MEMBERS_REQUEST, (clan, reply) =>
            reply(ResponseConsts.CLAN_MEMBERS_RESPONCE, new ClanMembersResponseMessage { ClanId = clan.Value, Members = members }));
        // Changes the standing without a reply. The buttons can switch only if the client asks for
        // its rights again after joining, and likewise after leaving.
        server.Answer<SingleIntMessage>(BaseRequest.ENTERCLAN_REQUEST, (clan, _) => standing = new() { ClanId = clan.Value });
        server.Answer<OptionalIntMessage>(BaseRequest.LEAVECLAN_REQUEST, (_, _) => standing = new());
        // The reply says no more than that it worked. Clan 6 and the leadership reach the client
        // only through new requests for the list and the rights.
        server.Answer<IntegerStringMessage>(BaseRequest.CREATE_CLAN_REQUEST, (clan, reply) =>
        {
            clans.Add(new() { Id = 6, Name = clan.Message, PlayerCount = 2, Leader = new() { UserId = me, Login = "Me" } });
            standing = new() { ClanId = 6, IsLeader = true };
            reply(ResponseConsts.CREATE_CLAN_RESPONCE, new BooleanStringMessage(true));
        });
        server.Answer<SingleIntMessage>(BaseRequest.CHANGE_CLAN_LEADER_REQUEST, (_, reply) =>
        {
            // The clan in the list keeps the player as its leader, and no answer names Zlata as
            // the new one. The name expected at the end must therefore be put there by the client,
            // from the member that was chosen.
            standing = new() { ClanId = 6 };
            reply(ResponseConsts.CHANGE_CLAN_LEADER_RESPONSE, new BooleanStringMessage(true));
        });

        // Kept in a variable because the same text has to be on the screen before joining and gone
        // afterwards.
        var whomItTakes = Hall!.SelectedClan!.RankName!;
        Assert.True(_journey.Stage.Says(whomItTakes));
        _journey.Click(Hall.EnterButton).Until(() => Hall.LeaveButton.Object.ActiveInTree && !Hall.EnterButton.Object.ActiveInTree).Turn(30);
        Assert.False(_journey.Stage.Says(whomItTakes));
        _journey.Click(Hall.LeaveButton).Turn(30).Click("MbOkButton").Until(() => Hall.EnterButton.Object.ActiveInTree).Turn(30);
        FoundOwn("Three Hats");
        Assert.Equal("Three Hats", Hall.SelectedClan?.Name);
        _journey.Click(Hall.MembersButton).Until(() => _journey.Stage.Find<ClanMembersDialog>() is not null).Turn(30);
        var dialog = _journey.Stage.Find<ClanMembersDialog>()!;
        // Member 2 is Zlata. The button hands the clan to whoever is selected, so this has to come
        // first.
        dialog.Grid.SelectedWidget = dialog.Grid.FindById(2);
        _journey.Turn(5).Click(dialog.CahngeLeaderButton).Turn(30).Click("MbOkButton").Until(() => !dialog.CahngeLeaderButton.Object.ActiveInTree);
        Assert.Equal("Zlata", Hall.OwnClan?.Leader?.Login);
    }

    [Fact]
    public void Tab_leads_through_all_that_a_banner_is_made_of()
    {
        _journey.Click(Hall!.CreateButton).Turn(30);
        var seen = new List<EmblemPalette?>();
        // Ten pushes leave room for stops before the first palette. Null stands for a focus
        // outside the palettes.
        for (var i = 0; i < 10; i++) seen.Add(_journey.Push(Key.Tab).Client.Pointer.Keys.Focused?.GetAbove<EmblemPalette>());
        // From the first palette on, five stops in a row must lie in five different ones. A stop
        // elsewhere or a second one in the same palette brings the count down to four.
        Assert.Equal(5, seen.SkipWhile(static palette => palette is null).Take(5).OfType<EmblemPalette>().Distinct().Count());
    }

    /// <summary>Return ends the name and opens the question; the next Return answers it.</summary>
    [Fact]
    public void Whoever_ends_the_name_of_his_clan_with_Return_founds_it_with_the_next()
    {
        _journey.Click(Hall!.CreateButton).Turn(60);
        // Typed without a click into the field, so the page must have given it the focus on
        // opening.
        _journey.Client.Hand!.Type("Two Bells");
        _journey.Turn(5).Push(Key.Enter).Turn(90);
        Assert.NotNull(_journey.Stage.Find("MbOkButton"));
        _journey.Push(Key.Enter).Turn(60);
        Assert.Equal("Two Bells", Hall.OwnClan?.Name);
    }

    [Fact]
    public void A_refused_clan_keeps_its_name_and_emblem()
    {
        const int emblem = 77;
        _journey.Click(Hall!.CreateButton).Turn(30);
        var page = _journey.Stage.Find<CreateClanDialog>()!;
        (page.ClanNameInput.Text, page.ClanImageEditor.IconCode) = ("The Night Shift", emblem);
        page.ClanImageEditor.ChangeFrontImage(1);
        // Read back after the change, so the test needs no knowledge of how a front image alters
        // the code.
        var made = page.ClanImageEditor.IconCode;
        _journey.Click(page.OkButton).Turn(30).Click("MbOkButton").Until(() => _journey.Stage.Says("There is a clan of that name already")).Turn(30);
        _journey.Push(Key.Enter).Turn(30); // means the refusal: no question to found the clan opens again
        Assert.Equal((null, null), (_journey.Stage.Find("MbOkButton"), _journey.Stage.Find<CreateClanDialog>()));
        _journey.Click(Hall.CreateButton).Turn(30);
        // Looked up again, because the page from before is gone and the text must turn up in a new
        // one.
        page = _journey.Stage.Find<CreateClanDialog>()!;
        Assert.Equal(("The Night Shift", made), (page.ClanNameInput.Text, page.ClanImageEditor.IconCode));
    }
}
