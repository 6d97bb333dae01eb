namespace Ostrel.Client;

/// <summary>The one container of a client, built by its features when it is first asked for.</summary>
public sealed class DependencyContainer(Stage stage, ClientSettings settings, IProgram program, IReadOnlyList<IFeature> features)
{
    private readonly HashSet<IFeature> _broken = [];
    private Container? _container;

    public Container GetContainer()
    {
        if (_container is not null) return _container;
        _container = new Container(stage);
        _container.RegisterInstance(_container).RegisterInstance(stage).RegisterInstance(stage.Log)
            .RegisterInstance(settings).RegisterInstance(program)
            .RegisterSingleton<ISceneLoader, NoSceneLoader>();
        foreach (var step in Enum.GetValues<Step>())
            ForEachFeature(feature => feature.Register(_container, step));
        return _container;
    }

    /// <summary>Lets all features make what lives for the whole run.</summary>
    public void Boot()
    {
        GetContainer();
        ForEachFeature(feature => feature.Boot(stage));
    }

    /// <summary>A feature that fails is named in the log and left alone from then on. The others go on without it.</summary>
    private void ForEachFeature(Action<IFeature> act)
    {
        foreach (var feature in features)
        {
            if (_broken.Contains(feature)) continue;
            try { act(feature); }
            catch (Exception error)
            {
                _broken.Add(feature);
                stage.Log.Exception(error, $"The game goes on without {feature.GetType().Name}");
            }
        }
    }
}

/// <summary>The short ways to the client's objects, from wherever there is a stage.</summary>
public static class ContainerAccess
{
    public static Container Container(this Stage stage) => stage.Service<DependencyContainer>().GetContainer();

    public static T Resolve<T>(this Stage stage, string? name = null) where T : class => stage.Container().Resolve<T>(name);
    public static T Resolve<T>(this Component component, string? name = null) where T : class => component.Stage.Resolve<T>(name);

    /// <summary>The present scene's controller of this type; null when the scene has none.</summary>
    public static T? ResolveController<T>(this Stage stage) where T : class
    {
        try { return stage.Resolve<IControllerContainer>().GetController<T>(); }
        catch (ContainerException) { return null; }
    }

    public static T? ResolveController<T>(this Component component) where T : class => component.Stage.ResolveController<T>();
}
