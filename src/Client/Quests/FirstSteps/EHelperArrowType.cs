namespace Ostrel.Client.Quests;

/// <summary>What the arrow of the first steps can point at.</summary>
public enum EHelperArrowType
{
    TargetCell, TargetFighter, AttackButton, EndPhaseButton, BlackSmith_3D, RepairAllThings, Npc, LoveArrowsForwardButton, ZairaFace, LocationExitButton,
    MagicTower_3D, Inventory, Amulet, PutOnThingButton, TorvaldFace, UndergroundGate_3D, UndergroundSkeleton_3D, ScoutingDialogAttackButton, UndergroundExit_3D,
    DodgesButton, BreakDodge, ConfirmDialogButtonConfirm, SkillsTabButton, ClassSkills, Sergeant_3D,
}

/// <summary>In the world, as a part of a control, or above all windows beside a control.</summary>
public enum EHelperArrowPositionType { Arrow_3D, Arrow_2D, Arrow_2D_OwnCanvas }

public static class HelperArrowTypeExtention
{
    private const float Right = 0, UpRight = 45, Left = 180, DownLeft = 225, Down = 270, DownRight = 315;

    public static EHelperArrowPositionType GetPositionType(this EHelperArrowType arrowType) => Find(arrowType).Position;

    /// <summary>Degrees from pointing to the right, against the clock.</summary>
    public static float Angle(this EHelperArrowType arrowType) => Find(arrowType).Angle;

    /// <summary>Units from the middle of a control, or the share of its size for an arrow above all windows.</summary>
    public static Vector2 Offset(this EHelperArrowType arrowType) => Find(arrowType).Offset;

    private static (EHelperArrowPositionType Position, Vector2 Offset, float Angle) Find(EHelperArrowType arrowType) => arrowType switch
    {
        EHelperArrowType.TargetCell => World(300),
        EHelperArrowType.TargetFighter => World(180),
        EHelperArrowType.BlackSmith_3D => World(315),
        EHelperArrowType.MagicTower_3D => World(DownLeft),
        EHelperArrowType.UndergroundGate_3D => World(135),
        EHelperArrowType.Sergeant_3D => World(DownLeft),
        EHelperArrowType.UndergroundSkeleton_3D => World(DownLeft),
        EHelperArrowType.UndergroundExit_3D => World(DownRight), // its name stands below it
        EHelperArrowType.AttackButton or EHelperArrowType.RepairAllThings or EHelperArrowType.Npc or EHelperArrowType.DodgesButton
            or EHelperArrowType.ConfirmDialogButtonConfirm => Control(0, 70, Down),
        EHelperArrowType.LocationExitButton => Control(-62, 0, Right), // above it speaks Iskra
        EHelperArrowType.EndPhaseButton => Control(50, 0, Left), // it stands at the upper edge, above the sentence that explains the phase
        EHelperArrowType.ZairaFace or EHelperArrowType.TorvaldFace => Control(-40, 0, Right),
        EHelperArrowType.Inventory => Control(0, 34, Down), // from aside it would stand over the gear
        EHelperArrowType.PutOnThingButton => Control(-84, 0, Right),
        EHelperArrowType.ScoutingDialogAttackButton => Control(-144, 0, Right),
        EHelperArrowType.BreakDodge => Control(0, 40, Down),
        EHelperArrowType.ClassSkills => Control(0, 50, Down),
        EHelperArrowType.LoveArrowsForwardButton => Above(0, 0.5f, Right),
        EHelperArrowType.Amulet or EHelperArrowType.SkillsTabButton => Above(1 / 3f, 1 / 3f, UpRight),
        _ => throw new ArgumentOutOfRangeException(nameof(arrowType)),
    };

    private static (EHelperArrowPositionType, Vector2, float) World(float angle) => (EHelperArrowPositionType.Arrow_3D, Vector2.Zero, angle);
    private static (EHelperArrowPositionType, Vector2, float) Control(float x, float y, float angle) => (EHelperArrowPositionType.Arrow_2D, new(x, y), angle);
    private static (EHelperArrowPositionType, Vector2, float) Above(float x, float y, float angle) => (EHelperArrowPositionType.Arrow_2D_OwnCanvas, new(x, y), angle);
}
