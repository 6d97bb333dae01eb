using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Closes its window when the player touches anything beside it.</summary>
public class WindowAutoclose : Component
{
    /// <summary>What the window speaks about, if it is to go with that.</summary>
    public SceneObject? Source { get; set; }

    protected override void OnEnabled() => Stage.Service<PointerSystem>().Pressed += OnPressed;
    protected override void OnDisabled() => Stage.Service<PointerSystem>().Pressed -= OnPressed;

    protected override void OnUpdate()
    {
        if (Source is not null && !(Source.IsAlive() && Source.ActiveInTree)) CloseWindow();
    }

    protected virtual void CloseWindow() => Object.Destroy();

    private void OnPressed(PointerEvent e)
    {
        if (e.Touches > 0 && !this.Rect().Contains(e.At)) CloseWindow();
    }
}

/// <summary>Leaves it to the window's owner how it closes.</summary>
public sealed class ModalDialogAutoClose : WindowAutoclose
{
    public Action? WindowCloseEvent { get; set; }

    protected override void CloseWindow() => WindowCloseEvent?.Invoke();
}
