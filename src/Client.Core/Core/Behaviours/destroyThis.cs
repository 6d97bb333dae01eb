namespace Ostrel.Client;

/// <summary>Destroys its own object, for a button that closes what it lies on.</summary>
public sealed class destroyThis : Component
{
    public void destroy() => Object.Destroy();
}
