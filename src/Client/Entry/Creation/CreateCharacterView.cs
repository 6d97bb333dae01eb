/*
 * Holds the race, class and step, and turns clicks, toggles and keys into calls to the preview and
 * the panels, or into events for the controller. The controller opens the first step with Step1;
 * OnStarted only selects a gender and connects the handlers. The step changes in GoTo alone, which
 * shows and hides the parts, while Step1 and Step2 fill the same tiles with races or classes. A
 * chosen tile leads to SetRace or SetRpgClass, which store the choice, describe it and dress the
 * hero. The gender isn't stored but read from its toggles.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.Entry;

/// <summary>
/// Three steps to a hero: race and gender, class, name. Return goes on, Esc goes back, and arrows choose among the tiles. The keyboard's
/// frame stays on the way forward, unless Tab has led it to a choice: then arrows move it, and Return leads it back.
/// </summary>
public sealed class CreateCharacterView : Component, IKeyHandler
{
    private const string Texts = "gui.create_new_character.";
    private const int Columns = 2;

    /// <summary>
    /// Zero until the first Step1, where SetRace puts humans in its place.
    /// </summary>
    private ERaces _currentRace;
    private ERPGClass _currentRpgClass;
    /// <summary>
    /// 1 to 3, or 0 before the first Step1.
    /// </summary>
    private int _currentStep;

    public event Action<NewHero>? OnCreateCharacterFormSubmitEvent;
    public event Action<EGender>? OnNeedGenerateLoginEvent;

    /// <summary>Back from the first step.</summary>
    public event Action? OnCancelEvent;

    /// <summary>The account had no hero when the player came here.</summary>
    public bool FirstCharacterOnAccount { get; set; }

    public Button BackButton { get; set; } = null!;
    public Button ForwardButton { get; set; } = null!;
    public StepCaption StepCaption { get; set; } = null!;
    public SceneObject RaceClassSelectorPanel { get; set; } = null!;
    public SceneObject GenderSelector { get; set; } = null!;

    /// <summary>Men first.</summary>
    public Toggle[] Genders { get; set; } = [];
    public CreateCharacterSelectorButton[] Tiles { get; set; } = [];
    public DescriptionPanel DescriptionPanel { get; set; } = null!;
    public LoginPanel LoginPanel { get; set; } = null!;
    public CharacterPreview Preview { get; set; } = null!;

    /// <summary>All that can be chosen in this step, two in a row.</summary>
    private Toggle[] Grid => [.. _currentStep == 1 ? Genders : [], .. Tiles.Select(static tile => tile.Toggle)];

    /// <summary>
    /// Null on a stage without a PointerSystem, hence the null checks wherever the frame is read or
    /// moved.
    /// </summary>
    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    private EGender CurrentGender => Genders[1].IsOn ? EGender.FEMALE : EGender.MALE;

    public void Step1()
    {
        // Read before GoTo overwrites the step. Coming back from step 2 the race is the same, but
        // the panel still describes a class, so SetRace has to be forced.
        var cameBack = _currentStep > 0;
        GoTo(1);
        SetRace(_currentRace, cameBack);
        InitializeRaceToggles();
    }

    public void SetControlButtonsState(bool active) => (ForwardButton.Usable, BackButton.Usable) = (active, active);

    /// <summary>The server suggests a name.</summary>
    public void SetDefaultLogin(EGender gender, string login) => LoginPanel.SetDefaultLogin(gender, login, CurrentGender);

    public void SetRandomLoginButtonVisible(bool visible) => LoginPanel.RandomLoginButton.Object.Active = visible;

    protected override void OnStarted()
    {
        BackButton.Clicked += BackButtonClick;
        ForwardButton.Clicked += ForwardButtonClick;
        // Chosen before the handlers are attached, or OnChangeGender would dress the hero and fill
        // the tiles before Step1 has set a race.
        Genders[0].IsOn = true;
        foreach (var toggle in Genders) toggle.Changed += OnChangeGender;
        // The dice ask with null, which means the gender chosen at that moment.
        LoginPanel.NeedsLogin += gender => OnNeedGenerateLoginEvent?.Invoke(gender ?? CurrentGender);
        Keys?.Listen(this, ForwardButton.Object.Parent);
    }

    /// <summary>
    /// Return and Esc are taken in each step, arrows only in the first two; in step 3 they are
    /// reported as not handled.
    /// </summary>
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Key: var key } pressed || !this.HasKeyboard()) return false;
        if (key is Key.Enter or Key.PadEnter or Key.Escape)
        {
            // A key that is held down would run through all steps.
            if (pressed.Repeated) return true;
            // With the frame on a gender or a tile, Return only brings it back to the way forward;
            // a second Return goes on.
            if (key != Key.Escape && Array.Exists(Grid, choice => choice.Object == Keys?.Focused)) Keys!.Focus(ForwardButton.Object);
            else (key == Key.Escape ? BackButton : ForwardButton).Click();
            return true;
        }
        return _currentStep < 3 && key switch
        {
            Key.Left => Choose(-1),
            Key.Right => Choose(1),
            Key.Up => Choose(-Columns),
            Key.Down => Choose(Columns),
            _ => false,
        };
    }

    /// <summary>The next one in this direction that can be chosen, if there is one: from the frame, or from the chosen tile.</summary>
    private bool Choose(int by)
    {
        // Grid builds a new array at each call, so one copy serves the whole search. It has 8
        // entries in step 1, two genders and six tiles, and 6 in step 2.
        var grid = Grid;
        var framed = Array.FindIndex(grid, choice => choice.Object == Keys?.Focused);
        // A framed choice may move over the whole grid. Without one the search starts at the
        // chosen tile and stays among the tiles: in step 1 first is 8 - 6 = 2. The last toggle
        // that is on is the tile, as a gender before it is on too.
        var (first, at) = framed >= 0 ? (0, framed) : (grid.Length - Tiles.Length, Array.FindLastIndex(grid, static choice => choice.IsOn));
        // Left and right stay in their row: from index 3, Right gives 4, and 4 / 2 = 2 isn't 3 / 2
        // = 1, so the loop ends. Up and down keep their column and need only the bounds.
        for (var next = at + by; next >= first && next < grid.Length && (Math.Abs(by) > 1 || next / Columns == at / Columns); next += by)
        {
            // A class the race can't learn is stepped over, and the search goes on in the same
            // direction.
            if (!grid[next].IsUsable) continue;
            grid[next].IsOn = true;
            if (framed >= 0) Keys!.Focus(grid[next].Object);
            break;
        }
        if (framed < 0) Keys?.Focus(ForwardButton.Object);
        // True even if nothing could move, so an arrow at the edge counts as handled.
        return true;
    }

    private void Step2()
    {
        GoTo(2);
        // Called directly, because SetRpgClass ignores a class that is already chosen. The choice
        // thus survives a return from step 3.
        Describe(_currentRpgClass);
        InitializeRpgClassToggles();
    }

    private void GoTo(int step)
    {
        _currentStep = step;
        StepCaption.Show(step);
        ForwardButton.Caption().Text = this.Text($"{Texts}navigate_buttons.forward.{(step == 3 ? "play" : "next")}");
        GenderSelector.Active = step == 1;
        DescriptionPanel.Object.Active = RaceClassSelectorPanel.Active = step < 3;
        LoginPanel.Object.Active = step == 3;
        Preview.IsClose = step == 3;
        // The login panel is active by now, so its field can take the keyboard.
        if (step == 3) LoginPanel.Edit();
        else Keys?.Focus(ForwardButton.Object);
    }

    /// <summary>
    /// In step 3 the name goes out as typed; the controller trims it and checks its length.
    /// </summary>
    private void ForwardButtonClick()
    {
        if (_currentStep == 1) Step2();
        else if (_currentStep == 2) GoTo(3);
        else OnCreateCharacterFormSubmitEvent?.Invoke(new(CurrentGender, _currentRace, _currentRpgClass, LoginPanel.LoginText.Text));
    }

    private void BackButtonClick()
    {
        if (_currentStep == 3) Step2();
        else if (_currentStep == 2) Step1();
        else OnCancelEvent?.Invoke();
    }

    private void OnChangeGender(bool isOn)
    {
        // The toggle that goes off reports too; only the one that goes on counts.
        if (!isOn) return;
        Dress();
        // Race icons differ by gender. The genders are shown in step 1 only, when the tiles hold
        // races.
        InitializeRaceToggles();
        LoginPanel.ShowDefaultLogin(CurrentGender);
    }

    /// <summary>Each race begins with the class that suits it best, also when the player comes back to it.</summary>
    private void SetRace(ERaces value, bool forceUpdate)
    {
        // ShowChosen switches on the tile of the current race; without this check that could reset
        // the class. Zero goes through and becomes human.
        if (value != 0 && value == _currentRace && !forceUpdate) return;
        _currentRace = value == 0 ? ERaces.RACE_HUMAN : value;
        var race = RaceChoice.Of(_currentRace);
        // The order of Classes matters, as the first is the default; each race needs at least one.
        _currentRpgClass = race.Classes[0];
        DescriptionPanel.Show(this.Text($"character.races.{(int)race.Race}"), this.Text($"character.races.descriptions.{(int)race.Race}"), race.StartAbility);
        Dress();
    }

    private void SetRpgClass(ERPGClass value)
    {
        // Keeps ShowChosen from describing and dressing the same class again.
        if (value == _currentRpgClass) return;
        _currentRpgClass = value;
        Describe(value);
        Dress();
    }

    private void Describe(ERPGClass rpgClass) =>
        DescriptionPanel.Show(this.Text($"character.params.class.{(int)rpgClass}"), this.Text($"character.params.class.descriptions.{(int)rpgClass}"));

    /// <summary>
    /// Can be called after any change: the preview loads a new model only for another race or
    /// gender, and else just changes the clothes.
    /// </summary>
    private void Dress() => Preview.Show(CurrentGender, _currentRace, _currentRpgClass);

    private void InitializeRaceToggles()
    {
        var atlases = this.Resolve<AtlasUtils>();
        // Zip ends with the shorter list, so a race beyond the last tile wouldn't be offered.
        foreach (var (tile, race) in Tiles.Zip(RaceChoice.RACES.Select(static choice => choice.Race)))
            tile.Initialize((int)race, $"character.races.{(int)race}", atlases.GetRaceIcon(CurrentGender, race), isEnabled: true, id => SetRace((ERaces)id, false));
        ShowChosen((int)_currentRace);
    }

    private void InitializeRpgClassToggles()
    {
        var (atlases, allowed) = (this.Resolve<AtlasUtils>(), RaceChoice.Of(_currentRace).Classes);
        // Classes come in the order of their numeric values, whatever the race, so each keeps its
        // tile and only its usability changes.
        foreach (var (tile, rpgClass) in Tiles.Zip(Enum.GetValues<ERPGClass>()))
        {
            var isEnabled = allowed.Contains(rpgClass);
            tile.Initialize((int)rpgClass, $"character.params.class.{(int)rpgClass}", atlases.GetBigClassIcon(rpgClass, isEnabled), isEnabled, id => SetRpgClass((ERPGClass)id));
            if (isEnabled) continue;
            // Must follow Initialize, which clears the hint. The hint names the races that can
            // learn the class.
            tile.Object.Explain(this.Text($"{Texts}other_races_hint", WhoLearns(rpgClass)));
            tile.Object.Get<HintHolder>()!.ComesSoon = true; // else the tile looks broken
        }
        ShowChosen((int)_currentRpgClass);
    }

    private string WhoLearns(ERPGClass rpgClass) =>
        string.Join(", ", RaceChoice.RACES.Where(race => race.Classes.Contains(rpgClass)).Select(race => this.Text($"character.races.{(int)race.Race}")));

    /// <summary>
    /// Works only after Initialize has given the tiles their ids, and needs a tile with this id:
    /// Find would return null otherwise.
    /// </summary>
    private void ShowChosen(int id) => Array.Find(Tiles, tile => tile.Id == id)!.Toggle.IsOn = true;
}
