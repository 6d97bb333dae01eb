/*
 * Writes and reads skeletons and clips through ByteWriter and ByteReader; each Take method must
 * read in the order of its Put. The turns of a clip lie as one column per bone through all frames,
 * with each quaternion packed into a ulong. Array lengths are compared after reading, since each
 * array carries a count of its own and they could disagree.
 */
namespace Ostrel.Engine.Space;

/// <summary>How skeletons and movements lie in a file. A turn takes eight bytes; it is off by less than a hundredth of a degree.</summary>
public static class ClipFormat
{
    const float Steps = short.MaxValue;
    const int MostFrames = 100_000;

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
        // From bone 1 on, a parent must have a lower number than its child or be -1: bone 3 may
        // name 0, 1 or 2, but not 4. Testing sound first keeps the loop from running over arrays
        // of unequal length.
        for (int i = 0; sound && i < count; i++) sound = skeleton.Parents[i] < Math.Max(i, 1) && skeleton.Parents[i] >= -1;
        return sound ? skeleton : throw new InvalidDataException("A skeleton has a bone without a parent before it.");
    }

    /// <summary>
    /// Needs at least one frame, and in each frame as many bones as in the first, whose length is
    /// put for all.
    /// </summary>
    public static void Put(this ByteWriter to, ClipData clip)
    {
        to.Put(clip.Name);
        to.Put(clip.FramesPerSecond);
        to.Put(clip.Loops);
        to.Put(clip.Turns.Length);
        // Bone by bone: many rest through a whole clip, and then take room for one turn only.
        to.Put(clip.Turns[0].Length);
        for (int bone = 0; bone < clip.Turns[0].Length; bone++) to.PutColumn<Quaternion[], ulong>(clip.Turns, frame => Packed(frame[bone]));
        to.PutAll<Vector3>(clip.Roots);
        to.PutEach(clip.Events, e => { to.Put(e.Time); to.Put(e.Name); });
    }

    public static ClipData TakeClip(this ByteReader from)
    {
        var (name, speed, loops) = (from.TakeText(), from.Take<float>(), from.Take<bool>());
        int frames = from.Take<int>(), bones = from.Take<int>();
        // Written as !(speed > 0) so that NaN is refused too. The limits are tested before the
        // arrays below are made from these counts.
        if (frames is < 1 or > MostFrames || bones is < 1 or > 256 || !(speed > 0)) throw new InvalidDataException($"The clip \"{name}\" lacks frames.");
        var turns = new Quaternion[frames][];
        for (int i = 0; i < frames; i++) turns[i] = new Quaternion[bones];
        for (int i = 0; i < bones; i++)
        {
            int bone = i;
            from.TakeColumn<Quaternion[], ulong>(turns, (ref frame, packed) => frame[bone] = Turn(packed));
        }
        var roots = from.TakeAll<Vector3>();
        if (roots.Length != frames) throw new InvalidDataException($"The clip \"{name}\" lacks frames.");
        return new(name, speed, loops, turns, roots, from.TakeEach(() => new ClipEvent(from.Take<float>(), from.TakeText())));
    }

    static ulong Packed(Quaternion turn) => Short(turn.X) | Short(turn.Y) << 16 | Short(turn.Z) << 32 | Short(turn.W) << 48;

    /// <summary>
    /// The cast to ushort keeps a negative sign from filling the upper bits, which would spoil the
    /// other components when they are joined. So -0.5 becomes -16384 and is kept as 49152; the cast
    /// to short in Turn brings -16384 back.
    /// </summary>
    static ulong Short(float value) => (ushort)(short)MathF.Round(value * Steps);

    /// <summary>
    /// There is no division by Steps, because normalizing takes out the common scale along with the
    /// small error in length from rounding.
    /// </summary>
    static Quaternion Turn(ulong packed) => Quaternion.Normalize(new((short)packed, (short)(packed >> 16), (short)(packed >> 32), (short)(packed >> 48)));
}
