namespace Ostrel.Engine.Space;

/// <summary>Moves its object from point to point in straight legs, at one speed, looking where it goes.</summary>
public sealed class PathWalker : Component
{
    private Vector3[] _points = [];
    private int _next;
    private float _speed;

    /// <summary>Raised when a point was reached, with its number, the last one included.</summary>
    public event Action<int>? Reached;

    /// <summary>The whole way is behind it.</summary>
    public event Action? Arrived;

    public bool IsWalking => _next < _points.Length;

    /// <summary>Begins at the first point at once, and is at the last one after so many seconds. Its height stays.</summary>
    public void Walk(IEnumerable<SceneObject> points, float seconds) => Walk([.. points.Select(point => point.Transform.Position with { Y = Transform.Position.Y })], seconds);

    /// <summary>The same uphill and down.</summary>
    public void Walk(Vector3[] points, float seconds)
    {
        _points = points;
        _next = 0;
        var length = 0f;
        for (var i = 1; i < _points.Length; i++) length += Vector3.Distance(_points[i - 1], _points[i]);
        _speed = seconds > 0 ? length / seconds : float.PositiveInfinity;
        if (IsWalking) Reach();
    }

    /// <summary>Stays where it is, without an event.</summary>
    public void Stop() => _points = [];

    protected internal override void OnUpdate()
    {
        var left = _speed * Stage.Time.Frame;
        while (IsWalking && left > 0)
        {
            var way = _points[_next] - Transform.Position;
            var far = way.Length();
            if (far > 1e-4f) Transform.Turn = Angles.Looking(way with { Y = 0 });
            if (far > left)
            {
                Transform.Position += way / far * left;
                return;
            }
            left -= far;
            Reach();
        }
    }

    private void Reach()
    {
        Transform.Position = _points[_next++];
        var (reached, all) = (_next - 1, _points);
        Reached?.Invoke(reached);
        if (_points == all && !IsWalking) Arrived?.Invoke();
    }
}
