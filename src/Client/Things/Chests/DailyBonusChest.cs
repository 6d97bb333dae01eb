using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>One of the five chests, on its pillar.</summary>
public sealed class DailyBonusChest : Component
{
    private const float Below = 3.4f, SecondsToRise = 0.75f, SecondsToSink = 0.5f, SecondsToOpen = 0.55f, OpenDegrees = 108, HeightToHinge = 1.62f;

    /// <summary>What is not today's lies in the shade.</summary>
    private static readonly Vector4 Shade = new(0.10f, 0.14f, 0.24f, 0.42f);

    private readonly List<Body> _bodies = [];
    private SceneObject _chest = null!, _lid = null!;
    private ChestSparks _sparks = null!;
    private Routine? _hopping;
    private bool _selected;
    private float _openDegrees;

    public ChestInside Inside { get; private set; } = null!;

    /// <summary>With its lid shut.</summary>
    public float Height { get; private set; }

    /// <summary>Raised when the lid is up: what lies in it can come out.</summary>
    public event Action? OnOpened;

    /// <summary>True for the chest of today: it glows and moves.</summary>
    public bool Selected
    {
        get => _selected;
        set
        {
            _selected = value;
            _sparks.IsGlowing = value;
            foreach (var body in _bodies) body.Mood = value ? default : Shade;
            _hopping?.Stop();
            _hopping = value ? Run(Hop()) : null;
        }
    }

    /// <param name="on">The figure as its package has it.</param>
    /// <param name="modest">True for a chest in the corner, which must not outshine the rest.</param>
    public static DailyBonusChest Build(SceneObject on, bool modest = false)
    {
        var (chest, bones) = (on.Add<DailyBonusChest>(), on.Get<Bones>()!);
        (chest._chest, chest._lid) = (bones["chest"]!, bones["lid"]!);
        chest.Height = chest._lid.Transform.LocalPosition.Y * HeightToHinge;
        on.GetAllInTree(chest._bodies);
        chest._sparks = chest._chest.Add("chests_floor_ps").Add<ChestSparks>();
        chest._sparks.IsSmall = modest;
        chest.Inside = on.Add("ChestInside").Add<ChestInside>();
        return chest;
    }

    /// <summary>Comes up out of the dark, with a little bounce.</summary>
    public void Rise(float after)
    {
        var at = Transform.LocalPosition;
        Transform.LocalPosition = at - new Vector3(0, Below, 0);
        Object.MoveTo(at, SecondsToRise).With(Ease.Spring).After(after);
    }

    public void Sink() => Object.MoveTo(Transform.LocalPosition - new Vector3(0, Below, 0), SecondsToSink).With(Ease.In).Then(() => Object.Active = false);

    /// <summary>A small jump, as if something in it wanted out.</summary>
    public Tween Jump(float high) => _chest.Count(0, 1, 0.5f, time =>
    {
        var up = MathF.Sin(time * MathF.PI);
        (_chest.Transform.LocalPosition, _chest.Transform.LocalDegrees) = (new(0, up * high, 0), new(0, 0, MathF.Sin(time * MathF.Tau) * high * 38));
        _lid.Transform.LocalDegrees = new(-_openDegrees - up * high * 120, 0, 0);
    }).With(Ease.Linear);

    public void Open()
    {
        _hopping?.Stop();
        Run(OpenLid());
    }

    private IEnumerator<Wait> OpenLid()
    {
        yield return Jump(0.05f);
        yield return Jump(0.11f);
        _sparks.Burst();
        _lid.Count(0, OpenDegrees, SecondsToOpen, degrees => _lid.Transform.LocalDegrees = new(-(_openDegrees = degrees), 0, 0)).With(Ease.Spring);
        yield return Wait.Seconds(SecondsToOpen * 0.4);
        OnOpened?.Invoke();
    }

    private IEnumerator<Wait> Hop()
    {
        const double rest = 1.5;
        while (true)
        {
            yield return Jump(0.09f);
            yield return Wait.Seconds(rest);
        }
    }
}
