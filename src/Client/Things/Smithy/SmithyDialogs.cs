namespace Ostrel.Client.Things;

/// <summary>What the smith asks before he lifts his hammer. He names the price himself.</summary>
public static class SmithyDialogs
{
    /// <param name="onlyWorn">Leaves what lies in the bag.</param>
    public static PriceConfirmMessageBoxRefreshByNetwork ShowRepairBox(this DialogFactory dialogs, bool onlyWorn, Action<EMessageBoxResult>? handler)
    {
        var box = dialogs.ShowPriceConfirmMessageBox("messages.blacksmith.thingsrepair", dialogs.Atlases.GetBigNPCFaces($"npc_{HouseKeeper.Dobrush}"), handler,
            onlyWorn ? EPriceKey.RepairWearedThings : EPriceKey.RepairAllThings,
            onlyWorn ? "messages.blacksmith.repairwornthingsconfirm" : "messages.blacksmith.repairallthingsconfirm");
        box.WhenFree = "messages.blacksmith.allwhole";
        return box;
    }

    /// <summary>All points of the hero's qualities, to be handed out anew.</summary>
    public static PriceConfirmMessageBoxRefreshByNetwork ShowTallsRepartitionBox(this DialogFactory dialogs, Action<EMessageBoxResult>? handler) =>
        dialogs.ShowPriceConfirmMessageBox("messages.confirmsprice.repartition.talls.caption", null, handler,
            EPriceKey.TallsRepartition, "messages.confirmsprice.repartition.talls.text");
}
