using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>A window of the interface in which heroes and monsters act. They are removed with it.</summary>
public abstract class FigureStage : Component
{
    /// <summary>
    /// Brighter all around than in a studio, as helmets and hats would leave the eyes in the dark. The sun is where no hero holds
    /// his weapon: that would throw its shadow over the face.
    /// </summary>
    public static readonly FigureLight Light = FigureLight.Studio with
    {
        Way = Vector3.Normalize(new(0.50f, 0.65f, 0.80f)), Sky = new(0.46f, 0.56f, 0.74f), Ground = new(0.42f, 0.33f, 0.25f),
    };

    private readonly List<AbstractCharacter> _figures = [];

    /// <summary>True when all figures have their models.</summary>
    public bool IsReady => _figures.Count > 0 && _figures.TrueForAll(static one => one.Initialized);

    protected IReadOnlyList<AbstractCharacter> Figures => _figures;
    protected Portrait Portrait { get; private set; } = null!;
    protected CharacterWearEngine Engine => this.Resolve<CharacterWearEngine>();

    /// <summary>The part of the window in which they stand.</summary>
    protected void StandIn(SceneObject window)
    {
        Portrait = window.Add<Portrait>();
        Portrait.Light = Light;
    }

    /// <param name="place">In metres, from the middle of the window's ground.</param>
    /// <param name="heading">Degrees by which the figure looks past the player.</param>
    protected void Enter(AbstractCharacter figure, Vector3 place, float heading, IReadOnlyList<InventorySlotMessage>? wear)
    {
        figure.SetParent(Portrait.Stand, worldPositionStays: false);
        (figure.localPosition, figure.localRotation) = (place, Angles.FromDegrees(new(0, heading, 0)));
        _figures.Add(figure);
        Engine.AddCharacter(figure, EPriority.HIGH, wear);
    }

    protected void Leave(AbstractCharacter? figure)
    {
        if (figure is null || !_figures.Remove(figure)) return;
        Engine.RemoveCharacter(figure);
    }

    protected override void OnDestroyed()
    {
        foreach (var figure in _figures) Engine.RemoveCharacter(figure);
    }
}
