/*
 * Keeps one mark for each listed face whose person stands in the stage and whose status has an
 * icon. ShowAll throws away all marks and makes them anew, at the start, when the list of faces
 * changes and when a scene has loaded. OnLateUpdate only moves what ShowAll has put into _marks,
 * by projecting a point above each head onto the screen.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// The marks of the faces in the corner once more, above the heads of those who stand in the place: so the town itself shows who has
/// something to say. A new quest hops.
/// </summary>
public sealed class NpcMarks : Component
{
    private const int Order = -1; // below everything that is told about the place
    private const float Size = 38, AboveHead = 0.28f, Hop = 7, HopsInSecond = 0.9f;

    private readonly List<(SceneObject Mark, SceneObject Person, bool IsNew)> _marks = [];
    private ListWrapper<NpcFaceMessageWrapper> _faces = null!;

    public static NpcMarks Build(Stage stage)
    {
        var canvas = Canvas.Create(stage, "NpcMarksCanvas", Order);
        canvas.TakesInput = false;
        canvas.Object.Add<StaticCanvasFitter>();
        return canvas.Object.Add<NpcMarks>();
    }

    protected override void OnStarted()
    {
        _faces = this.Resolve<IUserData>().NpcFaces;
        _faces.OnChange += ShowAll;
        // People are looked up in the stage by their figure, so those who arrive with a scene are
        // found only by another pass.
        this.Resolve<ISceneLoader>().OnComplete += ShowAll;
        ShowAll();
    }

    protected override void OnDestroyed()
    {
        // The list is still null if this is destroyed before it has started.
        _faces?.OnChange -= ShowAll;
        this.Resolve<ISceneLoader>().OnComplete -= ShowAll;
    }

    protected override void OnLateUpdate()
    {
        if (_marks.Count == 0 || Camera.Main(Stage) is not { } camera) return;
        foreach (var (mark, person, isNew) in _marks)
        {
            if (!person.IsAlive() || person.GetInTree<CapsuleCollider>() is not { } body) continue;
            var at = camera.ToScreen(body.Transform.ToWorld(new Vector3(0, body.Height + AboveHead, 0)));
            // The phase runs from 0 to 1 and the sine makes an arc of it: at 0.5 the mark is 7
            // units up, and a hop takes 1 / 0.9, about 1.1 seconds.
            var hop = isNew ? MathF.Abs(MathF.Sin((float)(Stage.Time.Now * HopsInSecond % 1) * MathF.PI)) * Hop : 0;
            // Half the size, 19 units, lifts the mark's middle so that its lower edge meets the
            // point; the scale turns units into pixels.
            mark.Transform.Position = new(at.X, at.Y + (Size / 2 + hop) * this.Rect().LocalScale.X, 0);
        }
    }

    private void ShowAll()
    {
        foreach (var (mark, _, _) in _marks) mark.Destroy();
        _marks.Clear();
        var (people, atlases) = (this.Resolve<PeopleDatabase>(), this.Resolve<AtlasUtils>());
        foreach (var face in _faces.Content)
        {
            if (people.GetData(face.FaceMessage.Image ?? "") is not { } person || Stage.Find(person.Figure) is not { } stands) continue;
            if (atlases.GetQuestStatusIcon((EQuestStatus)face.FaceMessage.Status) is not { } sign) continue;
            var mark = Object.Show(sign, "Mark");
            mark.Rect().Middle(Size, Size);
            _marks.Add((mark.Object, stands, face.FaceMessage.Status == (int)EQuestStatus.QUEST_NOT_FOUND));
        }
    }
}
