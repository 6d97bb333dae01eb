using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>Return leads into the line of the open chat when it means nothing to any window, and the line can be seen.</summary>
internal sealed class ReturnToLine : Component, IKeyHandler
{
    public bool OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: Key.Enter or Key.PadEnter } || Object.Get<TextField>() is not { IsSelected: false } line) return false;
        var under = Stage.Service<CanvasSystem>().Find(this.Rect().ToWorld(this.Rect().Size / 2));
        while (under is not null && under != Object) under = under.Parent;
        if (under is null) return false;
        line.GoOn();
        return true;
    }
}
