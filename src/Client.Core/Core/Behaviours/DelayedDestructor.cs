namespace Ostrel.Client;

/// <summary>Destroys its object after a while, also when another scene has come meanwhile.</summary>
public sealed class DelayedDestructor : Component
{
    /// <summary>In seconds.</summary>
    public float delay { get; set; }

    protected override void OnStarted()
    {
        Object.Persistent = true;
        Object.Destroy(after: delay);
    }
}
