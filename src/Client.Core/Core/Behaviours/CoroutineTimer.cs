namespace Ostrel.Client;

/// <summary>Calls an action once after a while, unless its object ends before.</summary>
public sealed class CoroutineTimer : Component
{
    private const float Nothing = 1e-6f;

    /// <summary>In seconds. 0 means the next fixed step.</summary>
    public float timeout { get; set; }

    public event Action? ActionEvent;

    protected override void OnStarted() => Run(Wake());

    private IEnumerator<Wait> Wake()
    {
        yield return MathF.Abs(timeout) < Nothing ? Wait.FixedStep : Wait.Seconds(timeout);
        ActionEvent?.Invoke();
    }
}
