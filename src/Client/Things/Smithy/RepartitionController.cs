using Ostrel.Client.Interface;

namespace Ostrel.Client.Things;

/// <summary>Lets the hero choose his skills anew, for silver.</summary>
public sealed class RepartitionController : IController, IDependent
{
    private MessageListeners _listeners = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    public void OnInjected()
    {
        _listeners = new(Connection);
        _listeners.On<BooleanStringMessage>(REPARTITION_RESPONCE, answer =>
        {
            if (answer.Success) Stage.ShowSuccessNotification("messages.confirmsprice.repartition.success");
        });
    }

    public void OnDestroy() => _listeners.Dispose();

    public void OpenTallsRepartitionDialog() => Stage.Dialogs().ShowTallsRepartitionBox(answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) Connection.SendRequest(new RepartitionRequest(gold: false));
    });
}
