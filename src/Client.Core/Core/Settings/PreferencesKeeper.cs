namespace Ostrel.Client;

/// <summary>Sees to it that the preferences get to the disk: also when there was no room for a while, and before the client ends.</summary>
internal sealed class PreferencesKeeper : Component
{
    private const int SecondsBetweenAttempts = 5;

    private Preferences[] _all = [];

    protected override void OnStarted()
    {
        _all = [this.Resolve<Preferences>(), this.Resolve<Preferences>("keys"), this.Resolve<Preferences>("device")];
        Run(CatchUp());
    }

    protected override void OnDestroyed()
    {
        foreach (var preferences in _all) preferences.Flush();
    }

    private IEnumerator<Wait> CatchUp()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
            foreach (var preferences in _all) preferences.CatchUp();
        }
    }
}
