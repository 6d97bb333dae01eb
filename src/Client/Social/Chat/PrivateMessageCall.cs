/*
 * Shows a small plate with the newest private message, its sender and a count, and offers to
 * answer. Build makes the plate, InitializeDialog fills it with the first message and wires the
 * answer button, and PrivateCallController passes later messages to ShowMessage while the dialog
 * is alive. They share the last message, so an answer goes to whoever wrote most recently.
 */
namespace Ostrel.Client.Social;

/// <summary>
/// Somebody has written to the player alone while the chat was closed. It waits above the chat's button until it is answered or
/// put away, and always shows the newest message.
/// </summary>
public sealed class PrivateMessageCall : BaseModalDialogWithCloseButton<ChatResponseMessage>
{
    private const float Width = 372, MostText = 88, ButtonHeight = 30, Left = 18, Bottom = 122, Icon = 46, TextLeft = 72;

    private ChatResponseMessage _message = null!;
    private Label _caption = null!, _text = null!, _count = null!;
    /// <summary>
    /// Counts messages from all senders together, for as long as this dialog lives.
    /// </summary>
    private int _messages;

    public Button AnswerButton { get; private set; } = null!;

    /// <summary>The chat should open and write to him.</summary>
    public event Action<UserContextMenuData>? AnswerEvent;

    public static PrivateMessageCall Build(SceneObject on)
    {
        var skin = on.Skin();
        var call = on.Add<PrivateMessageCall>();
        on.Rect().Fill();
        var plate = on.Surface("sign", "Plate");
        // The height of 0 is only a start: the fitter below takes it from the column's content.
        plate.Rect().LowerLeft(Left, Bottom, Width, 0);
        var column = plate.Add<Column>();
        (column.Padding, column.Spacing) = (new(TextLeft, 11, 14, 11), 4);
        plate.Add<SizeFitter>().Height = Fit.Preferred;
        var icon = plate.Show(skin.Icon("secret talk"), "Icon");
        // Left out of the column, the icon keeps its own place; it ends at 15 + 46 = 61, before
        // the text begins at 72.
        icon.Object.Add<LayoutItem>().LeftOut = true;
        icon.Rect().UpperLeft(15, 14, Icon, Icon);
        call._count = icon.Object.Badge(0);
        call._caption = plate.Write("", skin.Strong.At(16).In(skin.Gold), name: "Caption");
        call._text = plate.WriteLong("", skin.Body, name: "Text");
        call._text.Object.Add<LayoutItem>().MaximumHeight = MostText;
        call._text.Object.Add<Mask>();
        // The column lays out the "Answer" object around the button, so the button itself can keep
        // its own size in the lower right corner.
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
        _message = message;
        _caption.Text = this.Text("gui.chat.call.caption", Markup.Escape(message.Sender ?? ""));
        // Escaping comes first: done after Draw, it would also hit the sprite marks that Draw puts
        // in.
        _text.Text = Smileys.Draw(Markup.Escape(message.Text ?? ""));
        // The first message passes 0 to the badge, the second passes 2.
        _count.SetBadge(++_messages > 1 ? _messages : 0);
    }

    protected override void InitializeDialog(ChatResponseMessage dialogParams)
    {
        ShowMessage(dialogParams);
        // Reads _message at the click, not now, so later messages count. Run this once per dialog,
        // as each run adds another handler.
        AnswerButton.Clicked += () =>
        {
            Close();
            AnswerEvent?.Invoke(new(_message.SenderId, _message.Sender ?? ""));
        };
    }

    protected override void DoBeforeShowDialogModification(Canvas canvas)
    {
        const float way = 24, seconds = 0.35f;
        // Relies on Build having added the plate as the first child. It starts 24 below its place
        // and springs back to it.
        var plate = Object.Children[0];
        var there = plate.Rect().AnchoredPosition;
        plate.Rect().AnchoredPosition = there - new Vector2(0, way);
        plate.MoveTo(there, seconds).With(Ease.Spring);
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override bool TakesKeys => false;
    protected override void AddCloseDelegateToList() { }
}
