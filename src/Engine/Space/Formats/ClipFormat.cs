namespace Ostrel.Engine.Space;

/// <summary>How skeletons and movements lie in a file. A turn takes eight bytes; it is off by less than a hundredth of a degree.</summary>
public static class ClipFormat
{
    const float Steps = short.MaxValue;

    public static void Put(this ByteWriter to, SkeletonData skeleton)
    {
        to.PutEach(skeleton.Names, to.Put);
        to.PutAll<int>(skeleton.Parents);
        to.PutAll<Vector3>(skeleton.Rest);
    }

    public static SkeletonData TakeSkeleton(this ByteReader from)
    {
        var skeleton = new SkeletonData(from.TakeEach(from.TakeText), from.TakeAll<int>(), from.TakeAll<Vector3>());
        int count = skeleton.Names.Length;
        bool sound = skeleton.Parents.Length == count && skeleton.Rest.Length == count;
        for (int i = 0; sound && i < count; i++) sound = skeleton.Parents[i] < Math.Max(i, 1) && skeleton.Parents[i] >= -1;
        return sound ? skeleton : throw new InvalidDataException("A skeleton has a bone without a parent before it.");
    }

    public static void Put(this ByteWriter to, ClipData clip)
    {
        to.Put(clip.Name);
        to.Put(clip.FramesPerSecond);
        to.Put(clip.Loops);
        to.PutEach(clip.Turns, frame => to.PutAll<short>(Array.ConvertAll(frame, Round).SelectMany(t => t).ToArray()));
        to.PutAll<Vector3>(clip.Roots);
        to.PutEach(clip.Events, e => { to.Put(e.Time); to.Put(e.Name); });
    }

    public static ClipData TakeClip(this ByteReader from)
    {
        var clip = new ClipData(from.TakeText(), from.Take<float>(), from.Take<bool>(), from.TakeEach(() => Turns(from.TakeAll<short>())),
            from.TakeAll<Vector3>(), from.TakeEach(() => new ClipEvent(from.Take<float>(), from.TakeText())));
        if (clip.Turns.Length == 0 || clip.Roots.Length != clip.Turns.Length || clip.Turns.Any(t => t.Length != clip.Turns[0].Length))
            throw new InvalidDataException($"The clip \"{clip.Name}\" lacks frames.");
        return clip;
    }

    static short[] Round(Quaternion turn) =>
        [(short)MathF.Round(turn.X * Steps), (short)MathF.Round(turn.Y * Steps), (short)MathF.Round(turn.Z * Steps), (short)MathF.Round(turn.W * Steps)];

    static Quaternion[] Turns(short[] steps)
    {
        var turns = new Quaternion[steps.Length / 4];
        for (int i = 0; i < turns.Length; i++) turns[i] = Quaternion.Normalize(new(steps[i * 4], steps[i * 4 + 1], steps[i * 4 + 2], steps[i * 4 + 3]));
        return turns;
    }
}
