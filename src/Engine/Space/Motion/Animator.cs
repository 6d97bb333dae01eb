namespace Ostrel.Engine.Space;

/// <summary>Hears the events of clips that the <see cref="Animator"/> of the same object plays.</summary>
public interface IClipListener
{
    void OnClipEvent(string name);
}

/// <summary>
/// Moves a figure: a state machine read from data, whose states play clips on the <see cref="Bones"/> of the same object.
/// Without bones it is a state machine alone, which interfaces can use as well.
/// </summary>
public sealed class Animator : Component
{
    private readonly List<string> _events = [];
    private AnimatorData? _data;
    private int[] _values = [];
    private int _state;
    private ClipPlay _play;
    private float _fade, _faded;
    private Quaternion[] _turns = [], _before = [];
    private Vector3 _root, _rootBefore;
    private bool _goesOn;

    /// <summary>Which states there are and what leads from one to another. Setting it begins anew.</summary>
    public AnimatorData? Data
    {
        get => _data;
        set
        {
            _data = value;
            Rebind();
        }
    }

    /// <summary>What the states play, by name.</summary>
    public ClipData[] Clips { get; set; } = [];

    public float Speed { get; set; } = 1;

    /// <summary>The state that it is in, or passing into.</summary>
    public string State => _data?.States[_state].Name ?? "";

    /// <summary>What the state means to others: "idle" is ready for something new.</summary>
    public string Tag => _data?.States[_state].Tag ?? "";

    /// <summary>Whether one movement still passes into the other.</summary>
    public bool IsInTransition => _faded < _fade;

    public bool Has(string parameter) => _data is not null && Graph.Parameter(parameter) >= 0;

    public int Get(string parameter) => Index(parameter) is >= 0 and var index ? _values[index] : 0;

    /// <summary>An action goes out by itself when its state is entered, or when the present state has no use for it.</summary>
    public void Set(string parameter, bool on) => Set(parameter, on ? 1 : 0);

    public void Set(string parameter, int value)
    {
        if (Index(parameter) is >= 0 and var index) _values[index] = value;
    }

    /// <summary>Goes to a state at once, whatever the parameters say.</summary>
    public void Play(string state, float fade = 0)
    {
        var index = _data is null ? -1 : Graph.State(state);
        if (index < 0) Stage.Log.Warning($"\"{Object}\" has no state \"{state}\".");
        else Enter(index, fade);
    }

    /// <summary>Back to the first state with all parameters at zero, on the bones that are there now.</summary>
    public void Rebind()
    {
        _values = new int[_data?.Parameters.Length ?? 0];
        Enter(0, 0);
    }

    /// <summary>
    /// Goes on in the middle of what another one does, with its parameters: for a figure that takes the place of another.
    /// Nothing happens when they don't have the same states.
    /// </summary>
    public void TakeOver(Animator other)
    {
        if (other._data != _data) return;
        (_values, _state, _play, _fade, _faded) = ([.. other._values], other._state, other._play, other._fade, other._faded);
        (_turns, _before, _root, _rootBefore) = ([.. other._turns], [.. other._before], other._root, other._rootBefore);
        _goesOn = true;
    }

    protected internal override void OnStarted()
    {
        if (_data is not null && !_goesOn)
        {
            Enter(_state, 0); // the clips may have come after the data
            if (Follow()) _fade = 0; // no fade: the state before it was never shown
        }
        Pose();
        Show();
    }

    protected internal override void OnUpdate()
    {
        if (_data is null) return;
        var seconds = Stage.Time.Frame * Speed;
        _faded += seconds;
        _play.Advance(seconds, _events);
        Raise();
        Pose(); // what comes next begins where this ends
        if (Follow()) Pose();
        Show();
    }

    private AnimatorGraph Graph => AnimatorGraph.Of(_data!);

    private int Index(string parameter)
    {
        var index = _data is null ? -1 : Graph.Parameter(parameter);
        if (index < 0) Stage.Log.Warning($"The animator of \"{Object}\" has no parameter \"{parameter}\".");
        return index;
    }

    private void Enter(int state, float fade)
    {
        if (_data is null) return;
        (_turns, _before) = (_before, _turns);
        if (_turns.Length == _before.Length) _before.CopyTo(_turns, 0); // a state without a clip stays as it is
        _rootBefore = _root;
        (_state, _fade, _faded) = (state, _before.Length > 0 ? fade : 0, 0);
        var data = _data.States[state];
        _play = new(Array.Find(Clips, clip => clip.Name == data.Clip), data.Speed);
        _events.Clear(); // none after the clip was left
    }

    private void Raise()
    {
        for (var i = 0; i < _events.Count; i++)
        {
            var name = _events[i];
            for (var c = 0; c < Object.Components.Count; c++)
            {
                if (Object.Components[c] is not IClipListener listener) continue;
                try { listener.OnClipEvent(name); }
                catch (Exception error) { Stage.Log.Exception(error, $"{listener.GetType().Name} on \"{Object}\", clip event {name}"); }
            }
        }
        _events.Clear();
    }

    /// <summary>Takes the first open way out of the present state.</summary>
    private bool Follow()
    {
        var before = _state;
        foreach (var way in Graph.Ways[_state])
        {
            if (way.AtEnd && !_play.IsOver || !IsOpen(way)) continue;
            foreach (var test in way.Tests)
                if (Graph.IsTrigger(test.Parameter)) _values[test.Parameter] = 0;
            Enter(way.To, way.Fade);
            break;
        }
        ForgetUnheard(Graph.Ways[_state]);
        return _state != before;
    }

    private bool IsOpen(AnimatorGraph.Way way)
    {
        foreach (var test in way.Tests)
            if (_values[test.Parameter] == test.Value != test.Equal) return false;
        return true;
    }

    /// <summary>Drops actions that the present state has no use for, so that they don't happen later by surprise.</summary>
    private void ForgetUnheard(AnimatorGraph.Way[] ways)
    {
        for (var i = 0; i < _values.Length; i++)
            if (_values[i] != 0 && Graph.IsTrigger(i) && !IsUsedBy(ways, i)) _values[i] = 0;
    }

    private static bool IsUsedBy(AnimatorGraph.Way[] ways, int parameter)
    {
        foreach (var way in ways)
            foreach (var test in way.Tests)
                if (test.Parameter == parameter) return true;
        return false;
    }

    private void Pose()
    {
        if (Object.Get<Bones>() is not { Data: { } skeleton } bones) return;
        if (_turns.Length != bones.All.Length)
        {
            _turns = new Quaternion[bones.All.Length];
            Array.Fill(_turns, Quaternion.Identity);
            _root = skeleton.Rest[0];
        }
        _play.Pose(_turns, ref _root);
        if (IsInTransition && _before.Length == _turns.Length) Blend(_faded / _fade);
    }

    private void Show()
    {
        if (Object.Get<Bones>() is not { All.Length: > 0 } bones) return;
        for (var i = 0; i < _turns.Length; i++) bones.All[i].Transform.LocalTurn = _turns[i];
        bones.All[0].Transform.LocalPosition = _root;
    }

    private void Blend(float share)
    {
        share = share * share * (3 - 2 * share);
        for (var i = 0; i < _turns.Length; i++) _turns[i] = Quaternion.Lerp(_before[i], _turns[i], share);
        _root = Vector3.Lerp(_rootBefore, _root, share);
    }
}
