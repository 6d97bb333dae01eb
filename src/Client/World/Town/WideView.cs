using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// A wide window shows less of a place's height. On a place's camera, this takes most of that from the sky: people and doors
/// stand at the lower edge.
/// </summary>
public sealed class WideView : Component
{
    private const float FromSky = 0.85f;

    private Vector2 _size;

    public Eye Eye { get; set; }

    protected override void OnStarted() => Fit();
    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var camera = Object.Get<Camera>()!;
        if (camera.Size == _size) return;
        _size = camera.Size;
        camera.Look(Eye);
        var lens = camera.Lens;
        var seen = MathF.Acos(Vector3.Dot(lens.Ahead, lens.ToRay(new(_size.X / 2, 0)).Way)) * 180 / MathF.PI;
        Place.Degrees += new Vector3((Eye.FieldOfView / 2 - seen) * (FromSky * 2 - 1), 0, 0);
    }
}
