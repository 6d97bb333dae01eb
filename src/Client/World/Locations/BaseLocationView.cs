namespace Ostrel.Client.World;

/// <summary>
/// The present place as all others see it: its canvas, its menu, and a component whose routines end with the place. <c>Stage.Location()</c>
/// finds it from anywhere; between two places there is none.
/// </summary>
public abstract class BaseLocationView : Component
{
    public Canvas MainCanvas { get; set; } = null!;

    /// <summary>Chat, bag, settings and tasks; a place may be without.</summary>
    public LeftBottomMenuScript? LeftBottomMenuScript { get; set; }

    public void EnableMainCanvas() => MainCanvas.Object.Active = true;
    public void DisableMainCanvas() => MainCanvas.Object.Active = false;

    /// <summary>Lays something on the canvas, where it was in its old parent.</summary>
    public void SetMainCanvasAsParent(SceneObject thing) => thing.SetParent(MainCanvas.Object);

    public void ShowLeftMenu() => LeftBottomMenuScript?.Show();
    public void HideLeftMenu() => LeftBottomMenuScript?.Hide();

    /// <summary>Runs a routine for as long as the place stands.</summary>
    public void ExecuteCoroutine(IEnumerator<Wait> routine) => Run(routine);

    protected override void OnCreated() => Stage.Provide(this);
}

/// <summary>Towns, their rooms, and all other places where one only looks around.</summary>
public sealed class StaticLocationView : BaseLocationView;

public static class LocationAccess
{
    /// <summary>The view of the present place, or null.</summary>
    public static BaseLocationView? Location(this Stage stage) => stage.Optional<BaseLocationView>().OrNull();

    /// <summary>The present place if it is of this kind; else null.</summary>
    public static T? Location<T>(this Stage stage) where T : BaseLocationView
    {
        var view = stage.Location();
        if (view is not (null or T)) stage.Log.Warning($"Prevent class cast exception: {view.GetType().Name} not is {typeof(T).Name}");
        return view as T;
    }
}
