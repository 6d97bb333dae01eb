namespace Ostrel.Client.World;

/// <summary>Asks what a new level brings.</summary>
public sealed class UserLevelUpGetDialogRequest() : BaseRequest(USER_LEVEL_UP_GET_DIALOG);

/// <summary>Takes what a level brings.</summary>
/// <param name="mastery">The chosen skill, where there was a choice.</param>
public sealed class UserLevelUpDefaultLevelUpRequest(int? mastery) : BaseRequest(USER_LEVEL_UP_DEFAULT_LEVELUP, new SingleIntMessage(mastery ?? 0));

/// <summary>
/// Shows each new level, one after the other, and lets the player choose a skill. A closed dialog waits behind a button, in every place,
/// until a skill is chosen.
/// </summary>
public sealed class LevelupController : Controller
{
    private LevelupButton? _levelupButton;
    private LevelupDialog? _levelupDialog;
    private int _levelupLevel;
    private bool _needSelectMastery, _comesLater;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;
    [Dependency] public ModalDialogList Dialogs { get; init; } = null!;

    /// <summary>True when the place can be seen and no dialog lies over it, such as the reward of a quest.</summary>
    private bool HasTime => !Preloader.IsShown && Dialogs.IsEmpty();

    protected override void OnStarted()
    {
        On<UserLevelUpGetDialogResponseMessage>(USER_LEVEL_UP_GET_DIALOG_RESPONSE, Show);
        On<BooleanStringMessage>(USER_LEVEL_UP_DEFAULT_LEVELUP_RESPONSE, OnLevelTaken);
        UserData.LevelupEvent += OnLevelup;
        OnLevelup(UserData.Levelup);
    }

    protected override void OnDestroyed() => UserData.LevelupEvent -= OnLevelup;

    private void OnLevelup(bool waits)
    {
        if (!waits) return;
        if (!HasTime && Stage.Location() is { } place) place.ExecuteCoroutine(AskWhenHeHasTime());
        else AskLater();
    }

    private IEnumerator<Wait> AskWhenHeHasTime()
    {
        while (!HasTime) yield return Wait.Frame;
        AskLater();
    }

    /// <summary>Asks for the dialog without a click of the player: its keys then wait a moment.</summary>
    private void AskLater()
    {
        _comesLater = true;
        Ask();
    }

    private void Ask() => Send(new UserLevelUpGetDialogRequest());

    private void Show(UserLevelUpGetDialogResponseMessage message)
    {
        CloseDialog();
        (_levelupLevel, _needSelectMastery) = (message.Level, message.SelectableMasteries.Count > 0);
        var dialog = _levelupDialog = (_comesLater ? Stage.Dialogs().ByPlayerBefore : Stage.Dialogs()).Show<LevelupDialog, UserLevelUpGetDialogResponseMessage>(message);
        _comesLater = false;
        var isConfirmed = message.DialogType == (int)ELevelUpDialogType.CONFIRM_LEVELUP;
        dialog.CloseButtonClicked += () =>
        {
            if (isConfirmed) ShowButton();
            CloseDialog();
        };
        dialog.ConfirmEvent += isConfirmed ? Confirm : CloseDialog;
        HideButton();
    }

    private void Confirm()
    {
        if (_levelupDialog is not { } dialog) return;
        if (_needSelectMastery && dialog.SelectedMastery is null)
        {
            Stage.ShowErrorNotification("gui.levelup.optionalskill.notselected");
            return;
        }
        dialog.ConfirmButton.Usable = false;
        Send(new UserLevelUpDefaultLevelUpRequest(dialog.SelectedMastery));
    }

    private void OnLevelTaken(BooleanStringMessage answer)
    {
        if (answer.Message is { } refusal)
        {
            if (_levelupDialog is not null) _levelupDialog.ConfirmButton.Usable = true;
            Stage.ShowErrorNotification(refusal);
        }
        else if (_levelupLevel < UserData.UserInfo?.Level) Ask();
        else
        {
            CloseDialog();
            UserData.Levelup = false;
        }
    }

    private void CloseDialog()
    {
        if (_levelupDialog.IsAlive()) _levelupDialog.Close();
        _levelupDialog = null;
    }

    private void ShowButton()
    {
        if (_levelupButton.IsAlive() || Stage.Location()?.LeftBottomMenuScript is not { } menu) return;
        _levelupButton = LevelupButton.Build(menu);
        _levelupButton.Button.Clicked += Ask;
    }

    private void HideButton()
    {
        _levelupButton.OrNull()?.Object.Destroy();
        _levelupButton = null;
    }
}
