/*
 * Connects the skill page with the server. Begin passes the server's answers to the page and turns
 * the page's events into requests. An upgrade or a reset does not change the page directly:
 * OnStandardResponse asks for the masteries again, and their arrival in Init redraws everything.
 */
namespace Ostrel.Client.Things;

/// <summary>Asks what the hero has learned and could learn.</summary>
public sealed class UserMasteryRequest() : BaseRequest(USER_MASTERY_REQUEST);

/// <summary>Learns a skill of the class, or raises it by a level.</summary>
public sealed class UpdateSkillsRequest(int skillId) : BaseRequest(UPDATE_SKILLS_REQUEST, new SingleIntMessage(skillId));

/// <summary>Gives back all points of the class.</summary>
public sealed class RepartitionClassMasteriesRequest() : BaseRequest(CLASSABILITY_REPARTITION_REQUEST);

/// <summary>Lets the hero learn, and shows what he has learned.</summary>
public sealed class UserMenuSkillPanelContentResolver(Stage stage) : UserMenuPageResolver<UserMenuSkillPanelContent>(stage, EUserMenuTabs.Skills)
{
    protected override UserMenuSkillPanelContent Build(SceneObject on) => UserMenuSkillPanelContent.Build(on);

    protected override void Begin(UserMenuSkillPanelContent page, MessageListeners listeners)
    {
        listeners.On<UserAvailableMasteryResponseMessage>(USER_MASTERY_RESPONCE, page.Init);
        listeners.On<DynamicHintListResponseMessage>(DYNAMIC_HINT_LIST_RESPONSE, page.SetSkillDetails);
        listeners.On<BooleanStringMessage>(STANDARD_RESPONCE, OnStandardResponse);
        page.SkillDetailsRequestEvent += skill => Connection.SendRequest(new DynamicHintListRequest(EHintType.SKILL, skill, subId: null));
        page.UpgradeSkillEvent += skill => Connection.SendRequest(new UpdateSkillsRequest(skill));
        page.ResetSkillsEvent += OnResetSkills;
        // Comes last, so that the listeners and event handlers are in place before the answer
        // arrives.
        Refresh();
    }

    private void Refresh() => Connection.SendRequest(new UserMasteryRequest());

    private void OnStandardResponse(BooleanStringMessage answer)
    {
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        // Also needed after a failure: the new answer leads through Init and Select to fresh
        // details, which replace the upgrade button that was disabled by the click.
        Refresh();
    }

    /// <summary>
    /// The request goes out only when the player confirms the price; any other result leaves the
    /// points as they are.
    /// </summary>
    private void OnResetSkills() => Stage.Dialogs().ShowPriceConfirmMessageBox("messages.usermenu.skills.resetdialog.caption", null, result =>
    {
        if (result == EMessageBoxResult.MB_OK) Connection.SendRequest(new RepartitionClassMasteriesRequest());
    }, EPriceKey.RepartitionClassMastery, "messages.usermenu.skills.resetdialog.text");
}
