namespace Ostrel.ContentBuilder;

/// <summary>Everything that is made. Each folder lists its own recipes; this is the only place that knows all folders.</summary>
public static class Cookbook
{
    public static IReadOnlyList<IRecipe> Recipes { get; } =
    [
        new Letters.LettersRecipe(),
        new Skin.SkinRecipe(),
        new Sprites.IconsRecipe(),
        new Texts.BuiltinTextsRecipe(),
        // What takes long stands above what does not: where nothing else decides, the first build takes them in this order.
        .. Places.PlaceRecipes.Recipes,
        .. Cellars.CellarRecipes.Recipes,
        .. Figures.HeroRecipes.All,
        .. Figures.BotRecipes.All,
        .. Chests.ChestRecipes.All,
        new Chests.ScrollRecipe(),
        .. Sound.SoundRecipe.All,
        .. Effects.EffectRecipe.All,
        .. Sprites.AtlasRecipe.All,
        new Tables.TablesRecipe(),
        .. Texts.Language.All.Select(language => new Texts.LanguageRecipe(language)),
    ];
}
