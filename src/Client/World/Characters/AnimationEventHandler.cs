using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>Does what has to happen at certain moments of a character's movements. The moments are marked in the clips.</summary>
public sealed class AnimationEventHandler : Component, IClipListener
{
    public AbstractCharacter? Character { get; set; }

    public void OnClipEvent(string name)
    {
        if (name == "fallDown") Character?.RecalculateCapsuleHeight();
    }
}
