using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Quests;

/// <summary>
/// Points at the one thing to touch next, and nods towards it. What has been scrolled out of its list is looked for at the list's
/// edge. Clicks go through it.
/// </summary>
public sealed class HelperArrow : Component
{
    private const float Width = 78, Height = 60, Nod = 13, NodsInSecond = 1.2f, SecondsToAppear = 0.25f,
        Up = 90, Down = 270, Radian = MathF.PI / 180, FromEdge = 10, IntoThing = 0.4f;

    private Func<(Vector2 At, float Angle)?>? _follow;
    private SceneObject? _arrowCanvas;

    public Picture ArrowImage { get; private set; } = null!;

    /// <summary>Where it is drawn. Without an order of its own that is where its target is.</summary>
    public Canvas Canvas { get; private set; } = null!;

    public static HelperArrow Build(SceneObject on)
    {
        var arrow = on.Add<HelperArrow>();
        on.Add<LayoutItem>().LeftOut = true;
        on.Rect().Size = Vector2.Zero;
        var moving = on.Add("Moving");
        moving.Rect().Size = Vector2.Zero;
        arrow.Canvas = moving.Add<Canvas>(); // of its own, so that nothing else is drawn anew
        arrow.Canvas.TakesInput = false;
        arrow.ArrowImage = moving.Show(on.Skin()["guide-arrow"], "ArrowImage");
        arrow.ArrowImage.Rect().At(new(0.5f), Vector2.Zero, Width, Height);
        arrow.ArrowImage.Rect().Pivot = new(1, 0.5f);
        return arrow;
    }

    /// <summary>Points at a thing as its kind wants it.</summary>
    public void PointAt(SceneObject target, EHelperArrowType kind)
    {
        var (offset, angle) = (kind.Offset(), kind.Angle());
        switch (kind.GetPositionType())
        {
            case EHelperArrowPositionType.Arrow_3D: PointAtThing(target, angle); break;
            case EHelperArrowPositionType.Arrow_2D: PointInside(target, offset, angle); break;
            default: PointAbove(target, offset, angle); break;
        }
    }

    /// <summary>Points at a house or character in the world, a little inside of what can be seen of it.</summary>
    public void PointAtThing(SceneObject thing, float angle) => Follow(ECanvasType.HelperArrow, () =>
    {
        if (!thing.IsAlive() || Targets.AreaOf(thing) is not { } area) return null;
        var (back, half) = (-new Vector2(MathF.Cos(angle * Radian), MathF.Sin(angle * Radian)), new Vector2(area.Width, area.Height) / 2);
        return (new Vector2(area.X, area.Y) + half + back * half * IntoThing, angle);
    });

    /// <summary>At a point of the world, wherever the camera goes.</summary>
    public void PointAt(Func<Vector3?> point, float angle) => Follow(ECanvasType.HelperArrow, () =>
        point() is { } at && Camera.Main(Stage) is { } camera && camera.ToScreen(at) is var pixel ? (new(pixel.X, pixel.Y), angle) : null);

    /// <summary>At a control, with which it moves and ends.</summary>
    /// <param name="offset">From its middle, in units.</param>
    public void PointInside(SceneObject control, Vector2 offset, float angle)
    {
        Object.SetParent(control, keepWorldPlace: false);
        this.Rect().At(new(0.5f), offset, 0, 0);
        Turn(angle);
    }

    /// <summary>At a control of a window, above all windows.</summary>
    /// <param name="share">Of the control's size, from its lower left corner.</param>
    public void PointAbove(SceneObject control, Vector2 share, float angle) => Follow(ECanvasType.TutorialHigh, () =>
    {
        if (!control.IsAlive() || !control.ActiveInTree) return null;
        if (Targets.ListThatHides(control) is not { } list) return (control.Rect().ToWorld(control.Rect().Size * share), angle);
        var isBelow = Targets.MiddleOf(control.Rect()).Y < Targets.MiddleOf(list).Y;
        return (list.ToWorld(new(list.Width / 2, isBelow ? FromEdge : list.Height - FromEdge)), isBelow ? Down : Up);
    });

    protected override void OnStarted()
    {
        Object.Transform.LocalScale = new(0.2f, 0.2f, 1);
        Object.ScaleTo(1, SecondsToAppear).With(Ease.Spring);
    }

    protected override void OnLateUpdate()
    {
        ArrowImage.Rect().AnchoredPosition = new(-Nod * (0.5f + 0.5f * MathF.Cos((float)(Stage.Time.RealNow * NodsInSecond % 1) * MathF.Tau)), 0);
        if (_follow is not null)
        {
            var found = _follow();
            ArrowImage.Object.Active = found is not null;
            if (found is var (at, angle))
            {
                Transform.Position = new(at, 0);
                Turn(angle);
            }
        }
        this.Resolve<HelperFactory>().Goal = ArrowImage.Object.Active ? new(Transform.Position.X, Transform.Position.Y) : null;
    }

    protected override void OnDestroyed()
    {
        this.Resolve<HelperFactory>().Goal = null;
        Stage.Canvases().ReleaseCanvas(_arrowCanvas);
    }

    private void Follow(ECanvasType canvasType, Func<(Vector2, float)?> follow)
    {
        _arrowCanvas = Stage.Canvases().GenerateCanvas(canvasType).Object;
        Object.SetParent(_arrowCanvas, keepWorldPlace: false);
        _follow = follow;
    }

    private void Turn(float angle) => Transform.LocalDegrees = new(0, 0, angle);
}
