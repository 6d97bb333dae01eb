/*
 * Follows scene changes through one shared list, _said. The feature Notes registers scenes,
 * controllers, a loader and a clean-up that each add a word to it, and the tests compare the words
 * and their order. LoadScene only begins a change; the turns of the client carry it out.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

public sealed class SceneTests
{
    private readonly List<string> _said = [];

    private sealed class Notes(List<string> said) : IFeature
    {
        public void Boot(Stage stage)
        {
            stage.AddScene(ETarvoScene.StaticLocation, stage =>
            {
                said.Add("built");
                stage.Create(BaseControllerInitializer.ObjectName).Add<BasePlayerLoggedControllerInitializer>();
            });
            stage.AddScene(ETarvoScene.GlobalMapLocation, _ => said.Add("map"));
        }

        public void Register(Container container, Step step)
        {
            if (step != Step.Common) return;
            // Second is registered ahead of First, so only the order numbers can bring First to
            // the front.
            container.RegisterInstance(said)
                .RegisterController<Second>(ESceneKind.PlayerLogged, order: 2)
                .RegisterController<First>(ESceneKind.PlayerLogged, order: 1)
                .RegisterInstance<ISceneLoader>(new Loader(said));
            container.Resolve<CleanUps>().AfterScene.Add<List<string>>(said => said.Add("cleaned"));
        }
    }

    private sealed class Loader(List<string> said) : ISceneLoader
    {
        public void SceneLoaded() => said.Add("loaded");
    }

    private class Controller : IController, IDependent
    {
        /// <summary>
        /// Has to be filled before OnInjected runs, which already writes to it. It is the list that
        /// Notes registered.
        /// </summary>
        [Dependency] public List<string> Said { get; init; } = null!;
        public void OnInjected() => Said.Add($"+{GetType().Name}");
        public void OnDestroy() => Said.Add($"-{GetType().Name}");
    }

    private class First : Controller;

    private sealed class Second : First;

    [Fact]
    public void A_scene_is_cleaned_up_then_gets_its_controllers_and_ends_them_in_order()
    {
        using var client = Start();
        Assert.Null(client.Stage.ResolveController<First>());
        // Mine is asked for, but the scene that gets built and becomes the current one is
        // StaticLocation.
        client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Mine);
        Assert.True(client.Get<SceneWorkFlow>().IsSceneLoadingInProcess);
        client.Turn(2);

        Assert.Equal(["built", "cleaned", "+First", "+Second", "loaded"], _said);
        Assert.True(client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.StaticLocation));
        Assert.False(client.Get<SceneWorkFlow>().IsSceneLoadingInProcess);
        // Second is a First too. IsType wants the exact type, so this fails if the lookup returns
        // Second.
        Assert.IsType<First>(client.Stage.ResolveController<First>());

        _said.Clear();
        client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.GlobalMapLocation);
        client.Turn();
        Assert.Equal(["-First", "-Second", "map", "cleaned"], _said);
    }

    [Fact]
    public void The_fatal_error_scene_is_not_loaded_over_itself()
    {
        using var client = Start();
        var asked = 0;
        client.Get<CleanUps>().BeforeScene.Add<Log>(_ => asked++);
        for (var i = 0; i < 2; i++)
        {
            FatalErrorSceneScript.LoadFatalErrorScene(client.Stage, EFatalErrorType.ConnectError, "once");
            client.Turn(2);
        }
        // Both requests run BeforeScene, but only the first goes on to AfterScene, which adds
        // "cleaned".
        Assert.Equal(2, asked);
        Assert.Single(_said, "cleaned");
    }

    private TestClient Start()
    {
        var client = new TestClient(null, new Notes(_said));
        client.Start();
        // Drops what the start itself has added, so that the tests see only their own scene
        // changes.
        _said.Clear();
        return client;
    }
}
