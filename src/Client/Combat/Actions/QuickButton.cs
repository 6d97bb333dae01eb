/*
 * Holds the state of one trick, skill or thing of the hero and keeps it current between the
 * server's messages. Update writes what a message brings, and its refresh bits choose the groups
 * of values that are overwritten. Between messages the client counts on its own: Activate takes
 * one use and starts the recharge, and UpdateRechargeCounter moves it on by a round until
 * CanActivate is true again.
 */
namespace Ostrel.Client.Combat;

/// <summary>A trick, a skill or a thing, as the server has described it.</summary>
public sealed class QuickButton : IQuickButton
{
    /// <summary>What a message brings, as bits; all of them together stand for the whole button.</summary>
    public const int REFRESH_ALL = int.MaxValue, REFRESH_COUNT_ONLY = 2, REFRESH_ENABLED_ONLY = 16, REFRESH_RECHARGE_ONLY = 256;

    public int Id { get; init; }
    public EQuickButtonType QuickButtonType { get; init; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int Phase { get; set; } = PhaseConsts.PHASE_ANY;
    public ETargetType Target { get; set; }
    public ETargetCondition TargetCondition { get; set; } = ETargetCondition.CONDITION_ALIVE;
    public int StaminaCost { get; set; }
    public int ExpowerCost { get; set; }
    public int Count { get; set; }
    public int Recharge { get; set; }
    public int Turn { get; set; }
    public bool CanActivate { get; set; } = true;
    public bool Enabled { get; set; } = true;
    public string? DisableCause { get; set; }
    public int Tarvo3DCombatIconAtlasId { get; set; }

    /// <summary>The picture of a thing outside fights.</summary>
    public string? Image { get; set; }

    /// <summary>Counts one use: the action begins to recharge.</summary>
    public void Activate()
    {
        // Without a recharge time the action stays ready. With Recharge 3, three later calls of
        // UpdateRechargeCounter raise Turn to 1, 2 and 3, and the third makes it ready again.
        if (Recharge >= 1) (CanActivate, Turn) = (false, 0);
        if (Count >= 1) Count--;
    }

    /// <summary>Another round has gone by.</summary>
    public void UpdateRechargeCounter()
    {
        // A ready action doesn't count, so Turn stays as it is until the next use.
        if (CanActivate || ++Turn < Recharge) return;
        (Turn, CanActivate) = (0, true);
    }

    public void Update(UpdateButtonMessage message, ResourceStrings texts, int refreshType)
    {
        // Compared as a whole, not by bits: REFRESH_ALL also has the three bits tested below, so a
        // full message runs all four steps, while 18 changes only the count and the enabled state.
        if (refreshType == REFRESH_ALL) Describe(message, texts);
        if ((refreshType & REFRESH_COUNT_ONLY) != 0) Count = message.Count ?? 0;
        // A value that the message lacks becomes 0 or false here; the old one isn't kept.
        if ((refreshType & REFRESH_RECHARGE_ONLY) != 0) (Recharge, CanActivate, Turn) = (message.Recharge ?? 0, message.CanActivate ?? false, message.Turn ?? 0);
        if ((refreshType & REFRESH_ENABLED_ONLY) != 0) (Enabled, DisableCause) = (message.Enabled ?? false, message.DisableCause);
    }

    private void Describe(UpdateButtonMessage message, ResourceStrings texts)
    {
        // Only the description can be borrowed from another id; the name of a trick or skill is
        // looked up by its own Id.
        var described = message.Tarvo3DDescriptionId ?? Id;
        (Name, Description) = QuickButtonType switch
        {
            EQuickButtonType.DODGE => (texts.GetString($"dodges.dodge{Id}.name"), texts.GetString($"dodges.dodge{described}.description")),
            EQuickButtonType.SKILL => (texts.GetString($"abilities.ability{Id}.name"), texts.GetString($"abilities.ability{described}.description")),
            _ => (message.Name ?? "", texts.GetString($"items.item{described}.description")),
        };
        Tarvo3DCombatIconAtlasId = message.Tarvo3DcombatIconAtlasId ?? Id;
        (Phase, Target, TargetCondition) = (message.Phase ?? 0, (ETargetType)(message.Target ?? 0), (ETargetCondition)(message.TargetCondition ?? 0));
        (StaminaCost, ExpowerCost, Image) = (message.StaminaCost ?? 0, message.ExpowerCost ?? 0, message.Image);
    }
}
