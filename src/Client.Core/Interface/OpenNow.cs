namespace Ostrel.Client.Interface;

/// <summary>What is open now and can be open only once.</summary>
public sealed class OpenNow
{
    /// <summary>Stands for the scene while a window covers all of it.</summary>
    internal BackgroundScreenshotMaker? Maker { get; set; }

    internal ContextMenu? Menu { get; set; }
}
