using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>Asks for the first fight. A player who has fought it is led to the town instead.</summary>
public sealed class FirstCombatRequest() : BaseRequest(FIRST_COMBAT_REQUEST);

/// <summary>Tells the server that the player skips the lessons.</summary>
public sealed class Tarvo3DUserDisableTutorialRequest() : BaseRequest(TARVO3D_USER_DISABLE_TUTORIAL_REQUEST);

/// <summary>Iskra greets the newcomer: there is a wolf at the Fair. He may also skip all lessons.</summary>
/// <param name="skipped">Called when the player has chosen to skip all lessons, and has confirmed it.</param>
public sealed class TutorialState0(Stage stage, Action skipped) : TutorialStateBase(stage)
{
    public override bool IsPersistent => false;

    public override void Show()
    {
        Hide();
        var greeting = Stage.Resolve<HelperFactory>().ShowBigHelperWithSkipTutorial(
            new(Stage.Text("tutorial.tutorial_state_0", Markup.Escape(UserData.UserInfo?.Login ?? "")), [EHelperButtonType.Fight]));
        greeting.OnHelperButtonClick += _ => Fight();
        greeting.Skip!.OnSkipTutorial += () =>
        {
            Stage.Resolve<INetworkConnection>().SendRequest(new Tarvo3DUserDisableTutorialRequest());
            skipped();
        };
    }

    protected override Advice? Look() => null;

    /// <summary>The lesson is over when the fight begins. If none does, Iskra is still there.</summary>
    private void Fight()
    {
        Stage.Resolve<INetworkConnection>().SendRequest(new FirstCombatRequest());
        Stage.Resolve<ISceneLoader>().AwaitLocation(gaveUp: () => Stage.ShowErrorNotification("messages.errors.place.silence"));
    }
}
