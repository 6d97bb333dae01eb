namespace Ostrel.Client.Quests;

/// <summary>Keeps a button for a later step. Whoever presses it is told what comes first.</summary>
public sealed class StepLock : Component, IClickHandler
{
    private const float Size = 24;

    private SceneObject _mark = null!;

    /// <summary>What to do instead, in the player's language.</summary>
    public string Instead { get; set; } = "";

    public static void Lock(Button button, string instead)
    {
        Unlock(button); // an old lock may end only with this frame
        button.Object.Add<StepLock>().Instead = instead;
        button.Usable = false;
    }

    public static void Unlock(Button button)
    {
        foreach (var old in button.Object.Components.OfType<StepLock>().ToArray()) old.Destroy();
        button.Usable = true;
    }

    void IClickHandler.OnClick(PointerEvent e) => this.Resolve<HelperArrows>().Insist(Instead);

    protected override void OnCreated()
    {
        _mark = Object.Show(this.Skin().Icon("lock"), "Lock").Object;
        _mark.Add<LayoutItem>().LeftOut = true;
        _mark.Rect().UpperRight(-4, -5, Size, Size);
    }

    protected override void OnDestroyed() => _mark.Destroy();
}
