namespace Ostrel.Client.Social;

/// <summary>The clan's vault. Its purse hangs on the left under the banner; on the right is room for the pages with its things.</summary>
public sealed class ClanTreasuryPanelContentWindow : BasePanelContentWindow
{
    private const float Side = 226, BannerWidth = 150, KeeperHeight = 44;

    private ClanBanner _banner = null!;
    private Label _keepers = null!;

    public ClanTreasuryCurrencyPanel CurrencyPanel { get; private set; } = null!;

    public static ClanTreasuryPanelContentWindow Build(SceneObject on)
    {
        var skin = on.Skin();
        var window = on.Add<ClanTreasuryPanelContentWindow>();
        var frame = on.PanelWindow(window);
        var side = frame.Inside.Add("Side");
        side.Rect().AlongLeft(Side);
        window._banner = side.Banner(BannerWidth);
        window._banner.Object.Active = false;
        window._keepers = side.WriteLong("", skin.Small.In(skin.Gold), AlignX.Middle, "Keepers");
        window._keepers.Rect().AlongTop(KeeperHeight, ClanBanner.HeightOf(BannerWidth) + 12);
        window.CurrencyPanel = side.Build("ClanTreasuryCurrencyPanel", ClanTreasuryCurrencyPanel.Build);
        window.CurrencyPanel.Rect().AlongBottom(0);
        window.CurrencyPanel.Object.Add<SizeFitter>().Height = Fit.Preferred;
        window.PanelParent = frame.Inside.Add("Pages");
        window.PanelParent.Rect().Fill(new Edges(Side + skin.Space, 0, 0, 0));
        return window;
    }

    /// <summary>Shows the clan's emblem, and the members who may give things out.</summary>
    public void ShowClan(ClanOffices offices)
    {
        _banner.Object.Active = true;
        _banner.Show(offices.Clan.Icon, offices.Clan.IconCode);
        _keepers.Text = this.Text("clans.treasury.keepers", Markup.Escape(offices.WhoMay(ClanConsts.CLANRIGHT_TREASURER)));
    }
}
