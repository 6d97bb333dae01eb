using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// Does what has to happen at certain moments of a fighter's movements: the blow lands, the arrow leaves the bow, the spell flies.
/// The moments are marked in the clips. Here is what steel does; what flies and what is cast have files of their own.
/// </summary>
public sealed partial class AnimationEventHandler : Component, IClipListener
{
    /// <summary>How long both stand still when steel meets a body, a shield or a blade: without it a blow has no weight.</summary>
    private const float Contact = 0.07f, HeavyContact = 0.13f, Frozen = 0.02f, Near = 3;

    /// <summary>What the marks in clips mean.</summary>
    private static readonly Dictionary<string, Action<AnimationEventHandler>> Moments = new()
    {
        ["arcTrailRendererStart"] = handler => handler.StartTrail(), ["arcTrailRendererStop"] = handler => handler.StopTrail(),
        ["startBlock"] = handler => handler.StartBlock(), ["startWound"] = handler => handler.StartWound(),
        ["bloodOn"] = handler => handler.Bleed(), ["fallDown"] = handler => handler.FallDown(),
        ["arrowShow"] = handler => handler.ShowProjectile(left: false), ["arrowHide"] = handler => handler.Loose(left: false),
        ["spear_show_l"] = handler => handler.ShowProjectile(left: true), ["spear_show_r"] = handler => handler.ShowProjectile(left: false),
        ["spear_hide_l"] = handler => handler.Loose(left: true), ["spear_hide_r"] = handler => handler.Loose(left: false),
        ["startMove"] = handler => handler.Throw(), ["endMove"] = handler => handler.SetWeaponVisibility(true),
        ["hideWeapon"] = handler => handler.SetWeaponVisibility(false), ["showWeapon"] = handler => handler.SetWeaponVisibility(true),
        ["attachParticles"] = handler => handler.AttachParticles(), ["effectShow"] = handler => handler.ShowEffect(),
        ["startShoot"] = handler => handler.Shoot(), ["startParabShoot"] = handler => handler.ShootInArch(), ["startReverseShot"] = handler => handler.DrawOut(),
    };

    private KickAnimationItem? _action;

    public AbstractCharacter? Character { get; set; }

    /// <summary>What the present blow is struck with.</summary>
    public Weapon? SourceWeapon { get; set; }

    /// <summary>The step of the script that is played on this fighter.</summary>
    public AnimationItem? CurrentItem
    {
        get;
        set
        {
            field = value;
            if (value is KickAnimationItem action) _action = action;
        }
    }

    /// <summary>Null outside of fights: there are no effects to be shown then.</summary>
    private EffectPlacements? Effects => this.Resolve<EffectPlacements>() is { Templates.Pictures: not null } effects ? effects : null;

    /// <summary>Gives one to a fighter, and to each model that he will have.</summary>
    public static void AddTo(AbstractCharacter fighter)
    {
        fighter.GameObjectChanged += Add;
        Add();

        void Add() => fighter.GameObject?.Need<AnimationEventHandler>().Character = fighter;
    }

    /// <summary>The action is over, whether its clip has come to its last mark or not.</summary>
    public void EndAction()
    {
        SourceWeapon = null;
        StopTrail();
    }

    public void OnClipEvent(string name) => Moments.GetValueOrDefault(name)?.Invoke(this);

    /// <summary>From which side a blow comes, as the digit that movements of defence end with: 1 from the front, 2 and 3 from the sides.</summary>
    public static int SideOf(float degrees) => degrees switch { >= 50 and <= 180 => 3, > 180 and <= 310 => 2, _ => 1 };

    /// <summary>The defender has to raise his shield now, or be elsewhere.</summary>
    private void StartBlock()
    {
        if (CurrentItem is not { Group: { } group, Source: { Initialized: true } source }) return;
        if (source.IsBot) source.PlayCombatSound(RaceSound(source, race => race.StartAttackSound) ?? "attack_default");
        if (CurrentItem.Target is not { Initialized: true } target || group.Blocks is not { } blocks) return;
        var way = source.position - target.position;
        var angle = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI - Angles.DegreesOf(target.rotation).Y;
        foreach (var block in blocks) block.AnimationName += SideOf(angle - MathF.Floor(angle / 360) * 360);
        group.StartReactions(blocks);
    }

    /// <summary>The blow lands.</summary>
    private void StartWound()
    {
        if (CurrentItem is { } item) Land(item);
    }

    private void Land(AnimationItem item)
    {
        var (group, source) = (item.Group, item.Source);
        group.Begun.ForEach(reaction => reaction.Tell());
        var isSteel = group.ActionType is ActionType.RIGHTHANDKICK or ActionType.LEFTHANDKICK or ActionType.RIPOSTE;
        if (group.Wounds is { } wounds)
        {
            var heavy = wounds.Exists(wound => wound.Step.VisualEffect == EAnimationVisualEffect.CRITICAL_HIT);
            if (isSteel && wounds.Count > 0) Hold(item.Target, heavy ? HeavyContact : Contact);
            group.StartReactions(wounds);
            source?.PlayCombatSound(StrikeSound(source));
        }
        else if (group.Blocks is not null && source is { Initialized: true })
        {
            if (item.Target is { Initialized: true } target && target.CharacterAnimator?.State.StartsWith("block", StringComparison.Ordinal) == true)
            {
                Effects?.PlaceAt(EffectPlacements.FrontOf(target, source), "parry");
                Hold(target, Contact);
            }
            source.CharacterAnimator?.Set("attack_break", true);
            StopTrail(); // the clip ends before its mark
        }
    }

    /// <summary>Stops both in the moment of contact. Who is frozen feels the blow, and so does the player. Archers are too far away for that.</summary>
    private void Hold(AbstractCharacter? target, float seconds)
    {
        var isNear = Character is { } own && target is not null && Vector3.Distance(own.position, target.position) < Near;
        foreach (var fighter in (ReadOnlySpan<AbstractCharacter?>)[isNear ? Character : null, target])
            if (fighter?.CharacterAnimator is { } animator) animator.Run(Freeze(animator, seconds));
    }

    private static IEnumerator<Wait> Freeze(Animator animator, float seconds)
    {
        animator.Speed = Frozen;
        yield return Wait.Seconds(seconds);
        animator.Speed = 1;
    }

    private void FallDown()
    {
        if (Character is { } character) Effects?.PlaceAt(character.position, "fallen");
    }

    private void Bleed()
    {
        if (CurrentItem?.Source is not { Initialized: true } source || Character is not { } character) return;
        var bleeds = Object.Name is var name && !name.StartsWith("bone", StringComparison.Ordinal) && !name.StartsWith("stone", StringComparison.Ordinal) && name != "scarecrow";
        Effects?.PlaceAt(EffectPlacements.FrontOf(character, source), bleeds ? "blood_body" : "splinters_body");
        if (bleeds) Effects?.PlaceAt(character.position, "blood_floor", source.rotation);
    }

    private string? StrikeSound(AbstractCharacter source)
    {
        if (SourceWeapon is { } weapon && _action?.Step.Animation?.StartsWith("cast", StringComparison.Ordinal) != true)
            return weapon.ThingSubType switch
            {
                EThingSubType.BOW => "weapon_strike_arrow",
                EThingSubType.SHIELD or EThingSubType.STAFF or EThingSubType.HAMMER_ONE_HAND or EThingSubType.HAMMER_TWO_HAND => "weapon_strike_club",
                _ => "weapon_strike_sword",
            };
        return source.IsBot ? RaceSound(source, race => race.StrikeSound) ?? "weapon_strike_default" : null;
    }

    private string? RaceSound(AbstractCharacter source, Func<RaceData, string?> sound) =>
        Stage.Resolve<RaceDatabase>().GetData(source.Race) is { } race && sound(race) is { Length: > 0 } name ? name : null;
}

public static class EventsOfFighter
{
    extension(AbstractCharacter fighter)
    {
        /// <summary>Null for a character who doesn't fight, or has no model yet.</summary>
        public AnimationEventHandler? Events => fighter.GameObject?.Get<AnimationEventHandler>();
    }
}
