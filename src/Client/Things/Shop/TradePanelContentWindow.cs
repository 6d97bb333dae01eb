namespace Ostrel.Client.Things;

/// <summary>The window of every house where things change hands. The hero's purse lies open beside its title.</summary>
public sealed class TradePanelContentWindow : BasePanelContentWindow
{
    public UserCurrencyPanel CurrencyPanel { get; private set; } = null!;

    public static TradePanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<TradePanelContentWindow>();
        window.CurrencyPanel = UserCurrencyPanel.BesideTitle(on.PanelWindow(window));
        return window;
    }
}
