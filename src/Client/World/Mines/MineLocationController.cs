using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>What can be done at a mine: fight for it, share its yield, and build, if it is one's own.</summary>
public sealed class MineLocationController : IController, IDependent
{
    private const int OncePerAnswer = 1, Owner = 1;

    private MessageListeners _listeners = null!;
    private ResponseCallbackContext _answers = null!;
    private BuildingDialog? _buildingDialog;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    public void OnInjected()
    {
        (_listeners, _answers) = (new(Connection), new(Connection));
        var buttons = new MineButtons(Stage, Stage.Find<IBottomPanel>()!);
        _listeners.On<BooleanStringMessage>(STANDARD_RESPONCE, answer => Refuse(answer));
        _listeners.On<TextMessage>(MESSAGE_RESPONCE, notice => Stage.ShowInformationNotification(notice.Value));
        _listeners.On<ResourceDistributionResponseMessage>(DISTR_INFO_RESPONCE, shares => Stage.Dialogs().Show<ResourceDistributionDialog, ResourceDistributionResponseMessage>(shares));
        _listeners.On<TwoIntMessage>(SIMPLE_CASTLE_INFO_RESPONCE, castle => buttons.ShowOwner(castle.Value2 == Owner));
        _listeners.On<BooleanStringMessage>(BUILD_RESPONCE, answer => { if (!Refuse(answer)) _buildingDialog.OrNull()?.Close(); });
        _listeners.On<BooleanStringMessage>(CASTLE_BONUS_RESPONCE, answer => { if (!Refuse(answer)) Stage.ShowSuccessNotification("castle.bonus.success.message"); });
        buttons.Attack.Clicked += () => Connection.SendRequest(new AttackResourceRequest());
        buttons.Resources.Clicked += () => Connection.SendRequest(new GetResourcesRequest());
        buttons.Build.Clicked += () => _answers.Ask(new ResourceBuildingsRequest(), ShowBuildings, OncePerAnswer);
    }

    public void OnDestroy()
    {
        _listeners.Dispose();
        _answers.Destroy();
    }

    private void ShowBuildings(ResourceBuildingsResponseMessage buildings)
    {
        _buildingDialog = Stage.Dialogs().Show<BuildingDialog, ResourceBuildingsResponseMessage>(buildings);
        _buildingDialog.BuildNowEvent += building => Connection.SendRequest(new BuildRequest(building.Id));
        _buildingDialog.UseBonusEvent += type => Connection.SendRequest(new UseCastleBonusRequest(type));
    }

    /// <summary>Tells the player why something was refused, if it was.</summary>
    private bool Refuse(BooleanStringMessage answer)
    {
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        return !answer.Success;
    }
}
