using Ostrel.Engine.Input;

namespace Ostrel.Client.Entry;

/// <summary>
/// The first screen. Town, name, settings, news and version stay; at the lower right stands what the player can do now, or what
/// has to be waited for.
/// </summary>
public sealed class LaunchSceneView : Component, IKeyHandler
{
    private SceneObject? _shown;

    public event Action? OnSettingsButtonClick;

    /// <summary>A sign-in form has been made. It is made late, because its texts come with the content.</summary>
    public event Action<AbstractLoginComponent>? LoginMade;
    public event Action<CharacterSelectorComponent>? SelectorMade;

    public SceneObject Canvas { get; set; } = null!;
    public GameUpdaterComponent GameUpdaterComponent { get; set; } = null!;
    public Action<UpdateState> ShowUpdate { get; set; } = null!;
    public NewsView NewsView { get; set; } = null!;
    public Button SettingsButton { get; set; } = null!;

    public AbstractLoginComponent LoginComponent
    {
        get
        {
            if (field is not null) return field;
            field = this.Resolve<ClientSettings>().SignsInByMail ? LoginComponentStandalone.Build(Canvas) : Entry.LoginComponent.Build(Canvas);
            LoginMade?.Invoke(field);
            return field;
        }
    }

    public CharacterSelectorComponent CharacterSelectorComponent
    {
        get
        {
            if (field is not null) return field;
            field = CharacterSelectorComponent.Build(Canvas);
            SelectorMade?.Invoke(field);
            return field;
        }
    }

    private Button? ForwardButton => _shown?.Get<AbstractLoginComponent>()?.ForwardButton ?? _shown?.Get<CharacterSelectorComponent>()?.LoginButton;

    public bool IsLoading { get; private set; }

    /// <summary>Shows that something is on its way, with nothing to press.</summary>
    public void Loading()
    {
        Show(null);
        IsLoading = true;
        ShowUpdate(new(LoadingText: this.Text("gui.webportal.loading")));
    }

    public void ShowLoginControls() => Show(LoginComponent.Object);

    public void ShowCharacters() => Show(CharacterSelectorComponent.Object);

    public void SelectCharacters(AvailableCharactersResponseMessage message)
    {
        ShowCharacters();
        CharacterSelectorComponent.UpdateCharacters(message);
    }

    protected override void OnStarted()
    {
        SettingsButton.Clicked += () => OnSettingsButtonClick?.Invoke();
        GameUpdaterComponent.Changed += ShowUpdate;
        Stage.Optional<PointerSystem>()?.Keys.Listen(this, Canvas);
    }

    /// <summary>Return plays, wherever the player has clicked before, and arrows lead from hero to hero.</summary>
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key } || !this.HasKeyboard()) return false;
        var heroes = _shown?.Get<CharacterSelectorComponent>();
        var pressed = key switch
        {
            Key.Enter or Key.PadEnter => ForwardButton,
            Key.Left => heroes?.LeftSelectorArrow,
            Key.Right => heroes?.RightSelectorArrow,
            _ => null,
        };
        if (pressed is not { Object.ActiveInTree: true }) return false;
        pressed.Click();
        return true;
    }

    private void Show(SceneObject? what)
    {
        if (_shown is not null) _shown.Active = false;
        _shown = what;
        IsLoading = false;
        if (what is null) return;
        ShowUpdate(new());
        what.Active = true;
        TakeKeyboard();
    }

    public void TakeKeyboard()
    {
        if (_shown?.Get<AbstractLoginComponent>() is { } login) login.TakeKeyboard();
        else ForwardButton?.TakeKeyboard();
    }
}
