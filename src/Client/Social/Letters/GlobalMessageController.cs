namespace Ostrel.Client.Social;

/// <summary>Sends a message to all players, once the player has agreed to its price.</summary>
public sealed class GlobalMessageController : Controller
{
    private const string Texts = "dialogs.globalmessage.";
    private const int Guard = 1;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Drafts Drafts { get; init; } = null!;

    /// <summary>The words are kept until the server has passed them on.</summary>
    protected override void OnStarted() => On<ChatResponseMessage>(CHAT_RESPONCE, line =>
    {
        if (line.Type == (int)EChatMessageType.MSG_GLOBAL && line.SenderId == UserData.UserInfo?.UserId) Drafts[GlobalMessageDialog.Draft] = "";
    });

    public void SendGlobalMessage() =>
        Stage.Dialogs().ShowGlobalMessageDialog().SendMessageEvent += text => Ask(new SystemPriceRequest(EPriceKey.GlobalChatMessage), price => Confirm(text, price), Guard);

    private void Confirm(string text, SystemPriceResponseMessage price)
    {
        if (price.Gold is not { } gold) return;
        Stage.Dialogs().ShowPriceConfirmMessageBox(Texts + "caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Send(new ChatRequest(null, EChatMessageType.MSG_GLOBAL, text));
        }, new Cash(Gold: gold), Texts + "confirm");
    }
}
