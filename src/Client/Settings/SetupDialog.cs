using Ostrel.Client.Entry;
using Ostrel.Client.Pages;

namespace Ostrel.Client.Settings;

/// <summary>
/// The settings. What concerns only this computer takes effect and is kept at once; all else is told to the dialog's owner.
/// </summary>
public sealed class SetupDialog : BaseModalDialogWithCloseButton<SetupDialogParams>
{
    public const string Texts = "initialize_game.setup_dialog.";

    /// <summary>Where a player finds the chat's window again.</summary>
    private static readonly Vector2 _chatPosition = new(126, 667);

    public event Action? ChangeCharacterButtonEvent, ExitButtonEvent, SupportButtonClick, HotkeysButtonClickEvent;
    public event Action<ESocialNetwork>? AttachSocialNetworkEvent;

    public Slider MusicSlider { get; set; } = null!;
    public Slider SoundSlider { get; set; } = null!;
    public DropDown LanguageDropdown { get; set; } = null!;
    public Toggle ShowAttackDialogCheckBox { get; set; } = null!;
    public Toggle ShowConfirmationCheckBox { get; set; } = null!;
    public Button ResetChatButton { get; set; } = null!;
    public Button SupportButton { get; set; } = null!;
    public Button ChangeCharacterButton { get; set; } = null!;
    public Button ExitButton { get; set; } = null!;

    /// <summary>The right half. It is shown while a hero is in the world.</summary>
    public AccountPanel AttachAccountPanel { get; set; } = null!;

    private GameSettings Settings => this.Resolve<GameSettings>();

    /// <summary>Shows which networks are linked to the account. Until then none can be linked.</summary>
    public void ShowAttached(int mask)
    {
        foreach (var (network, button) in AttachAccountPanel.Buttons) button.SetButtonState(ESocialNetworkExtention.IsNetworkAttached(network, mask));
    }

    /// <summary>Shows that a network was linked to the account.</summary>
    public void SetButtonAttached(ESocialNetwork network) => AttachAccountPanel.ButtonOf(network)?.SetButtonState(attached: true);

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(SetupDialogParams dialogParams)
    {
        (MusicSlider.Value, SoundSlider.Value) = (Settings.MusicVolume, Settings.SoundVolume);
        (ShowAttackDialogCheckBox.IsOn, ShowConfirmationCheckBox.IsOn) = (Settings.ShowAttackDialog, Settings.ShowConfirmation);
        var locales = SystemConsts.SUPPORTED_LOCALES;
        LanguageDropdown.Texts = [.. locales.Select(locale => this.Text($"{Texts}language.{locale}"))];
        LanguageDropdown.Chosen = Math.Max(0, Array.IndexOf([.. locales], Settings.ClientLanguage));
        SetupDialogLayout.Arrange(this, dialogParams.Status);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        MusicSlider.Changed += volume => Settings.MusicVolume = volume;
        SoundSlider.Changed += volume => Settings.SoundVolume = volume;
        ShowAttackDialogCheckBox.Changed += show => Settings.ShowAttackDialog = show;
        ShowConfirmationCheckBox.Changed += show => Settings.ShowConfirmation = show;
        LanguageDropdown.Changed += OnLanguageSelected;
        ResetChatButton.Clicked += () => Settings.ChatPosition = _chatPosition;
        SupportButton.Clicked += () => SupportButtonClick?.Invoke();
        ExitButton.Clicked += () => ExitButtonEvent?.Invoke();
        ChangeCharacterButton.Clicked += () => CloseAnd(ChangeCharacterButtonEvent);
        AttachAccountPanel.HotkeysButton.Clicked += () => CloseAnd(HotkeysButtonClickEvent);
        AttachAccountPanel.PrivatePolicyButton.Clicked += () => Stage.Dialogs().ShowPage("initialize_game.privacy_policy.policy_button", this.Resolve<FileLocationConsts>().PRIVACY_POLICY_URL);
        foreach (var (network, button) in AttachAccountPanel.Buttons) button.Button.Clicked += () => AttachSocialNetworkEvent?.Invoke(network);
    }

    private void CloseAnd(Action? then)
    {
        Close();
        then?.Invoke();
    }

    /// <summary>Begins the game anew in another language, because all that is on the screen was made in the old one.</summary>
    private void OnLanguageSelected(int index) =>
        Stage.Dialogs().ShowConfirmMessageBox($"{Texts}change_lang.confirm.caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK)
            {
                Settings.ClientLanguage = SystemConsts.SUPPORTED_LOCALES[index];
                this.Resolve<SessionController>().ApplicationRestart();
            }
            else Close();
        }, $"{Texts}change_lang.confirm.text");
}
