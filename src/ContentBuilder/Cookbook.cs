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
        .. Sprites.AtlasRecipe.All,
        .. Sound.SoundRecipe.All,
        .. Places.Atlas.Recipes,
    ];
}
