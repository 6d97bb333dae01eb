/*
 * Turns actions into the small views that a fan shows. Of builds one view, asking the holder's
 * validator through RefusalOf for the reason to show, and BySchool then groups finished spell
 * views under one parent for each school.
 */
namespace Ostrel.Client.Combat;

/// <summary>How actions look in a fan: with their price, and why they can't be done now.</summary>
public sealed class QuickButtonViews
{
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public IUserData User { get; init; } = null!;

    /// <summary>
    /// Spells leave early with their own kind of view and a mana price; the recharge and the count
    /// are worked out only for the others.
    /// </summary>
    public SubButtonView Of(IQuickButtonStateHolder holder, IQuickButton button)
    {
        var image = Atlases.GetQuickButtonSprite(button.QuickButtonType, button.Id, button.Tarvo3DCombatIconAtlasId);
        // A description that has parameters is left blank here instead of being shown with them
        // unfilled.
        var (description, refusal) = (button.ParameterizedDescription ? "" : button.Description, RefusalOf(holder, button));
        if (button is Spell spell)
            return new SpellSubButtonView(spell.Id, spell.Name, image, spell.Side) { Description = description, Refusal = refusal, Cost = (Atlases.GetManaIcon25x25(), spell.ManaCost) };
        // The share of the recharge that has passed: Turn 1 of Recharge 4 gives 0.25. The cast
        // keeps the division from rounding down to 0, and -1 means that nothing is recharging.
        var rest = button is { CanActivate: false, Recharge: > 0 } ? button.Turn / (float)button.Recharge : -1;
        return new(button.Id, button.Name, image, rest, button.Count)
        {
            Description = description, Refusal = refusal,
            Cost = button.ExpowerCost > 0 ? (Atlases.GetExpowerCostIcon25x25(), button.ExpowerCost) : (Atlases.GetStaminaCostIcon25x25(), button.StaminaCost),
        };
    }

    /// <summary>Spells by their schools; empty ones are left out.</summary>
    public IReadOnlyList<SubButtonView> BySchool(IReadOnlyList<SubButtonView> spells) =>
    [
        .. new[] { (ESpellSide.SPELL_SCHOOL_WHITE, "white"), (ESpellSide.SPELL_SCHOOL_BLACK, "black"), (ESpellSide.SPELL_SCHOOL_ASTRAL, "astral") }.Select(row =>
        {
            var school = new ComplexSubButtonView((int)row.Item1, Texts.GetString($"magic.name.{row.Item2}"), Atlases.GetSpellSideSprite(row.Item1));
            // Each view must be a SpellSubButtonView, as Of makes for a Spell; any other kind
            // makes the cast throw.
            school.SubButtons.AddRange(spells.Where(spell => ((SpellSubButtonView)spell).Side == row.Item1));
            return school;
        }).Where(school => school.SubButtons.Count > 0),
    ];

    /// <summary>Null when it can be used, on whomever: the target is chosen while the action's card is open.</summary>
    private string? RefusalOf(IQuickButtonStateHolder holder, IQuickButton button)
    {
        // ValidateLater leaves out target and cell. Pluck that can be bought counts as usable, so
        // such an action shows no refusal.
        var result = holder.Validator.ValidateLater(User, button);
        return result.IsUsable() ? null : Texts.GetString(button.GetValidationMessage(result) ?? "");
    }
}
