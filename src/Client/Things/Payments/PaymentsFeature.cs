using Ostrel.Client.Interface;

namespace Ostrel.Client.Things;

/// <summary>Buying gold, crystals, silver and days of premium.</summary>
public sealed class PaymentsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(PaymentsDialog.Build);
        stage.Prefabs().Add(BuyPremiumDialog.Build);
    }
}
