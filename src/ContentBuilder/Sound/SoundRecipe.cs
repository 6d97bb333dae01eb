using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound;

/// <summary>
/// Sounds that the game loads together, or one piece of music. The volume of a sound is part of it; that of music stands in
/// the table of locations.
/// </summary>
sealed class SoundRecipe(string name, SheetRow[] rows, Func<string, string> assetName) : IRecipe
{
    private const string Table = "content/sounds.tsv";

    public static IReadOnlyList<IRecipe> All { get; } = [.. Sheet.Read(Table).Rows.GroupBy(row => row["package"]).SelectMany(RecipesFor)];

    private static IEnumerable<SoundRecipe> RecipesFor(IGrouping<string, SheetRow> package) => package.Key switch
    {
        // A clip must carry the name of its music, or the game would start it again at every request.
        "sounds/bgmusic" => package.Select(row => new SoundRecipe($"{package.Key}/{row["name"]}", [row], name => name)),
        "interface" => [new SoundRecipe("skin/sounds", [.. package], name => name) { Shelf = Shelf.First }],
        "launch" => [new SoundRecipe("skin/music", [.. package], name => name) { Shelf = Shelf.Program }],
        _ => [new SoundRecipe(package.Key, [.. package], name => $"assets/assetbundlesources/{package.Key}/{name}.mp3")],
    };

    public string Name => name;
    public string[] Inputs => [Table];
    public Shelf Shelf { get; private init; } = Shelf.Download;

    public void Make(PackageWriter to, Quality quality)
    {
        var sounds = rows.AsParallel().AsOrdered().WithExecutionMode(ParallelExecutionMode.ForceParallelism)
            .Select(row => (Name: assetName(row["name"]), Bytes: Play(row))).ToArray();
        foreach (var sound in sounds)
            to.Add(sound.Name, AssetType.Sound, sound.Bytes);
        if (sounds is [var only])
            to.Main = only.Name;
    }

    private static byte[] Play(SheetRow row)
    {
        if (!Tunes.All.TryGetValue(row["file"], out var make))
            throw new BrokenContent(row.Place, $"{row["name"]} wants the sound \"{row["file"]}\", which nobody makes");
        var sound = make();
        if (row["package"] != "sounds/bgmusic")
            sound.Scale(row.Float("volume"));
        return Qoa.Pack(sound);
    }
}
