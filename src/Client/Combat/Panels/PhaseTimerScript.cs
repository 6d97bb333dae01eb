using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Tells which phase it is, counts it down, and ends it for the player when the time is over or he is done. The server has a clock of its own,
/// so nothing is sent when the time runs out.
/// </summary>
public sealed class PhaseTimerScript : Component
{
    private const float EndlessSeconds = 60;
    private const double SecondsToArrive = 0.5;

    private float _roundTime;
    private int _maxIndicator;
    private double _began;
    private bool _timerEnabled = true, _isEndless, _runs;

    public TimerBar TimerBar { get; set; } = null!;
    public EndPhaseButton EndPhaseButton { get; set; } = null!;

    /// <summary>True for an onlooker: there are no time units, and the button leaves the fight instead of ending a phase.</summary>
    public bool IsSpectator
    {
        get;
        set
        {
            field = value;
            TimerBar.TimeUnits.Object.Active = !value;
            EndPhaseButton.EndButton.Caption().Text = this.Text(value ? "bottompanel.exit" : "combat.gui.endphase.done");
        }
    }

    /// <summary>False in the first half second of a phase. A click or key then was meant for the phase before, so nothing is done.</summary>
    public bool Listens => Stage.Time.Watched > _began + SecondsToArrive;

    /// <summary>Raised when the player is done before the time.</summary>
    public event Action? EndPhaseButtonPressedEvent;

    /// <summary>Raised when nothing more can be done in this phase.</summary>
    public event Action? EndPhaseEvent;

    /// <param name="roundTime">In milliseconds; less than 0 for a phase that ends only when the player wants it.</param>
    /// <param name="secondsGone">Seconds of the phase that are over already, because the client was busy when it began.</param>
    public void StartPhase(RoundType roundType, int roundTime, double secondsGone = 0)
    {
        (_began, _isEndless) = (Stage.Time.Watched, roundTime < 0);
        _maxIndicator = _isEndless ? (int)EndlessSeconds : roundTime / 1000;
        _roundTime = MathF.Max(0, _maxIndicator - (float)secondsGone);
        _runs = true;
        EndPhaseButton.Enable();
        TimerBar.Show(roundType);
        TimerBar.ShowTurn(IsSpectator ? null : true);
        ShowTime();
    }

    /// <summary>Ends the phase before its time, because the server shows what has come of it.</summary>
    public void StopPhase()
    {
        _runs = false;
        EndPhase();
        TimerBar.ShowTurn(null);
    }

    /// <summary>The phase no longer ends by itself.</summary>
    public void DisableTimer() => _timerEnabled = false;

    protected override void OnStarted() => EndPhaseButton.EndPhasePressedCallback += () =>
    {
        EndPhaseButtonPressedEvent?.Invoke();
        EndPhase();
    };

    protected override void OnUpdate()
    {
        if (!_runs) return;
        _roundTime = Math.Max(0, _roundTime - Stage.Time.RealFrame);
        ShowTime();
        _runs = _roundTime > 0;
        if (!_runs && HasClock) EndPhase();
    }

    /// <summary>A clock that ends nothing would only hurry the player.</summary>
    private void ShowTime() => TimerBar.Show(HasClock ? _roundTime : null, _maxIndicator);

    private bool HasClock => _timerEnabled && !_isEndless;

    private void EndPhase()
    {
        if (IsSpectator) return;
        TimerBar.ShowTurn(false);
        EndPhaseButton.Disable();
        EndPhaseEvent.Tell();
    }
}

/// <summary>The button with which the player says that he is done.</summary>
public sealed class EndPhaseButton : Component
{
    private Label _keyName = null!;

    public Button EndButton { get; private set; } = null!;

    /// <summary>See <see cref="PhaseTimerScript.Listens"/>.</summary>
    public Func<bool> Listens { get; set; } = static () => true;

    public event Action? EndPhasePressedCallback;

    public static EndPhaseButton Build(SceneObject canvas)
    {
        var button = canvas.Button(canvas.Stage.Text("combat.gui.endphase.done"), name: nameof(EndPhaseButton));
        var end = button.Object.Add<EndPhaseButton>();
        end.EndButton = button;
        button.Clicked += () =>
        {
            if (end.Listens()) end.EndPhasePressedCallback?.Invoke();
        };
        button.Caption().Object.Parent!.Rect().Fill(new Edges(10, 3, 10, 15)); // the key's name stands below
        end._keyName = button.Object.Write("", canvas.Skin().Small.At(11), AlignX.Middle, "KeyName");
        end._keyName.Rect().AlongBottom(14, bottom: 5);
        end._keyName.Object.Add<HiddenWhileWriting>();
        button.OnKey(EHotkeyActions.Phase);
        HintManager.InitHint(button.Object, EHintType.BUTTONS, (int)EHotkeyActions.Phase).Platform = EPlatform.Standalone;
        return end;
    }

    protected override void OnStarted() => _keyName.Text = Object.Get<IHotkeyOwner>()?.KeyName ?? "";

    public void Enable() => EndButton.Usable = true;
    public void Disable() => EndButton.Usable = false;
}
