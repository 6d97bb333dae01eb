/*
 * Wires buying into the client: Boot adds the builders of both dialogs to the prefabs, and
 * Register fills the container with the store, the dialog's model and the payment service.
 */
namespace Ostrel.Client.Things;

/// <summary>Buying gold, crystals, silver and days of premium.</summary>
public sealed class PaymentsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(PaymentsDialog.Build);
        stage.Prefabs().Add(BuyPremiumDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        // Other steps register nothing, so these singletons are added in one step only.
        if (step != Step.Common) return;
        container
            .RegisterSingleton<IExternalStore, InterkassaExternalStore>()
            .RegisterSingleton<IPaymentDialogModel, PaymentDialogModel>()
            .RegisterSingleton<IPaymentService, PaymentService>();
        container.Resolve<StartList>().Add<IPaymentService>();
        container.RegisterController<PaymentDialogController>(ESceneKind.PlayerLogged, order: 3);
    }
}
