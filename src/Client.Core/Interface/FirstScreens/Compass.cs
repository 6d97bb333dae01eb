using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>The ring of the game's name. Its needle turns while something is being done that has no end yet.</summary>
public sealed class Compass : Component
{
    private const float DegreesPerSecond = 120;

    private SceneObject _needle = null!;

    public bool Turns { get; set; } = true;

    public static Compass Build(SceneObject on, float size)
    {
        var ring = on.Show(on.Skin()["compass"], "Compass");
        var needle = ring.Object.Show(on.Skin()["compass-needle"], "Needle");
        ring.Rect().Size = new(size);
        needle.Rect().Middle(size * 24 / 64, size * 80 / 64);
        needle.Transform.LocalDegrees = new(0, 0, -90);
        var compass = ring.Object.Add<Compass>();
        compass._needle = needle.Object;
        return compass;
    }

    protected override void OnUpdate()
    {
        if (Turns) _needle.Transform.LocalDegrees -= new Vector3(0, 0, DegreesPerSecond * Stage.Time.RealFrame);
    }
}
