using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Tables;

namespace Ostrel.Tests.Content.Written;

public class WorldTests
{
    /// <summary>The real world, with one cell of one row changed.</summary>
    private static WorldTables With(string table, int id, string column, string cell)
    {
        var world = WorldTables.Read();
        var sheets = world.Names.Select(name => world[name]).ToDictionary(sheet => Path.GetFileNameWithoutExtension(sheet.Path));
        var old = sheets[table];
        var at = old.Columns.ToList().IndexOf(column);
        var lines = old.Rows.Select(row => row.Int("id") == id ? string.Join('\t', row.Cells.Select((text, i) => i == at ? cell : text)) : string.Join('\t', row.Cells));
        sheets[table] = Sheet.Parse(old.Path, string.Join('\n', lines.Prepend(string.Join('\t', old.Columns))));
        return new WorldTables(sheets.Values);
    }

    private static IReadOnlyList<string> FaultsOf(WorldTables world)
    {
        var faults = new Faults();
        WorldCheck.Run(world, faults);
        PictureCheck.Run(world, faults);
        ModelCheck.Run(world, Cookbook.Recipes.Select(recipe => recipe.Name).ToHashSet(), faults);
        return faults.Lines;
    }

    [Fact]
    public void The_world_is_sound() => Assert.Empty(FaultsOf(WorldTables.Read()));

    [Theory]
    [InlineData("monsters", 31, "loot", "9999:4", "loot 9999 is not in things")]
    [InlineData("monsters", 31, "key", "sentinel", "there is no picture \"sentinel\"")]
    [InlineData("monsters", 31, "model", "snowman", "there is no figure \"bots/snowman\"")]
    [InlineData("things", 101, "skin", "bow", "no recipe makes the skin \"bow\"")]
    [InlineData("things", 101, "name_ru", "Willow Bow", "name_ru is not Russian")]
    [InlineData("things", 101, "gold", "1", "silver or gold, not both")]
    [InlineData("places", 13, "neighbours", "461", "13 does not lead back")]
    [InlineData("quests", 1000, "target", "404", "there is no beat target 404")]
    [InlineData("quest_steps", 1, "answers_to", "perhaps", "the answer \"perhaps\" leads nowhere")]
    public void A_row_that_asks_for_what_nobody_made_is_named(string table, int id, string column, string cell, string fault)
    {
        var found = FaultsOf(With(table, id, column, cell));
        Assert.Contains(found, line => line.StartsWith($"content/world/{table}.tsv:", StringComparison.Ordinal) && line.Contains(fault));
    }
}
