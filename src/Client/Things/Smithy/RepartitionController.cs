/*
 * Asks the hero to confirm the price, sends the request on his consent, and announces success when
 * the server's answer comes.
 */
namespace Ostrel.Client.Things;

/// <summary>Lets the hero choose his skills anew, for silver.</summary>
public sealed class RepartitionController : Controller
{
    protected override void OnStarted() => On<BooleanStringMessage>(REPARTITION_RESPONCE, answer =>
    {
        if (answer.Success) Stage.ShowSuccessNotification("messages.confirmsprice.repartition.success");
    });

    public void OpenTallsRepartitionDialog() => Stage.Dialogs().ShowTallsRepartitionBox(answer =>
    {
        // Any result but MB_OK ends here, and nothing is sent.
        if (answer == EMessageBoxResult.MB_OK) Send(new RepartitionRequest(gold: false));
    });
}
