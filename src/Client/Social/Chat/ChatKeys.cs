using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>
/// Keys that mean nothing to any window: Return opens the chat and leads into its line, and Esc closes it. The chat's own key counts also
/// while a place is coming and no button can be pressed. Whoever stands in a fight means that with his Return, though it may come too late.
/// It stands on the chat's button.
/// </summary>
internal sealed class ChatKeys : Component, IKeyHandler
{
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false } pressed || Stage.ResolveController<ChatWindowController>() is not { } chat) return false;
        if (pressed.Key == this.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(EHotkeyActions.Chat)) return chat.WriteOnArrival();
        if (pressed.Key is not (Key.Enter or Key.PadEnter or Key.Escape)) return false;
        if (pressed.Key != Key.Escape && this.Resolve<IUserData>().Combat() is { MyCharacter.IsDown: not true }) return false;
        if (chat.Line is not { } line) return pressed.Key != Key.Escape && Object.Get<HotkeyHandler>()!.MakeAction();
        if (line.IsSelected || !CanBeSeen(line)) return false;
        if (pressed.Key == Key.Escape) chat.CloseWindow();
        else line.GoOn();
        return true;
    }

    private bool CanBeSeen(TextField line) =>
        Stage.Service<CanvasSystem>().Find(line.Rect().ToWorld(line.Rect().Size / 2))?.IsWithin(line.Object) == true;
}

/// <summary>Esc in the chat's line, where the chat lies over another window: the player goes back there. A second Esc would close that window instead.</summary>
internal sealed class ChatOverWindow : Component, IKeyHandler
{
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: Key.Escape } || !this.Resolve<OpenNow>().IsSceneCovered) return false;
        if (Stage.ResolveController<ChatWindowController>() is not { Line.IsSelected: true } chat) return false;
        chat.CloseWindow();
        return true;
    }
}
