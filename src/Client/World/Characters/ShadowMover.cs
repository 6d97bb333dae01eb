using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>Keeps a shadow on the ground under its character's hips: a blow or a fall takes the body away from its place.</summary>
public sealed class ShadowMover : Component
{
    public const string SHADOW_PARENT_BONE = "Female_Hips_Anim", Template = "CharacterShadow";
    private const float AboveGround = 0.01f;

    private SceneObject? _bone;

    /// <summary>A soft spot that grows with the character.</summary>
    public static ShadowMover Build(SceneObject on)
    {
        on.Add<SoftShadow>();
        on.Transform.LocalPosition = new(0, AboveGround, 0);
        return on.Add<ShadowMover>();
    }

    protected override void OnLateUpdate()
    {
        if ((_bone ??= Object.Parent?.FindInTree(SHADOW_PARENT_BONE)) is not { } bone) return;
        var hips = bone.Transform.Position;
        if (Vector2.DistanceSquared(new(hips.X, hips.Z), new(Transform.Position.X, Transform.Position.Z)) > 1e-6f) Transform.Position = hips with { Y = Transform.Position.Y };
    }
}
