namespace Ostrel.Client.Combat;

/// <summary>All actions of one kind that the hero has.</summary>
public interface IQuickButtonStateHolder
{
    /// <summary>Null for an action that the hero doesn't have.</summary>
    IQuickButton? GetButton(int id);

    /// <summary>What belongs to this phase, in the server's order.</summary>
    IReadOnlyList<IQuickButton> GetButtonsByRoundType(RoundType roundType);

    int GetButtonCount();

    /// <summary>Whether the client itself has made the button, so that the server has no numbers for it.</summary>
    bool IsBuiltIn(int id) => false;

    QuickButtonUsageValidator Validator { get; }
}

/// <summary>Tricks, skills or things. The server tells of all of them first, and then of what has changed.</summary>
public class QuickButtonStateHolder(EQuickButtonType type, ResourceStrings texts) : IQuickButtonStateHolder
{
    private readonly List<QuickButton> _buttons = [];

    protected ResourceStrings Texts => texts;

    /// <summary>The first list has come.</summary>
    public bool Initialized { get; private set; }

    public QuickButtonUsageValidator Validator { get; } = new();

    /// <summary>Takes a list of the server: the first one whole, later ones as changes.</summary>
    public void Take(IReadOnlyList<UpdateButtonMessage> items)
    {
        Initialized = true;
        foreach (var item in items)
        {
            var known = Find(item.Id);
            if (known is null) _buttons.Add(known = new() { Id = item.Id, QuickButtonType = type });
            else if (item.RefreshType != QuickButton.REFRESH_ALL)
            {
                known.Update(item, texts, item.RefreshType);
                continue;
            }
            known.Update(item, texts, QuickButton.REFRESH_ALL);
        }
    }

    /// <summary>A button that is there without the server's lists; null for all others. A list may still change it, such as saying why it can't be used.</summary>
    protected virtual QuickButton? BuiltIn(int id) => null;

    public bool IsBuiltIn(int id) => BuiltIn(id) is not null;
    public IQuickButton? GetButton(int id) => Find(id);
    public virtual IReadOnlyList<IQuickButton> GetButtonsByRoundType(RoundType roundType) => [.. _buttons.Where(button => button.CheckRoundType(roundType))];
    public virtual int GetButtonCount() => _buttons.Count;

    public void RemoveButton(IQuickButton button) => _buttons.Remove((QuickButton)button);

    /// <summary>Counts a round for all actions that recharge.</summary>
    public void CountRound() => _buttons.ForEach(button => button.UpdateRechargeCounter());

    private QuickButton? Find(int id) => BuiltIn(id) ?? _buttons.Find(button => button.Id == id);
}

/// <summary>Tricks. One is always there: to run after the chosen fighter, or to stop that.</summary>
public sealed class DodgesButtonStateHolder : QuickButtonStateHolder
{
    public const int HantingOnButtonId = 99999, HantingOffButtonId = 99998;

    private readonly QuickButton _on, _off;

    public DodgesButtonStateHolder(ResourceStrings texts) : base(EQuickButtonType.DODGE, texts) =>
        (_on, _off) = (Hunt(HantingOnButtonId, "hanting_on", ETargetType.TARGET_ENEMY), Hunt(HantingOffButtonId, "hanting_off", ETargetType.TARGET_SOURCE));

    /// <summary>True while the hero runs after a fighter.</summary>
    public bool HantingEnabled { get; set; }

    protected override QuickButton? BuiltIn(int id) => id switch { HantingOnButtonId => _on, HantingOffButtonId => _off, _ => null };

    public override IReadOnlyList<IQuickButton> GetButtonsByRoundType(RoundType roundType) => [HantingEnabled ? _off : _on, .. base.GetButtonsByRoundType(roundType)];
    public override int GetButtonCount() => base.GetButtonCount() + 1;

    private QuickButton Hunt(int id, string text, ETargetType target) => new()
    {
        Id = id, QuickButtonType = EQuickButtonType.DODGE, Target = target, Tarvo3DCombatIconAtlasId = id,
        Name = Texts.GetString($"combat.gui.combatbutton.{text}.name"), Description = Texts.GetString($"combat.gui.combatbutton.{text}.description"),
    };
}

/// <summary>Whether the hero can call a helper into the fight.</summary>
public enum ESummonState { DISABLE = 1, ENABLE, PRESENT_REQUEST }

/// <summary>Things. From some level on a horn is among them, with which another player is called.</summary>
public sealed class QuickSlotsButtonStateHolder : QuickButtonStateHolder
{
    public const int SummonEnabledButtonId = -1, SummonRequestPresentButtonId = -2;
    private const int LeastLevel = 12, Horn = 20000;

    private readonly QuickButton _summon, _requested;
    private ESummonState _summonState = ESummonState.DISABLE;

    public QuickSlotsButtonStateHolder(ResourceStrings texts) : base(EQuickButtonType.QUICK_SLOT, texts)
    {
        (_summon, _requested) = (Call(SummonEnabledButtonId, "summon_enabled"), Call(SummonRequestPresentButtonId, "summon_requested"));
        _requested.Description = texts.GetString("combat.gui.combatbutton.summon.summon_requested.description");
    }

    /// <summary>The user whom the horn is to call, while its card is open.</summary>
    public int? Called { get; set; }

    public void SetSummonState(int level, ESummonState state)
    {
        if (level >= LeastLevel) _summonState = state;
    }

    /// <summary>Says who will come.</summary>
    public void DescribeSummon(string description) => _summon.Description = description;

    protected override QuickButton? BuiltIn(int id) => id switch { SummonEnabledButtonId => _summon, SummonRequestPresentButtonId => _requested, _ => null };

    public override IReadOnlyList<IQuickButton> GetButtonsByRoundType(RoundType roundType)
    {
        var things = base.GetButtonsByRoundType(roundType);
        return _summonState switch { ESummonState.ENABLE => [_summon, .. things], ESummonState.PRESENT_REQUEST => [_requested, .. things], _ => things };
    }

    public override int GetButtonCount() => base.GetButtonCount() + (_summonState == ESummonState.DISABLE ? 0 : 1);

    private QuickButton Call(int id, string text) => new()
    {
        Id = id, QuickButtonType = EQuickButtonType.QUICK_SLOT, Target = ETargetType.TARGET_SOURCE, Tarvo3DCombatIconAtlasId = Horn,
        Name = Texts.GetString($"combat.gui.combatbutton.summon.{text}.name"),
    };
}

/// <summary>All actions of a fight but spells, which the hero keeps from one fight to the next.</summary>
public sealed class ButtonManager(ResourceStrings texts)
{
    private int? _lastRefreshedRound;

    public DodgesButtonStateHolder Dodges { get; } = new(texts);
    public QuickButtonStateHolder Skills { get; } = new(EQuickButtonType.SKILL, texts);
    public QuickSlotsButtonStateHolder QuickSlots { get; } = new(texts);

    /// <summary>Null for spells.</summary>
    public QuickButtonStateHolder? Find(EQuickButtonType type) => type switch
    {
        EQuickButtonType.DODGE => Dodges, EQuickButtonType.SKILL => Skills, EQuickButtonType.QUICK_SLOT => QuickSlots, _ => null,
    };

    /// <summary>Lets all actions recharge with each walk but the first, and only once if a phase is announced again.</summary>
    public void StartNewRound(int roundNum, RoundType roundType)
    {
        if (roundType == RoundType.WALK_ROUND && _lastRefreshedRound is { } last && last != roundNum)
            foreach (var holder in (QuickButtonStateHolder[])[Dodges, Skills, QuickSlots]) holder.CountRound();
        if (roundType == RoundType.WALK_ROUND || _lastRefreshedRound is null) _lastRefreshedRound = roundNum;
    }
}
