using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// What the player has to hear while the chat is closed: always the newest message. What somebody has written to him alone waits until it is
/// answered or put away; all else goes by itself, and can be read in the chat. In a fight it can only be read: it goes by itself, and takes
/// neither clicks nor keys.
/// </summary>
public sealed class ChatCall : BaseModalDialogWithCloseButton<ChatResponseMessage>
{
    private const float Left = 18, Width = 372, MostText = 88, ButtonHeight = 30, Bottom = 152, OverClan = 366, OverQuestion = 158, WidthInFight = 320, Icon = 46, TextLeft = 72, SecondsForNews = 14, SecondsInFight = 8, SecondsToGo = 0.5f;
    private const string Texts = "gui.chat.call.";

    private ChatResponseMessage _message = null!;
    private ChatResponseMessage? _waiting;
    private Label _caption = null!, _text = null!, _count = null!;
    private Picture _icon = null!;

    public Button AnswerButton { get; private set; } = null!;

    /// <summary>All that it has had to say, the newest last.</summary>
    public List<ChatResponseMessage> Messages { get; } = [];

    /// <summary>The player wants to answer, or to read more.</summary>
    public event Action<ChatResponseMessage>? AnswerEvent;

    public static ChatCall Build(SceneObject on)
    {
        var skin = on.Skin();
        var call = on.Add<ChatCall>();
        on.Rect().Fill();
        var plate = on.Surface("sign", "Plate");
        plate.Rect().LowerLeft(Left, on.Stage.Find<ClanPage>() is null ? Bottom : OverClan, Width, 0);
        var column = plate.Add<Column>();
        (column.Padding, column.Spacing) = (new(TextLeft, 11, 14, 11), 4);
        plate.Add<SizeFitter>().Height = Fit.Preferred;
        var icon = call._icon = plate.Show(null, "Icon");
        icon.Object.Add<LayoutItem>().LeftOut = true;
        icon.Rect().UpperLeft(15, 14, Icon, Icon);
        call._count = icon.Object.Badge(0);
        call._caption = plate.Write("", skin.Strong.At(16).In(skin.Gold), name: "Caption");
        call._text = plate.WriteLong("", skin.Body, name: "Text");
        call._text.Object.Add<LayoutItem>().MaximumHeight = MostText;
        call._text.Object.Add<Mask>();
        call.AnswerButton = plate.Add("Answer").Button(on.Stage.Text("gui.chat.call.answer"), Role.Primary, letters: skin.Strong.At(14), name: "AnswerButton");
        call.AnswerButton.Object.Parent!.Add<LayoutItem>().PreferredHeight = ButtonHeight + 4;
        call.AnswerButton.Rect().LowerRight(0, 0, 112, ButtonHeight);
        call.CloseButton = plate.Cross();
        call.CloseButton.Object.Add<LayoutItem>().LeftOut = true;
        call.CloseButton.Rect().UpperRight(8, 7, 28, 28);
        return call;
    }

    /// <summary>One more, from anybody.</summary>
    public void ShowMessage(ChatResponseMessage message)
    {
        Messages.Add(message);
        _count.SetBadge(Messages.Count > 1 ? Messages.Count : 0);
        if (IsBeingAnswered)
        {
            if (message.Type == (int)EChatMessageType.MSG_INFO) Stage.ShowInformationNotification(message.Text);
            return;
        }
        Write(message);
        if (message.Type == (int)EChatMessageType.MSG_PRIVATE && !IsInFight) _waiting = message;
        else Run(PutAway(message));
    }

    /// <summary>The player has come to it by keys, or is about to click: what he presses then is for the message that he has read.</summary>
    private bool IsBeingAnswered => Messages.Count > 1 && Stage.Optional<PointerSystem>() is { } pointer && (pointer.Keys.Focused ?? pointer.Over)?.IsWithin(Object) == true;

    private void Write(ChatResponseMessage message)
    {
        _message = message;
        Plate.Need<Group>().Opacity = 1;
        var (key, icon, answer) = (EChatMessageType)message.Type switch
        {
            EChatMessageType.MSG_PRIVATE => ("caption", "secret talk", "answer"),
            EChatMessageType.MSG_TROOP => (string.IsNullOrEmpty(message.Sender) ? "companions" : "party", "secret talk", "read"),
            EChatMessageType.MSG_GLOBAL => ("herald", "horn", "read"),
            EChatMessageType.MSG_TEAM => ("team", "secret talk", "read"),
            EChatMessageType.MSG_CLAN => (string.IsNullOrEmpty(message.Sender) ? "clan" : "member", "banner", "read"),
            _ => ("news", "horn", message.Urls.Count > 0 ? "look" : "read"),
        };
        _icon.Sprite = this.Skin().Icon(icon);
        _caption.Text = this.Text(Texts + key, Markup.Escape(message.Sender ?? ""));
        var text = message.Text ?? "";
        _text.Text = Smileys.Draw(message.Type == (int)EChatMessageType.MSG_INFO ? text : Markup.Escape(text)); // only the world may use markup
        AnswerButton.Caption().Text = this.Text(Texts + answer);
    }

    /// <summary>News make room for whoever still waits for an answer.</summary>
    private IEnumerator<Wait> PutAway(ChatResponseMessage news)
    {
        var now = this.Resolve<OpenNow>();
        for (var seen = 0; seen < (IsInFight ? SecondsInFight : SecondsForNews); seen += now.IsSceneCovered ? 0 : 1) yield return Wait.Seconds(1); // nobody reads below a dialog
        if (_message != news) yield break;
        if (_waiting is { } waiting)
        {
            Write(waiting);
            yield break;
        }
        Plate.Need<Group>().Opacity = 0; // whoever is just about to click on it doesn't hit what lies below
        yield return Wait.Seconds(SecondsToGo);
        if (_message == news) Close();
    }

    private SceneObject Plate => Object.Children[0];

    private bool IsInFight => this.Resolve<IUserData>().InCombat;

    protected override void InitializeDialog(ChatResponseMessage dialogParams)
    {
        if (IsInFight)
        {
            AnswerButton.Object.Parent!.Active = CloseButton!.Object.Active = false;
            Object.Need<Canvas>().TakesInput = false;
            Plate.Rect().LowerLeft(Left, OverQuestion, WidthInFight, 0); // what the player is about to do lies below it
        }
        ShowMessage(dialogParams);
        AnswerButton.Clicked += () =>
        {
            Close();
            AnswerEvent?.Invoke(_message);
        };
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override bool TakesKeys => !IsInFight;
    protected override Button? MainButton => AnswerButton;

    protected override void AddCloseDelegateToList() { }
}
