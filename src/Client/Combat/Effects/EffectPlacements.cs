using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Puts effects where they belong: to the feet of a fighter, over his head, into his hands, or anywhere in the world.</summary>
public sealed class EffectPlacements
{
    private const string LeftHand = "Female_LeftHand_weapon", RightHand = "Female_RightHand_weapon", Hips = "Female_Hips_Anim";

    [Dependency] public EffectTemplates Templates { get; init; } = null!;
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    /// <summary>Puts an effect at the feet, with the height of the body: veils wrap it, signs stand over its head. Null if it isn't loaded.</summary>
    public Effect? AttachToBottom(AbstractCharacter target, string name, bool turned = false)
    {
        var effect = Attach(target, name, Vector3.Zero);
        if (effect is null) return null;
        effect.Height = target.Height;
        if (turned) effect.Transform.Turn = target.rotation;
        return effect;
    }

    public Effect? AttachToTop(AbstractCharacter target, string name) => Attach(target, name, new(0, target.Height, 0));

    /// <summary>Around the body where it is at this moment, but on the ground: it may have been pushed aside.</summary>
    public Effect? AttachToHips(AbstractCharacter target, string name)
    {
        var effect = AttachToBottom(target, name);
        if (effect is not null && target.FindRecursiveChildTransformByName(Hips) is { } hips)
            effect.Transform.Position = hips.Transform.Position with { Y = target.position.Y };
        return effect;
    }

    public Effect? AttachToHand(AbstractCharacter character, string name, SlotType hand)
    {
        if (Create(name) is not { } effect) return null;
        if (character.FindRecursiveChildTransformByName(hand == SlotType.LEFTHANDSLOT ? LeftHand : RightHand) is { } bone)
        {
            effect.Transform.Position = bone.Transform.Position;
            effect.Object.SetParent(bone, keepWorldPlace: true);
        }
        else effect.Transform.Position = BodyCentreOf(character); // for bodies without hands
        return effect;
    }

    /// <summary>Stays where it is put.</summary>
    public Effect? PlaceAt(Vector3 position, string name, Quaternion? turn = null)
    {
        if (Create(name) is not { } effect) return null;
        (effect.Transform.Position, effect.Transform.Turn) = (position, turn ?? Quaternion.Identity);
        return effect;
    }

    /// <summary>The picture of a spell over the head of whom it meets.</summary>
    public void ShowSign(AbstractCharacter target, int spell)
    {
        if (Atlases.GetSpellEffectSprite(spell) is not { } sprite) return;
        var sign = Stage.Create("SpellSign").Add<SpellSign>();
        sign.Object.Add<WorldSprite>().Sprite = sprite;
        sign.Transform.Position = target.Top;
        target.MakeCharacterAsParentForGameObject(sign.Object, worldPositionStays: true);
    }

    /// <summary>Where blows and projectiles meet a body.</summary>
    public static Vector3 BodyCentreOf(AbstractCharacter character) => character.position + new Vector3(0, character.Height * 2 / 3, 0);

    /// <summary>Where a blow meets a body: on the side from which it comes.</summary>
    public static Vector3 FrontOf(AbstractCharacter character, AbstractCharacter? from)
    {
        var centre = BodyCentreOf(character);
        var way = ((from?.position ?? character.position) - character.position) with { Y = 0 };
        return way.LengthSquared() < 0.01f ? centre : centre + Vector3.Normalize(way) * ((character.CharacterCollider?.Radius ?? 0.3f) * 0.8f);
    }

    private Effect? Attach(AbstractCharacter target, string name, Vector3 above)
    {
        if (Create(name) is not { } effect) return null;
        effect.Transform.Position = target.position + above;
        effect.Body = target.GameObject?.Get<FigureDrawer>();
        target.MakeCharacterAsParentForGameObject(effect.Object, worldPositionStays: true);
        return effect;
    }

    private Effect? Create(string name)
    {
        if (Templates.Find(name) is not { } data) return null;
        var effect = Stage.Create(name).Add<Effect>();
        (effect.Data, effect.Sheet) = (data, Templates.Pictures);
        return effect;
    }
}
