using Ostrel.Client.Interface;

namespace Ostrel.Client.Things;

/// <summary>Repairs at the smithy: the smith names a price, the hero nods, and it is done.</summary>
public sealed class BlacksmithController : IController, IDependent
{
    private MessageListeners _listeners = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    public void OnInjected()
    {
        _listeners = new(Connection);
        _listeners.On<BooleanStringMessage>(REPAIR_ALL_THINGS_RESPONSE, answer =>
        {
            if (answer.Success) Stage.ShowSuccessNotification("messages.blacksmith.repairsuccess");
            else Stage.ShowErrorNotification(answer.Message);
        });
    }

    public void OnDestroy() => _listeners.Dispose();

    public void RepairAllThings() => Repair(onlyWorn: false);
    public void RepairWornThings() => Repair(onlyWorn: true);

    private void Repair(bool onlyWorn) => Stage.Dialogs().ShowRepairBox(onlyWorn, answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) Connection.SendRequest(new RepairAllThingsRequest(onlyWorn));
    });
}
