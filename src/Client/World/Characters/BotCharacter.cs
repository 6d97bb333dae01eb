namespace Ostrel.Client.World;

/// <summary>A monster, or another figure that never changes its clothes.</summary>
public sealed class BotCharacter : AbstractCharacter
{
    /// <summary>
    /// How far a beast stands back in its cell, as a share of its length: it is longer than the cell, and its head would be inside its
    /// opponent.
    /// </summary>
    private const float Back = 0.1f;

    private SceneObject? _leftWeaponGameObject, _rightWeaponGameObject;

    public BotCharacter(Stage stage, int userId, int team, EGender gender, int race, string assetBundlePath, int level)
        : base(stage, userId, "", team, gender, race, assetBundlePath, level) => Login = stage.Resolve<ResourceStrings>().GetRaceName(race);

    /// <summary>What it spreads around itself, if anything.</summary>
    public FitmentData? FitmentAura { get; set; }

    public override bool IsBot => true;
    public override bool IsFitment => FitmentAura is not null;
    public override SceneObject[]? LeftWeaponGameObject => _leftWeaponGameObject is { } weapon ? [weapon] : null;
    public override SceneObject[]? RightWeaponGameObject => _rightWeaponGameObject is { } weapon ? [weapon] : null;

    public override void SetCharacterGameObject(SceneObject model)
    {
        base.SetCharacterGameObject(model);
        if (CharacterCollider?.Bounds is var (low, high) && high.Z - low.Z > high.Y) model.Transform.LocalPosition = new(0, 0, Back * (low.Z - high.Z));
        (_leftWeaponGameObject, _rightWeaponGameObject) = (model.FindInTree("weapon_l"), model.FindInTree("weapon_r"));
    }

    /// <param name="Range">In cells.</param>
    public sealed record FitmentData(int Range, bool Good);
}
