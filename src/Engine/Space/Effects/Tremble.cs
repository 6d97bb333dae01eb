namespace Ostrel.Engine.Space;

/// <summary>Lets the player's whole picture tremble, less and less, and is gone then. The camera itself rests: moving it costs far more.</summary>
public sealed class Tremble : Component
{
    private float _age;

    /// <summary>Of its first swing, in thousandths of the picture's height.</summary>
    public float Strength { get; set; } = 12;
    public float Seconds { get; set; } = 0.5f;

    protected internal override void OnLateUpdate()
    {
        _age += Stage.Time.Frame;
        if (_age < Seconds) SpaceSystem.Of(Stage).Shake += Strength * (1 - _age / Seconds);
        else Object.Destroy();
    }
}
