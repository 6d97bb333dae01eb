/*
 * Adds the creation scene at boot and, in the LaunchScene step alone, registers its controller and
 * the view, found by its object's name.
 */
namespace Ostrel.Client.Entry;

/// <summary>Making a new hero.</summary>
public sealed class CreationFeature : IFeature
{
    public void Boot(Stage stage) => stage.AddScene(ETarvoScene.CreateCharacter, CreateCharacterScene.Build);

    public void Register(Container container, Step step)
    {
        if (step != Step.LaunchScene) return;
        container
            .RegisterType<CreateCharacterController>()
            .RegisterSceneObject<CreateCharacterView>(BaseControllerInitializer.ObjectName);
    }
}
