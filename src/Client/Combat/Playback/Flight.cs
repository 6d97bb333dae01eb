using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Carries its object to a point, straight or in an arch. Then it calls a method, which may send it on.</summary>
public sealed class Flight : Component
{
    /// <summary>Metres a second: arrows and spells, thrown weapons, and what is drawn out of a foe.</summary>
    public const float Fast = 20, Thrown = 10, Drawn = 8;

    private const float Shortest = 0.2f;

    private Vector3 _from, _to;
    private float _gone, _arch;
    private Action? _arrived;

    public float Seconds { get; private set; }
    public Vector3 Target => _to;

    /// <param name="arch">How much higher than its ends the middle of the way is.</param>
    public void Begin(Vector3 to, float speed, Action arrived, float arch = 0)
    {
        (_from, _to, _gone, _arch, _arrived) = (Transform.Position, to, 0, arch, arrived);
        Seconds = MathF.Max(Shortest, Vector3.Distance(_from, to) / speed);
    }

    protected override void OnUpdate()
    {
        if (_arrived is not { } arrived) return;
        _gone = MathF.Min(1, _gone + Stage.Time.Frame / Seconds);
        Transform.Position = Vector3.Lerp(_from, _to, _gone) + new Vector3(0, _arch * 4 * _gone * (1 - _gone), 0);
        if (_gone < 1) return;
        _arrived = null;
        arrived();
        if (_arrived is null) Object.Destroy();
    }
}
