/*
 * The tables of the world are checked against each other, against the recipes and against what the
 * texts tell players. FaultsOf runs the three checks of the content builder over a world: the real
 * one must give no message, and one with a single cell changed by With must give the expected one.
 * The other tests take a sentence from a table and look in it for the names, levels or parts of
 * the body that other tables hold. Rows are mostly found with Single, so a missing or doubled row
 * fails the test too.
 */
using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Tables;
using Ostrel.ContentBuilder.Texts;

namespace Ostrel.Tests.Content.Written;

public class WorldTests
{
    /// <summary>The real world, with one cell of one row changed.</summary>
    private static WorldTables With(string table, int id, string column, string cell)
    {
        var world = WorldTables.Read();
        var sheets = world.Names.Select(name => world[name]).ToDictionary(sheet => Path.GetFileNameWithoutExtension(sheet.Path));
        var old = sheets[table];
        // The column must be spelt as in the table: for an unknown name IndexOf gives -1, and no
        // cell would be changed.
        var at = old.Columns.ToList().IndexOf(column);
        var lines = old.Rows.Select(row => row.Int("id") == id ? string.Join('\t', row.Cells.Select((text, i) => i == at ? cell : text)) : string.Join('\t', row.Cells));
        // The headings go back in front because they are the first line of a sheet. The old path
        // is kept, so messages name the real table.
        sheets[table] = Sheet.Parse(old.Path, string.Join('\n', lines.Prepend(string.Join('\t', old.Columns))));
        return new WorldTables(sheets.Values);
    }

    /// <summary>
    /// All three checks write into the same list, so a message can come from any of them. The names
    /// of the recipes tell the last one which figures and skins exist.
    /// </summary>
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

    /// <summary>For each thing the text names a place that sells it.</summary>
    [Theory]
    [InlineData("messages.usermenu.slots.relic", 342)]
    [InlineData("gui.levelup.advice.level.5", 252, 212)]
    [InlineData("gui.levelup.advice.level.7", 146)]
    [InlineData("gui.levelup.advice.level.10", 162)]
    public void Whoever_is_sent_to_a_shop_finds_there_what_he_was_told(string text, params int[] things)
    {
        // Only the English text is looked at.
        var (world, said) = (WorldTables.Read(), Sheet.Read(TextTables.Game).Rows.Single(row => row["key"] == text)["English"]);
        foreach (var thing in things)
        {
            // The cell holds the ids of places, parted by "|".
            var shops = world["things"].Rows.Single(row => row.Int("id") == thing)["sold_at"].Split('|');
            // A shop is known by its place, or by who stands in it.
            var places = world["places"].Rows.Where(row => shops.Contains(row["id"])).ToArray();
            // Someone belongs to a shop if the offers of its place list his key.
            var people = world["people"].Rows.Where(row => places.Any(place => place["offers"].Split('|').Contains(row["key"])));
            // "The " is cut from the names, since a sentence may write the article small or leave
            // it out. One name of a place or person is enough.
            Assert.Contains(places.Concat(people), known => said.Contains(known["name_en"].Replace("The ", "")));
        }
    }

    /// <summary>The advice for a level names the kinds of new weapons, so that only heroes who use them go to the shop.</summary>
    [Fact]
    public void Whoever_reads_of_new_weapons_reads_of_which_kinds()
    {
        const int herringQuay = 30;
        var texts = Sheet.Read(TextTables.Game).Rows.ToDictionary(row => row["key"]);
        // The cell must be exactly "30", so things that are sold elsewhere as well are left out.
        // The subtype's number leads to the name of the kind in the texts.
        var kinds = WorldTables.Read()["things"].Rows.Where(row => row["sold_at"] == $"{herringQuay}" && row["classes"] != "") // jewellery is for everybody
            .Select(row => texts[$"thingsubtypes.thingsubtype{row["subtype"]}.name"]).ToArray();
        // Case is ignored, because the name of a kind may be written small within a sentence.
        foreach (var language in new[] { "English", "Russian" })
            Assert.All(kinds, kind => Assert.Contains(kind[language], texts["gui.levelup.advice.level.7"][language], StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void Each_class_reads_which_quality_makes_its_blows_harder()
    {
        // The place in this list plus one is the number of the hint: "strength" leads to
        // "tooltip.params.1" and "luck" to "tooltip.params.6". Changing the order would pair
        // classes with the wrong hints.
        string[] traits = ["strength", "dexterity", "constitution", "intelligence", "wisdom", "luck", "reaction"]; // in the order of their hints
        var texts = Sheet.Read(TextTables.Game).Rows.ToDictionary(row => row["key"], row => row["English"]);
        Assert.All(WorldTables.Read()["classes"].Rows, row =>
            Assert.Contains(row["name_en"], texts[$"tooltip.params.{Array.IndexOf(traits, row["main"]) + 1}"], StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Parts of the body by their numbers: 1 is the head.</summary>
    [Fact]
    public void Each_monsters_text_tells_where_it_is_weak_and_where_it_strikes()
    {
        // The empty first entry lets the table's numbers be used as they are: open 2 and aims 5
        // give "Weak spot: the body. Strikes mostly at your legs."
        string[] parts = ["", "head", "body", "left arm", "right arm", "legs"];
        Assert.All(WorldTables.Read()["monsters"].Rows, row =>
            Assert.EndsWith($"Weak spot: the {parts[row.Int("open")]}. Strikes mostly at your {parts[row.Int("aims")]}.", row["about_en"], StringComparison.Ordinal));
    }

    /// <summary>People give advice with numbers in it.</summary>
    [Theory]
    [InlineData("any_about_hounds_2", "monsters", 42, "level")]
    [InlineData("any_about_wolves_2", "monsters", 41, "level")]
    [InlineData("any_about_stones_2", "monsters", 51, "level")]
    [InlineData("any_about_collectors_2", "monsters", 71, "level")]
    [InlineData("any_about_marrow_2", "monsters", 35, "level")]
    [InlineData("any_about_strongest_1", "monsters", 36, "level")]
    [InlineData("any_about_who_velline_1", "people", 9020, "level")]
    [InlineData("any_about_heap_1", "places", 14, "level")]
    [InlineData("any_about_tournament_1", "tournaments", 1, "from")]
    [InlineData("any_about_gate_1", "places", 100200, "level")]
    [InlineData("any_about_complaints_1", "places", 79, "level")]
    [InlineData("any_about_artefacts_1", "places", 461, "level")]
    [InlineData("any_about_frost_blade_2", "things", 161, "level")]
    public void What_is_said_of_a_level_stands_in_the_tables(string line, string table, int id, string column)
    {
        var world = WorldTables.Read();
        // The first letter is left off so that both "Level" and "level" fit.
        Assert.Contains($"evel {world[table].Rows.Single(row => row.Int("id") == id)[column]}", world["talk"].Rows.Single(row => row["key"] == line)["says_en"]);
    }

    /// <summary>Where monsters strike, and where it hurts them.</summary>
    [Theory]
    [InlineData("talk", "any_about_hounds_2", 42, "aims", "the left arm")]
    [InlineData("talk", "any_about_sentries_2", 31, "aims", "the head")]
    [InlineData("talk", "any_about_wolves_2", 41, "open", "the body")]
    [InlineData("hints", "where_they_aim", 41, "aims", "the legs")]
    [InlineData("hints", "where_they_aim", 31, "aims", "the head")]
    [InlineData("hints", "tender_spots", 41, "open", "wolf's body")]
    [InlineData("hints", "tender_spots", 33, "open", "corporal's legs")]
    [InlineData("hints", "tender_spots", 36, "open", "King's crown")]
    public void What_is_said_of_a_monster_stands_in_the_tables(string table, string key, int monster, string column, string words)
    {
        // This list has no empty entry, so 1 is taken from the number: 1 leads to the head, 5 to
        // the legs. The head has two words because the King's weak spot is called his crown.
        string[][] parts = [["head", "crown"], ["body"], ["left arm"], ["right arm"], ["legs"]];
        var world = WorldTables.Read();
        // The two tables keep their English sentences in columns of different names.
        Assert.Contains(words, world[table].Rows.Single(row => row["key"] == key)[table == "talk" ? "says_en" : "text_en"]);
        // The words from the test data tie both sides together: they must stand in the sentence,
        // and they must end with the part that the monster's row gives.
        Assert.Contains(parts[world["monsters"].Rows.Single(row => row.Int("id") == monster).Int(column) - 1], part => words.EndsWith(part, StringComparison.Ordinal));
    }

    /// <summary>Players compare races and classes by their traits, so these come first.</summary>
    [Theory]
    [InlineData("races")]
    [InlineData("classes")]
    public void A_choice_begins_with_the_traits_that_it_brings(string table)
    {
        var texts = Sheet.Read(TextTables.Game).Rows.ToDictionary(row => row["key"]);
        // Each description is compared with trait names in its own language.
        foreach (var (column, language) in new[] { ("about_en", "English"), ("about_ru", "Russian") })
            Assert.All(WorldTables.Read()[table].Rows, row =>
            {
                // A cell "strength+2|luck+1" becomes the two names from the texts, followed by
                // "+2" and "+1", in the order of the cell.
                var traits = row["traits"].Split('|').Select(trait => trait.Split('+')).Select(trait => $"{texts[$"character.params.name.{trait[0]}"][language]} +{trait[1]}");
                // The full stop after the last trait is part of the comparison, so a further trait
                // in the description that the table lacks is noticed.
                Assert.StartsWith(string.Join(", ", traits) + ". ", row[column], StringComparison.OrdinalIgnoreCase);
            });
    }

    /// <summary>
    /// Each line spoils one cell of a sound row: table, id, column, new content, and a piece of the
    /// message that it must cause.
    /// </summary>
    [Theory]
    [InlineData("monsters", 31, "loot", "9999:4", "loot 9999 is not in things")]
    [InlineData("monsters", 31, "key", "sentinel", "there is no picture \"sentinel\"")]
    [InlineData("monsters", 31, "model", "snowman", "there is no figure \"bots/snowman\"")]
    [InlineData("things", 101, "skin", "bow", "no recipe makes the skin \"bow\"")]
    [InlineData("things", 101, "name_ru", "Willow Bow", "name_ru is not Russian")]
    [InlineData("things", 101, "gold", "1", "silver or gold, not both")]
    [InlineData("spells", 10, "does", "freeze", "no rule is known for does \"freeze\"")]
    [InlineData("things", 101, "gives", "luck+2|lcuk+1", "no rule is known for gives \"lcuk+1\"")]
    [InlineData("places", 13, "neighbours", "461", "13 does not lead back")]
    [InlineData("people", 9005, "night", "404", "night 404 is not in places")]
    [InlineData("people", 9005, "place", "", "nobody sleeps all day")]
    [InlineData("quests", 1000, "target", "404", "there is no beat target 404")]
    [InlineData("talk", 1, "who", "adla", "nobody is called \"adla\"")]
    [InlineData("talk", 1, "about", "wether", "there is no subject \"wether\"")]
    [InlineData("quest_steps", 1, "answers_to", "perhaps", "the answer \"perhaps\" leads nowhere")]
    public void A_row_that_asks_for_what_nobody_made_is_named(string table, int id, string column, string cell, string fault)
    {
        // One change can cause several messages, so it is enough that one of them has both the
        // table's path and the expected words.
        var found = FaultsOf(With(table, id, column, cell));
        Assert.Contains(found, line => line.StartsWith($"content/world/{table}.tsv:", StringComparison.Ordinal) && line.Contains(fault));
    }
}
