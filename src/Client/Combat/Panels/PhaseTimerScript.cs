using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Tells which phase it is, counts it down, and ends it when the time is over or the player is done. Nobody is asked for
/// that: the server has a clock of its own.
/// </summary>
public sealed class PhaseTimerScript : Component
{
    private const float EndlessSeconds = 60, LastSeconds = 0.8f;

    private float _roundTime;
    private int _maxIndicator;
    private bool _timerEnabled = true, _runs;

    public TimerBar TimerBar { get; set; } = null!;
    public EndPhaseButton EndPhaseButton { get; set; } = null!;

    /// <summary>Whoever only looks on has no phase that could end, and no time units. His button leads away.</summary>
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

    /// <summary>Says no when the player can't have meant it.</summary>
    public Func<bool> MayEnd { get; set; } = static () => true;

    /// <summary>The player is done before the time.</summary>
    public event Action? EndPhaseButtonPressedEvent;

    /// <summary>What isn't sent now comes too late: the server's clock ends the phase.</summary>
    public event Action? LastMomentEvent;

    /// <summary>Nothing more can be done in this phase.</summary>
    public event Action? EndPhaseEvent;

    /// <param name="roundTime">In milliseconds; less than 0 for a phase that ends only when the player wants it.</param>
    /// <param name="secondsGone">So much of it is over already: the client was busy when it was told.</param>
    public void StartPhase(RoundType roundType, int roundTime, double secondsGone = 0)
    {
        if (roundTime < 0) _timerEnabled = false;
        _maxIndicator = roundTime < 0 ? (int)EndlessSeconds : roundTime / 1000;
        _roundTime = MathF.Max(0, _maxIndicator - (float)secondsGone);
        _runs = true;
        EndPhaseButton.Enable();
        TimerBar.Show(roundType);
        ShowTime();
    }

    /// <summary>All have done what they wanted: nobody has to wait for the clock.</summary>
    public void StopPhase()
    {
        _runs = false;
        EndPhase();
    }

    /// <summary>The phase no longer ends by itself.</summary>
    public void DisableTimer() => _timerEnabled = false;

    protected override void OnStarted() => EndPhaseButton.EndPhasePressedCallback += () =>
    {
        if (!MayEnd()) return;
        EndPhaseButtonPressedEvent?.Invoke();
        EndPhase();
    };

    protected override void OnUpdate()
    {
        if (!_runs) return;
        var before = _roundTime;
        _roundTime = Math.Max(0, _roundTime - Stage.Time.RealFrame);
        ShowTime();
        if (_timerEnabled && before >= LastSeconds && _roundTime < LastSeconds) LastMomentEvent?.Invoke();
        _runs = _roundTime > 0;
        if (!_runs && _timerEnabled) EndPhase();
    }

    /// <summary>A clock that ends nothing would only hurry the player.</summary>
    private void ShowTime() => TimerBar.Show(_timerEnabled ? _roundTime : null, _maxIndicator);

    private void EndPhase()
    {
        if (IsSpectator) return;
        EndPhaseButton.Disable();
        EndPhaseEvent.Tell();
    }
}

/// <summary>The button with which the player says that he is done.</summary>
public sealed class EndPhaseButton : Component
{
    private Label _keyName = null!;

    public Button EndButton { get; private set; } = null!;

    public event Action? EndPhasePressedCallback;

    public static EndPhaseButton Build(SceneObject canvas)
    {
        var button = canvas.Button(canvas.Stage.Text("combat.gui.endphase.done"), name: nameof(EndPhaseButton));
        var end = button.Object.Add<EndPhaseButton>();
        end.EndButton = button;
        button.Clicked += () => end.EndPhasePressedCallback?.Invoke();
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
