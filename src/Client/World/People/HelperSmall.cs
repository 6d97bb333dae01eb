namespace Ostrel.Client.World;

/// <summary>Iskra says a short sentence, in the lower right corner above the way out. The pointer goes through her.</summary>
public sealed class HelperSmall : HelperBase
{
    private const float Width = 440, Middle = 96, ReachOfHand = 116, FigureHeight = 156, SecondsToCome = 0.35f;

    private SceneObject _stand = null!;
    private Vector2 _at;

    /// <summary>Darkens all but the thing that is spoken of.</summary>
    public Spotlight Spotlight { get; private set; } = null!;

    public static HelperSmall Build(SceneObject on)
    {
        on.Rect().Fill();
        var (helper, skin) = (on.Add<HelperSmall>(), on.Skin());
        helper.Spotlight = on.Build("Spotlight", Spotlight.Build);
        var stand = helper._stand = on.Add("Stand");
        stand.Rect().LowerRight(skin.Space, RightEdge.IskraBottom(skin), Width, 0);
        helper._at = stand.Rect().AnchoredPosition;
        stand.Add<Column>();
        stand.Add<SizeFitter>().Height = Fit.Preferred;
        stand.Add<FadesOverGoal>().Part = stand.Rect();
        var room = stand.Add("Room");
        room.Add<LayoutItem>().PreferredHeight = FigureHeight;
        helper.HelperFigure = room.Build("HelperFigureImage", Speaker.Build);
        (helper.HelperFigure.Share, helper.HelperFigure.Units, helper.HelperFigure.Heading) = (0.41f, FigureHeight, -16);
        const float below = -1; // so that the edge of the words covers the cut
        helper.HelperFigure.Rect().LowerLeft(Middle - ReachOfHand, below, 2 * ReachOfHand, FigureHeight);
        var words = stand.Surface("card", "Papyrus");
        words.Add<Column>().Padding = new(22, 15, 22, 18);
        helper.Text = words.WriteLong("", skin.Paper.At(17));
        return helper;
    }

    /// <summary>New words slide in again, so that they are noticed.</summary>
    protected override void InitializeDialog(HelperData data)
    {
        base.InitializeDialog(data);
        if (Canvas is not null) ComeIn();
    }

    protected override void DoBeforeShowDialogModification(Canvas canvas) => ComeIn();

    /// <summary>From beyond the edge of the window.</summary>
    private void ComeIn()
    {
        _stand.Rect().AnchoredPosition = _at with { X = Width };
        _stand.MoveTo(_at, SecondsToCome);
    }
}
