/*
 * Keeps a piece of interface at a point beside something in the scene. Of builds a clickable area
 * with a plate for a thing from a chest and hands it to Tie, which also serves other objects
 * directly. Tie stores view, target and offset, all of which Follow needs, and Follow then runs on
 * every late update until the target is gone.
 */
namespace Ostrel.Client.Things;

/// <summary>Something of the interface that stays with a thing of the scene.</summary>
public sealed class ChestLabel : Component
{
    private ChestsView _view = null!;
    private Transform _target = null!;
    private Vector3 _beside;

    /// <param name="beside">From the target, in its own measures.</param>
    public static ChestLabel Tie(SceneObject on, ChestsView view, Transform target, Vector3 beside)
    {
        var label = on.Add<ChestLabel>();
        (label._view, label._target, label._beside) = (view, target, beside);
        (on.Rect().AnchorMin, on.Rect().AnchorMax, on.Rect().Pivot) = (Vector2.Zero, Vector2.Zero, new(0.5f));
        // Placed at once, so that it does not wait for the next late update in a wrong spot.
        label.Follow();
        return label;
    }

    /// <summary>How many there are and, where it is known, what it is called; a click opens the card of the thing.</summary>
    public static ChestLabel Of(SceneObject on, ChestsView view, ChestThing thing, Action<int> click)
    {
        const float metres = 0.48f, middle = 0.2f;
        // Taken from the view's scale once; a later change of Metre does not resize the area.
        var (data, side) = (thing.ThingView, metres * view.Metre);
        var area = on.Add("ChestThingLabel").Add<Picture>();
        area.Colour = Colour.Clear;
        area.Rect().Size = new(side);
        area.Object.Add<Button>().Clicked += () => click(data.Id);
        area.Object.Add<ButtonClickSound>();
        var number = data.Count > 1 ? $"×{data.Count}" : "";
        // A count of 3 gives the name, two spaces and ×3; a count of 1 gives the name alone, as
        // TrimEnd drops the spaces. With neither name nor number there is no plate, but the area
        // still takes clicks.
        if (data.Name != "") Plate(area.Object, $"{data.Name}  {number}".TrimEnd(), new(0.5f, 0), new(0, -34));
        else if (number != "") Plate(area.Object, number, new(1, 0), new(20, -2));
        return Tie(area.Object, view, thing.Transform, new(0, middle, 0));
    }

    private static void Plate(SceneObject on, string text, Vector2 corner, Vector2 position)
    {
        const float widest = 228, tall = 28, margin = 13;
        var plate = on.Show(on.Skin()["toast"], "Plate");
        var words = plate.Object.Write(text, on.Skin().Strong.At(15), AlignX.Middle);
        words.Rect().Fill(new Edges(margin, 0));
        // Words 100 wide give a plate of 100 + 26 + 2 = 128; from 200 on it stays at 228.
        plate.Rect().At(corner, position, MathF.Min(widest, words.OwnSize.X + 2 * margin + 2), tall);
    }

    /// <summary>
    /// Late, so that the things have already moved in their OnUpdate and the label does not trail
    /// behind.
    /// </summary>
    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        // The target can go first, as when the chest's preview is hidden, so this is checked
        // before its position is read.
        if (!_target.Object.IsAlive()) Object.Destroy();
        else this.Rect().AnchoredPosition = _view.PointOf(_target.ToWorld(_beside));
    }
}
