namespace Ostrel.Server;

/// <summary>What cards and cells tell of things.</summary>
public static class ThingCards
{
    /// <summary>What is always true of a kind.</summary>
    public static GeneralThingInfoMessage Describe(ThingKind kind, string language) => new()
    {
        ThingId = kind.Id, SubType = (int)kind.Subtype, Image = kind.Key, Rarity = kind.Rarity, Level = Only(kind.Level), Durability = Only(kind.Wear),
        AddedParams = Numbers(kind), PreferableClassMask = kind.Classes.Length == 0 ? null : kind.Classes.Sum(one => 1 << one - 1),
        Name = kind.Name(language), Description = kind.Abouts[language], RecipeLootabilitygroup = kind.Recipe?.Profession, RecipeMinProfValue = kind.Recipe?.Level,
    };

    /// <summary>The same of a recipe, for a hero who wants to follow it.</summary>
    public static GeneralPrescriptionInfoMessage DescribeRecipe(Player player, ThingKind kind, Recipe recipe)
    {
        var made = player.World.Kinds[recipe.Makes.Thing];
        return new()
        {
            ThingId = kind.Id, SubType = (int)kind.Subtype, Image = kind.Key, Rarity = kind.Rarity, Name = kind.Name(player.Language), Description = kind.Abouts[player.Language],
            Profession = recipe.Profession, ProfessionValue = recipe.Level, CurrentProfValue = player.Hero.Professions.LevelOf(recipe.Profession),
            SuccessPercent = Workbench.ChanceOf(player.Hero, recipe), ResultThingId = made.Id, ResultThingImage = made.Key, ResultThingCount = recipe.Makes.Count,
            ResultThingSubtype = (int)made.Subtype, ResultThingLevel = made.Level, ResultThingRarity = made.Rarity,
            Components = [.. recipe.Needs.Select(need => (Kind: player.World.Kinds[need.Thing], need.Count)).Select(need => new GeneralPrescriptionInfoComponentMessage
            {
                ThingId = need.Kind.Id, Image = need.Kind.Key, Count = need.Count, Thingsubtype = (int)need.Kind.Subtype, Level = need.Kind.Level, Rarity = need.Kind.Rarity,
            })],
        };
    }

    /// <summary>What a fight makes of a thing and its numbers don't tell: a line for each rule, each with its line break.</summary>
    public static string RulesOf(World world, ThingKind kind, string language)
    {
        string?[] rules =
        [
            kind.Subtype == EThingSubType.COMBAT_USED_THING ? "thing_in_fights" : null,
            kind.HitMax > 0 && ThingsHelper.GetHandType(kind.Subtype) == EHandType.TWO_HAND_WEAPON ? "thing_two_hands" : null,
            kind.Reach > Hand.ReachAfterSteps ? "thing_after_steps" : null,
            kind.Reach >= Hand.ReachOfBows ? "thing_up_close" : null,
        ];
        return string.Concat(rules.OfType<string>().Select(rule => "\n" + world.Words(language, rule,
            ("points", Hand.UnitsForBothHands), ("cells", Hand.ReachAfterSteps), ("percent", Hand.PercentLostUpClose))));
    }

    /// <summary>What a card tells of a piece beside its kind, and what can be done with it.</summary>
    public static ContextInventoryThingHintResponseMessage Describe(Player player, Piece piece, EThingActionButton actions)
    {
        var (hero, kind) = (player.Hero, player.World.Kinds[piece.Thing]);
        return new()
        {
            InventoryId = piece.Id, CanUseMask = (int)Fitness.Lacks(hero, kind, piece), ActionMask = (int)actions, Wear = kind.Wear > 0 ? piece.Wear : null,
            ParamDeltas = hero.Body.Find(piece.Id) is null ? Compare(hero, kind, piece) : null, SellPrice = Cash(kind.SellPrice),
            PrescriptionResultThingCanUse = kind.Recipe is { } recipe ? (int)Fitness.Lacks(hero, player.World.Kinds[recipe.Makes.Thing]) : null,
            ComponentsCount = [.. (kind.Recipe?.Needs ?? []).Select(need => new TwoIntMessage(need.Thing, hero.Things.Count(need.Thing)))],
        };
    }

    /// <summary>Whether a new piece is better than what the hero wears, and the bag has none yet. In an empty place anything is better: earrings give life and mana.</summary>
    public static bool IsBetter(Hero hero, ThingKind kind) => Fitness.Lacks(hero, kind) == 0 && hero.Things.Count(kind.Id) == 0 && Compare(hero, kind) is { } deltas
        && (ThingComparison.IsBetter(deltas) || !ThingsHelper.IsWeapon(kind.Subtype) && hero.Body.InPlaceOf(kind) is []);

    /// <summary>What would change if the hero wore it; null for what can't be worn.</summary>
    /// <param name="piece">Where it is about a certain one, which may be worn out; else about a new one.</param>
    public static GeneralThingInfoParamsMessage? Compare(Hero hero, ThingKind kind, Piece? piece = null)
    {
        if (!ThingsHelper.CanThingBeWorn(kind.Subtype) || kind.Wear > 0 && piece is { Wear: 0 }) return null;
        var (offered, gone) = (piece is null ? Numbers(kind) : NumbersOf(piece), hero.Body.InPlaceOf(kind));
        var worn = gone.Select(NumbersOf).ToArray() switch
        {
            [] => null, [var one] => one, [var right, var left, ..] => ThingComparison.InBothHands(right, left),
        };
        var deltas = ThingComparison.Between(offered, worn);
        if (hero.Body.WeaponBeside(kind, gone) is not { } beside) return deltas;
        var kept = NumbersOf(beside);
        deltas.DeltaDamage = ThingComparison.Between(WithKept(offered), WithKept(worn)).DeltaDamage; // the weaker weapon does only half
        return deltas;

        GeneralThingInfoParamsMessage WithKept(GeneralThingInfoParamsMessage? one) =>
            one is null ? kept : one.MaxDamage > kept.MaxDamage ? ThingComparison.InBothHands(one, kept) : ThingComparison.InBothHands(kept, one);

        GeneralThingInfoParamsMessage NumbersOf(Piece one) => hero.Body.IsShabby(one) ? ThingComparison.Half(Numbers(hero.World.Kinds[one.Thing])) : Numbers(hero.World.Kinds[one.Thing]);
    }

    /// <summary>A kind of thing with its count, as a line of a reward or result.</summary>
    /// <param name="piece">Where the line is about a certain one.</param>
    public static DialogDescriptionItemMessage Line(ThingKind kind, int count, Piece? piece = null) => new(kind.Id, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, count, kind.Key)
    {
        Frame = kind.Rarity, Thingsubtype = (int)kind.Subtype, Thinglevel = kind.Level, InventoryId = piece?.Id, SlotId = piece?.Slot,
    };

    public static UserCashMessage Cash(Price price) => new()
    {
        Talls = (float)price.Silver, Gold = (float)price.Gold, ArtCrystals = price.Crystals, Warrior = (float)price.Valour, Trophy = price.Trophies, Relicts = price.Seals,
    };

    /// <summary>What it changes in its wearer.</summary>
    private static GeneralThingInfoParamsMessage Numbers(ThingKind kind)
    {
        return new()
        {
            Strength = Gives("strength"), Dexterity = Gives("dexterity"), Constitution = Gives("constitution"), Intelligence = Gives("intelligence"),
            Wisdom = Gives("wisdom"), Luck = Gives("luck"), Reaction = Gives("reaction"), AddStamina = Gives("stamina"), Armor = Only(kind.AllArmour),
            WhiteMagicProtection = Ward("ward_white"), BlackMagicProtection = Ward("ward_black"), AstralMagicProtection = Ward("ward_astral"),
            MinDamage = Only(kind.HitMin), MaxDamage = Only(kind.HitMax), Range = Only(kind.Reach),
        };

        int? Gives(string word) => Only(kind.Gives.GetValueOrDefault(word));
        int? Ward(string word) => Only(kind.Gives.GetValueOrDefault(word) + kind.Gives.GetValueOrDefault("ward"));
    }

    private static int? Only(int number) => number == 0 ? null : number;
}
