namespace Ostrel.Client.Interface;

/// <summary>What pages can ask of the window that they are in.</summary>
public interface IPanelContentWindowController
{
    void AddPanel(StandardContentWindowPanel newPanel, int panelIdentificator);
    void RemovePanel(int panelIdentificator);
}

/// <summary>Makes one page of a window when it is chosen. <see cref="BasePanelContentResolver{T}"/> is the way to write one.</summary>
/// <typeparam name="T">What pages are chosen by: an enumeration of tabs, or anything else.</typeparam>
public interface IPanelContentResolver<in T>
{
    void OnShowMainWindow();
    void InitializeAfterFirstActivatePanel();
    void ActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T activateSelector);
    void DeactivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T? nextSelector, bool panelWillBeDestroyed);
    void DestroyPanel();
}

public static class BasePanelContentResolver
{
    /// <summary>The number of the panel that every window has.</summary>
    public const int MainPanelId = 1;
}

public abstract class BasePanelContentResolver<T> : IPanelContentResolver<T>
{
    /// <summary>True if the page is built and shown.</summary>
    public bool PanelActive { get; private set; }

    /// <summary>Called when the window is about to appear.</summary>
    public virtual void OnShowMainWindow() { }

    /// <summary>Called when the window has appeared.</summary>
    public virtual void InitializeAfterFirstActivatePanel() { }

    /// <summary>The window closes: let go of what was kept for it.</summary>
    public virtual void DestroyPanel() { }

    public void ActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T activateSelector)
    {
        if (!PanelActive) PanelActive = InternalActivatePanel(parentController, mainPanel, activateSelector);
    }

    public void DeactivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T? nextSelector, bool panelWillBeDestroyed)
    {
        if (PanelActive) PanelActive = !InternalDeactivatePanel(parentController, mainPanel, nextSelector, panelWillBeDestroyed);
    }

    /// <summary>
    /// Builds the page with <see cref="StandardContentWindowPanel.AddPanelContent{TPage}"/>, begins to listen, and returns true.
    /// False when another page is meant.
    /// </summary>
    protected abstract bool InternalActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T activateSelector);

    /// <summary>Stops listening, clears the panel's content, and returns true. False to keep the page, because it is the next one, too.</summary>
    protected abstract bool InternalDeactivatePanel(
        IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, T? nextSelector, bool panelWillBeDestroyed);
}
