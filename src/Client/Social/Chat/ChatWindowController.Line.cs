using Ostrel.Client.World;

namespace Ostrel.Client.Social;

// How the player comes to the chat's line, and with him the words that he has typed before it was there: by a key or a button, from
// anywhere else, and from one place to the next.
public sealed partial class ChatWindowController
{
    private const double SecondsToBegin = 10;

    /// <summary>The chat is open, or was so a while ago: whatever lies over it, words are for those with whom he talks.</summary>
    private bool IsTalking => Chat.IsOpen || Stage.Time.Watched < Chat.SpokeAt + SecondsOfTalk;

    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    private void HearKeys()
    {
        On<LocationResponseMessage>(MAP_RESPONCE, _ => RememberWriting());
        Loader.OnComplete += RestoreChat;
        AtEnd(() => Loader.OnComplete -= RestoreChat);
        if (Keys is not { } keys) return;
        if (Stage.Location()?.LeftBottomMenuScript is { } menu) keys.ListenLast(menu.ChatMenuButton.Object.Add<ChatKeys>());
        keys.WordsLost += Say;
        keys.WordBegun += GoOn;
        keys.IsTalking = () => IsTalking;
        AtEnd(() =>
        {
            keys.WordsLost -= Say;
            keys.WordBegun -= GoOn;
            keys.IsTalking = static () => false;
        });
        var (chat, preloader, loader) = (Chat, Preloader, Loader); // they outlive this place
        keys.IsFieldComing = () => chat.IsWriting && (preloader.IsShown || loader.IsAppearing);
    }

    /// <summary>With the cursor in its line.</summary>
    public void OpenToWrite(EChatTab? tab = null)
    {
        Open(tab);
        GoToLine();
    }

    /// <param name="words">What he has written already. Behind a line feed, which stands for Return, begins what he says next.</param>
    private void GoToLine(string words = "")
    {
        Keys?.AwaitField();
        Run(Go());

        IEnumerator<Wait> Go()
        {
            yield return Wait.Frame; // the window stands then; and the letter of its hot key, which comes behind that, is no word
            if (Line is not { } line) yield break;
            var lines = (words + Keys?.CatchLetters()).Split('\n');
            line.Text += lines[0];
            foreach (var next in lines.Skip(1))
            {
                _window!.SendChatMessage(isPrivate: false);
                line.Text += next;
            }
            line.GoOn();
        }
    }

    /// <summary>The player has written something without having come to the line, and ended it with Return.</summary>
    private void Say(string words)
    {
        if (!IsTalking) Offer(words);
        else if (words != "")
        {
            Open();
            GoToLine(words + '\n');
        }
    }

    /// <summary>He has written something with the chat closed. Before he says it he sees who reads it.</summary>
    private void Offer(string words)
    {
        if (words == "") return;
        Open();
        Line!.Text = $"{Line.Text} {words.Trim()}".Trim();
        GoToLine();
    }

    /// <summary>He writes on though he has clicked elsewhere. Among private messages a click on a name may just have said for whom.</summary>
    private void GoOn(string letters)
    {
        var menu = Stage.Resolve<OpenNow>().Menu.OrNull();
        menu?.Close();
        if (Line is { } line)
        {
            if (ActiveTab == EChatTab.PRIVATE && menu?.About is UserContextMenuData other) SetMessageRecipient(other);
            line.Text += letters;
            line.GoOn();
        }
        else if (WriteOnArrival()) Keys!.KeepLetters(letters);
        else
        {
            Open();
            GoToLine(letters);
        }
    }

    // From one place to the next

    /// <summary>
    /// Whoever has just come to the line is about to write. After a while, or when he has spoken, he only reads, and the next place needs
    /// his keys.
    /// </summary>
    private void RememberWriting()
    {
        if (Line is not { } line) return;
        var isAboutToWrite = Keys?.SelectedAt > Math.Max(Chat.SpokeAt, Stage.Time.Watched - SecondsToBegin);
        Chat.IsWriting = Keys?.Writing == line && (line.Text != "" || isAboutToWrite);
    }

    /// <summary>For whoever opens the chat while a place is coming: he writes as soon as it is there. False when none comes.</summary>
    public bool WriteOnArrival()
    {
        if (!Preloader.IsShown && !Loader.IsAppearing) return false;
        Chat.IsOpen = Chat.IsWriting = true;
        if (Keys is { HasNoFieldForWords: false }) Keys.CatchLetters(); // the key itself is no letter, but for one in the middle of a word
        return true;
    }

    /// <summary>In the Hall of Banners it would lie over the clans, and waits for the next place unless somebody is just writing.</summary>
    private void RestoreChat()
    {
        CallForUnseen();
        var isWriting = Chat.IsWriting;
        Chat.IsWriting = false;
        if (isWriting)
        {
            var letters = Keys?.CatchLetters() ?? "";
            Open();
            GoToLine(letters);
        }
        else if (Keys?.CatchWords() is { Length: > 0 } words) Offer(words); // the rest of them would be hot keys of the new place
        else if (Chat.IsOpen && Stage.ResolveController<ClanListController>() is null) Open();
    }
}
