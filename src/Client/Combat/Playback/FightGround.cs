using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What the playback of scripts needs of the fight around it.</summary>
/// <param name="now">Seconds of the game's time.</param>
public sealed class FightGround(Func<double> now, Log log)
{
    public double Now => now();
    public Log Log => log;

    /// <summary>Finds a fighter by his id, which is negative for monsters; null for an unknown one.</summary>
    public Func<int, AbstractCharacter?> Find { get; init; } = _ => null;

    /// <summary>Null where nothing is to be seen.</summary>
    public EffectPlacements? Effects { get; init; }

    /// <summary>Raised with an indicator that has changed, such as "change_life", and by how much.</summary>
    public event Action<AbstractCharacter, string?, int>? ChangeShown;

    /// <summary>A text, by its key, has to be read over a fighter: the name of what he does, or that he was missed. Its number is 0 for none.</summary>
    public event Action<AbstractCharacter, string, int>? EffectTextShown;

    /// <summary>Raised when a monster has announced a heavy blow.</summary>
    public event Action<AbstractCharacter>? HeavyBlowAnnounced;

    public void AnnounceHeavyBlow(AbstractCharacter character) => HeavyBlowAnnounced?.Invoke(character);
    public void ShowChange(AbstractCharacter character, string? indicator, int by) => ChangeShown?.Invoke(character, indicator, by);
    public void ShowEffectText(AbstractCharacter character, string text, int number = 0) => EffectTextShown?.Invoke(character, text, number);
}
