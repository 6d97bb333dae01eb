using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// All that lies over a fighting ground. The upper edge tells, the lower edge acts, and the middle stays free for the fight.
/// </summary>
public sealed class CombatInterfaceView : Component
{
    /// <summary>What the panels cover of the upper edge.</summary>
    private const float Upper = 142;
    private const int BelowAll = -2;

    private bool _active = true, _visible = true;

    /// <summary>Holds the names over the fighters.</summary>
    public SceneObject Captions { get; private set; } = null!;

    public MyCharacterPanel MyCharacter { get; private set; } = null!;
    public CharacterPanel SelectedCharacter { get; private set; } = null!;
    public TimerBar TimerBar { get; private set; } = null!;
    public EndPhaseButton EndPhaseButton { get; private set; } = null!;
    public PhaseTimerScript PhaseTimer { get; private set; } = null!;
    public CombatCommandPanel CombatCommandPanel { get; private set; } = null!;
    public ConfirmActionDialog ConfirmActionDialog { get; private set; } = null!;

    /// <summary>Whether the hero can act. A fallen one has no commands.</summary>
    public bool Active { get => _active; set { _active = value; ShowCommands(); } }

    /// <summary>True if nothing else needs the room of the commands.</summary>
    public bool Visible { get => _visible; set { _visible = value; ShowCommands(); } }

    /// <summary>The greatest height in the window at which something can still be read below the panels.</summary>
    /// <param name="high">What is to be read there.</param>
    /// <param name="unit">Pixels for each unit of the canvas.</param>
    public static float HighestFor(float high, float unit, Camera camera) => camera.Size.Y - (Upper + high) * unit;

    /// <summary>Fills the canvas of a fight. Its parts are found by their names.</summary>
    public static CombatInterfaceView Build(SceneObject canvas)
    {
        canvas.Need<StaticCanvasFitter>();
        var view = canvas.Add<CombatInterfaceView>();
        view.Captions = AddCaptions(canvas);
        view.MyCharacter = canvas.Build("MyCharacterPlaceHolder", MyCharacterPanel.Build);
        view.SelectedCharacter = canvas.Build("SelectedCharacterPlaceHolder", CharacterPanel.Build);
        (view.MyCharacter.Object.Active, view.SelectedCharacter.Object.Active) = (false, false);
        view.AddTimer(canvas);
        view.CombatCommandPanel = CombatCommandPanel.Build(canvas);
        view.EndPhaseButton.Listens = view.CombatCommandPanel.Listens = () => view.PhaseTimer.Listens;
        view.ConfirmActionDialog = canvas.Build(nameof(ConfirmActionDialog), ConfirmActionDialog.Build);
        view.ConfirmActionDialog.Object.Active = false;
        return view;
    }

    /// <summary>Puts a name over a fighter, in the colour of his side.</summary>
    public LifeManaEnergyDisplay AddCaption(AbstractCharacter fighter, Colour teamColor)
    {
        var caption = Captions.Build(fighter.Login, LifeManaEnergyDisplay.Build);
        (caption.TeamColor, caption.Character) = (teamColor, fighter);
        return caption;
    }

    /// <summary>The names have a canvas of their own, below all panels, because they move with the fighters.</summary>
    private static SceneObject AddCaptions(SceneObject canvas)
    {
        var captions = canvas.Add("LifeManaPanel");
        captions.Rect().Fill();
        captions.Add<Canvas>().Order = BelowAll; // what happens to a fighter is told above his name, and Iskra speaks above both
        return captions;
    }

    private void AddTimer(SceneObject canvas)
    {
        const float buttonWidth = 98, buttonHeight = 44;
        TimerBar = TimerBar.Build(canvas);
        EndPhaseButton = EndPhaseButton.Build(canvas);
        EndPhaseButton.Rect().Upper(canvas.Skin().Space + (TimerBar.Height - buttonHeight) / 2, buttonWidth, buttonHeight).AnchoredPosition += new Vector2((TimerBar.Width - buttonWidth) / 2 - 12, 0);
        PhaseTimer = canvas.Add("PhaseTimer").Add<PhaseTimerScript>();
        (PhaseTimer.TimerBar, PhaseTimer.EndPhaseButton) = (TimerBar, EndPhaseButton);
    }

    private void ShowCommands() => CombatCommandPanel.Object.Active = _active && _visible;
}
