namespace Ostrel.Server;

/// <summary>Follows recipes. Work that fails costs what it needs.</summary>
public static class Workbench
{
    private const int Certain = 100;

    /// <summary>Of 100. The first work of a craft always succeeds.</summary>
    public static int ChanceOf(Hero hero, Recipe recipe)
    {
        var (known, row) = (hero.Professions, hero.World.Tables["professions"].Find(recipe.Profession)!);
        if (!known.Begun.Contains(recipe.Profession)) return Certain;
        var more = known.LevelOf(recipe.Profession) is > 0 and var level ? row.Numbers("values")[level - 1] : 0;
        return Math.Min(Certain, recipe.Chance + more + Mine.HelpsToCraft(hero));
    }

    /// <summary>Whether the hero can follow a recipe. One that belongs to a task in hand needs no profession.</summary>
    public static bool CanFollow(Hero hero, ThingKind kind) =>
        kind.Recipe is { } recipe && (hero.Professions.LevelOf(recipe.Profession) >= recipe.Level || hero.HasPromised(kind));

    /// <returns>How often it has worked.</returns>
    public static int Craft(Player player, ThingKind kind, int times)
    {
        var (hero, recipe) = (player.Hero, kind.Recipe ?? throw new Refusal("thing_gone"));
        if (!CanFollow(hero, kind))
            throw new Refusal("craft_closed", ("profession", hero.World.Tables["professions"].Find(recipe.Profession)!.Said("name", player.Language)), ("level", recipe.Level));
        foreach (var need in recipe.Needs)
        {
            if (hero.Things.Count(need.Thing) < (long)need.Count * times) throw new Refusal("craft_missing", ("thing", hero.World.Kinds[need.Thing].Name(player.Language)));
            hero.Things.TakeKind(need.Thing, need.Count * times);
        }
        var chance = ChanceOf(hero, recipe); // the card has promised it for all of them
        var made = Enumerable.Range(0, times).Count(_ => Succeeds(hero, kind, chance));
        if (made > 0) hero.Things.Give(recipe.Makes.Thing, recipe.Makes.Count * made);
        if (ChanceOf(hero, recipe) is var next && next < chance) hero.World.Part<ChatPart>().Tell(hero, hero.World.Words("craft_begun", ("percent", next)));
        player.Send(CRAFT_RESULTS_DIALOG_RESPONSE, new CraftResultDialogResponseMessage { TryCount = times, SuccessCreatedCount = made, DialogItems = Results(hero, recipe, made) });
        return made;
    }

    private static bool Succeeds(Hero hero, ThingKind kind, int chance)
    {
        if (hero.World.Dice.Next(Certain) >= chance) return false;
        hero.Professions.Begun.Add(kind.Recipe!.Profession);
        hero.Professions.Practise(kind.Recipe.Profession);
        return true;
    }

    /// <summary>The lines of the result. Practice is told only for a profession that the hero has learned.</summary>
    private static List<DialogDescriptionItemMessage> Results(Hero hero, Recipe recipe, int made)
    {
        if (made == 0) return [];
        var thing = ThingCards.Line(hero.World.Kinds[recipe.Makes.Thing], recipe.Makes.Count * made);
        return hero.Professions.LevelOf(recipe.Profession) == 0 ? [thing] : [thing, new(recipe.Profession, (int)EDialogDescriptionItemType.ITEM_TYPE_PROFESSION, made, null)];
    }
}
