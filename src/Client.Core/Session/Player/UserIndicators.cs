namespace Ostrel.Client;

/// <summary>
/// The player's own indicators. Between two messages of the server they grow by what the player regenerates, as far as the
/// client can tell: what is read is what the server said, plus that.
/// </summary>
public sealed class UserIndicators(Clock clock) : BaseIndicators
{
    private double _indicatorsUpdateTime = clock.RealNow;
    private int _regenerationTime, _regeneratedLife, _regeneratedMana, _regeneratedStamina;

    public override int CurrentLife => base.CurrentLife + _regeneratedLife;
    public override int CurrentMana => base.CurrentMana + _regeneratedMana;
    public override int CurrentStamina => base.CurrentStamina + _regeneratedStamina;

    /// <summary>Milliseconds from nothing to all; 0 when nothing regenerates.</summary>
    public int RegenerationTime
    {
        get => _regenerationTime;
        set
        {
            if (_regenerationTime == value) return;
            RefreshIndicators();
            _regenerationTime = value;
            var (life, mana, stamina) = (CurrentLife, CurrentMana, CurrentStamina);
            Restart();
            UpdateCurrentValues(life, mana, stamina, CurrentExpower);
        }
    }

    /// <summary>Takes what the server says, with one event if it differs.</summary>
    public void Assign(UserIndicatorsMessage message)
    {
        Restart();
        var current = (message.CurrentLife, message.CurrentMana, message.CurrentEnergy, message.CurrentCharges);
        var max = (message.MaxLife, message.MaxMana, message.MaxEnergy, message.MaxCharges);
        if ((CurrentLife, CurrentMana, CurrentStamina, CurrentExpower) != current || (MaxLife, MaxMana, MaxStamina, MaxExpower) != max) SetAll(current, max);
    }

    /// <summary>Works out again what has regenerated. Called every two seconds.</summary>
    public void RefreshIndicators()
    {
        if (_regenerationTime == 0) return;
        var share = (float)(clock.RealNow - _indicatorsUpdateTime) / (_regenerationTime / 1000f);
        var regenerated = (Regenerated(base.CurrentLife, MaxLife), Regenerated(base.CurrentMana, MaxMana), Regenerated(base.CurrentStamina, MaxStamina));
        if (regenerated == (_regeneratedLife, _regeneratedMana, _regeneratedStamina)) return;
        (_regeneratedLife, _regeneratedMana, _regeneratedStamina) = regenerated;
        FireIndicatorsChangedEvent();

        int Regenerated(int current, int max) => (int)Math.Clamp(MathF.Round(max * share), 0, Math.Max(0, max - current));
    }

    private void Restart()
    {
        _indicatorsUpdateTime = clock.RealNow;
        (_regeneratedLife, _regeneratedMana, _regeneratedStamina) = (0, 0, 0);
    }
}
