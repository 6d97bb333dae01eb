/*
 * Connects the mine's buttons and dialogs with the server. OnStarted registers the answer handlers
 * before it attaches the clicks that send requests. A buildings answer opens BuildingDialog, whose
 * events are turned into further requests. Refused requests go through Refuse, which shows the
 * server's message.
 */
namespace Ostrel.Client.World;

/// <summary>What can be done at a mine: fight for it, share its yield, and build, if it is one's own.</summary>
public sealed class MineLocationController : Controller
{
    private const int Owner = 1;

    private BuildingDialog? _buildingDialog;

    protected override void OnStarted()
    {
        var buttons = new MineButtons(Stage, Stage.Find<IBottomPanel>()!);
        // This general answer matters only as a refusal; a successful one shows nothing.
        On<BooleanStringMessage>(STANDARD_RESPONCE, answer => Refuse(answer));
        On<ResourceBuildingsResponseMessage>(CASTLE_BUILDINGS_RESPONCE, ShowBuildings);
        On<TextMessage>(MESSAGE_RESPONCE, notice => Stage.ShowInformationNotification(notice.Value));
        On<ResourceDistributionResponseMessage>(DISTR_INFO_RESPONCE, shares => Stage.Dialogs().Show<ResourceDistributionDialog, ResourceDistributionResponseMessage>(shares));
        On<TwoIntMessage>(SIMPLE_CASTLE_INFO_RESPONCE, castle => buttons.ShowOwner(castle.Value2 == Owner));
        // A refusal leaves the dialog open, so the player can choose again. Success closes it, and
        // its Close takes the details dialog along.
        On<BooleanStringMessage>(BUILD_RESPONCE, answer => { if (!Refuse(answer)) _buildingDialog.OrNull()?.Close(); });
        On<BooleanStringMessage>(CASTLE_BONUS_RESPONCE, answer => { if (!Refuse(answer)) Stage.ShowSuccessNotification("castle.bonus.success.message"); });
        // Any of the listed answers can follow the request, so the refusal and the notice are
        // named beside the expected one.
        buttons.Attack.Clicked += () => SendAndWait(new AttackResourceRequest(), MAP_RESPONCE, STANDARD_RESPONCE, MESSAGE_RESPONCE);
        buttons.Resources.Clicked += () => Send(new GetResourcesRequest());
        buttons.Build.Clicked += () => SendAndWait(new ResourceBuildingsRequest(), CASTLE_BUILDINGS_RESPONCE, STANDARD_RESPONCE);
    }

    private void ShowBuildings(ResourceBuildingsResponseMessage buildings)
    {
        _buildingDialog = Stage.Dialogs().Show<BuildingDialog, ResourceBuildingsResponseMessage>(buildings);
        _buildingDialog.BuildNowEvent += building => SendAndWait(new BuildRequest(building.Id), BUILD_RESPONCE, STANDARD_RESPONCE);
        _buildingDialog.UseBonusEvent += type => SendAndWait(new UseCastleBonusRequest(type), CASTLE_BONUS_RESPONCE, STANDARD_RESPONCE);
    }

    /// <summary>Tells the player why something was refused, if it was.</summary>
    private bool Refuse(BooleanStringMessage answer)
    {
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        // True means refused, so callers go on only when this returns false.
        return !answer.Success;
    }
}
