namespace Ostrel.Client.World;

/// <summary>The indicators of a character in the world. It falls when it has no life left, and rises when it has some again.</summary>
public sealed class CharacterIndicators(AbstractCharacter owner) : BaseIndicators
{
    private bool _dead, _decayed;

    public int UserId => owner.UserId;

    public override int CurrentLife
    {
        get => base.CurrentLife;
        set
        {
            if (value != base.CurrentLife) CheckAlive(value);
            base.CurrentLife = value;
        }
    }

    /// <summary>Only the value: setting it plays no animation.</summary>
    public bool IsDead { get => _dead; set => Change(ref _dead, value); }

    /// <summary>True if nothing is left that could rise again.</summary>
    public bool IsDecayed { get => _decayed; set => Change(ref _decayed, value); }

    /// <summary>Takes what the server says, with one event if it differs.</summary>
    public void Assign(CharacterIndicatorsMessage message)
    {
        if (EqualsWithMessage(message)) return;
        CheckAlive(message.CurrentLife);
        CheckDead(message.CurrentLife);
        (_dead, _decayed) = (IsDeadIn(message), message.Decayed ?? false);
        SetAll((message.CurrentLife, message.CurrentMana, message.CurrentStamina, message.CurrentExpower),
            (message.MaxLife, message.MaxMana, message.MaxStamina, message.MaxExpower));
    }

    public bool EqualsWithMessage(CharacterIndicatorsMessage message) =>
        (UserId, CurrentLife, CurrentMana, CurrentStamina, CurrentExpower) == (message.UserId, message.CurrentLife, message.CurrentMana, message.CurrentStamina, message.CurrentExpower)
        && (MaxLife, MaxMana, MaxStamina, MaxExpower) == (message.MaxLife, message.MaxMana, message.MaxStamina, message.MaxExpower)
        && (_dead, _decayed) == (IsDeadIn(message), message.Decayed ?? false);

    /// <summary>A character without life is dead, even if the server doesn't say so.</summary>
    private static bool IsDeadIn(CharacterIndicatorsMessage message) => message.Dead ?? message.CurrentLife <= 0;

    private void CheckAlive(int life)
    {
        if (life <= 0 || !(_dead || owner.HasFallen)) return;
        _dead = false;
        owner.PlayRiseAnimation();
        owner.RecalculateCapsuleHeight();
    }

    private void CheckDead(int life)
    {
        if (life > 0 || _dead) return;
        owner.PlayDeathAnimation();
        _dead = true;
    }

    private void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        FireIndicatorsChangedEvent();
    }
}
