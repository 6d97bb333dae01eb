namespace Ostrel.Client.Things;

/// <summary>The window of every house where things change hands. The hero's purse lies open beside its title.</summary>
public sealed class TradePanelContentWindow : BasePanelContentWindow
{
    public UserCurrencyPanel CurrencyPanel { get; private set; } = null!;

    public static TradePanelContentWindow Build(SceneObject on)
    {
        const float height = 34, purse = 490, besideTitle = 420; // six currencies reach up to a title of usual length
        var window = on.Add<TradePanelContentWindow>();
        var frame = on.PanelWindow(window);
        window.CurrencyPanel = frame.Object.Build("UserCurrencyPanel", UserCurrencyPanel.Build);
        window.CurrencyPanel.LeadToPayments();
        window.CurrencyPanel.Rect().UpperLeft(on.Skin().Wide - 2, 13, purse, height);
        frame.Title.Rect().AlongTop(44, top: 8, left: besideTitle, right: besideTitle);
        return window;
    }
}
