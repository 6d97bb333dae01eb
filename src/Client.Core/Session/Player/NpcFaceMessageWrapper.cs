namespace Ostrel.Client;

/// <summary>A person with a quest, in the row of faces. The face of a new quest blinks for a while, also across scenes.</summary>
public sealed class NpcFaceMessageWrapper(NpcFaceMessage npcFaceMessage)
{
    private const int MostBlinks = 60;

    public NpcFaceMessage FaceMessage => npcFaceMessage;

    /// <summary>How often it still has to blink.</summary>
    public int BlinkCount { get; set; } = npcFaceMessage.Status == 0 ? MostBlinks : 0;

    public bool NeedBlinked => BlinkCount > 0;

    public void Blink() => BlinkCount = Math.Max(0, BlinkCount - 1);
    public void DisableBlink() => BlinkCount = 0;
}
