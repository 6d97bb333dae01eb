/*
 * Connects the professions page with the server. Begin attaches the listeners and then asks for
 * the list; the answer fills the model, and the page draws its groups and details from there. A
 * press on a button leads through confirmation dialogs to a request, and nothing changes on the
 * page until the server's answer reaches OnStudied. That method updates the model first and then
 * the row and the sheet.
 */
namespace Ostrel.Client.Things;

public sealed class UserProfessionListRequest() : BaseRequest(USER_PROFESSION_LIST_REQUEST);

/// <summary>Learns a profession, or raises it by a level.</summary>
public sealed class StudyAbilityRequest(EAbility ability) : BaseRequest(STUDY_ABILITY_REQUEST, new SingleIntMessage((int)ability));

/// <summary>Gives a profession up.</summary>
public sealed class CancelAbilityRequest(EAbility ability) : BaseRequest(CANCEL_ABILITY_REQUEST, new SingleIntMessage((int)ability));

/// <summary>Lets the hero learn professions, raise them and give them up.</summary>
public sealed class UserMenuProfessionsPanelContentResolver(Stage stage) : UserMenuPageResolver<UserMenuProfessionsPanelContent>(stage, EUserMenuTabs.Professions)
{
    private readonly UserMenuProfessionsModel _professions = new(stage);

    protected override UserMenuProfessionsPanelContent Build(SceneObject on) => UserMenuProfessionsPanelContent.Build(on);

    protected override void Begin(UserMenuProfessionsPanelContent page, MessageListeners listeners)
    {
        // Shares the model with this resolver, so it sees later lists and levels without being
        // made anew.
        var details = new ProfessionDetailBuilder(Stage, _professions);
        listeners.On<UserStudyProfessionResponseMessage>(STUDY_PROFESSION_RESPONSE, OnStudied);
        listeners.On<UserProfessionListResponseMessage>(USER_PROFESSION_LIST_RESPONSE, message =>
        {
            _professions.Initialize(message);
            // On the first list no section is open, and opening one fills the page through the
            // group event attached below. On later lists the open group stays and is drawn again.
            if (page.CurrentButton == 0) page.CurrentButton = EUserMenuProfessionSelectionButton.SURVIVAL;
            else page.UpdateView(_professions.GetList(page.CurrentButton));
        });
        page.OnSelectedGroupSelectorButton += group => page.UpdateView(_professions.GetList(group));
        page.OnProfessionSelected += id => page.ShowProfessionDetail(details.Build((EAbility)id));
        page.OnProfessionActionButtonClick += Act;
        // Sent last, when the listeners for the answer and for the page's events are in place.
        Connection.SendRequest(new UserProfessionListRequest());
    }

    private void Act(EAbility ability, EProfessionDetailViewButton button)
    {
        var name = Stage.Resolve<ResourceStrings>().GetProfessionName(ability);
        // Giving up takes two confirmations, first the price and then a second question. The
        // request goes out after OK in both.
        if (button == EProfessionDetailViewButton.Dissmiss)
            Stage.Dialogs().ShowPriceConfirmMessageBox("messages.confirmsprice.professions.dissmiss.caption", null, IfSure(() => Stage.Dialogs().ShowConfirmMessageBox(
                "messages.confirmsprice.professions.dissmiss.again.caption", IfSure(() => Connection.SendRequest(new CancelAbilityRequest(ability))), "messages.confirmsprice.professions.dissmiss.again.message")),
                EPriceKey.ExtendedAbilityRemove, "messages.confirmsprice.professions.dissmiss.message", name);
        else if (button is EProfessionDetailViewButton.Learn or EProfessionDetailViewButton.Upgrade)
        {
            var box = button == EProfessionDetailViewButton.Learn ? "study" : "upgrade";
            // The price depends on the profession and the level to be reached: from level 2 it
            // asks for 3, and for one not yet learned it asks for 1.
            Stage.Dialogs().ShowPriceConfirmMessageBox($"messages.confirmsprice.professions.{box}.caption", null, IfSure(() => Connection.SendRequest(new StudyAbilityRequest(ability))),
                EPriceKey.ExtendedAbilityStudy, [(int)ability, (_professions.GetProfessionInfo(ability)?.CurrentLevel ?? 0) + 1], $"messages.confirmsprice.professions.{box}.message", name);
        }
    }

    /// <summary>
    /// Wraps an action as a dialog's answer. Any result but MB_OK drops it without a word.
    /// </summary>
    private static Action<EMessageBoxResult> IfSure(Action act) => result =>
    {
        if (result == EMessageBoxResult.MB_OK) act();
    };

    /// <summary>
    /// Answers to lessons and to giving up both end here, told apart by the new level. A refusal
    /// shows the server's message and leaves model and page as they were.
    /// </summary>
    private void OnStudied(UserStudyProfessionResponseMessage answer)
    {
        if (!answer.Success)
        {
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        // The model is updated before the page is tested, so the new level is kept even when there
        // is no page. A profession that the server has not listed gives null and skips the redraw.
        if (_professions.UpdateProfessionLevel((EAbility)answer.AbilityId, answer.NewLevel ?? 0) is { } changed && PanelContent is { } page)
        {
            page.UpdateProfession(changed);
            // Assigning the same number again is not idle: the setter asks for the details anew,
            // which brings the new levels and buttons. If another profession is selected, its
            // sheet stays untouched.
            if (page.SelectedProfession == answer.AbilityId) page.SelectedProfession = answer.AbilityId;
        }
        // Level 0 reports a profession given up, 1 one just learned, and 2 or more a raised one.
        Stage.ShowSuccessNotification("messages.professions.study." + (answer.NewLevel switch { <= 0 => "dissmisssuccess", null or < 2 => "learnsuccess", _ => "upgradesuccess" }));
    }
}
