namespace Ostrel.Client.Combat;

/// <summary>
/// Something that a fighter can do besides blows and blocks: a trick, a skill, a spell, or the use of a thing. What an action doesn't
/// have is 0.
/// </summary>
public interface IQuickButton
{
    /// <summary>Of its kind: two kinds may use the same number.</summary>
    int Id { get; }
    EQuickButtonType QuickButtonType { get; }
    string Name { get; }
    string Description { get; }

    /// <summary>The description waits for numbers that only the server knows.</summary>
    bool ParameterizedDescription => Description.Contains('$', StringComparison.Ordinal);

    /// <summary>One of <see cref="PhaseConsts"/>.</summary>
    int Phase { get; }
    ETargetType Target { get; }
    ETargetCondition TargetCondition { get; }

    int ManaCost => 0;
    int StaminaCost => 0;
    int ExpowerCost => 0;

    /// <summary>How many are left.</summary>
    int Count => 0;

    /// <summary>Rounds from one use to the next, and how many of them have gone by.</summary>
    int Recharge => 0;
    int Turn => 0;

    /// <summary>False while the action still recharges.</summary>
    bool CanActivate => true;

    /// <summary>The server allows it; if not, it says why.</summary>
    bool Enabled => true;
    string? DisableCause => null;

    /// <summary>Names the picture of a used thing. All others go by their own number.</summary>
    int Tarvo3DCombatIconAtlasId => Id;
}

/// <summary>When an action is possible.</summary>
public static class PhaseConsts
{
    public const int PHASE_MOVE = 1, PHASE_COMBAT = 2, PHASE_ANY = 3;

    public static bool CheckRoundType(this IQuickButton button, RoundType roundType) => roundType switch
    {
        RoundType.WALK_ROUND => button.Phase is PHASE_MOVE or PHASE_ANY,
        RoundType.COMBAT_ROUND => button.Phase is PHASE_COMBAT or PHASE_ANY,
        _ => false,
    };
}

/// <summary>The kind of target that an action wants. From <see cref="TARGET_CELL"/> on it also wants a free cell.</summary>
public enum ETargetType
{
    TARGET_ANY_PLAYER = 1, TARGET_ENEMY, TARGET_ALLY, TARGET_SOURCE, TARGET_ALLY_EXCEPT_SOURCE,
    TARGET_CELL, TARGET_ANY_PLAYER_CELL, TARGET_ENEMY_CELL, TARGET_ALLY_CELL, TARGET_SOURCE_CELL,
}

public enum ETargetCondition { CONDITION_ALIVE = 1, CONDITION_DEAD, CONDITION_ALIVE_OR_DEAD }

public static class TargetTypeExtension
{
    public static bool IsActionHasCellTarget(this IQuickButton button) => button.Target is >= ETargetType.TARGET_CELL and <= ETargetType.TARGET_SOURCE_CELL;

    /// <summary>True for actions on the hero himself or on a cell: they need no chosen fighter.</summary>
    public static bool TargetsHeroOrCell(this IQuickButton button) => button.Target is ETargetType.TARGET_SOURCE or ETargetType.TARGET_CELL or ETargetType.TARGET_SOURCE_CELL;

    /// <summary>True for the types that need a chosen fighter. An unknown type needs none.</summary>
    public static bool NeedsChosenFighter(this IQuickButton button) => Enum.IsDefined(button.Target) && !button.TargetsHeroOrCell();

    /// <summary>The id of the fighter whom the action would meet now: null while none is chosen, 0 when its type of target is unknown.</summary>
    public static int? GetTarget(this IQuickButton button, CombatData combat) =>
        button.TargetsHeroOrCell() ? combat.MyCharacter?.UserId : button.NeedsChosenFighter() ? combat.SelectedCharacter?.UserId : 0;
}
