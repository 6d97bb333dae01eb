using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>A spell that the hero knows. A fight may change what it costs and how well it works.</summary>
public sealed record Spell(int Id, string Name, string Description) : IQuickButton
{
    public EQuickButtonType QuickButtonType => EQuickButtonType.SPELL;
    public ESpellSide Side { get; init; }
    public int Phase { get; init; }
    public ETargetType Target { get; init; }
    public ETargetCondition TargetCondition { get; init; }
    public int ManaCost { get; init; }

    /// <summary>How often it succeeds, in a hundred casts.</summary>
    public int Probability { get; init; }

    /// <summary>True if the hero can cast the spell instead of walking.</summary>
    public bool CanCastByMovementPoints { get; init; }

    /// <summary>Whether the spell is shown among the commands of a fight.</summary>
    public bool Visible { get; set; }
}

/// <summary>The hero's spells, from the moment he enters the world. It never changes for one fight: that is forgotten with the fight.</summary>
public sealed class Spellbook : IQuickButtonStateHolder, IAfterCombat
{
    private readonly List<Spell> _spells = [];
    private readonly Dictionary<int, RefreshSpellbookResponseItem> _combatRefreshSpellItems = [];
    private readonly SpellButtonUsageValidator _validator = new();

    [Dependency] public ResourceStrings Texts { get; init; } = null!;

    /// <summary>All of them, as they are outside fights.</summary>
    public IReadOnlyList<Spell> Spells => _spells;

    /// <summary>At least one can be cast instead of walking.</summary>
    public bool PresentSpellsByMovementPoints => _combatRefreshSpellItems.Values.Any(item => item.CanCastByMovementPoints);

    public bool NeedDisableSpellsByMana { set => _validator.NeedVerifyManaInCombat = value; }

    QuickButtonUsageValidator IQuickButtonStateHolder.Validator => _validator;

    public void Initialize(IEnumerable<SpellbookResponseItemMessage> items)
    {
        _spells.Clear();
        ClearAfterCombat();
        foreach (var item in items.DistinctBy(item => item.Id))
            _spells.Add(new(item.Id, Texts.GetString($"spells.spell{item.Id}.name"), Texts.GetString($"spells.spell{item.Id}.description"))
            {
                Side = (ESpellSide)item.Side, Phase = item.Phase, Target = (ETargetType)item.Target, TargetCondition = (ETargetCondition)item.TargetCondition,
                ManaCost = item.ManaCost, Probability = item.Probability, Visible = item.CombatPanelButtonPlace is null or 1,
            });
    }

    /// <summary>What is different in this fight. Each list replaces the one before.</summary>
    public void Refresh(IEnumerable<RefreshSpellbookResponseItem> items)
    {
        _combatRefreshSpellItems.Clear();
        foreach (var item in items) _combatRefreshSpellItems[item.Id] = item;
    }

    public IQuickButton? GetButton(int id) => _spells.Find(spell => spell.Id == id) is { } spell ? InCombat(spell) : null;
    public IReadOnlyList<IQuickButton> GetButtonsByRoundType(RoundType roundType) => [.. _spells.Where(spell => spell.Visible && spell.CheckRoundType(roundType)).Select(InCombat)];
    public int GetButtonCount() => _spells.Count;

    public void InvertSpellVisibility(int id)
    {
        if (_spells.Find(spell => spell.Id == id) is { } spell) spell.Visible = !spell.Visible;
    }

    public bool ClearAfterCombat()
    {
        _combatRefreshSpellItems.Clear();
        NeedDisableSpellsByMana = true;
        return true;
    }

    private Spell InCombat(Spell spell) => _combatRefreshSpellItems.GetValueOrDefault(spell.Id) is { } now
        ? spell with { ManaCost = now.ManaCost, Probability = now.Probability, CanCastByMovementPoints = now.CanCastByMovementPoints } : spell;
}

/// <summary>Keeps the spell book as the server tells it, in every scene.</summary>
public sealed class SpellbookUpdates : IDependent
{
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData User { get; init; } = null!;

    public void OnInjected() =>
        new MessageListeners(Connection).On<SpellbookResponseMessage>(SPELLBOOK_RESPONCE, book => User.Get<Spellbook>().Initialize(book.Spells));
}
