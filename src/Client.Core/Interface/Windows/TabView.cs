using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What a tab stands for. Two with the same id are the same tab.</summary>
/// <param name="Name">The key of a text. It becomes the title while the tab is chosen.</param>
public sealed record TabView(int Id, string Name, Sprite? Image, bool NeedShowName = true) : IButtonView
{
    /// <summary>The hint of its button, by the number in "tooltip.buttons".</summary>
    public int? HintId { get; init; }

    public bool Equals(TabView? other) => other?.Id == Id;
    public override int GetHashCode() => Id;
}
