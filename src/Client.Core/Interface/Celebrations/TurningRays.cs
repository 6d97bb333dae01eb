using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Rays around something good. They turn slowly, without end.</summary>
public sealed class TurningRays : Component
{
    private const float DegreesPerSecond = 9, Size = 560;

    /// <summary>Lets a medal shine that crowns a window.</summary>
    public static Picture Behind(Picture crown)
    {
        var rays = crown.Object.Parent!.Show(crown.Resolve<AtlasUtils>().GetRateDialogSprite("light2"), "Rays");
        rays.Colour = crown.Skin().Tone("sunlight").Fade(0.55f);
        rays.Rect().Around(new(0.5f, 1), new(0, crown.Rect().AnchoredPosition.Y), Size, Size);
        rays.Object.Add<LayoutItem>().LeftOut = true;
        rays.Object.Add<TurningRays>();
        rays.Object.Index = 0;
        return rays;
    }

    protected override void OnUpdate() => Transform.LocalDegrees += new Vector3(0, 0, DegreesPerSecond * Stage.Time.RealFrame);
}
