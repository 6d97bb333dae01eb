using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>A thing of a place that can be clicked. It gets a golden rim while the pointer is on it, if a click there means something.</summary>
public sealed class PlacePiece : Component, IHoverHandler
{
    public void OnEnter(PointerEvent e) => Point(Object.Name);

    public void OnLeave(PointerEvent e) => Point(null);

    protected internal override void OnDisabled() => Point(null);

    private void Point(string? name)
    {
        if (Object.GetAbove<PlaceDrawer>() is { } place && (name is not null || place.Pointed == Object.Name)) place.Pointed = name;
    }
}
