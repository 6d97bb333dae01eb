using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>
/// Keys that mean nothing to any window: Return opens the chat and leads into its line, and Esc closes it. The chat's own key counts also
/// while a place is coming and no button can be pressed, and so does Return for whoever has had it open. A window hides its button, but not its key.
/// </summary>
internal sealed class ChatKeys : Component, IKeyHandler
{
    public Button Button { get; set; } = null!;

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key } || Stage.ResolveController<ChatWindowController>() is not { } chat) return false;
        if (key == this.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(EHotkeyActions.Chat)) return chat.WriteOnArrival() || Button.IsUsable && chat.ToggleOverWindow();
        return key is Key.Enter or Key.PadEnter ? !IsForFight && Write(chat) : key == Key.Escape && Leave(chat);
    }

    private bool Write(ChatWindowController chat)
    {
        if (chat.Line is not { } line) return this.Resolve<IChat>().IsOpen && chat.WriteOnArrival() || Button.Object.Get<HotkeyHandler>()!.MakeAction();
        if (line.IsSelected || !chat.IsLineSeen || Stage.Service<PointerSystem>().Keys.Words.AreUnsaid) return false;
        chat.OpenToWrite();
        return true;
    }

    private bool Leave(ChatWindowController chat)
    {
        if (chat.Line is not { IsSelected: false } || !chat.IsLineSeen) return false;
        chat.CloseWindow();
        return true;
    }

    /// <summary>Whoever strikes by keys confirms with Return, and that may come a moment too late.</summary>
    private bool IsForFight => this.Resolve<IUserData>().Combat() is { MyCharacter.IsDown: not true }
        && Stage.Location<CombatLocationView>()?.Interface.ConfirmActionDialog is null or { IsMissed: true };
}

/// <summary>Esc in the chat's line, where the chat lies over another window: the player goes back there. A second Esc would close that window instead.</summary>
internal sealed class ChatOverWindow : Component, IKeyHandler
{
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: Key.Escape } || Stage.ResolveController<ChatWindowController>() is not { Line.IsSelected: true } chat) return false;
        var now = this.Resolve<OpenNow>();
        if (!now.IsSceneCovered && !HasWindowBelow && !(now.IsDialogOpen && chat.IsLineSeen)) return false;
        chat.LeaveWindowBelow();
        return true;
    }

    private bool HasWindowBelow => Object.GetAbove<Canvas>() is { } own && Stage.DialogsWithKeys().Any(one => one.SceneObject.Parent?.Get<Canvas>()?.Order < own.Order);
}
