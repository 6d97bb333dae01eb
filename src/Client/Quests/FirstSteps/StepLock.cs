using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Quests;

/// <summary>Keeps a key for a later step. Whoever presses it is told what comes first.</summary>
public sealed class StepLock : Component, IClickHandler
{
    private const float Size = 24;

    private SceneObject _mark = null!;

    /// <summary>What to do instead, in the player's language.</summary>
    public string Instead { get; set; } = "";

    public static void Lock(Button key, string instead)
    {
        Unlock(key); // an old lock may end only with this frame
        key.Object.Add<StepLock>().Instead = instead;
        key.Usable = false;
    }

    public static void Unlock(Button key)
    {
        foreach (var old in key.Object.Components.OfType<StepLock>().ToArray()) old.Destroy();
        key.Usable = true;
    }

    void IClickHandler.OnClick(PointerEvent e) => Stage.ShowInformationNotification(Instead);

    protected override void OnCreated()
    {
        _mark = Object.Show(this.Skin().Icon("lock"), "Lock").Object;
        _mark.Add<LayoutItem>().LeftOut = true;
        _mark.Rect().UpperRight(-4, -5, Size, Size);
    }

    protected override void OnDestroyed() => _mark.Destroy();
}
