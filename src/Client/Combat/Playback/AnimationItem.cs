using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>One step of a fight's script, while it is played. This one has nothing to show and is over at once.</summary>
public class AnimationItem(AnimationStep step)
{
    public const string CHANGE_LIFE_ANIMATION = "change_life", CHANGE_MANA_ANIMATION = "change_mana", CHANGE_EXPOWER = "change_expower",
        WOUND = "wound", EVADE = "evade", BLOCK = "block";

    public AnimationStep Step => step;
    public AnimationGroup Group => step.Group;
    public AbstractCharacter? Source => step.Source;
    public AbstractCharacter? Target => step.Target;

    /// <summary>A block or evasion learns only when the blow comes to which side it goes.</summary>
    public string? AnimationName { get; set; } = step.Animation;

    /// <summary>What comes of it. They are played after everything that its group has still to play.</summary>
    public List<AnimationItem> Items { get; } = [];

    protected FightGround Ground => step.Group.Ground;

    /// <summary>Goes on with it; true once it is over. Called in every frame while it is the first of its group.</summary>
    public virtual bool Advance() => true;

    /// <summary>True if a character is ready for the next movement. One without a model always is, so that the others don't wait.</summary>
    protected static bool IsIdle(AbstractCharacter? character) =>
        character is not { Initialized: true } || character.CharacterAnimator is not { } animator || (!animator.IsInTransition && animator.Tag == "idle");
}

/// <summary>A second in which nothing happens.</summary>
public sealed class DummyWaitAnimationItem(AnimationStep step) : AnimationItem(step)
{
    private const double Length = 1;

    private readonly double _startTime = step.Group.Ground.Now;

    public override bool Advance() => Ground.Now - _startTime > Length;
}
