namespace Ostrel.Client;

/// <summary>The first scene: it makes what lives for the whole run, and is never seen.</summary>
public static class BootScene
{
    /// <summary>Prepares a stage for the client. Its first frames then lead to the launch scene.</summary>
    /// <param name="features">What the client can do.</param>
    public static void Load(Stage stage, ClientSettings settings, IProgram program, IReadOnlyList<IFeature> features)
    {
        stage.Provide(new DependencyContainer(stage, settings, program, features));
        stage.AddScene(ETarvoScene.Boot, Build);
        stage.LoadScene(SceneWorkFlow.GetSceneName(ETarvoScene.Boot));
    }

    private static void Build(Stage stage)
    {
        stage.Service<DependencyContainer>().Boot();
        stage.Create("Bootstrap").Add<Bootstrap>();
    }

    /// <summary>A component on an object of its own that outlives every scene.</summary>
    public static T AddPersistent<T>(this Stage stage) where T : Component, new()
    {
        var holder = stage.Create(typeof(T).Name);
        holder.Persistent = true;
        return holder.Add<T>();
    }
}
