namespace Ostrel.Client.Interface;

/// <summary>What is open now and can be open only once.</summary>
public sealed class OpenNow
{
    /// <summary>Stands for the scene while a window covers all of it.</summary>
    internal BackgroundScreenshotMaker? Maker { get; set; }

    /// <summary>What lies below the topmost dialog can't be seen.</summary>
    public bool IsSceneCovered => Maker.IsAlive();

    /// <summary>Dialogs that blur what lies behind them.</summary>
    internal int Grounds { get; set; }

    /// <summary>Something stands in the middle of the window to be read.</summary>
    public bool IsDialogOpen => IsSceneCovered || Grounds > 0;

    public ContextMenu? Menu { get; internal set; }
}
