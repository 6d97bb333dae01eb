using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What the playback of scripts needs of the fight around it.</summary>
/// <param name="now">Seconds of the game's time.</param>
public sealed class FightGround(Func<double> now, Log log)
{
    public double Now => now();
    public Log Log => log;

    /// <summary>A fighter by the number of his user; monsters have negative ones. Null for nobody.</summary>
    public Func<int, AbstractCharacter?> Find { get; init; } = _ => null;

    /// <summary>Null where nothing is to be seen.</summary>
    public EffectPlacements? Effects { get; init; }

    /// <summary>An indicator has changed by so much: "change_life" and the like.</summary>
    public event Action<AbstractCharacter, string?, int>? ChangeShown;

    /// <summary>Something has to be read over a fighter: the name of what he does, or that he was missed.</summary>
    public event Action<AbstractCharacter, string>? EffectTextShown;

    /// <summary>Somebody is about to strike harder than usual.</summary>
    public event Action<AbstractCharacter>? HeavyBlowAnnounced;

    public void AnnounceHeavyBlow(AbstractCharacter character) => HeavyBlowAnnounced?.Invoke(character);
    public void ShowChange(AbstractCharacter character, string? indicator, int by) => ChangeShown?.Invoke(character, indicator, by);
    public void ShowEffectText(AbstractCharacter character, string text) => EffectTextShown?.Invoke(character, text);
}
