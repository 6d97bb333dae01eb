/*
 * Makes the launch scene and its dialogs known to the stage in Boot, and in Register adds the
 * controllers and the view that the scene needs to the container, but only for the launch step.
 */
namespace Ostrel.Client.Entry;

/// <summary>The first screen: signing in, and choosing a hero.</summary>
public sealed class EntryFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.AddScene(ETarvoScene.Launch, LaunchScene.Build);
        var prefabs = stage.Prefabs();
        prefabs.Add(GdprDialog.Build);
        prefabs.Add(RequestEmailAndPasswordDialog.Build);
        prefabs.Add(RegistrationAccountDialog.Build);
        // The same dialog class again, under a key of its own, for a form without the second
        // password.
        prefabs.Add(RegistrationAccountDialog.BuildWithoutConfirmPassword, RegistrationAccountDialog.WithoutConfirmPassword);
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.LaunchScene) return;
        container
            .RegisterType<LaunchSceneController>()
            .RegisterType<SignInController>()
            .RegisterSingleton<ISocialPlatform, NoSocialPlatform>()
            .RegisterSceneObject<LaunchSceneView>(BaseControllerInitializer.ObjectName);
    }
}
