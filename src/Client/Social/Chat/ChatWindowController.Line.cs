using Ostrel.Client.World;

namespace Ostrel.Client.Social;

// How the player comes to the chat's line, and with him the words that he has typed before it was there: by a key or a button, from
// anywhere else, and from one place to the next.
public sealed partial class ChatWindowController
{
    private const double SecondsToBegin = 10, SecondsToGoOn = 0.5;

    /// <summary>The cursor is on its way to the line.</summary>
    private bool _isComing;

    /// <summary>Whoever plays may talk at any moment, wherever the cursor is. But a password is for nobody, though he has missed its field.</summary>
    private bool MayTalk
    {
        get
        {
            List<TextField> fields = [];
            foreach (var window in Stage.DialogsWithKeys()) window.SceneObject.GetAllInTree(fields);
            return UserData.LoggedIn && !fields.Exists(static one => one.Password);
        }
    }

    private bool IsPlaceComing => Preloader.IsShown || Loader.IsAppearing;
    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;
    private LostWords? Words => Keys?.Words;

    private void HearKeys()
    {
        On<LocationResponseMessage>(MAP_RESPONCE, _ =>
        {
            RememberWriting();
            HearTabs();
        });
        Loader.OnComplete += RestoreChat;
        AtEnd(() => Loader.OnComplete -= RestoreChat);
        if (Stage.Optional<PointerSystem>() is not { Keys: { Words: var words } keys } pointer) return;
        pointer.Pressed += ChooseCoveredTab;
        AtEnd(() => pointer.Pressed -= ChooseCoveredTab);
        if (Stage.Location()?.LeftBottomMenuScript is { } menu)
        {
            var chatKeys = Stage.Create(nameof(ChatKeys)).Add<ChatKeys>();
            chatKeys.Button = menu.ChatMenuButton;
            keys.ListenLast(chatKeys);
        }
        words.Typed = Take;
        AtEnd(() => words.Typed = null);
        // The others are also asked between two places, until the next chat is there.
        words.IsFieldComing = () => _isComing || Chat.IsOpen && IsPlaceComing;
        words.IsTalking = () => IsTalking;
        words.IsHotKey = Stage.Resolve<HotkeyDispatcher>().IsHotKey;
        words.LeadsToField = key => key == ChatKey;
        words.MayWrite = key => MayTalk && (IsTalking || Chat.IsOpen || key != ChatKey);
    }

    /// <summary>He has spoken, or somebody has just spoken to him.</summary>
    private bool IsTalking => Stage.Time.Watched < Chat.SpokeAt + SecondsOfTalk
        || Stage.Find<ChatCall>()?.Messages.Any(static message => !string.IsNullOrEmpty(message.Sender)) == true;

    /// <summary>The hot key of the chat: whoever presses it only wants to write, and its letter is none of his words.</summary>
    private Engine.Input.Key? ChatKey => Stage.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(EHotkeyActions.Chat);

    /// <summary>With the cursor in its line.</summary>
    /// <param name="words">What he has written already.</param>
    public void OpenToWrite(EChatTab? tab = null, string? words = null)
    {
        Open(tab ?? (Line is null && IsTalkOver ? LeaveTalk() : null));
        GoToLine(words ?? "");
    }

    private void GoToLine(string words = "")
    {
        Words?.Keep(words);
        _isComing = true;
        Run(Go());

        IEnumerator<Wait> Go()
        {
            yield return Wait.Frame; // the window stands then; and the letter of its hot key, which comes behind that, is no word
            while (IsPlaceComing) yield return Wait.Frame; // nobody there would hear him yet
            _isComing = false;
            if (Line is not null) Write(Words?.TakeAll() ?? words);
        }
    }

    /// <summary>Behind each line feed, which stands for Return, begins what he says next.</summary>
    private void Write(string words)
    {
        ComeOut();
        var (line, lines) = (Line!, words.Split('\n'));
        line.Text += lines[0];
        foreach (var next in lines.Skip(1))
        {
            _window!.SendChatMessage(isPrivate: false);
            line.Text += next;
        }
        line.GoOn();
    }

    /// <summary>He has typed words elsewhere. Among private messages a click on a name may just have said for whom.</summary>
    private void Take(string words)
    {
        foreach (var window in Stage.DialogsWithKeys()) window.ShowWay();
        var menu = Stage.Resolve<OpenNow>().Menu.OrNull();
        menu?.Close();
        if (Line is null) OpenToWrite(words: words);
        else
        {
            if (ActiveTab == EChatTab.PRIVATE && menu?.About is UserContextMenuData other) SetMessageRecipient(other);
            Write(words);
        }
    }

    /// <summary>
    /// He has spoken, or looked at a tab. In a fight his next keys are commands again, as their buttons say, unless he goes on at once. All that he
    /// writes later finds its way here.
    /// </summary>
    private IEnumerator<Wait> LeaveLine()
    {
        var from = Stage.Time.Watched;
        yield return Wait.Until(() => Stage.Time.Watched > from + SecondsToGoOn);
        if (UserData.InCombat && Line is { } line && Keys?.Writing == line && string.IsNullOrWhiteSpace(line.Text)) Keys.Select(null);
    }

    /// <summary>
    /// Behind a window he doesn't see that nobody is addressed among his private messages. He may have looked there, and what he says now is for
    /// those to whom he spoke before.
    /// </summary>
    private void LeaveUnaddressed()
    {
        if (!IsLineSeen && ActiveTab == EChatTab.PRIVATE && _window!.Recipient.ContextMenuData is null) ActiveTab = LeaveTalk();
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
        Chat.IsWriting = Keys?.Writing == line && (line.Text != "" || isAboutToWrite) || line.Text != "" && Words?.AreBlind == true;
    }

    /// <summary>Until the next place is there he may still see the tabs of this one. What he writes on the way is for those of the tab on which he clicks.</summary>
    private void HearTabs()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer || _window.OrNull()?.Tabs.Places is not { } tabs) return;
        pointer.Pressed += Choose;
        Loader.OnComplete += Arrive;

        void Choose(PointerEvent press)
        {
            if (IsPlaceComing && tabs.Find(tab => tab.Place.Contains(press.At)) is { Tab: > 0 and var tab }) Chat.Choose(tab, _writer.ReadersOf(tab));
        }

        void Arrive()
        {
            pointer.Pressed -= Choose;
            Loader.OnComplete -= Arrive;
        }
    }

    /// <summary>For whoever opens the chat while a place is coming: he writes as soon as it is there. False when none comes.</summary>
    public bool WriteOnArrival()
    {
        if (!Preloader.IsShown && !Loader.IsAppearing) return false;
        Chat.IsOpen = Chat.IsWriting = true;
        if (Words is { AreWritten: false } words) words.TakeAll(); // the key itself is no letter, but for one in the middle of a word
        return true;
    }

    /// <summary>In the Hall of Banners it would lie over the clans, and waits for the next place unless somebody is just writing.</summary>
    private void RestoreChat()
    {
        CallForUnseen();
        if (Chat.IsWriting) OpenToWrite(words: WordsOnTheWay);
        else
        {
            if (Chat.IsOpen && Stage.ResolveController<ClanListController>() is null) Open();
            Run(WriteOn());
        }
        Chat.IsWriting = false;
    }

    /// <summary>He has typed words on the way, or the chat's key: what follows would be hot keys of the new place. Any other single letter was one.</summary>
    private IEnumerator<Wait> WriteOn()
    {
        while (IsPlaceComing) yield return Wait.Frame;
        if (Words is { Letters: var letters } && (letters.Length > 1 || IsChatKey(letters))) OpenToWrite(words: WordsOnTheWay);
    }

    private string WordsOnTheWay => Words is { Letters: var letters } && (Drafts[ChatWindow.Draft] != "" || !IsChatKey(letters)) ? letters : "";

    private bool IsChatKey(string letters) => ChatKey is { } key && Stage.LabelOf(key).Equals(letters, StringComparison.OrdinalIgnoreCase);
}
