namespace Ostrel.Client.Things;

/// <summary>What is asked before a paid service. The server names the price.</summary>
public static class SmithyDialogs
{
    /// <param name="onlyWorn">Leaves what lies in the bag.</param>
    public static PriceConfirmMessageBoxRefreshByNetwork ShowRepairBox(this DialogFactory dialogs, bool onlyWorn, Action<EMessageBoxResult>? handler)
    {
        var smith = dialogs.Stage.Resolve<KeepersDatabase>().GetData(dialogs.Stage.Resolve<IUserData>().CurrentLocationId);
        return dialogs.ShowPriceConfirmMessageBox("messages.blacksmith.thingsrepair", smith is null ? null : dialogs.Atlases.GetBigNPCFaces($"npc_{smith.Person}"), handler,
            onlyWorn ? EPriceKey.RepairWearedThings : EPriceKey.RepairAllThings,
            onlyWorn ? "messages.blacksmith.repairwornthingsconfirm" : "messages.blacksmith.repairallthingsconfirm");
    }

    /// <summary>All points of the hero's qualities, to be handed out anew.</summary>
    public static PriceConfirmMessageBoxRefreshByNetwork ShowTallsRepartitionBox(this DialogFactory dialogs, Action<EMessageBoxResult>? handler) =>
        dialogs.ShowPriceConfirmMessageBox("messages.confirmsprice.repartition.talls.caption", null, handler,
            EPriceKey.TallsRepartition, "messages.confirmsprice.repartition.talls.text");
}
