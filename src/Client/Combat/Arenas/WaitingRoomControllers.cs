using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>A room where fighters wait: how many have come, and the way back.</summary>
public abstract class WaitingRoomController : Controller
{
    private Button? _returnButton;
    private int _here, _places;
    private bool _isHeap;

    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    protected WaitingRoomView View { get; private set; } = null!;

    protected override void OnStarted()
    {
        View = WaitingRoomView.Build(Stage.Find<StaticLocationView>()!.Object);
        On<FightAnnounce>(UPDATE_FIGHT_ANONCE, OnUpdateAnnounce);
        Stage.ResolveController<WaitCombatController>()!.CountChanged += here => View.ShowCount(_here = here, _places, _isHeap);
        _returnButton = Stage.Find<IBottomPanel>()!.AddButton(EBottomPanelButtonType.Return,
            Atlases.GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, "backward"), Stage.Text("bottompanel.exit"), EObjectType.Link, null);
        _returnButton.Clicked += GoBack;
    }

    protected virtual void OnUpdateAnnounce(FightAnnounce announce)
    {
        _isHeap = (EClaimType)announce.ClaimType is EClaimType.Chaotic or EClaimType.EliteChaotic;
        View.ShowCount(_here, _places = announce.MaxCount, _isHeap);
    }

    protected void CloseWayBack()
    {
        _returnButton.OrNull()?.Object.Parent!.Destroy();
        _returnButton = null;
    }

    /// <summary>A second click means the same way.</summary>
    private void GoBack()
    {
        _returnButton!.Clicked -= GoBack;
        Send(new ChangeMapRequest(0));
    }
}

/// <summary>The room for a fight that begins by the clock. Shortly before that, the way out closes.</summary>
public sealed class ChaoticWaitController : WaitingRoomController
{
    private const float ClosedBefore = 180, TooLate = 2;

    protected override void OnUpdateAnnounce(FightAnnounce announce)
    {
        base.OnUpdateAnnounce(announce);
        View.Countdown.SetTime(announce.Timeout);
        var left = announce.Timeout / 1000f;
        if (left <= 0) return; // without a clock it begins when all are there
        if (left <= TooLate) CloseWayBack();
        else Run(CloseWayBackAfter(left - ClosedBefore));
    }

    private IEnumerator<Wait> CloseWayBackAfter(float seconds)
    {
        yield return seconds > 0 ? Wait.Seconds(seconds) : Wait.Frame;
        CloseWayBack();
    }
}

/// <summary>The room where the player who has announced the fight says when it begins.</summary>
public sealed class QuestWaitCombatController : WaitingRoomController
{
    protected override void OnStarted()
    {
        base.OnStarted();
        View.StartCombatEvent += () => Send(new StartTeamCombatRequest());
    }

    protected override void OnUpdateAnnounce(FightAnnounce announce)
    {
        base.OnUpdateAnnounce(announce);
        if (announce.Timeout > 0) View.Countdown.SetTime(announce.Timeout);
        else View.WaitForSign();
        if (announce.LeaderId == UserData.UserInfo?.UserId) View.EnableStartCombatInterface();
    }
}
