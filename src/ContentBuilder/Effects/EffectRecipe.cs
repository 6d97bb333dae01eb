using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Effects;

/// <summary>One effect of a fight, made of the rows that have its name.</summary>
sealed class EffectRecipe(string name, SheetRow[] rows) : IRecipe
{
    public static IReadOnlyList<IRecipe> All { get; } =
    [
        new SheetRecipe(), .. Sheet.Read(EffectRow.Table).Rows.GroupBy(row => row["effect"]).Select(effect => new EffectRecipe(effect.Key, [.. effect])),
    ];

    public string Name => $"magic_effects/{name}";
    public string[] Inputs => [EffectRow.Table, "src/Engine/Space/Effects"];

    public void Make(PackageWriter to, Quality quality)
    {
        EffectPart[] parts = [.. rows.Select(EffectRow.Read)];
        to.Main = name;
        to.Add(name, AssetType.Effect, new EffectData(name, Length(parts), parts).ToBytes());
    }

    /// <summary>Seconds until the last piece is gone; 0 for an effect that stays until the game removes it.</summary>
    private static float Length(EffectPart[] parts)
    {
        const float longest = 1.3f; // no piece lives longer than this share of its time
        if (parts.Any(part => part.To == 0 && part.Kind != EffectKind.Burst)) return 0;
        return parts.Max(part => part.Kind switch
        {
            EffectKind.Burst => part.From + part.Life * longest, EffectKind.Stream => part.To + part.Life * longest, _ => part.To,
        });
    }

    /// <summary>The pictures that all effects share.</summary>
    private sealed class SheetRecipe : IRecipe
    {
        public string Name => "magic_effects/sheet";
        public string[] Inputs => ["src/ContentBuilder/Sprites/Icons", "src/Engine/Space/Effects", .. PicturePage.Sources];

        public void Make(PackageWriter to, Quality quality)
        {
            using var sheet = Stamps.Paint();
            to.Main = "sheet";
            to.Add("sheet", AssetType.EffectSheet, EffectSheet.Write(Stamps.Columns, Stamps.Rows, Stamps.Names, new(sheet.Width, sheet.Height, sheet.Bytes)));
        }
    }
}
