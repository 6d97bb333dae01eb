using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Engine.Input;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>The player stands in the Hall of Banners, and so does Anna.</summary>
public sealed class ClanHallTests : IDisposable
{
    private const int HallOfBanners = 83, NightShift = 3;

    private readonly Journey _journey = new();
    private readonly Visitor _anna;

    public ClanHallTests()
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, HallOfBanners));
        _journey.Until(() => _journey.Arrivals == 2 && Hall is { Grid.Count: > 0 }).Turn(30);
        _anna = new(world, "Anna");
    }

    public void Dispose() => _journey.Dispose();

    private ClanListView? Hall => _journey.Stage.Find<ClanListView>();

    private void Found(string name) => _anna.Say(BaseRequest.CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = name });

    /// <summary>The player founds it himself.</summary>
    private void FoundOwn(string name)
    {
        _journey.Click(Hall!.CreateButton).Turn(30);
        var page = _journey.Stage.Find<CreateClanDialog>()!;
        page.ClanNameInput.Text = name;
        _journey.Click(page.OkButton).Turn(30).Click("MbOkButton").Until(() => Hall.OwnClan is not null).Turn(30);
    }

    [Fact]
    public void An_offer_says_what_the_other_clan_will_ask_for()
    {
        FoundOwn("Three Hats");
        var wanted = _journey.Beside.World.Get<Clans>().Find(NightShift)!.Rating / 2;
        Hall!.ShowChangeRelationDialog(new() { ClanId = NightShift, RelationId = (int)EClanRelations.RELATION_UNCLAN_USER_NEUTRALITY });
        Assert.True(_journey.Turn(5).Stage.Says($"They will hardly agree before your rating is {wanted}."));
    }

    [Fact]
    public void A_new_clan_and_new_relations_are_seen_at_once()
    {
        Hall!.SelectItem(Hall.FindClan(NightShift)!.Data!);
        _journey.Click(Hall.PoliticsButton).Until(() => _journey.Stage.Find<ClanRelationsDialog>() is not null).Turn(30);
        Found("Three Hats");
        _journey.Until(() => _journey.Stage.Find<ClanRelationsDialog>()!.Grid.DataProvider!.Content.Exists(row => row.ClanName == "Three Hats"));
        Assert.Equal(NightShift, Hall!.SelectedClan?.Id);
        Assert.Contains(Hall.Grid.Widgets, row => row.Data?.Name == "Three Hats");
    }

    [Fact]
    public void A_clan_at_peace_can_be_attacked_only_after_a_declaration_of_war()
    {
        var world = _journey.Beside.World;
        FoundOwn("Three Hats");
        Hall!.SelectItem(Hall.FindClan(NightShift)!.Data!);
        _journey.Until(() => !Hall.DeclareAttackButton.Usable);
        world.Post(() =>
        {
            var clans = world.Get<Clans>();
            world.Part<ClanRelationsPart>().Relate(clans.All[^1], clans.Find(NightShift)!, ClanRelationKind.War);
        });
        _journey.Until(() => Hall.DeclareAttackButton.Usable);
    }

    [Fact]
    public void Tab_leads_through_all_that_a_banner_is_made_of()
    {
        _journey.Click(Hall!.CreateButton).Turn(30);
        var seen = new List<EmblemPalette?>();
        for (var i = 0; i < 10; i++) seen.Add(_journey.Push(Key.Tab).Client.Pointer.Keys.Focused?.GetAbove<EmblemPalette>());
        Assert.Equal(5, seen.SkipWhile(static palette => palette is null).Take(5).OfType<EmblemPalette>().Distinct().Count());
    }

    /// <summary>The question follows his own Return, in the middle of the name or not: the next one answers it.</summary>
    [Fact]
    public void Whoever_ends_the_name_of_his_clan_with_Return_founds_it_with_the_next()
    {
        _journey.Click(Hall!.CreateButton).Turn(60);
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
        var made = page.ClanImageEditor.IconCode;
        _journey.Click(page.OkButton).Turn(30).Click("MbOkButton").Until(() => _journey.Stage.Says("There is a clan of that name already")).Turn(30);
        page = _journey.Stage.Find<CreateClanDialog>()!;
        Assert.Equal(("The Night Shift", made), (page.ClanNameInput.Text, page.ClanImageEditor.IconCode));
        _journey.Push(Key.Enter).Turn(30); // means the refusal, which lies on top, and not the name below it
        Assert.Equal((null, page.ClanNameInput), (_journey.Stage.Find("MbOkButton"), _journey.Client.Pointer.Keys.Writing));
    }
}
