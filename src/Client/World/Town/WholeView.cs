using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// Places are built for 16:9. On a place's camera, this lets all houses and people be seen in other windows, too: a higher
/// one shows more ground and sky, and a wider one loses mostly sky.
/// </summary>
public sealed class WholeView : Component
{
    private const float BuiltFor = 16f / 9, LostFromSky = 0.85f, MostGround = 4f / 3, HalfDegree = MathF.PI / 360;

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
        var height = BuiltFor * _size.Y / _size.X;
        if (height > 1)
        {
            // Places end not far below their picture. Whatever is higher than that shows sky.
            camera.FieldOfView = FieldOf(height);
            Transform.Degrees -= new Vector3((camera.FieldOfView - FieldOf(MathF.Min(height, MostGround))) / 2, 0, 0);
        }
        else Transform.Degrees += new Vector3((Eye.FieldOfView - FieldOf(height)) * (LostFromSky - 0.5f), 0, 0);
    }

    /// <summary>Degrees from the lower to the upper edge of a picture that is so many times as high.</summary>
    private float FieldOf(float height) => MathF.Atan(MathF.Tan(Eye.FieldOfView * HalfDegree) * height) / HalfDegree;
}
