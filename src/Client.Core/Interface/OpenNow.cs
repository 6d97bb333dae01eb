namespace Ostrel.Client.Interface;

/// <summary>What is open now and can be open only once.</summary>
public sealed class OpenNow
{
    /// <summary>Stands for the scene while a window covers all of it.</summary>
    internal BackgroundScreenshotMaker? Maker { get; set; }

    /// <summary>What lies below the topmost dialog can't be seen.</summary>
    public bool IsSceneCovered => Maker.IsAlive();

    internal ContextMenu? Menu { get; set; }
}
