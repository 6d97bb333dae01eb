/*
 * Hooks the clan windows and controllers into the client. Boot hands the stage's prefabs the Build
 * method of each window, and Register fills the container according to the step it is called for.
 * Both treasury doors go through OpenOwn, which checks for a clan before anything opens.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>Clans, their members, posts and politics, and their treasury.</summary>
public sealed class ClansFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(ClanListLayout.Build);
        prefabs.Add(CreateClanDialog.Build);
        prefabs.Add(EditClanImageDialog.Build);
        prefabs.Add(ClanMembersLayout.Build);
        prefabs.Add(InviteToClanDialog.Build);
        prefabs.Add(ChangeClanPostDialog.Build);
        prefabs.Add(ManageClanPostsDialog.Build);
        prefabs.Add(EditClanPostDialog.Build);
        prefabs.Add(ClanRelationsDialog.Build);
        prefabs.Add(ChangeRelationDialog.Build);
        prefabs.Add(ClanAttacksDialog.Build);
        prefabs.Add(DeclareAttackDialog.Build);
        prefabs.Add(ClanTreasuryPanelContentWindow.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.Common) container.RegisterController<ClanListController>(ETarvoScene.ClanList);
        // The treasury controllers and their doors are set up for this step alone; with any other,
        // the method ends here.
        if (step != Step.StaticLocation) return;
        container.RegisterType<ClanTreasuryListThingsController>().RegisterType<ClanTreasuryPutThingController>().RegisterType<ClanTreasuryPutCrystallsController>();
        var doors = container.Resolve<Doors>();
        doors.Lead<ClanTreasuryListThingsController>(EObjectType.ClanTreasuryList, static treasury => OpenOwn(treasury.Stage, treasury.Open));
        doors.Lead<ClanTreasuryPutThingController>(EObjectType.ClanTreasuryPut, static treasury => OpenOwn(treasury.Stage, treasury.Open));
    }

    /// <summary>Opens the treasury, or says that the player has no clan.</summary>
    private static void OpenOwn(Stage stage, Action open)
    {
        // The pattern also fails when UserInfo is null, so a player whose data is missing gets the
        // notice instead of an exception.
        if (stage.Resolve<IUserData>().UserInfo is { InClan: true }) open();
        else stage.ShowInformationNotification("clans.treasury.none");
    }
}
