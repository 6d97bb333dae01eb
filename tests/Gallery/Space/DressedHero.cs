using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>A hero in a suit and with things in his hands, put together from the game's packages.</summary>
public static class DressedHero
{
    /// <summary>The parts of a body, with the packages of what is worn there.</summary>
    private static readonly (string Part, string Worn)[] Slots =
        [("head", ""), ("arms", "oversleeves/oversleeve"), ("body", "armors/armor"), ("hands", "gloves/glovse"), ("legs", "kneecaps/kneecaps"), ("feets", "boots/boots")];

    /// <param name="body">"human_man"</param>
    /// <param name="suit">"0042"</param>
    public static SceneObject Build(Stage stage, string body, string suit, params string[] held)
    {
        var (race, gender) = (body.Split('_')[0], body.Split('_')[1]);
        var data = Read($"characters/{race}/{body}_characterbase");
        var hero = FigureBuilder.Build(stage, data, fine: true);
        hero.Get<FigureDrawer>()!.Dress(data.Dressed(Slots.Select(slot =>
            Read(slot.Worn == "" ? $"characters/{race}/parts/{race}_{slot.Part}_{gender}" : $"things/{slot.Worn}_{suit}_{gender}")), fine: true));
        foreach (var thing in held) FigureBuilder.Hold(hero, Read("things/weapons/" + thing), data.Size, fine: true);
        return hero;
    }

    public static FigureData Read(string package)
    {
        var read = Package.Read(Content.PathOf(package) ?? throw new FileNotFoundException($"There is no package \"{package}\"."));
        return FigureData.Read(read.Bytes(read.Main!));
    }
}
