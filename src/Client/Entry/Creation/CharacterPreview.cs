using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Entry;

/// <summary>
/// The new hero on the stone. Another choice is made beside the game and takes the place in one frame, so the stone never holds two, and is
/// empty only while a model takes long to load. Dragging turns the hero.
/// </summary>
public sealed class CharacterPreview : Component
{
    private const int Heading = 20;
    private const float Indicator = 72;
    private const double SecondsUnnoticed = 0.4;

    private int _characterIdCounter = -1;
    private CharacterWearEngine _characterWearEngine = null!;
    private PlayerCharacter? _currentCharacter, _nextCharacter;
    private SceneObject _loadingIndicator = null!;
    private Routine? _waiting;
    private PreviewCamera _camera = null!;

    public TownGround Town { get; set; } = null!;

    /// <summary>Brings the camera close to the face, for the last step.</summary>
    public bool IsClose
    {
        set
        {
            _camera.IsClose = Town.IsClose = value;
            if (value) _currentCharacter?.RotateTo(Heading);
        }
    }

    /// <summary>True when the chosen hero stands there, not an earlier one.</summary>
    public bool IsReady => _currentCharacter is not null && _nextCharacter is null;

    /// <summary>What the player has chosen, whether it can be seen yet or not.</summary>
    public (EGender Gender, ERaces Race, ERPGClass RpgClass) Shown { get; private set; }

    public static CharacterPreview Build(SceneObject window)
    {
        var portrait = window.Add<Portrait>();
        portrait.Light = FigureStage.Light;
        window.Get<Picture>()!.TakesInput = true; // it can be dragged
        var camera = window.Add<PreviewCamera>();
        camera.Portrait = portrait;
        portrait.Stand.Add<Pedestal>();
        var preview = window.Add<CharacterPreview>();
        preview._camera = camera;
        window.Add<Turntable>().Turned = degrees => preview._currentCharacter?.rotation *= Angles.FromDegrees(new(0, degrees, 0));
        window.Add<NextHeroes>().Preview = preview;
        return preview;
    }

    public static PlayerCharacter Create(Stage stage, int id, EGender gender, ERaces race) => new(stage, id, "", 0, gender, race, 1, "") { IsCloseUp = true };

    /// <summary>Shows a choice. With the same race and gender the hero stays and only changes clothes.</summary>
    public void Show(EGender gender, ERaces race, ERPGClass rpgClass)
    {
        Shown = (gender, race, rpgClass);
        var wear = CreateCharacterWearSelector.GetWear(new(gender, rpgClass)) ?? [];
        var wanted = _nextCharacter ?? _currentCharacter;
        if (wanted is not null && (wanted.Gender, wanted.Race) == (gender, (int)race))
        {
            _characterWearEngine.UpdateWear(wanted.UserId, wear, EPriority.NORMAL, onlyWeapon: false);
            return;
        }
        _characterWearEngine.RemoveCharacter(_nextCharacter);
        _nextCharacter = Create(Stage, --_characterIdCounter, gender, race);
        _camera.PutOnStone(_nextCharacter, Heading);
        _characterWearEngine.AddCharacter(_nextCharacter, EPriority.NORMAL, wear);
        _waiting?.Stop();
        _waiting = Run(ShowThatSomebodyIsComing());
    }

    protected override void OnCreated()
    {
        _characterWearEngine = this.Resolve<CharacterWearEngine>();
        _characterWearEngine.OnCharacterLoaded += OnCharacterLoaded;
        _characterWearEngine.OnCharacterNotLoaded += OnCharacterLoaded;
        _loadingIndicator = Object.LoadingIndicator(Indicator).Object;
    }

    protected override void OnDestroyed()
    {
        _characterWearEngine.OnCharacterLoaded -= OnCharacterLoaded;
        _characterWearEngine.OnCharacterNotLoaded -= OnCharacterLoaded;
        _characterWearEngine.RemoveCharacter(_currentCharacter);
        _characterWearEngine.RemoveCharacter(_nextCharacter);
        _characterWearEngine.Clear();
    }

    private IEnumerator<Wait> ShowThatSomebodyIsComing()
    {
        yield return Wait.RealSeconds(SecondsUnnoticed);
        if (_nextCharacter is null) yield break;
        _loadingIndicator.Active = true;
        _characterWearEngine.RemoveCharacter(_currentCharacter); // or a troll's name would stand beside a human
        _currentCharacter = null;
    }

    private void OnCharacterLoaded(AbstractCharacter character)
    {
        if (character != _nextCharacter) return;
        _characterWearEngine.RemoveCharacter(_currentCharacter);
        (_currentCharacter, _nextCharacter) = (_nextCharacter, null);
        _loadingIndicator.Active = false;
        _camera.LookAt(_currentCharacter);
    }
}
