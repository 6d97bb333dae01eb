using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

// How a character moves and sounds.
public abstract partial class AbstractCharacter
{
    private readonly CombatSoundManager _combatSounds;

    /// <summary>Only its weapon has changed: it shows so when it next comes to rest.</summary>
    public bool WaitingForWeaponChange { get; set; }

    /// <summary>What the character does with its legs at this moment.</summary>
    public MoverState MoverState
    {
        get
        {
            if (_mover is null) Stage.Log.Error("AbstractCharacter: Call set MoverState for uninitialized character");
            return _mover?.State ?? MoverState.Idle;
        }
    }

    /// <summary>The stance in which it waits, as the animator's number "idle".</summary>
    public virtual int GetIdleAnimationId() => 0;

    /// <summary>Walks from cell to cell, beginning with the one where it stands. <see cref="HexGridPosition"/> is set to the last one before.</summary>
    public void MoveTo(IReadOnlyCollection<OffsetCoord> path)
    {
        // A pack that sets off in step would look like soldiers.
        if (_mover is not null) _mover.SetPath([.. path], IsBot ? 0.2f + Random.Shared.NextSingle() * 1.3f : 0);
        else ValidateGameObjectPosition(duringInitialization: false);
    }

    /// <summary>Turns to a heading, in degrees.</summary>
    public void RotateTo(int angle) => _mover?.RotateTo(angle);

    /// <summary>Takes the stance that fits its weapons. Monsters have but one.</summary>
    public void PlayIdle()
    {
        if (IsBot || GameObject is not { ActiveInTree: true } || CharacterAnimator is not { } animator) return;
        animator.Set("idle", GetIdleAnimationId());
        if (!WaitingForWeaponChange) return;
        animator.Set("ability4", true);
        WaitingForWeaponChange = false;
    }

    /// <summary>Lets the character fall and lie there. Does nothing when it lies already.</summary>
    public void PlayDeathAnimation()
    {
        _container.Child("Effects")?.Destroy();
        if (!Initialized || HasFallen) return;
        HasFallen = true;
        CharacterAnimator?.Set("death", true);
        PlayCombatSound(RaceSounds is { DeathSound: { Length: > 0 } sound } ? sound : "death_default");
    }

    public void PlayRiseAnimation()
    {
        ClearAnimatorDeathFlag();
        CharacterAnimator?.Set("idle", GetIdleAnimationId());
    }

    public void ClearAnimatorDeathFlag()
    {
        HasFallen = false;
        CharacterAnimator?.Set("death", false);
    }

    /// <summary>True once the player has seen the last life go. `Dead` follows a moment later, from the server.</summary>
    public bool HasFallen { get; private set; }

    /// <summary>True as soon as the character can't be struck or helped any more, also before the server has said that it is dead.</summary>
    public bool IsDown => Dead || HasFallen;

    /// <summary>Sets a switch of the animator, such as "run", for code that moves the character without <see cref="CharacterMover"/>.</summary>
    public void SetAnimationTrigger(string triggerName, bool state) => CharacterAnimator?.Set(triggerName, state);

    /// <summary>From the ground to the highest point of its body. A beast's capsule lies, and its head is above that.</summary>
    public float Height => CharacterCollider is { } body ? (body.Axis == CapsuleAxis.Y ? body.Height : body.Radius * 3.4f) * body.Transform.Scale.Y : 0;

    /// <summary>Over this point stand its name and whatever else is told about it.</summary>
    public Vector3 Top => position + new Vector3(0, Height, 0);

    /// <summary>Gives a lying character a lower collider, which fits its body.</summary>
    public void RecalculateCapsuleHeight()
    {
        if (CharacterCollider is not { } capsule) return;
        capsule.Height = IsDown ? _originalCapsuleHeight / 3 : _originalCapsuleHeight;
        capsule.Centre = capsule.Centre with { Y = capsule.Axis == CapsuleAxis.Y ? capsule.Height / 2 : capsule.Radius };
    }

    /// <summary>A sound that comes from where the character stands.</summary>
    public void PlayCombatSound(string? name)
    {
        if (string.IsNullOrEmpty(name) || SoundVolume <= 0 || _combatSounds.GetData(name) is not { } clip) return;
        var source = _container.Add("Sound").Add<SoundSource>();
        (source.Clip, source.Volume) = (clip, SoundVolume);
        source.Play();
        source.Object.Destroy(after: clip.Seconds);
    }

    public SoundClip? GetStepsSound() => _combatSounds.GetData(RaceSounds is { StepsSound: { Length: > 0 } sound } ? sound : "steps_default");

    private RaceData? RaceSounds => Stage.Resolve<RaceDatabase>().GetData(Race);

    internal float SoundVolume => Stage.Resolve<GameSettings>().SoundVolume;
}
