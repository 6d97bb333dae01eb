/*
 * Stores a hero's values and reports changes through one event without arguments, so listeners
 * read the properties again. Setters compare and write one field; the bulk methods write the
 * fields directly and report once. The three virtual getters let UserIndicators add what has
 * regenerated, while the fields keep only what was stored.
 */
namespace Ostrel.Client;

/// <summary>Life, mana, stamina and expower of a hero: the present values and the highest possible ones.</summary>
public class BaseIndicators
{
    private int _currentLife, _currentMana, _currentStamina, _currentExpower, _maxLife, _maxMana, _maxStamina, _maxExpower;

    public event Action? IndicatorsChangedEvent;

    /// <summary>Whether the values have ever been told.</summary>
    public bool Initialized { get; private set; }

    public virtual int CurrentLife { get => _currentLife; set => Change(ref _currentLife, value); }
    public virtual int CurrentMana { get => _currentMana; set => Change(ref _currentMana, value); }
    public virtual int CurrentStamina { get => _currentStamina; set => Change(ref _currentStamina, value); }
    public int CurrentExpower { get => _currentExpower; set => Change(ref _currentExpower, value); }
    public int MaxLife { get => _maxLife; set => Change(ref _maxLife, value); }
    public int MaxMana { get => _maxMana; set => Change(ref _maxMana, value); }
    public int MaxStamina { get => _maxStamina; set => Change(ref _maxStamina, value); }
    public int MaxExpower { get => _maxExpower; set => Change(ref _maxExpower, value); }

    /// <summary>Changes all four at once, with one event if any of them differs.</summary>
    public void UpdateCurrentValues(int currentLife, int currentMana, int currentStamina, int currentExpower)
    {
        // Compares the stored fields, not the virtual properties. UserIndicators relies on this:
        // with 40 stored and 5 regenerated it passes 45, which differs from 40 and becomes the new
        // stored value.
        if ((_currentLife, _currentMana, _currentStamina, _currentExpower) == (currentLife, currentMana, currentStamina, currentExpower)) return;
        (_currentLife, _currentMana, _currentStamina, _currentExpower) = (currentLife, currentMana, currentStamina, currentExpower);
        FireIndicatorsChangedEvent();
    }

    /// <summary>Takes all eight values, with one event.</summary>
    protected void SetAll((int Life, int Mana, int Stamina, int Expower) current, (int Life, int Mana, int Stamina, int Expower) max)
    {
        (_currentLife, _currentMana, _currentStamina, _currentExpower) = current;
        (_maxLife, _maxMana, _maxStamina, _maxExpower) = max;
        FireIndicatorsChangedEvent();
    }

    /// <summary>
    /// UserIndicators also calls this when only its regenerated part has changed and no field here
    /// has.
    /// </summary>
    protected void FireIndicatorsChangedEvent()
    {
        // Set before the event, so a listener that checks it during the first event already finds
        // true.
        Initialized = true;
        IndicatorsChangedEvent.Tell();
    }

    private void Change(ref int field, int value)
    {
        if (field == value) return;
        field = value;
        FireIndicatorsChangedEvent();
    }
}
