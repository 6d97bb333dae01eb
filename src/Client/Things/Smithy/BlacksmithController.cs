namespace Ostrel.Client.Things;

/// <summary>Repairs at the smithy: the smith names a price, the hero nods, and it is done.</summary>
public sealed class BlacksmithController : Controller
{
    protected override void OnStarted() => On<BooleanStringMessage>(REPAIR_ALL_THINGS_RESPONSE, answer =>
    {
        if (answer.Success) Stage.ShowSuccessNotification("messages.blacksmith.repairsuccess");
        else Stage.ShowErrorNotification(answer.Message);
    });

    public void RepairAllThings() => Repair(onlyWorn: false);
    public void RepairWornThings() => Repair(onlyWorn: true);

    private void Repair(bool onlyWorn) => Stage.Dialogs().ShowRepairBox(onlyWorn, answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) Send(new RepairAllThingsRequest(onlyWorn));
    });
}
