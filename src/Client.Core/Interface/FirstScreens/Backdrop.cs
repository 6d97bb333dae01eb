using Ostrel.Engine.Space;

namespace Ostrel.Client.Interface;

/// <summary>A place of the world behind a screen. It appears when it has been read; where it is missing, the ground stays dark.</summary>
public sealed class Backdrop : Component
{
    /// <summary>The place's key: "half_price_halt".</summary>
    public string Name { get; set; } = "";

    protected override void OnStarted() => Run(Show());

    private IEnumerator<Wait> Show()
    {
        var reading = new PlaceReading(Stage, Name);
        yield return reading;
        if (reading.Place is not { } place) yield break;
        Object.Add<PlaceDrawer>().Data = place;
        Object.Add("Camera").Add<Camera>().Look(place.Eye);
    }
}
