/*
 * Lets the world send messages to the hero and checks what the panels over the place make of them.
 * Tell, Party and Say each send one kind of message and turn 20 frames so that the client can show
 * it. Between messages the tests turn long frames to see that the bars go on by themselves. Panel
 * and Rings are looked up on each use, so they follow the hero into another place, while a panel
 * kept in a local variable has to be fetched again.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

/// <summary>What lies over every place: it follows whatever the world says of the hero and his friends.</summary>
public sealed class HudTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private TopPanelLayout Panel => _journey.Stage.Find<TopPanelView>()!.Shown;
    /// <summary>
    /// The rings are switched off while nobody calls, so the search has to include inactive
    /// objects.
    /// </summary>
    private MessageRings Rings => _journey.Stage.Location()!.LeftBottomMenuScript!.Object.GetInTree<MessageRings>(alsoInactive: true)!;

    [Fact]
    public void The_bars_fill_while_the_world_is_silent()
    {
        // Mana is left out on purpose of the numbers: a maximum of 0 must give an empty bar and "0
        // / 0".
        Tell(new() { CurrentLife = 35, MaxLife = 120, CurrentEnergy = 3, MaxEnergy = 10 }, secondsToRegenerate: 60);
        Assert.Equal(("35 / 120", "0 / 0", 0, "3 / 10"), (Panel.Life.Words!.Text, Panel.Mana.Words!.Text, Panel.Mana.Value, Panel.Stamina.Words!.Text));
        var before = Panel.Life.Value;
        _journey.Turn(31, seconds: 1);
        // 31 of the 60 seconds are about half a bar, 31 / 60 = 0.52, which lies between the two
        // limits.
        Assert.InRange(Panel.Life.Value, before + 0.4f, before + 0.6f);
        _journey.Turn(60, seconds: 1);
        // By now more than the whole time has passed, and the bars stop at their maximum.
        Assert.Equal(("120 / 120", "10 / 10"), (Panel.Life.Words.Text, Panel.Stamina.Words.Text));
    }

    /// <summary>
    /// The ring shows 0.475 when empty and 0.912 when full at 20. So 25 is drawn like 20 and -3
    /// like 0, and the number beside it is seen only above 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0.475f, false), InlineData(7, 0.626f, true), InlineData(20, 0.912f, true), InlineData(25, 0.912f, true), InlineData(-3, 0.475f, false)]
    public void Pluck_fills_a_ring_that_never_runs_over(int pluck, float filled, bool isTold)
    {
        Tell(new() { CurrentCharges = pluck, MaxCharges = 20 });
        Assert.Equal((filled, isTold), (Panel.Pluck.Filled, Panel.Charges.Object.ActiveInTree));
    }

    [Fact]
    public void A_curse_is_explained_once_however_often_one_clicks_on_it()
    {
        _journey.Beside.World.Part<EffectsPart>().Lay(_journey.Hero.Hero, EffectsPart.Curse, TimeSpan.FromHours(1));
        _journey.Until(() => _journey.Stage.Find<EnchantmentsPanelItem>() is not null).Turn(5);
        var icon = _journey.Stage.Find<EnchantmentsPanelItem>()!;
        _journey.Click(icon).Click(icon).Until(() => _journey.Stage.Find<GlobalEnchantmentHintDialog>() is not null).Turn(30);
        // A single Escape must be enough; a second dialog from the second click would still be
        // there.
        _journey.Push(Key.Escape).Turn(5);
        Assert.Null(_journey.Stage.Find<GlobalEnchantmentHintDialog>());
    }

    [Fact]
    public void The_crown_and_the_party_go_when_the_party_ends()
    {
        var hero = _journey.Hero;
        // The first member is the leader, so the hero wears the crown here. He gets no widget of
        // his own in the panel.
        Party(new() { Id = hero.UserId }, new() { Id = 9001, Login = "<b>Alda</b>", CurrentLife = 50, MaxLife = 100, RegenerationTime = 10_000 });
        var panel = _journey.Stage.Find<TroopPanelView>()!;
        var alda = panel.WidgetManager.FindById(9001)!;
        Assert.Equal((true, true, true), (Panel.LeaderMark.Active, panel.Active, panel.WidgetManager.FindById(hero.UserId) is null));
        // The tags in a name are shown as written and not read as markup.
        Assert.Contains(_journey.Stage.Labels(), label => label.ShownText == "<b>Alda</b>");
        var life = Life(alda);
        _journey.Turn(4, seconds: 1);
        // Nothing new was sent in these 4 seconds; the client raises the companion's bar from his
        // RegenerationTime.
        Assert.True(Life(alda) > life);
        life = Life(alda);
        _journey.Click("blacksmith").Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(5);
        panel = _journey.Stage.Find<TroopPanelView>()!;
        Assert.True(Life(panel.WidgetManager.FindById(9001)!) >= life); // the companion has lost no life on the way

        // The same two in the other order: Alda leads now, and the crown goes while the party
        // lasts.
        Party(new TroopMember { Id = 9001 }, new TroopMember { Id = hero.UserId });
        Assert.False(Panel.LeaderMark.Active);
        // A party of one is no party, so the panel goes as well.
        Party(new TroopMember { Id = hero.UserId });
        Assert.Equal((false, false), (Panel.LeaderMark.Active, panel.Active));

        static double Life(TroopPanelWidget widget) => widget.Object.GetInTree<ProgressBar>()!.Value;
    }

    [Fact]
    public void A_companions_face_opens_what_can_be_done_with_him()
    {
        Party(new() { Id = _journey.Hero.UserId }, new() { Id = 9001, Login = "Alda" });
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(60);
        _journey.Click(_journey.Stage.Find<TroopPanelView>()!.WidgetManager.FindById(9001)!).Until(() => _journey.Stage.Find<ContextMenu>() is not null).Turn(5);
        var (menu, chat) = (_journey.Stage.Find<ContextMenu>()!, _journey.Stage.Find<ChatWindow>()!.Frame);
        // Puts the chat window right over the menu, which must still be drawn on top.
        chat.Transform.Position = menu.Transform.Position; // wherever the player has put it
        _journey.Turn(5);
        Assert.True(_journey.Stage.Service<CanvasSystem>().IsSeen(menu.Object));
    }

    [Fact]
    public void The_heros_face_leads_to_his_page() =>
        _journey.Click(Panel.Avatar).Until(() => _journey.Stage.Find<GeneralUserInfoPanelContent>() is not null);

    [Fact]
    public void The_chat_key_calls_only_for_words_to_the_player_and_opens_where_they_stand()
    {
        var chat = _journey.Stage.ResolveController<ChatWindowController>()!;
        // Neither type 5 nor type 4 without a receiver rings. The same type 4 addressed to the
        // hero does.
        Say(type: 5);
        Say(type: 4);
        Assert.False(Rings.Object.Active);
        Say(type: 4, to: _journey.Hero.UserId);
        Assert.True(Rings.Object.Active);
        chat.Toggle();
        Assert.Equal((EChatTab.GENERAL, false), (chat.ActiveTab, Rings.Object.Active)); // the hero is in no clan
        // While the window is open even type 2 does not ring.
        Say(type: 2);
        Assert.False(Rings.Object.Active);
        chat.CloseWindow();
        _journey.Turn(2);
        Say(type: 2);
        Assert.True(Rings.Object.Active);
        chat.Toggle();
        // It was type 2 that rang last, so the window opens on the private tab, not on the general
        // one as before.
        Assert.Equal(EChatTab.PRIVATE, chat.ActiveTab);
    }

    private void Tell(UserIndicatorsMessage indicators, int secondsToRegenerate = 0)
    {
        // The message carries the time in milliseconds, so 60 seconds go out as 60000. With 0, as
        // in the pluck test, no time is given.
        _journey.Hero.Send(ResponseConsts.UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage { Indicators = indicators, RegenerationTime = secondsToRegenerate * 1000 });
        _journey.Turn(20);
    }

    /// <summary>
    /// The order matters, since the first member leads. Each call sends the whole party anew, so
    /// whoever is left out is gone.
    /// </summary>
    private void Party(params TroopMember[] members)
    {
        _journey.Hero.Send(ResponseConsts.TARVO3D_TROOP_MEMBERS_RESPONSE, new TroopMembersResponceMessage { TroopMember = [.. members] });
        _journey.Turn(20);
    }

    /// <summary>
    /// Without a receiver the words are meant for nobody in particular.
    /// </summary>
    private void Say(int type, int? to = null)
    {
        _journey.Hero.Send(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage { Type = type, ReceiverId = to, Sender = "Alda", Text = "Hello!" });
        _journey.Turn(20);
    }
}
