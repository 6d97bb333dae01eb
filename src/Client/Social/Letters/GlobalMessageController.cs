namespace Ostrel.Client.Social;

/// <summary>Has words cried out in the whole world when the player has agreed to the price.</summary>
public sealed class GlobalMessageController : Controller
{
    private const string Texts = "dialogs.globalmessage.";
    private const int Guard = 1;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Drafts Drafts { get; init; } = null!;

    /// <summary>The herald has cried it out: only now the paper is empty.</summary>
    protected override void OnStarted() => On<ChatResponseMessage>(CHAT_RESPONCE, line =>
    {
        if (line.Type == (int)EChatMessageType.MSG_GLOBAL && line.SenderId == UserData.UserInfo?.UserId) Drafts[GlobalMessageDialog.Draft] = "";
    });

    /// <summary>What it costs is read before a word is written.</summary>
    public void SendGlobalMessage()
    {
        var dialog = Stage.Dialogs().ShowGlobalMessageDialog();
        Ask(new SystemPriceRequest(EPriceKey.GlobalChatMessage), price =>
        {
            if (dialog.IsAlive() && price.Gold is { } gold) dialog.Price.UpdatePrice(new Cash(Gold: gold));
        });
        dialog.SendMessageEvent += text => Ask(new SystemPriceRequest(EPriceKey.GlobalChatMessage), price => Confirm(text, price), Guard);
    }

    private void Confirm(string text, SystemPriceResponseMessage price)
    {
        if (price.Gold is not { } gold) return;
        Stage.Dialogs().ShowPriceConfirmMessageBox(Texts + "caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Send(new ChatRequest(null, EChatMessageType.MSG_GLOBAL, text));
        }, new Cash(Gold: gold), Texts + "confirm");
    }
}
