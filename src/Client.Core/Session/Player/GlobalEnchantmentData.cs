namespace Ostrel.Client;

/// <summary>A long-lasting effect on the player.</summary>
/// <param name="Id">The group of enchantments that it belongs to.</param>
/// <param name="Frame">Whether it helps or harms.</param>
public sealed record GlobalEnchantmentData(int Id, EHighlightingType Frame);
