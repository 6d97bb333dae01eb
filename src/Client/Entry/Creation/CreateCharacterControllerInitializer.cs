/*
 * Resolves the creation controller from the container and hands it to AddController.
 */
namespace Ostrel.Client.Entry;

public sealed class CreateCharacterControllerInitializer : BaseControllerInitializer
{
    protected override void Init(Container container) => AddController(container.Resolve<CreateCharacterController>());
}
