using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What windows of pages look like.</summary>
public static class PanelLayouts
{
    private const float Above = 66, TabHeight = 46;

    /// <summary>
    /// The frame of a window over the still of the world: title, cross and room for the panels. Without a size it fills the
    /// screen but for its margins.
    /// </summary>
    public static WindowFrame PanelWindow(this SceneObject on, BasePanelContentWindow window, Vector2? size = null)
    {
        on.Rect().Fill();
        var frame = on.Window("");
        if (size is { } own) frame.Object.Rect().Middle(own.X, own.Y);
        else frame.Object.Rect().Fill(on.Skin().Margin);
        (window.CloseButton, window.Title, window.PanelParent, window.CoversWorld) = (frame.Close, frame.Title, frame.Inside, true);
        frame.Inside.Rect().Fill(new Edges(on.Skin().Wide - 2, Above, on.Skin().Wide - 2, 20));
        return frame;
    }

    /// <summary>Tabs above, the page below.</summary>
    internal static StandardContentWindowPanel MainPanel(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var panel = on.Add<StandardContentWindowPanel>();
        var tabs = on.Add("TabPanel");
        tabs.Rect().AlongTop(TabHeight, top: 8);
        tabs.Spread("tab-line").Rect().AlongBottom(2);
        var row = tabs.Add("Tabs").Add<Row>();
        row.Rect().Fill(new Edges(0, 0, 0, 1));
        (row.Spacing, row.AlignY, row.StretchesAcross) = (2, AlignY.Bottom, false);
        panel.TabPanel = row.Object.Add<TabPanel>();
        panel.PanelContentParent = on.Add("PanelContent");
        panel.MakeRoomForTabs = hasTabs =>
        {
            tabs.Active = hasTabs;
            panel.PanelContentParent.Rect().Fill(new Edges(0, hasTabs ? TabHeight + 8 + skin.Space - 4 : 0, 0, 0));
        };
        panel.MakeRoomForTabs(false);
        return panel;
    }
}
