using Ostrel.Client.Travel;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>Shows the one arrow of the first steps.</summary>
public sealed class HelperArrows
{
    private HelperArrow? _arrow;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public HelperFactory Helpers { get; init; } = null!;

    /// <summary>True while an arrow is shown. It ends with the button at which it points.</summary>
    public bool IsShown => _arrow.IsAlive();

    /// <summary>What the arrow points at; null for a cell of the ground, and without an arrow.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>Replaces the arrow that is shown. False when what it should point at isn't here.</summary>
    public bool Show(EHelperArrowType type)
    {
        Hide();
        Target = Stage.GetArrowTarget(type);
        if (Target is { } target)
        {
            Stage.Find<TravelMap>()?.Reveal(target);
            Make().PointAt(target, type);
        }
        else if (type == EHelperArrowType.TargetCell && Stage.GetTargetCell() is { } cell) Make().PointAt(() => cell.Middle, type.Angle());
        return IsShown;
    }

    /// <summary>Lets Iskra say what comes first, and lights it up. For clicks on something that a lesson has locked.</summary>
    public void Insist(string text)
    {
        var helper = Helpers.ShowSmallHelper(new(text));
        if (Target is not { } thing) return;
        if (!Stage.Resolve<ModalDialogList>().IsEmpty() && Canvas.Of(thing) is { } window && window.Order > helper.Canvas!.Order)
        {
            // She speaks below the buttons of a place, but above a window.
            helper.Canvas.Order = window.Order + 1;
            StayAbove(helper.Canvas);
        }
        helper.Spotlight.LightUp(thing);
    }

    /// <summary>Draws the arrow above another canvas, such as the one that darkens the rest of the window.</summary>
    public void StayAbove(Canvas other) => _arrow.OrNull()?.Canvas.Order = other.Order + 1;

    public void Hide()
    {
        _arrow.OrNull()?.Object.Destroy();
        (_arrow, Target) = (null, null);
    }

    private HelperArrow Make() => _arrow = Stage.Prefabs().Make<HelperArrow>();
}
