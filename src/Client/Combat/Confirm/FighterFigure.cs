using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// A fighter's double in a window of the interface, dressed as he is. It knows where the parts of his body are seen, whether he
/// is a gnome, a troll or a wolf.
/// </summary>
public sealed class FighterFigure : FigureStage
{
    private const float Below = 0.12f, Above = 0.28f;

    /// <summary>The middle between these bones.</summary>
    private static readonly Dictionary<TargetBody, string[]> Bones = new()
    {
        [TargetBody.Head] = ["Lids"], [TargetBody.Body] = ["Spine", "Chest"], [TargetBody.Legs] = ["LeftShin", "RightShin"],
        [TargetBody.LeftHand] = ["LeftForearm"], [TargetBody.RightHand] = ["RightForearm"],
    };

    private AbstractCharacter? _double;
    private (int Hero, string Body, int Level) _look;
    private InventorySlotMessage[] _wear = [];
    private bool _stands;
    private SceneObject _waiting = null!;

    /// <summary>Raised when the figure has been loaded and can be seen.</summary>
    public event Action? Loaded;

    /// <summary>Degrees by which the figure looks past the player.</summary>
    public float Heading { get; set; }

    public bool IsOnFourLegs => _double?.CharacterCollider is { Axis: not CapsuleAxis.Y };

    public static FighterFigure Build(SceneObject on)
    {
        const float compass = 48;
        var figure = on.Add<FighterFigure>();
        figure.StandIn(on);
        figure._waiting = on.LoadingIndicator(compass).Object;
        return figure;
    }

    /// <summary>Shows a fighter. A figure that looks the same already is kept, without loading.</summary>
    public void Show(AbstractCharacter fighter)
    {
        var (look, wear) = ((fighter.IsBot ? 0 : fighter.UserId, fighter.AssetBundlePath, fighter.Level), fighter.Wear() ?? []);
        if (_stands && look == _look && wear.SequenceEqual(_wear)) return;
        (_look, _wear, _stands) = (look, wear, false);
        Leave(_double);
        _waiting.Active = true;
        _double = fighter.MakeDouble(Stage);
        Enter(_double, Vector3.Zero, Heading, wear);
    }

    /// <summary>Where a part of the body is seen, in units from the lower left corner of the window.</summary>
    public Vector2? Find(TargetBody part)
    {
        string[] names = part == TargetBody.Head && IsOnFourLegs ? ["Head"] : Bones[part]; // a beast has no lids
        Vector3[] bones = [.. names.Select(WhereSeen).Select(bone => _double?.FindRecursiveChildTransformByName($"Female_{bone}_Anim")).OfType<SceneObject>().Select(bone => bone.Transform.Position)];
        if (bones.Length == 0 || Portrait.Stand.GetInTree<Camera>() is not { } camera) return null; // the window may have closed by now
        var middle = bones.Aggregate(Vector3.Add) / bones.Length;
        var point = camera.ToScreen(part == TargetBody.Head ? KeepBelowTop(middle) : middle);
        return new Vector2(point.X, point.Y) / Canvas.Of(Object)!.Scale;
    }

    /// <summary>
    /// The bone at which a part of the body is shown. A small stone has fists without arms: there it is the hand instead of the forearm.
    /// </summary>
    private string WhereSeen(string bone) => bone.EndsWith("Forearm") && !HasFlesh($"Female_{bone}_Anim") ? bone.Replace("Forearm", "Hand") : bone;

    private bool HasFlesh(string bone)
    {
        if (_double?.GetComponentInChildren<FigureDrawer>()?.Shape is not { } shape) return true;
        var number = (uint)Array.IndexOf(shape.Bones, bone);
        int[] places = [0, 8, 16, 24];
        return shape.Vertices.Any(vertex => places.Any(at => (vertex.Weights >> at & 255) != 0 && (vertex.Bones >> at & 255) == number));
    }

    /// <summary>Moves the mark of the head down onto the body of monsters who have their face on the belly.</summary>
    private Vector3 KeepBelowTop(Vector3 head)
    {
        const float brow = 0.85f;
        if (_double!.GetComponentInChildren<FigureDrawer>() is not { Shape: { } shape } body) return head;
        var top = body.Transform.ToWorld(new(0, shape.Vertices.Max(vertex => vertex.Position.Y), 0));
        return head.Y <= top.Y ? head : head with { Y = float.Lerp(_double.position.Y, top.Y, brow) };
    }

    protected override void OnCreated() => Engine.OnCharacterLoaded += OnLoaded;

    protected override void OnDestroyed()
    {
        Engine.OnCharacterLoaded -= OnLoaded;
        base.OnDestroyed();
    }

    private void OnLoaded(AbstractCharacter character)
    {
        if (character != _double) return;
        _waiting.Active = false;
        FitWindow(character.CharacterCollider);
        Run(TellWhenHeStands());
    }

    /// <summary>Turns the figure: those on four legs are seen from the side, or their legs would hide each other.</summary>
    private void FitWindow(CapsuleCollider? body)
    {
        const float sideways = 62, roomAround = 1.6f, below = 0.33f;
        if (body is null || !IsOnFourLegs) Portrait.Span = (-Below, (body?.Height ?? 1.8f) + Above);
        else
        {
            var size = body.Height * roomAround;
            Portrait.Span = (-below * size, (1 - below) * size);
            _double!.localRotation = Angles.FromDegrees(new(0, sideways, 0));
        }
    }

    /// <summary>Waits a frame, until the bones are in place.</summary>
    private IEnumerator<Wait> TellWhenHeStands()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        _stands = true;
        Loaded?.Invoke();
    }
}
