namespace Ostrel.Client.Social;

/// <summary>Everything that one may know about a hero, in four pages: each is a view of its own.</summary>
public static class UserInfoWindow
{
    /// <summary>The name under which its frame is registered.</summary>
    public const string Name = "UserInfoWindow";

    public static BasePanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<BasePanelContentWindow>();
        on.PanelWindow(window, new(800, 580));
        return window;
    }

    public static List<TabView> BuildControlTabs(AtlasUtils atlases) =>
        [.. Enum.GetValues<EUserInfoTabs>().Select(tab => new TabView((int)tab, $"messages.userinfo.tabs.{tab.ToString().ToLowerInvariant()}", atlases.GetUserInfoPanelTabs(tab)))];
}
