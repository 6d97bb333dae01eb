/*
 * Builds the boards on which fights are announced: a window with a line about the place, a
 * scrolled list of fights and, where the player may announce one, a button below. The three public
 * methods differ in the view, the widget for a row and the texts, and share Build and Finish.
 * Build leaves the list switched off and Finish switches it on, so whatever a view needs must be
 * set between the two.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>The board of an arena, between the hero's panel and what the place offers.</summary>
public static class ArenaLayout
{
    private const float Width = 656, Height = 510, BelowFaces = 31, Foot = 62, AboutHeight = 22, ButtonWidth = 260;

    /// <summary>How far the board lies beside the middle: between the hero's panel, the party and what the place offers.</summary>
    internal static readonly Vector2 Aside = new(67, 44);

    /// <summary>
    /// Besides the shared board this one gets a dialog for announcing a fight, which must be
    /// assigned before Finish wakes the view.
    /// </summary>
    public static ChaoticEnterfightView BuildChaotic(SceneObject canvas)
    {
        var view = Build<ChaoticEnterfightView>(canvas, BaseEnterfightWidget.Build<ChaoticEnterfightButtonView>, "heap", "combat.announce.create");
        // The dialog lives on a canvas of its own, of the ModalWindow type, and not inside the
        // board.
        var aboveChat = canvas.Stage.Canvases().GenerateCanvas(ECanvasType.ModalWindow).Object;
        view.CreateAnnouncePanel = aboveChat.Build(nameof(CreateChaoticCombatDialog), CreateChaoticCombatDialog.Build);
        // Hidden at first, so entering the place doesn't open it.
        view.CreateAnnouncePanel.Object.Active = false;
        // MainContainer is the name that Build gives its window; renaming it there would make this
        // lookup fail.
        view.CreateAnnouncePanel.Board = canvas.Child("MainContainer")!.Add<Group>();
        return Finish(view);
    }

    public static QuestEnterFightView BuildQuest(SceneObject canvas) =>
        Finish(Build<QuestEnterFightView>(canvas, BaseEnterfightWidget.Build<QuestCombatButtonView>, "help", "combat.announce.call"));

    /// <summary>
    /// With no text for a button there is no CreateButton, and the list takes the space at the foot
    /// as well.
    /// </summary>
    public static TeamEnterfightView BuildTeam(SceneObject canvas) =>
        Finish(Build<TeamEnterfightView>(canvas, BaseEnterfightWidget.Build<TeamSideButtonView>, "teams", create: null));

    private static T Build<T>(SceneObject canvas, Func<SceneObject, BaseEnterfightWidget> widget, string fights, string? create) where T : BaseEnterfightView, new()
    {
        var skin = canvas.Skin();
        canvas.Need<StaticCanvasFitter>();
        var frame = canvas.Window("", hasCross: false, name: "MainContainer");
        // Aside is (67, 44), so the window's middle ends up at (67, 13).
        frame.Object.Rect().Middle(Width, Height).AnchoredPosition = Aside - new Vector2(0, BelowFaces);
        var area = frame.Inside.Scroll("ScrollContainerMask");
        // Leaves room above for the line about the place and, only if there is a button, 62 below
        // for it.
        area.Object.Parent!.Rect().Fill(new Edges(0, AboutHeight + skin.Gap, 0, create is null ? 0 : Foot));
        frame.Inside.Write(canvas.Stage.Text($"combat.announce.about.{fights}"), skin.Body.In(skin.Soft), AlignX.Middle, "About").Rect().AlongTop(AboutHeight);
        canvas.GetInTree<NpcFaceWidgetManager>()?.Object.Need<KeyGroup>().IsLast = true; // keys come to the board first
        area.Content!.Object.Active = false; // its hooks run when all is in place
        // Teams are laid out as tiles in two columns, so that the two sides of a fight can stand
        // next to each other; other boards use a single column.
        AddList(area.Content.Object, isPaired: typeof(T) == typeof(TeamEnterfightView));
        area.Content.Object.Add<SizeFitter>().Height = Fit.Preferred;
        // The view sits on the list's own object, which is still inactive, so its fields can be
        // filled before it starts.
        var view = area.Content.Object.Add<T>();
        (view.Caption, view.WidgetPrefab, view.ParentScrollRect) = (frame.Title, widget, area);
        view.EmptyText = frame.Inside.WriteNothing(create is null ? "combat.announce.nobody" : "combat.announce.nobody_create", "owl");
        if (create is null) return view;
        view.CreateButton = frame.Inside.Button(canvas.Stage.Text(create), Role.Secondary, skin.Icon("horn"), name: "CreateButton");
        view.CreateButton.Rect().Lower(0, ButtonWidth, skin.ButtonHeight);
        return view;
    }

    private static void AddList(SceneObject on, bool isPaired)
    {
        if (!isPaired) on.Add<Column>().Spacing = on.Skin().Gap;
        else
        {
            var tiles = on.Add<Tiles>();
            (tiles.Tile, tiles.Spacing, tiles.Columns) = (TeamSideButtonView.Size, new(TeamSideButtonView.Between), 2);
        }
    }

    private static T Finish<T>(T view) where T : BaseEnterfightView
    {
        // Has to be the last step: the view's hooks run now and find every field set.
        view.Object.Active = true;
        return view;
    }
}
