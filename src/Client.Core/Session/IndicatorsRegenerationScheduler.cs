namespace Ostrel.Client;

/// <summary>Lets the player's indicators grow while the server says nothing.</summary>
internal sealed class IndicatorsRegenerationScheduler : Component
{
    private const double Seconds = 2;

    protected override void OnStarted() => Run(Refresh());

    private IEnumerator<Wait> Refresh()
    {
        for (var user = this.Resolve<IUserData>(); ;)
        {
            yield return Wait.RealSeconds(Seconds);
            user.Indicators.RefreshIndicators();
        }
    }
}
