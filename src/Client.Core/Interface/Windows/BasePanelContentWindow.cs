using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A large window that holds one panel or several, each under a number. Its controller closes it.</summary>
public class BasePanelContentWindow : BaseModalDialogWithCloseButton<object?>
{
    /// <summary>The room for the panels.</summary>
    public SceneObject PanelParent { get; set; } = null!;

    /// <summary>Shows the name of the chosen tab.</summary>
    public Label Title { get; set; } = null!;

    /// <summary>Whether it covers the world, which then stands still behind it. Set by the layout.</summary>
    public bool CoversWorld { get; set; }

    public virtual void AddPanel(StandardContentWindowPanel panel, int panelId)
    {
        panel.PanelId = panelId;
        panel.Object.SetParent(PanelParent);
        if (panelId == BasePanelContentResolver.MainPanelId) panel.TabPanel?.SetTabNameText(Title);
    }

    public StandardContentWindowPanel? GetPanel(int panelId) =>
        PanelParent.Children.Select(static child => child.Get<StandardContentWindowPanel>()).FirstOrDefault(panel => panel?.PanelId == panelId);

    public void RemovePanel(int panelId) => GetPanel(panelId)?.Object.Destroy();

    protected override void InitializeDialog(object? dialogParams) { }
    protected override bool IsAutoCloseDialog() => false;
    protected override bool IsNeedBackgroundScreenshotMaker() => CoversWorld;
    protected override bool NeedShowAnimation() => false;
    protected override SceneObject GetDialogWindow() => Object;
}
