namespace Ostrel.Client.Things;

/// <summary>Something that lies in a tab of things, is offered there or can be learned there.</summary>
public interface ITabContentItem : IChangingItem
{
    /// <summary>The mask of what the hero lacks; 0 when he lacks nothing.</summary>
    int CanUse { get; set; }
    int Quantity { get; set; }

    /// <summary>The one or the other has changed.</summary>
    void Refresh();
}

public abstract class AbstractTabContentItem : ITabContentItem
{
    public event Action? OnRefresh;

    public abstract int CanUse { get; set; }
    public abstract int Quantity { get; set; }

    public void Refresh() => OnRefresh.Tell();
}
