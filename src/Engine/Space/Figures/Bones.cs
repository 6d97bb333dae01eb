namespace Ostrel.Engine.Space;

/// <summary>
/// The bones of a figure. They are ordinary objects below it: a weapon, a shadow or a name hangs on one as on any other
/// object, and is found by the bone's name.
/// </summary>
public sealed class Bones : Component
{
    private SceneObject[] _all = [];

    public SkeletonData? Data { get; private set; }

    /// <summary>In the skeleton's order.</summary>
    public ReadOnlySpan<SceneObject> All => _all;

    public SceneObject? this[string name]
    {
        get
        {
            var index = Data is null ? -1 : Array.IndexOf(Data.Names, name);
            return index < 0 ? null : _all[index];
        }
    }

    /// <summary>Makes the bones, standing as they rest.</summary>
    public void Grow(SkeletonData data)
    {
        foreach (var bone in _all)
            if (bone.Parent == Object) bone.Destroy();
        Data = data;
        _all = new SceneObject[data.Names.Length];
        for (var i = 0; i < _all.Length; i++)
        {
            var parent = data.Parents[i];
            _all[i] = (parent < 0 ? Object : _all[parent]).Add(data.Names[i]);
            _all[i].Transform.LocalPosition = parent < 0 ? data.Rest[i] : data.Rest[i] - data.Rest[parent];
        }
    }
}
