using Ostrel.Client.World;

namespace Ostrel.Client.Social;

// The cursor in the chat's line: how it gets there, and how it comes along to the next place.
public sealed partial class ChatWindowController
{
    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    /// <summary>Opens the chat if it is closed, and gives its line the cursor.</summary>
    public void OpenToWrite(EChatTab? tab = null)
    {
        Open(tab ?? (Line is null && IsTalkOver ? LeaveTalk() : null));
        _window!.Write();
    }

    private void HearKeys()
    {
        On<LocationResponseMessage>(MAP_RESPONCE, _ => Chat.IsWriting = Line is { IsSelected: true });
        Loader.OnComplete += RestoreChat;
        AtEnd(() => Loader.OnComplete -= RestoreChat);
        if (Stage.Location()?.LeftBottomMenuScript is not { } menu) return;
        menu.ChatMenuButton.Object.Get<HotkeyHandler>()!.Instead = OpenByKey;
        Keys?.Listen(Stage.Create(nameof(ReturnToChat)).Add<ReturnToChat>());
    }

    /// <summary>A chat that was open opens again, with the cursor if it was there. In the Hall of Banners it would lie over the clans, and waits for the next place.</summary>
    private void RestoreChat()
    {
        CallForUnseen();
        if (Chat.IsWriting) OpenToWrite();
        else if (Chat.IsOpen && Stage.ResolveController<ClanListController>() is null) Open();
        Chat.IsWriting = false;
    }
}
