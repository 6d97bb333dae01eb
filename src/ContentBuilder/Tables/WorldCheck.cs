/*
 * Checks the world's tables against each other and gathers what is wrong in faults, so that one
 * run shows as much as possible. Run first looks at keys and wording, then at references, and then
 * at rules of single tables: tasks, neighbours, prices, known words, answers and talk. It changes
 * nothing and doesn't throw for a fault itself, but a cell that can't be read as a list of ids
 * ends the run at once, through WorldTables.Entries.
 */
namespace Ostrel.ContentBuilder.Tables;

/// <summary>Both languages are filled, every reference finds its row, ways lead both ways, answers lead somewhere.</summary>
public static class WorldCheck
{
    /// <summary>
    /// One row for each column that holds ids. An id is good if any of the targets has it, so the
    /// race of a person may be a race or a monster. Empty cells have no entries and pass, which
    /// means that no reference here is compulsory.
    /// </summary>
    private static readonly (string Table, string Column, string[] Targets)[] References =
    [
        ("places", "neighbours", ["places"]), ("places", "map", ["places"]), ("places", "leads_to", ["places"]), ("places", "monsters", ["monsters"]),
        ("people", "place", ["places"]), ("people", "morning", ["places"]), ("people", "evening", ["places"]), ("people", "night", ["places"]),
        ("people", "race", ["races", "monsters"]), ("people", "class", ["classes"]), ("people", "clan", ["clans"]),
        ("clans", "leader", ["people"]),
        ("races", "classes", ["classes"]), ("races", "ability", ["abilities"]),
        ("classes", "wears", ["things"]), ("classes", "wears_man", ["things"]), ("classes", "wears_woman", ["things"]), ("classes", "spells", ["spells"]),
        ("monsters", "loot", ["things"]), ("monsters", "spells", ["spells"]),
        ("things", "classes", ["classes"]), ("things", "sold_at", ["places"]), ("things", "makes", ["things"]), ("things", "needs", ["things"]), ("things", "trade", ["professions"]),
        ("abilities", "class", ["classes"]),
        ("professions", "only_one_of", ["professions"]),
        ("quests", "giver", ["people"]), ("quests", "taker", ["people"]), ("quests", "after", ["quests"]), ("quests", "place", ["places"]),
        ("quests", "hands_over", ["things"]), ("quests", "things", ["things"]),
        ("quest_steps", "quest", ["quests"]), ("quest_steps", "person", ["people"]),
        ("daily", "currency", ["currencies"]), ("daily", "things", ["things"]),
        ("talk", "next", ["talk"]), ("talk", "place", ["places"]), ("talk", "quest", ["quests"]), ("talk", "thing", ["things"]),
    ];

    /// <summary>Columns of words that the world has rules for. The table of words names them all.</summary>
    private static readonly (string Table, string Column)[] Promises =
        [("spells", "does"), ("dodges", "does"), ("abilities", "does"), ("things", "gives"), ("effects", "gives"), ("buildings", "gives")];

    /// <summary>
    /// Tells in which table the target of a quest or daily task is to be found. A task that isn't a
    /// key here is a fault as soon as its row has a target.
    /// </summary>
    private static readonly Dictionary<string, string> TaskTargets = new()
    {
        ["talk"] = "people", ["beat"] = "monsters", ["bring"] = "things", ["gather"] = "things", ["craft"] = "things", ["dodge"] = "dodges",
    };

    /// <summary>
    /// Answers that end or settle the talk by a word; any other answer has to be the id of a quest
    /// step.
    /// </summary>
    private static readonly string[] Answers = ["take", "reward", "bye"];

    public static void Run(WorldTables world, Faults faults)
    {
        foreach (var table in world.Names)
            CheckWording(world[table], faults);
        // Only the first number of an entry is an id: of "401*3" in needs, 401 is looked up and 3
        // is left alone.
        foreach (var (table, column, targets) in References)
            foreach (var row in world[table].Rows)
                foreach (var entry in WorldTables.Entries(row, column))
                    faults.Expect(targets.Any(target => world.Find(target, entry[0]) != null), row.Place, $"{column} {entry[0]} is not in {string.Join(" or ", targets)}");
        // An unknown task fails before its target is read as a number or looked up.
        foreach (var row in world["quests"].Rows.Concat(world["daily"].Rows).Where(row => row["target"] != ""))
            faults.Expect(TaskTargets.TryGetValue(row["task"], out var target) && world.Find(target, row.Int("target")) != null, row.Place, $"there is no {row["task"]} target {row["target"]}");
        // If place 3 names 7 as a neighbour, 7 must name 3. A neighbour that doesn't exist passes
        // here, because the references above have already reported it.
        foreach (var row in world["places"].Rows)
            foreach (var entry in WorldTables.Entries(row, "neighbours"))
                faults.Expect(world.Find("places", entry[0]) is not { } other || WorldTables.Entries(other, "neighbours").Any(back => back[0] == row.Int("id")),
                    row.Place, $"{entry[0]} does not lead back");
        // Only people of the kind "player" must have a place; for others the cell may be empty.
        foreach (var row in world["people"].Rows)
            faults.Expect(row["kind"] != "player" || row["place"] != "", row.Place, "nobody sleeps all day: place is empty");
        // Both may be empty, for a thing without a price.
        foreach (var row in world["things"].Rows)
            faults.Expect(row["silver"] == "" || row["gold"] == "", row.Place, "a thing costs silver or gold, not both");
        foreach (var (table, column) in Promises)
        {
            // A word is known only for the tables that its stands_in names, so the set is made
            // anew for each table.
            var words = world["words"].Rows.Where(word => word["stands_in"].Split('|').Contains(table)).Select(word => word["word"]).ToHashSet();
            // Only what stands before the first plus, minus or colon is looked up, so "word+5" and
            // "word:2" both need the rule "word".
            foreach (var row in world[table].Rows)
                foreach (var entry in row[column].Split('|', StringSplitOptions.RemoveEmptyEntries))
                    faults.Expect(words.Contains(entry.Split('+', '-', ':')[0]), row.Place, $"no rule is known for {column} \"{entry}\" (see content/world/words.tsv)");
        }
        foreach (var row in world["quest_steps"].Rows)
            CheckAnswers(world, row, faults);
        CheckTalk(world, faults);
    }

    /// <summary>A line whose speaker or subject isn't there is never heard, and nobody would notice.</summary>
    private static void CheckTalk(WorldTables world, Faults faults)
    {
        // "any" is a speaker without a row in people.
        var speakers = KeysOf("people").Append("any").ToHashSet();
        var subjects = KeysOf("subjects").ToHashSet();
        foreach (var row in world["subjects"].Rows)
            faults.Expect(row["kind"] is "" or "no_order", row.Place, $"kind \"{row["kind"]}\" isn't no_order");
        foreach (var row in world["talk"].Rows)
        {
            // who holds a single key, whereas about is a list and may be empty.
            faults.Expect(speakers.Contains(row["who"]), row.Place, $"nobody is called \"{row["who"]}\" (see people.tsv)");
            foreach (var subject in row["about"].Split('|', StringSplitOptions.RemoveEmptyEntries))
                faults.Expect(subjects.Contains(subject), row.Place, $"there is no subject \"{subject}\" (see subjects.tsv)");
        }

        IEnumerable<string> KeysOf(string table) => world[table].Rows.Select(row => row["key"]);
    }

    /// <summary>
    /// Runs over all tables of the world. Columns are chosen by their ending, so a new one ending
    /// in _en or _ru is checked without a change here.
    /// </summary>
    private static void CheckWording(Sheet sheet, Faults faults)
    {
        var keys = new HashSet<string>();
        foreach (var row in sheet.Rows)
        {
            // Keys need to be unique only within their own sheet. Add comes first because it also
            // remembers the key for the rows that follow.
            faults.Expect(keys.Add(row["key"]) && row["key"].All(letter => letter is >= 'a' and <= 'z' or >= '0' and <= '9' or '_'), row.Place, $"key \"{row["key"]}\" is taken or has odd letters");
            foreach (var column in sheet.Columns)
            {
                // A single Russian letter is enough to spoil an English text.
                if (column.EndsWith("_en", StringComparison.Ordinal))
                    faults.Expect(row[column] != "" && !row[column].Any(IsRussian), row.Place, $"{column} is not English");
                // One Russian letter is enough, so Latin names may stand in the text. An empty
                // cell has none and fails too.
                if (column.EndsWith("_ru", StringComparison.Ordinal))
                    faults.Expect(row[column].Any(IsRussian), row.Place, $"{column} is not Russian");
            }
        }
    }

    /// <summary>
    /// ё and Ё lie outside the two ranges in Unicode and have to be named.
    /// </summary>
    private static bool IsRussian(char letter) => letter is >= 'а' and <= 'я' or >= 'А' and <= 'Я' or 'ё' or 'Ё';

    private static void CheckAnswers(WorldTables world, SheetRow row, Faults faults)
    {
        // Goals and answers belong together by position, so empty parts are kept: "take|bye" needs
        // two texts in each language. An empty cell gives one empty goal, which leads nowhere, so
        // a step can't be without answers.
        var goals = row["answers_to"].Split('|');
        faults.Expect(goals.Length == row["answers_en"].Split('|').Length && goals.Length == row["answers_ru"].Split('|').Length, row.Place, "answers differ in number");
        foreach (var goal in goals)
            faults.Expect(Answers.Contains(goal) || int.TryParse(goal, out var step) && world.Find("quest_steps", step) != null, row.Place, $"the answer \"{goal}\" leads nowhere");
    }
}
