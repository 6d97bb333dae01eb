using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

public static class Range
{
    /// <summary>Spots that stand for the whole range of a free camera: corners and middles of its floor at three heights.</summary>
    public static Vector3[] Stands(this Eye eye)
    {
        var (roam, spots) = (eye.Roam, new List<Vector3> { eye.Position });
        for (int level = 0; level < 3; level++)
        {
            float height = roam.Lowest + (roam.Highest - roam.Lowest) * level / 2;
            var (from, to) = roam.At(height);
            foreach (float z in (float[])[from.Y, to.Y]) foreach (float x in (float[])[from.X, (from.X + to.X) / 2, to.X]) spots.Add(new(x, height, z));
        }
        return [.. spots];
    }
}
