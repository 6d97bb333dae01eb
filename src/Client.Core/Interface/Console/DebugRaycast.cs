using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Names in the log what is pressed, with all that it lies in: "Why does this button not answer?"</summary>
public sealed class DebugRaycast : Component
{
    private PointerSystem? _pointer;

    protected override void OnStarted()
    {
        _pointer = Stage.Optional<PointerSystem>();
        if (_pointer is not null) _pointer.Pressed += Tell;
    }

    protected override void OnDestroyed()
    {
        if (_pointer is not null) _pointer.Pressed -= Tell;
    }

    private void Tell(PointerEvent e) => Stage.Log.Info($"Hit {_pointer!.Over?.ToString() ?? "nothing"}; keys go to {_pointer.Keys.Selected?.ToString() ?? "nobody"}");
}
