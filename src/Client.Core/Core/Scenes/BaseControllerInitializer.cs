namespace Ostrel.Client;

/// <summary>
/// Makes a scene's controllers in its first frame, keeps them, and tells them when the scene ends. Every scene with
/// controllers has one, on an active root object named <see cref="ObjectName"/>.
/// </summary>
public abstract class BaseControllerInitializer : Component, IControllerContainer
{
    public const string ObjectName = "SceneControllersInitializer";

    private readonly List<IController> _controllers = [];

    /// <summary>Adds this scene's controllers, after those of the base.</summary>
    protected abstract void Init(Container container);

    public void AddController(IController controller) => _controllers.Add(controller);

    public T? GetController<T>() where T : class => _controllers.OfType<T>().FirstOrDefault();

    /// <param name="scenes">An <see cref="ESceneKind"/> or an <see cref="ETarvoScene"/>.</param>
    public void AddControllers(Container container, Enum scenes)
    {
        foreach (var resolve in container.Resolve<ControllerLists>().Of(scenes))
        {
            // A controller that can't begin is missing in its scene. All others begin.
            try { AddController(resolve(container)); }
            catch (Exception error) { Stage.Log.Exception(error, $"Making a controller for {Stage.SceneName}"); }
        }
    }

    protected override void OnStarted()
    {
        Init(Stage.Container());
        this.Resolve<ISceneLoader>().SceneLoaded();
    }

    protected override void OnDestroyed()
    {
        foreach (var controller in _controllers)
        {
            try { controller.OnDestroy(); }
            catch (Exception error) { Stage.Log.Exception(error, $"Ending {controller.GetType().Name}"); }
        }
    }
}

/// <summary>For scenes of a character in the world.</summary>
public class BasePlayerLoggedControllerInitializer : BaseControllerInitializer
{
    protected override void Init(Container container) => AddControllers(container, ESceneKind.PlayerLogged);
}

/// <summary>For scenes of a character in the world, except fights.</summary>
public class BaseNonCombatLocationControllerInitializer : BasePlayerLoggedControllerInitializer
{
    protected override void Init(Container container)
    {
        base.Init(container);
        AddControllers(container, ESceneKind.NonCombatLocation);
    }
}
