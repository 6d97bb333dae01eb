using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// Walks a character along the cells of a fighting ground: it turns toward each next cell, then goes there at an even pace. It
/// also turns the character on the spot, and hears when its model is clicked, and when it has come to lie.
/// </summary>
public sealed class CharacterMover : Component, IPressHandler, IClickHandler, IClipListener
{
    private const float Speed = 3, WalkDelay = 0.05f, DegreesPerSecond = 300, LeastTurn = 10, Aligned = 1, Arrived = 0.99f;

    private OffsetCoord[]? _path;
    private int _pathIndex, _targetAngle;
    private Vector3 _start;
    private Vector3? _currentTarget;
    private float _distance;
    private double _startTime;
    private Routine? _delayed;
    private SoundSource? _steps;

    public AbstractCharacter Owner { get; set; } = null!;

    public MoverState State
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            Sound(value != MoverState.Idle);
            if (value == MoverState.Idle) StopAnimation();
            if (value == MoverState.Walk) Animate("run", true);
        }
    } = MoverState.Idle;

    /// <param name="path">The first cell is the one where the character stands.</param>
    /// <param name="delay">Seconds until it sets off. What it did before goes on meanwhile.</param>
    public void SetPath(OffsetCoord[] path, float delay)
    {
        _delayed?.Stop();
        if (delay > 0) _delayed = Run(SetOffLater(path, delay));
        else SetOff(path);
    }

    /// <summary>Turns on the spot to a heading in degrees.</summary>
    public void RotateTo(int angle)
    {
        _targetAngle = angle;
        if (!StartRotating()) State = IsRotating ? MoverState.WaitWalk : MoverState.Idle;
    }

    /// <summary>Stops where it is.</summary>
    public void Reset()
    {
        _delayed?.Stop();
        _path = null;
        State = MoverState.Idle;
    }

    public void StopAnimation()
    {
        foreach (var way in (ReadOnlySpan<string>)["run", "turn_left", "turn_right"]) Animate(way, false);
    }

    /// <summary>Without this the model would not be clicked.</summary>
    public void OnPress(PointerEvent e) { }

    public void OnClick(PointerEvent e) => Owner.FirePointerClickEvent(e);

    public void OnClipEvent(string name)
    {
        if (name == "fallDown") Owner.RecalculateCapsuleHeight();
    }

    protected override void OnLateUpdate()
    {
        if (IsRotating) Rotate();
        else if (State == MoverState.Walk) Walk();
        else if (State == MoverState.WaitWalk && Stage.Time.Now - _startTime >= WalkDelay) StartMoving();
    }

    private bool IsRotating => State is MoverState.RotateLeft or MoverState.RotateRight;
    private string TurnOfState => State == MoverState.RotateLeft ? "turn_left" : "turn_right";
    private float Heading => Angles.DegreesOf(Owner.rotation).Y;

    private IEnumerator<Wait> SetOffLater(OffsetCoord[] path, float delay)
    {
        yield return Wait.Seconds(delay);
        SetOff(path);
    }

    private void SetOff(OffsetCoord[] path)
    {
        (_path, _pathIndex, _currentTarget) = (path, 1, null);
        MakeTarget();
    }

    /// <summary>On to the next cell, or to rest on the last one. Without a ground there is nowhere to go.</summary>
    private void MakeTarget()
    {
        if (_path is not { } path || _pathIndex >= path.Length || Owner.parent is not { } grid)
        {
            if (_currentTarget is { } last) Owner.position = last;
            _path = null;
            State = MoverState.Idle;
            return;
        }
        var target = HexUtils.offsetToPixelInWordSpace(grid.Transform, path[_pathIndex]);
        (_start, _currentTarget, _distance) = (Owner.position, target, Vector3.Distance(Owner.position, target));
        _targetAngle = HexUtils.getRotationAngleToCoord(path[_pathIndex - 1], path[_pathIndex]);
        _pathIndex++;
        if (StartRotating()) return;
        if (IsRotating) (State, _startTime) = (MoverState.WaitWalk, Stage.Time.Now);
        else StartMoving();
    }

    /// <summary>False when the character looks there already, more or less.</summary>
    private bool StartRotating()
    {
        var heading = Heading;
        if (MathF.Abs(_targetAngle - heading) <= LeastTurn) return false;
        if (IsRotating) Animate(TurnOfState, false);
        State = Shortest(heading, _targetAngle) > 0 ? MoverState.RotateRight : MoverState.RotateLeft;
        Animate(TurnOfState, true);
        return true;
    }

    private void StartMoving()
    {
        _startTime = Stage.Time.Now;
        State = _path is null ? MoverState.Idle : MoverState.Walk;
    }

    private void Rotate()
    {
        var (heading, step) = (Heading, DegreesPerSecond * Stage.Time.Frame);
        heading += Math.Clamp(Shortest(heading, _targetAngle), -step, step);
        var isThere = MathF.Abs(Shortest(heading, _targetAngle)) <= Aligned;
        if (isThere) heading = _targetAngle;
        Owner.rotation = Angles.FromDegrees(Angles.DegreesOf(Owner.rotation) with { Y = heading });
        if (!isThere) return;
        Animate(TurnOfState, false);
        StartMoving();
    }

    private void Walk()
    {
        var gone = (float)(Stage.Time.Now - _startTime) * Speed;
        if (_currentTarget is not { } target || gone > _distance * Arrived) MakeTarget();
        else Owner.position = Vector3.Lerp(_start, target, gone / _distance);
    }

    /// <summary>Plays steps as long as the character is on its way. The sound is made at the first step.</summary>
    private void Sound(bool on)
    {
        if (!on) _steps?.Stop();
        else if (Owner.SoundVolume > 0 && _steps is not { IsPlaying: true })
        {
            _steps ??= Object.Add("StepsAudioSource").Add<SoundSource>();
            (_steps.Clip, _steps.Loops, _steps.Volume) = (Owner.GetStepsSound(), true, Owner.SoundVolume);
            _steps.Play();
        }
    }

    private void Animate(string parameter, bool on) => Owner?.CharacterAnimator?.Set(parameter, on);

    /// <summary>The signed way round, from -180 to 180.</summary>
    private static float Shortest(float from, float to) => MathF.IEEERemainder(to - from, 360);
}
