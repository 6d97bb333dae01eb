namespace Ostrel.ContentBuilder.Figures;

/// <summary>Up to four bones that move one vertex, with weights that sum to one.</summary>
public readonly struct BoneBlend
{
    private readonly Bone _a, _b, _c, _d;
    private readonly Vector4 _weights;

    private BoneBlend(Bone a, Bone b, Bone c, Bone d, Vector4 weights) =>
        (_a, _b, _c, _d, _weights) = (a, b, c, d, weights);

    public static implicit operator BoneBlend(Bone bone) => new(bone, bone, bone, bone, Vector4.UnitX);

    /// <summary>Moves the given share of this blend to another one; the four strongest bones stay.</summary>
    public BoneBlend Mix(BoneBlend other, float share)
    {
        if (share <= 0) return this;
        if (share >= 1) return other;
        Span<float> sum = stackalloc float[Skeleton.Count];
        AddTo(sum, 1 - share);
        other.AddTo(sum, share);
        return Strongest(sum);
    }

    public BoneBlend Mirrored() => new(Skeleton.Mirror(_a), Skeleton.Mirror(_b), Skeleton.Mirror(_c), Skeleton.Mirror(_d), _weights);

    public float ShareOf(Bone bone)
    {
        float share = 0;
        if (_a == bone) share += _weights.X;
        if (_b == bone) share += _weights.Y;
        if (_c == bone) share += _weights.Z;
        return _d == bone ? share + _weights.W : share;
    }

    /// <summary>Where the joints that move this vertex lie, by their weights: close together means moving alike.</summary>
    public Vector3 Middle(Skeleton bones) => bones[_a] * _weights.X + bones[_b] * _weights.Y + bones[_c] * _weights.Z + bones[_d] * _weights.W;

    /// <summary>Four bytes that count the bones of a list, which grows when one is missing, and four that hold the weights and sum to 255.</summary>
    public (uint Bones, uint Weights) Packed(List<Bone> list)
    {
        uint bones = 0, weights = 0;
        int left = 255;
        for (int i = 3; i >= 0; i--)
        {
            var bone = i switch { 0 => _a, 1 => _b, 2 => _c, _ => _d };
            // The first is the strongest and takes what rounding leaves.
            int weight = i == 0 ? left : Math.Min(left, (int)MathF.Round(_weights[i] * 255));
            if (weight == 0) continue;
            if (!list.Contains(bone)) list.Add(bone);
            bones |= (uint)list.IndexOf(bone) << i * 8;
            weights |= (uint)weight << i * 8;
            left -= weight;
        }
        return (bones, weights);
    }

    private void AddTo(Span<float> sum, float share)
    {
        sum[(int)_a] += _weights.X * share;
        sum[(int)_b] += _weights.Y * share;
        sum[(int)_c] += _weights.Z * share;
        sum[(int)_d] += _weights.W * share;
    }

    private static BoneBlend Strongest(Span<float> sum)
    {
        Span<int> bones = stackalloc int[4];
        Span<float> weights = stackalloc float[4];
        for (int place = 0; place < 4; place++)
        {
            int best = 0;
            for (int i = 1; i < sum.Length; i++) if (sum[i] > sum[best]) best = i;
            bones[place] = best;
            weights[place] = sum[best];
            sum[best] = 0;
        }
        var all = new Vector4(weights[0], weights[1], weights[2], weights[3]);
        return new((Bone)bones[0], (Bone)bones[1], (Bone)bones[2], (Bone)bones[3], all / Vector4.Dot(all, Vector4.One));
    }
}
