namespace Ostrel.Client;

/// <summary>Lets the client end only when the preferences are on the disk.</summary>
internal sealed class PreferencesKeeper : Component
{
    protected override void OnDestroyed()
    {
        this.Resolve<Preferences>().Flush();
        this.Resolve<Preferences>("keys").Flush();
    }
}
