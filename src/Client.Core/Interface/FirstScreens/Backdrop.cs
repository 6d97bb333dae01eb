using Ostrel.Engine.Space;

namespace Ostrel.Client.Interface;

/// <summary>A place of the world behind a screen. It appears when it has been read; where it is missing, the ground stays dark.</summary>
public sealed class Backdrop : Component
{
    private const float SecondsToAppear = 0.5f;

    /// <summary>The place's key: "half_price_halt".</summary>
    public string Name { get; set; } = "";

    /// <summary>True when the place can be seen, or won't be for a while: nothing has to wait for it any more.</summary>
    public bool IsSettled { get; private set; }

    /// <summary>What fades away when the place can be seen.</summary>
    public SceneObject? Cover { get; set; }

    protected override void OnStarted() => Run(Show());

    private IEnumerator<Wait> Show()
    {
        var reading = new PlaceReading(Stage, Name);
        IsSettled = !reading.IsMade;
        yield return reading;
        var place = reading.Take();
        IsSettled |= place is null;
        if (place is null) yield break;
        var drawer = Object.Add<PlaceDrawer>();
        drawer.Data = place;
        Object.Add("Camera").Add<Camera>().Look(place.Eye);
        yield return Wait.Until(() => drawer.IsReady);
        if (Cover is not null) yield return Cover.FadeTo(0, SecondsToAppear);
        Cover?.Destroy();
        IsSettled = true;
    }
}
