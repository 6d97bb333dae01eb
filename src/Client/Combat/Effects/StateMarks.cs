using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What goes round the head of a fighter who can't think clearly. It stays until it is taken away, or until he falls.</summary>
public static class StateMarks
{
    /// <summary><see cref="AbstractCharacter"/> destroys the child of this name when a fighter dies.</summary>
    private const string ObjectName = "Effects";

    private const int Stunned = 1;

    /// <param name="mask">0 for a clear head, 1 for a stun; anything above is only a dizziness.</param>
    public static void HangEffect(this EffectPlacements effects, AbstractCharacter character, int mask)
    {
        character.FindRecursiveChildTransformByName(ObjectName)?.Destroy();
        if (mask == 0) return;
        var name = mask == Stunned ? "stun_target" : "dizziness_target";
        effects.Templates.Preload([name], () => effects.AttachToTop(character, name)?.Object.Name = ObjectName);
    }
}
