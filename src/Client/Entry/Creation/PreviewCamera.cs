using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Entry;

/// <summary>
/// Looks at the new hero. A metre has the same size for all but the tallest races, so that a gnome stays small. For the last step the
/// camera comes close to the face, and broad shoulders leave room for the name.
/// </summary>
public sealed class PreviewCamera : Component
{
    /// <summary>In metres.</summary>
    private const float StoneHeight = 0.146f, Below = 0.2f;

    /// <summary>In canvas units: a metre of a man, the room under the title, and where a face is wanted.</summary>
    private const float Metre = 240, CloseMetre = 420, Room = 536, FaceFromTop = 266, Aside = 84;
    private const float Quickness = 5;

    private float _tall = 1.8f;
    private Vector3? _seen;

    public Portrait Portrait { get; set; } = null!;
    public bool IsClose { get; set; }

    /// <summary>Lets the hero stand there.</summary>
    public void PutOnStone(AbstractCharacter character, float heading)
    {
        character.SetParent(Portrait.Stand, worldPositionStays: false);
        (character.localPosition, character.localRotation) = (new(0, StoneHeight, 0), Angles.FromDegrees(new(0, heading, 0)));
    }

    public void LookAt(AbstractCharacter character)
    {
        if (character.CharacterCollider is { } body) _tall = body.Height;
        if (!IsClose) _seen = null; // a new hero is not the old one who grows
    }

    protected override void OnUpdate()
    {
        var (height, top) = (this.Rect().Height, _tall + StoneHeight);
        // Canvas units for a metre, the height in metres that lies at the lower edge, and the way to the left.
        var wanted = IsClose ? new Vector3(CloseMetre, top - (height - FaceFromTop) / CloseMetre, Aside) : new(MathF.Min(Metre, Room / (top + Below)), -Below, 0);
        var seen = Vector3.Lerp(_seen ?? wanted, wanted, 1 - MathF.Exp(-Quickness * Stage.Time.Frame));
        (_seen, Portrait.Span) = (seen, (seen.Y, seen.Y + height / seen.X));
        Portrait.Rect().AnchoredPosition = new(-seen.Z, 0);
    }
}
