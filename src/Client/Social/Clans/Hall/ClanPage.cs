/*
 * Shows the clan picked elsewhere: Build makes the banner, the plate and its buttons once, and
 * Show then fills them for each clan. The title, the progress bar and the hint come from
 * ClanTitles and depend on the rating alone. Show handles no clicks; the buttons are exposed so
 * that the owner can attach to them. Whether Enter is active is decided outside too, and it should
 * be settled before Show, which measures the plate by it.
 */
namespace Ostrel.Client.Social;

/// <summary>The chosen clan: its banner on the wall, and below it its name and what can be done about it.</summary>
public sealed class ClanPage : Component
{
    public const float Width = 330;

    private const float BannerWidth = 160, PlateHeight = 184, WayWidth = 190;

    private SceneObject _plate = null!;
    private ClanBanner _banner = null!;
    private Label _name = null!, _title = null!;
    private ProgressBar _way = null!;
    private int _shown;

    public Button Members { get; private set; } = null!;
    public Button Politics { get; private set; } = null!;
    public Button Enter { get; private set; } = null!;
    internal GuardedButton DeclareAttack { get; private set; } = null!;

    internal static ClanPage Build(SceneObject on)
    {
        var skin = on.Skin();
        var page = on.Add<ClanPage>();
        var keys = on.Add<KeyGroup>();
        (keys.StopsAtEach, keys.IsLast) = (true, true); // first one chooses a clan
        page._banner = on.Banner(BannerWidth);
        var plate = page._plate = on.Surface("plate", "Plate");
        plate.Rect().AlongBottom(PlateHeight);
        page._name = plate.Write("", skin.Heading.At(21), AlignX.Middle, "ClanName");
        // The name is shown letter for letter, so signs in it can't act as markup.
        page._name.ReadsMarkup = false;
        page._name.Rect().AlongTop(28, 8, 12, 12);
        page._title = plate.Write("", skin.Small.In(skin.Soft), AlignX.Middle, "Title");
        (page._title.AlignY, page._title.TakesInput) = (AlignY.Top, true); // the hint is meant for the bar below, too
        page._title.Rect().AlongTop(32, 34, 12, 12);
        page._way = plate.Bar(Liquid.Amber, thin: true, "WayToNextTitle");
        page._way.Rect().Upper(55, WayWidth, 8);
        var buttons = plate.Add("Buttons");
        // The 72 on top keeps the buttons clear of the bar, which begins at 55 and is 8 high, so
        // it ends at 63.
        buttons.Rect().Fill(new Edges(12, 72, 12, 12));
        buttons.Add<Column>().Spacing = skin.Gap;
        var line = buttons.ButtonLine();
        page.Members = line.LineButton("clans.button.members", "MembersButton");
        page.Politics = line.LineButton("clans.button.politics", "PoliticsButton");
        page.Enter = buttons.LineButton("clans.button.enter", "EnterButton", Role.Primary, "knock knock");
        page.Enter.Object.Need<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        page.DeclareAttack = buttons.GuardedButton("clans.button.declareattack", "DeclareAttackButton", "fight", Role.Danger);
        return page;
    }

    /// <param name="isOwn">Whether it is the player's: he can't attack it, and isn't told whom it takes in.</param>
    public void Show(ClanMessage? clan, bool isOwn)
    {
        // Null hides the whole page and leaves the old texts and _shown as they were; showing the
        // same clan again therefore doesn't unroll the banner.
        Object.Active = clan is not null;
        if (clan is null) return;
        _banner.Show(clan.Icon, clan.IconCode);
        // The banner unrolls only when the id changes, so new data for the same clan comes without
        // the movement.
        if (_shown != clan.Id) _banner.Unroll();
        _shown = clan.Id;
        var title = ClanTitles.Of(Stage, clan.Rating);
        (_name.Text, _title.Text, _way.Value) = (clan.Name ?? "", isOwn || string.IsNullOrEmpty(clan.RankName) ? title : $"{title}, {clan.RankName}", ClanTitles.WayDone(clan.Rating));
        // With a rating of 400 the next title is due at 651, and the bar stands at (400 - 350) /
        // (651 - 350), about 0.17. With the highest title there is no next one, and the hint is
        // taken away.
        _title.Object.Explain(ClanTitles.NextAfter(clan.Rating) is { } next ? this.Text("clans.title.next", next, ClanTitles.Of(Stage, next)) : null);
        DeclareAttack.ShowWhereMeant(!isOwn);
        // Must follow ShowWhereMeant, as it reads what that has just decided. If neither button is
        // there, the plate loses one button and one gap: with 40 and 10 it is 134 high and raised
        // by 50, so its top stays at 184.
        var missing = Enter.Object.Active || DeclareAttack.Object.Active ? 0 : this.Skin().ButtonHeight + this.Skin().Gap;
        _plate.Rect().AlongBottom(PlateHeight - missing, missing); // it ends below its last button
    }
}
