namespace Ostrel.Client.World;

/// <summary>One short sentence from the edge of the window. The pointer goes through it, and it makes room for what it speaks about.</summary>
public sealed class HelperSmall : HelperBase
{
    public const float Width = 330;

    private const float FigureWidth = 330, FigureHeight = 190, FigureMiddle = 122, FaceHeight = 130, Bottom = 116, Room = 90, SecondsToCome = 0.35f, Heading = 16;
    private const double SecondsBetweenLooks = 0.25;

    private SceneObject _stand = null!, _words = null!;
    private Vector2 _at;
    private Vector2? _pointedAt;
    private double _nextLook;
    private int _order;

    /// <summary>What she leaves free for the chest: beside her, or below her.</summary>
    private Vector2 _room;

    private HelperFactory Helpers => this.Resolve<HelperFactory>();

    /// <summary>Darkens all but the thing that is spoken of.</summary>
    public Spotlight Spotlight { get; private set; } = null!;

    /// <summary>She stands where the chest of the day would.</summary>
    public bool IsInCorner => IsRight && _room == Vector2.Zero;

    /// <summary>On which side of the window she stands.</summary>
    public bool IsRight { get; private set; }

    public static HelperSmall Build(SceneObject on)
    {
        on.Rect().Fill();
        var helper = on.Add<HelperSmall>();
        helper.Spotlight = on.Build("Spotlight", Spotlight.Build);
        helper._stand = on.Add("Stand");
        helper._words = helper._stand.Surface("card", "Papyrus");
        helper._words.Rect().AlongBottom(0);
        helper._words.Add<Column>().Padding = new(22, 15, 22, 18);
        helper._words.Add<SizeFitter>().Height = Fit.Preferred;
        helper.Text = helper._words.WriteLong("", on.Skin().Paper.At(17));
        helper.HelperFigure = helper._stand.Build("HelperFigureImage", Speaker.Build);
        helper.HelperFigure.Share = 0.36f;
        helper.HelperFigure.Units = FigureHeight;
        helper.HelperFigure.Rect().LowerLeft(0, 0, FigureWidth, FigureHeight);
        helper.StandOn(isRight: false);
        return helper;
    }

    /// <summary>Goes to the other side when this point lies too near.</summary>
    /// <param name="point">In pixels, as a camera or a control gives it.</param>
    public void StandClearOf(Vector2 point)
    {
        _pointedAt = point;
        if (IsAt(point, IsRight)) StandOn(!IsRight);
    }

    /// <summary>New words come in anew, so that nobody overlooks them.</summary>
    protected override void InitializeDialog(HelperData data)
    {
        base.InitializeDialog(data);
        if (Canvas is not null) ComeIn();
    }

    protected override void DoBeforeShowDialogModification(Canvas canvas)
    {
        _order = canvas.Order;
        ComeIn();
    }

    /// <summary>She looks over the upper edge of her words, however high that is.</summary>
    protected override void OnLateUpdate()
    {
        HelperFigure.Rect().AnchoredPosition = new((IsRight ? Width - FigureMiddle : FigureMiddle) - FigureWidth / 2, _words.Rect().Height - 1);
        if (Stage.Time.RealNow < _nextLook) return;
        _nextLook = Stage.Time.RealNow + SecondsBetweenLooks;
        if (!IsSeen(IsRight))
        {
            if (IsSeen(!IsRight) && !(_pointedAt is { } point && IsAt(point, !IsRight))) StandOn(!IsRight);
            else if (IsRight && _room.X > 0) StandOn(isRight: true);
        }
        var order = AreWordsCovered(IsRight) ? Stage.Canvases().GetOrderBelow(ECanvasType.TutorialHigh) : _order; // behind the chat again as soon as her words can be read there
        if (Canvas!.Order != order) Canvas.Order = order;
    }

    /// <summary>Where she would stand on a side, in units of the window from its lower left corner.</summary>
    private Area PlaceOn(bool isRight)
    {
        var (window, side) = (Object.Rect(), Object.Skin().Space);
        return isRight ? new(window.Width - side - _room.X - Width, Bottom + _room.Y, Width, _words.Rect().Height) : new(side, Bottom, Width, _words.Rect().Height);
    }

    private bool IsAt(Vector2 point, bool isRight)
    {
        var (at, place) = (Object.Rect().FromWorld(point), PlaceOn(isRight));
        return at.X > place.X - Room && at.X < place.Right + Room && at.Y > place.Y - Room && at.Y < place.Top + FigureHeight;
    }

    private bool IsSeen(bool isRight) => !AreWordsCovered(isRight) && !IsFaceCovered(isRight);

    /// <summary>Whether a window, such as the chat, lies over her words there.</summary>
    private bool AreWordsCovered(bool isRight)
    {
        var place = PlaceOn(isRight);
        Vector2[] spots = [new(place.X, place.Y), new(place.Right, place.Y), new(place.X, place.Top), new(place.Right, place.Top), new(place.X + Width / 2, place.Y + place.Height / 2)];
        return spots.Any(IsCovered);
    }

    private bool IsFaceCovered(bool isRight)
    {
        var place = PlaceOn(isRight);
        return IsCovered(new(isRight ? place.Right - FigureMiddle : place.X + FigureMiddle, place.Top + FaceHeight));
    }

    /// <summary>Not by her own last words, which are about to go.</summary>
    private bool IsCovered(Vector2 spot) =>
        Stage.Optional<CanvasSystem>()?.Find(Object.Rect().ToWorld(spot)) is { } over && Engine.Ui.Canvas.Of(over)!.Order > _order && over.GetAbove<HelperSmall>() is null;

    private void StandOn(bool isRight)
    {
        IsRight = isRight;
        var (side, chest) = (Object.Skin().Space, isRight ? Helpers.CornerRoom() : Vector2.Zero);
        _room = chest with { Y = 0 };
        if (chest.X > 0 && (!IsSeen(isRight) || _pointedAt is { } point && IsAt(point, isRight))) _room = new(0, side + chest.Y - Bottom);
        if (isRight) _stand.Rect().LowerRight(side + _room.X, Bottom + _room.Y, Width, 0);
        else _stand.Rect().LowerLeft(side, Bottom, Width, 0);
        _at = _stand.Rect().AnchoredPosition;
        HelperFigure.Heading = isRight ? -Heading : Heading;
        if (Canvas is null) return;
        ComeIn();
        Helpers.Moved();
    }

    /// <summary>From beyond the edge of the window.</summary>
    private void ComeIn()
    {
        _stand.Rect().AnchoredPosition = _at with { X = (IsRight ? 1 : -1) * Width };
        _stand.MoveTo(_at, SecondsToCome);
    }
}
