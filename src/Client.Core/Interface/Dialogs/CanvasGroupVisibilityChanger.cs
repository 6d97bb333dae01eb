using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Lets a window appear: it grows and fades in, and can be used when that is over.</summary>
public sealed class CanvasGroupVisibilityChanger : Component
{
    private const float GROW_TO_MAX_TIME = 0.15f, MAX_SCALE = 1;

    private Group _canvasGroup = null!;

    public event Action? OnAnimationComplite;

    protected override void OnCreated()
    {
        _canvasGroup = Object.Need<Group>();
        Object.Transform.LocalScale = new(0, 0, 1);
        (_canvasGroup.Opacity, _canvasGroup.Usable, _canvasGroup.TakesInput) = (0, false, false);
    }

    protected override void OnStarted()
    {
        Object.FadeTo(1, GROW_TO_MAX_TIME);
        Object.ScaleTo(MAX_SCALE, GROW_TO_MAX_TIME).Then(() =>
        {
            (_canvasGroup.Usable, _canvasGroup.TakesInput) = (true, true);
            OnAnimationComplite?.Invoke();
        });
    }
}
