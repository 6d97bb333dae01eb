/*
 * Shows the window about a player, page by page, without a server. PlayerInfoGallery hands a hero
 * to PlayerPages, opens the window and selects Tab; its subclasses choose another tab or hero.
 * PlayerPages builds the window and gives it one Page, which fills a panel when its tab is
 * activated and clears it when the tab is left. The contents come partly from the tables and
 * partly from lists in Page. A null hero stands for the friend with id 9001.
 */
using Ostrel.Client.Social;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A hero as others see him. The pages that follow are those of the same window.</summary>
public class PlayerInfoGallery : DialogGallery
{
    protected virtual EUserInfoTabs Tab => EUserInfoTabs.General;
    public override string Name => "player";
    public override bool AlsoLarge => true;

    /// <summary>Null for a friend.</summary>
    protected virtual Tarvo3DUserInfoResponseMessage? Hero(GalleryStage on) => null;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var pages = on.Get<PlayerPages>();
        // Set before Open, because the window's contents are built from it. It is assigned even
        // when null, so that no hero of an earlier use stays behind.
        pages.Hero = Hero(on);
        pages.Open(Tab);
        yield return Wait.Seconds(0.5);
        var tabs = on.Stage.Find<TabPanel>()!;
        // The id of a tab is the number of its enum value, so the tabs of the window and
        // EUserInfoTabs have to agree.
        tabs.SetSelectedTabByTabId((int)Tab);
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>A hero of a hostile clan, with a long name and great deeds.</summary>
public sealed class EnemyInfoGallery : PlayerInfoGallery
{
    public override string Name => "player-enemy";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Has the id, name and emblem of person 9102 in PeopleSamples but is written separately: the
    /// level is 31 here and 17 there. A change in one does not reach the other.
    /// </summary>
    protected override Tarvo3DUserInfoResponseMessage Hero(GalleryStage on) => new()
    {
        UserId = 9102, Login = on.Say("Lantern-Bearer Ignatius", "Фонарщик Игнатий"), Level = 31,
        Avatar = "grom", Race = 9, Gender = 1, ClassId = 3, Rank = 128450, TournamentRank = 21870, Wins = 10612,
        Karma = "-1204.75", ClanName = on.Say("The Night Shift", "Ночная смена"), ClanIconCode = PeopleSamples.EmblemOf(3),
        ClanRelation = 5, HeadArmor = 240, BodyArmor = 310, BlackMagicProtection = 128,
    };
}

/// <summary>A hero without gifts.</summary>
public sealed class NoGiftsGallery : PlayerInfoGallery
{
    protected override EUserInfoTabs Tab => EUserInfoTabs.Gifts;
    public override string Name => "player-gifts-empty";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The page must be filled before it can be emptied: Page puts its gifts in when the tab is
        // activated, and only then is there a GiftsPanelContent to find.
        for (var open = base.Open(on); open.MoveNext();) yield return open.Current;
        on.Stage.Find<GiftsPanelContent>()!.TabContent!.Clear();
    }
}

public sealed class PlayerRewardsGallery : PlayerInfoGallery
{
    protected override EUserInfoTabs Tab => EUserInfoTabs.Rewards;
    public override string Name => "player-rewards";
    public override bool AlsoLarge => false;
}

public sealed class PlayerGiftsGallery : PlayerInfoGallery
{
    protected override EUserInfoTabs Tab => EUserInfoTabs.Gifts;
    public override string Name => "player-gifts";
    public override bool AlsoLarge => false;
}

public sealed class PlayerFriendsGallery : PlayerInfoGallery
{
    protected override EUserInfoTabs Tab => EUserInfoTabs.Friends;
    public override string Name => "player-friends";
    public override bool AlsoLarge => false;
}

/// <summary>The window with its pages, filled without a server.</summary>
public sealed class PlayerPages : BaseTabSelectorPanelContentWindowController<EUserInfoTabs>
{
    /// <summary>The hero whom the window is about; null for a friend.</summary>
    public Tarvo3DUserInfoResponseMessage? Hero { get; set; }

    protected override ECanvasType CanvasType => ECanvasType.MessageBox;
    /// <summary>
    /// Friend builds its message anew at each call, so this login and the page's contents agree
    /// only because both come from the same fixed values.
    /// </summary>
    protected override string? Place => (Hero ?? Page.Friend(Stage)).Login;
    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>(UserInfoWindow.Name);
    protected override List<TabView> BuildControlTabs() => UserInfoWindow.BuildControlTabs(Stage.Resolve<AtlasUtils>());
    /// <summary>
    /// The page takes the hero as he is at this moment; setting Hero later does not change a page
    /// that is already made.
    /// </summary>
    protected override List<IPanelContentResolver<EUserInfoTabs>> BuildPanelContentResolverList() => [new Page(Stage, Hero ?? Page.Friend(Stage))];

    private sealed class Page(Stage stage, Tarvo3DUserInfoResponseMessage shown) : BasePanelContentResolver<EUserInfoTabs>
    {
        /// <summary>
        /// Read once, when the page is made. Rewards, gifts and friends use it, so they stay in
        /// this language for as long as the page lives.
        /// </summary>
        private readonly string _language = stage.Resolve<GameSettings>().ClientLanguage;

        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel panel, EUserInfoTabs tab)
        {
            // Each arm adds its own content to the panel. Friends has no arm by name: it is served
            // by the default, as would be any tab added to the enum later.
            switch (tab)
            {
                case EUserInfoTabs.General:
                    var hero = panel.AddPanelContent(GeneralUserInfoPanelContent.Build);
                    hero.Show(shown);
                    // The same hero is given twice, once for what is shown and once with the menu
                    // for what can be done with him.
                    hero.ShowActions(shown, Menu());
                    break;
                case EUserInfoTabs.Rewards: panel.AddPanelContent(RewardsPanelContent.Build).TabContent = new(Rewards()); break;
                case EUserInfoTabs.Gifts: panel.AddPanelContent(GiftsPanelContent.Build).TabContent = new(Gifts()); break;
                default:
                    var page = panel.AddPanelContent(FriendsUserInfoPanelContent.Build);
                    var menu = Menu();
                    // Only the friends page adds these two handlers; the general page uses the
                    // menu just as Menu returns it.
                    menu.RemoveFriendEvent += _ => { };
                    menu.ConfirmFriendEvent += _ => { };
                    page.ContextMenuResolver = menu;
                    page.TabContent = new(Friends());
                    break;
            }
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel panel, EUserInfoTabs next, bool willBeDestroyed)
        {
            // Activation only adds content, so the panel is emptied here; otherwise coming back to
            // a tab would put a second content beside the first.
            panel.ClearContent();
            return true;
        }

        private UserContextMenuResolver Menu()
        {
            var menu = new UserContextMenuResolver(stage);
            // The handlers are empty: the events have a subscriber, but choosing one of these
            // items leads nowhere.
            menu.SendMessageEvent += _ => { };
            menu.AddFriendEvent += _ => { };
            menu.SendGiftEvent += _ => { };
            return menu;
        }

        /// <summary>
        /// Static, because PlayerPages needs it before there is a Page; so it asks the stage for
        /// the language and cannot use _language. Only the name and the clan come from the tables,
        /// and a missing row 9001 or clan 1 throws. Level, avatar and the rest are fixed here and
        /// do not follow the table. The armour values nearly all differ, so that a value in the
        /// wrong place can be seen.
        /// </summary>
        internal static Tarvo3DUserInfoResponseMessage Friend(Stage stage) => new()
        {
            UserId = 9001, Login = Tables.Read()["people"].Find(9001)!.Said("name", stage.Resolve<GameSettings>().ClientLanguage), Level = 7, Avatar = "alda", Race = 13, Gender = 2, ClassId = 1, Rank = 427, TournamentRank = 1250, Wins = 86, Karma = "+12.40",
            ClanName = Tables.Read()["clans"].Find(1)!.Said("name", stage.Resolve<GameSettings>().ClientLanguage), ClanIconCode = PeopleSamples.EmblemOf(1), ClanRelation = 1,
            HeadArmor = 10, LeftHandArmor = 11, RightHandArmor = 12, BodyArmor = 13, LagsArmor = 14, AstralMagicProtection = 8, BlackMagicProtection = 3, WhiteMagicProtection = 15,
        };

        /// <summary>
        /// The quantity runs from 1 to 3 with the id: award 3 gives 1, award 4 gives 2, award 5
        /// gives 3. So single and repeated awards both appear.
        /// </summary>
        private List<Tarvo3dUserInfoRewardsResponseItem> Rewards() => [.. Tables.Read()["awards"].Rows.Select(award => new Tarvo3dUserInfoRewardsResponseItem
        {
            Id = award.Id, Name = award.Said("name", _language), Description = award.Said("about", _language), Image = award["look"], Quantity = award.Id % 3 + 1,
        })];

        /// <summary>
        /// The descriptions go from two sentences down to none: the last gift leaves it unset, so
        /// the page has to bear a gift without words.
        /// </summary>
        private List<GiftDescription> Gifts() =>
        [
            new() { Id = 1, Image = "kettle_with_bow", Login = Say("Grom", "Гром"), Date = "12.05.26", Description = Say("HAPPY BIRTHDAY. I HOPE IT IS TODAY", "С ДНЁМ РОЖДЕНИЯ. НАДЕЮСЬ, ОН СЕГОДНЯ") },
            new() { Id = 2, Image = "warm_socks", Login = Say("Neleya", "Нелея"), Date = "02.05.26", Description = Say(
                "So that next time you need not borrow mine. They are warm and have only the two holes.",
                "Чтобы в следующий раз мои не просили. Тёплые, и дырок всего две.") },
            new() { Id = 3, Image = "medal_for_nothing", Login = Say("Pip", "Пип"), Date = "28.04.26", Description = Say("What is it?", "А что это?") },
            new() { Id = 4, Image = "field_flowers", Login = Say("Burdock", "Лопух"), Date = "01.04.26" },
        ];

        /// <summary>
        /// Both bounds are exclusive, so the table gives 9002, 9003 and 9004. The friend 9001 is
        /// left out, since the window is about that person, and 9005 is written by hand in front,
        /// as the only one with a PromptId.
        /// </summary>
        private List<FriendMessage> Friends() =>
        [
            new() { UserId = 9005, Login = Say("Burdock", "Лопух"), Avatar = "burdock", Level = 5, PromptId = 17 },
            .. Tables.Read()["people"].Rows.Where(row => row.Id is > 9001 and < 9005)
                .Select(row => new FriendMessage { UserId = row.Id, Login = row.Said("name", _language), Avatar = row.Key, Level = row.Int("level") }),
        ];

        /// <summary>
        /// Only "ru" gives Russian; every other language falls back to English.
        /// </summary>
        private string Say(string english, string russian) => _language == "ru" ? russian : english;
    }
}
