namespace Ostrel.Client.World;

/// <summary>Makes a second figure of a character, for a window of the interface, while the first one stands in the world.</summary>
public static class Doubles
{
    private static int _count;

    /// <summary>The id of all doubles; no character of the world has it.</summary>
    private static int NextId => int.MinValue + Interlocked.Increment(ref _count);

    /// <summary>A figure with the same look, without a name.</summary>
    public static AbstractCharacter MakeDouble(this AbstractCharacter one, Stage stage) => one is PlayerCharacter hero
        ? MakeHero(stage, hero.Gender, (ERaces)hero.Race, hero.Level, hero.Avatar)
        : new BotCharacter(stage, NextId, 0, one.Gender, one.Race, one.AssetBundlePath, one.Level) { IsCloseUp = true };

    public static PlayerCharacter MakeHero(Stage stage, EGender gender, ERaces race, int level = 1, string avatar = "") =>
        new(stage, NextId, "", 0, gender, race, level, avatar) { IsCloseUp = true };

    public static BotCharacter MakeMonster(Stage stage, RaceData race) =>
        new(stage, NextId, 0, EGender.MALE, race.Race, $"bots/{race.Model}.assetbundle", race.Level) { IsCloseUp = true };

    /// <summary>Null for monsters, who wear nothing.</summary>
    public static InventorySlotMessage[]? Wear(this AbstractCharacter fighter) => (fighter as PlayerCharacter)?.DressedThings.Values.ToArray();
}
