namespace Ostrel.Engine;

/// <summary>
/// A change that takes time. Several run side by side; for one after the other wait for them in a routine (<c>yield return panel.FadeTo(0,
/// 0.2f)</c>) or use <see cref="Then"/>. It rests while its object is not active. If the object is destroyed, it ends without calling
/// anything.
/// </summary>
public sealed class Tween : Wait
{
    private readonly TweenTarget _target;
    private readonly float _seconds;
    private readonly bool _adds;
    private Vector4 _from, _to;
    private Func<float, float> _ease = Engine.Ease.Out;
    private Action? _then;
    private float _delay, _time;
    private bool _started, _over;

    internal Tween(TweenTarget target, Vector4 to, float seconds, bool adds = false) =>
        (_target, _to, _seconds, _adds) = (target, to, seconds, adds);

    public override bool IsOver => _over;

    public Tween With(Func<float, float> ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Begins so much later, from what the object looks like by then.</summary>
    public Tween After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Calls this at the end, after those that were given before.</summary>
    public Tween Then(Action call)
    {
        _then += call;
        return this;
    }

    /// <summary>Ends it where it is, without calling anything.</summary>
    public void Stop() => _over = true;

    internal bool Replaces(Tween other) => _started && other._started && other != this && _target == other._target;
    internal bool Starts { get; private set; }

    /// <summary>False when it has come to its end.</summary>
    internal bool Step(SceneObject on, float seconds)
    {
        _delay -= seconds;
        Starts = !_started && _delay < 0;
        if (_delay >= 0) return true;
        if (Starts) Start(on);
        _time += seconds;
        var share = _time < _seconds ? _ease(_time / _seconds) : 1;
        _target.Set(on, share == 1 ? _to : _from + (_to - _from) * share);
        return _time < _seconds;
    }

    private void Start(SceneObject on)
    {
        _started = true;
        _from = _target.Get(on);
        if (_adds) _to += _from;
    }

    internal void End(Log log)
    {
        _over = true;
        foreach (var call in Delegate.EnumerateInvocationList(_then))
            try { call(); }
            catch (Exception error) { log.Exception(error, "What comes after a tween"); }
    }
}

/// <summary>What a tween changes: how it is read and written.</summary>
internal sealed class TweenTarget(Func<SceneObject, Vector4> get, Action<SceneObject, Vector4> set)
{
    public Func<SceneObject, Vector4> Get => get;
    public Action<SceneObject, Vector4> Set => set;
}

/// <summary>Runs the tweens of its object, in the order in which they were begun.</summary>
internal sealed class Tweener : Component
{
    [NotCopied] private List<Tween> _tweens = [];

    public Tween Run(Tween tween)
    {
        _tweens.Add(tween);
        Enabled = true;
        return tween;
    }

    protected internal override void OnUpdate()
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            var tween = _tweens[i];
            if (tween.IsOver) continue;
            var goesOn = tween.Step(Object, Stage.Time.Frame);
            if (tween.Starts) StopOthersLike(tween);
            if (!goesOn) tween.End(Stage.Log);
        }
        _tweens.RemoveAll(static tween => tween.IsOver);
        if (_tweens.Count == 0) Enabled = false;
    }

    /// <summary>A panel that is told to fade in while it fades out does the last thing it was told.</summary>
    private void StopOthersLike(Tween tween)
    {
        foreach (var other in _tweens)
            if (tween.Replaces(other)) other.Stop();
    }
}
