namespace Ostrel.Client.Combat;

/// <summary>Changes an indicator, and shows by how much.</summary>
public sealed class ChangeLifeAnimationItem(AnimationStep step) : AnimationItem(step)
{
    /// <summary>How long a fighter who is raised lies still before the number shows.</summary>
    private const double RisingTime = 0.2;

    private double? _startTime;
    private bool _shown;

    public override bool Advance()
    {
        if (_startTime is null)
        {
            _startTime = Target is { Dead: true } && AnimationName == CHANGE_LIFE_ANIMATION && Step.Value > 0 ? Ground.Now : 0;
            Apply();
        }
        if (!Step.IgnoreByPlayAnimation && Ground.Now - _startTime < RisingTime) return false;
        Show();
        return true;
    }

    /// <summary>The number over the fighter, once: the blow that takes life shows it before it is taken.</summary>
    public void Show()
    {
        if (_shown || Step.IgnoreByPlayAnimation || Target is not { } target) return;
        _shown = true;
        Ground.ShowChange(target, AnimationName, Step.Value);
    }

    private void Apply()
    {
        if (Target?.Indicators is not { } indicators) return;
        switch (AnimationName)
        {
            case CHANGE_LIFE_ANIMATION:
                indicators.CurrentLife += Step.Value;
                if (indicators.CurrentLife <= 0) Target.PlayDeathAnimation();
                break;
            case CHANGE_MANA_ANIMATION: indicators.CurrentMana += Step.Value; break;
            case CHANGE_EXPOWER: indicators.CurrentExpower += Step.Value; break;
            default: indicators.CurrentStamina += Step.Value; break;
        }
    }
}
