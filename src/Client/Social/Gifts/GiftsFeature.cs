/*
 * Registers the two gift dialogs as prefabs at boot and, in the Common step only, their controller
 * for the PlayerLogged scene kind.
 */
namespace Ostrel.Client.Social;

/// <summary>What players give each other.</summary>
public sealed class GiftsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(SendGiftDialog.Build);
        stage.Prefabs().Add(SendGiftConfirmationDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.Common) container.RegisterController<SendGiftController>(ESceneKind.PlayerLogged, order: 7);
    }
}
