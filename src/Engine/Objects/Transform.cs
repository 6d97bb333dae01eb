namespace Ostrel.Engine;

/// <summary>Where an object is: in its parent, and in the world.</summary>
public class Transform
{
    private Vector3 _position;
    private Quaternion _turn = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    [NotCopied] private Matrix4x4 _world;
    [NotCopied] private bool _stale = true;

    public SceneObject Object { get; internal set; } = null!;

    public virtual Vector3 LocalPosition { get => _position; set { _position = value; Moved(); } }
    public Quaternion LocalTurn { get => _turn; set { _turn = value; Moved(); } }
    public Vector3 LocalScale { get => _scale; set { _scale = value; Moved(); } }

    /// <summary>Degrees about x, y and z, each from 0 to 360; turned about z first, then x, then y.</summary>
    public Vector3 LocalDegrees { get => Angles.DegreesOf(_turn); set => LocalTurn = Angles.FromDegrees(value); }

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>From the object's own measures to those of the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!_stale) return _world;
            var local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_turn) * Matrix4x4.CreateTranslation(LocalPosition);
            _world = Parent is { } parent ? local * parent.World : local;
            _stale = false;
            return _world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Turn
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Turn * _turn) : _turn;
        set => LocalTurn = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Turn) * value) : value;
    }

    public Vector3 Degrees { get => Angles.DegreesOf(Turn); set => Turn = Angles.FromDegrees(value); }

    /// <summary>The scales of this object and of all above it, multiplied.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * _scale : _scale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Turn);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Turn);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Turn);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>A point of the world in the object's own measures; the object's position when its scale is zero.</summary>
    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(world, back) : Vector3.Zero;

    public void LookAt(Vector3 target)
    {
        var way = target - Position;
        if (way.LengthSquared() > 1e-12f) Turn = Angles.Looking(way);
    }

    /// <summary>Called whenever the place in the world may have changed.</summary>
    internal virtual void Moved()
    {
        if (_stale) return;
        _stale = true;
        Object.TransformChanged();
        foreach (var child in Object.ChildList) child.Transform.Moved();
    }

    internal virtual void Reparented() => Moved();
}
