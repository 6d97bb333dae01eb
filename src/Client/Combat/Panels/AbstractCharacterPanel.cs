using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>A fighter in a corner of the window: face, name, bars, and what lies on him. Without a fighter it is hidden.</summary>
public abstract class AbstractCharacterPanel : Component
{
    private AbstractCharacter? _character;
    private SingleImageLoader? _face;

    /// <summary>The icons were clicked while there were any.</summary>
    public event Action<AbstractCharacter>? EnchantmentsPanelClickEvent;

    /// <summary>True when the shown fighter is on the hero's side.</summary>
    public virtual bool Ally { get; set; }

    public StatesStrip States { get; protected set; } = null!;

    public AbstractCharacter? Character
    {
        get => _character;
        set
        {
            if (_character == value) return;
            Follow(_character, isNew: false);
            _character = value;
            Object.Active = value is not null;
            if (value is null) return;
            Follow(value, isNew: true);
            ShowFighter(value);
            OnIndicatorsChanged();
            OnCharacterStatesChanged(value.CharacterStates);
        }
    }

    protected abstract Picture AvatarImage { get; }

    /// <summary>The name with the rank.</summary>
    protected abstract Label LoginText { get; }

    /// <summary>A fighter's name with his rank, safe to be shown.</summary>
    protected string NameOf(AbstractCharacter fighter) => fighter.Rank == 0 ? Markup.Escape(fighter.Login) :
        $"{Markup.Escape(fighter.Login)} <color=#FFDB8D>({fighter.Rank})</color>";

    protected abstract void OnIndicatorsChanged();

    protected virtual void ShowFighter(AbstractCharacter fighter)
    {
        _face ??= new(AvatarImage);
        HintManager.InitHint(LoginText.Object, EHintType.PARAMS, (int)ECharacterParamType.RANK).Platform = EPlatform.Standalone;
        LoginText.TakesInput = fighter.Rank > 0; // without a rank there is nothing to explain
        _face.LoadAvatarImage(fighter.Race, (fighter as PlayerCharacter)?.Avatar ?? "", null, roundAvatar: true);
    }

    protected override void OnCreated() => States.Clicked += () =>
    {
        if (_character is not null && States.Count > 0) EnchantmentsPanelClickEvent?.Invoke(_character);
    };

    protected override void OnDestroyed()
    {
        Follow(_character, isNew: false);
        _face?.Dispose();
    }

    /// <summary>The newest lies nearest to the face.</summary>
    private void OnCharacterStatesChanged(CharacterStates states) => States.Show([.. states.States.AsEnumerable().Reverse()]);

    private void Follow(AbstractCharacter? fighter, bool isNew)
    {
        if (fighter is null) return;
        fighter.Indicators.IndicatorsChangedEvent -= OnIndicatorsChanged;
        fighter.CharacterStates.CharacterStatesChangedEvent -= OnCharacterStatesChanged;
        if (!isNew) return;
        fighter.Indicators.IndicatorsChangedEvent += OnIndicatorsChanged;
        fighter.CharacterStates.CharacterStatesChangedEvent += OnCharacterStatesChanged;
    }
}
