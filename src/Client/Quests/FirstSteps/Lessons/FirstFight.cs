using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>The fight at the Fair: where the thief stands, and from where the hero strikes him.</summary>
public static class FirstFight
{
    private static readonly OffsetCoord TargetFighterHex = OffsetCoord.createByServerCoords(11, 14);

    /// <summary>The thief; he never leaves his cell.</summary>
    public static AbstractCharacter? GetTargetCharacter(this CombatData fight) => CellUtils.Find(fight.Cells, TargetFighterHex)?.occupiedBy;

    /// <summary>Where the hero is to go: the cell for his weapons, or else the nearest one. Null when he can't go anywhere.</summary>
    public static Cell? GetTargetCell(this CombatData fight, GeneralUserInfo hero)
    {
        if (CellUtils.Find(fight.Cells, TargetCellHex(hero)) is { } cell && fight.IsCellInActionSelection(cell.Coord)) return cell;
        return fight.Cells.Cast<Cell?>().OfType<Cell>().Where(other => fight.IsCellInActionSelection(other.Coord)).MinBy(other => HexUtils.range(other.Coord, TargetFighterHex));
    }

    public static bool HasArrived(this CombatData fight, GeneralUserInfo hero) => TargetCellHex(hero).Equals(fight.MyCharacter?.HexGridPosition);

    /// <summary>True if a blow would reach the thief, also from another cell than the one that the lesson names.</summary>
    public static bool ReachesThief(this CombatData fight) => fight.MyCharacter is { HexGridPosition: { } own } hero
        && HexUtils.range(own, TargetFighterHex) <= hero.StrikeRange;

    public static bool IsLostBy(this CombatResultResponseMessage fight, int hero) =>
        fight.Participants.Find(fighter => fighter.Id == hero) is { } own && own.Team != fight.WinnerTeam;

    /// <summary>Those who hold a thing in each hand begin a step nearer.</summary>
    private static OffsetCoord TargetCellHex(GeneralUserInfo hero) => OffsetCoord.createByServerCoords((hero.Gender, hero.RpgClass) switch
    {
        (EGender.MALE, ERPGClass.BARBARIAN or ERPGClass.SHIELD_MASTER or ERPGClass.PRIEST) => 10,
        (EGender.FEMALE, ERPGClass.RANGER or ERPGClass.SHIELD_MASTER or ERPGClass.JUGGERNAUT or ERPGClass.MAGE) => 10,
        _ => 9,
    }, 14);
}
