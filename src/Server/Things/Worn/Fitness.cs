namespace Ostrel.Server;

/// <summary>Whether a hero can use a thing.</summary>
public static class Fitness
{
    /// <summary>What the hero lacks, as cards and cells show it.</summary>
    public static ERequiredUseThingConditions Lacks(Hero hero, ThingKind kind)
    {
        var lacks = kind.Level > hero.Level ? ERequiredUseThingConditions.LEVEL_REQUIRED : 0;
        // Cards paint the class red when one of the traits is missing.
        if (!kind.IsFor(hero.Class)) lacks |= ERequiredUseThingConditions.CLASS_REQUIRED | ERequiredUseThingConditions.STRENGTH_REQUIRED;
        if (kind.Recipe is not null && !Workbench.CanFollow(hero, kind)) lacks |= ERequiredUseThingConditions.PROFESSION_REQUIRED;
        return lacks;
    }

    public static ERequiredUseThingConditions Lacks(Hero hero, ThingKind kind, Piece piece) =>
        Lacks(hero, kind) | (kind.Wear > 0 && piece.Wear == 0 ? ERequiredUseThingConditions.BROKEN : 0);

    public static void Refuse(Hero hero, ThingKind kind)
    {
        if (!kind.IsFor(hero.Class)) throw new Refusal("thing_class");
        if (kind.Level > hero.Level) throw new Refusal("thing_level", ("level", kind.Level));
    }
}
