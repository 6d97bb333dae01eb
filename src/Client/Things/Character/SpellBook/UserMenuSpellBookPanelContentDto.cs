namespace Ostrel.Client.Things;

/// <summary>A section of the spell book, as the server numbers them.</summary>
public enum EUserMenuSpellBookSelectionButton { SPELL_SCHOOL_WHITE = 1, SPELL_SCHOOL_BLACK, SPELL_SCHOOL_ASTRAL, DODGES }

/// <summary>A spell or a move that the hero knows.</summary>
/// <param name="SubId">Names a move and gives it its picture.</param>
public sealed record UserMenuSpellBookPanelContentDto(
    EUserMenuSpellBookSelectionButton ContentType, int Id, int Rarity, int CanUse, int SubId, string Name) : IComparable<UserMenuSpellBookPanelContentDto>
{
    /// <summary>True if the player does not want the spell on the panel of a fight.</summary>
    public bool Hidden { get; set; }

    public int CompareTo(UserMenuSpellBookPanelContentDto? other) => string.CompareOrdinal(Name, other?.Name);
}
