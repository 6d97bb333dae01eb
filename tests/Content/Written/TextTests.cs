/*
 * Small tables written in the tests are put through the text check and through the making of texts
 * from world tables. FaultsOf parses the rows, runs the check and returns its messages, which the
 * tests compare with the expected wording and line.
 */
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Tables;
using Ostrel.ContentBuilder.Texts;

namespace Ostrel.Tests.Content.Written;

public class TextTests
{
    private const string Head = "key\tEnglish\tRussian\tnote\n";

    /// <summary>
    /// The heading of the second table has no line break at its end, so rows given in "numbered"
    /// must begin with one. Left empty, the table has no rows.
    /// </summary>
    private static IReadOnlyList<string> FaultsOf(string rows, string numbered = "")
    {
        var sheet = Sheet.Parse("t.tsv", Head + rows);
        var faults = new Faults();
        TextCheck.Run([.. TextTables.Written(sheet)], sheet.Rows, Sheet.Parse("n.tsv", "key\tnumbers\tnote" + numbered), faults);
        return faults.Lines;
    }

    public static TheoryData<string, string> Mistakes => new()
    {
        { "a\tOne\tОдин\t\na\tTwo\tДва\t", "t.tsv:3: a is already in t.tsv:2" },
        { "a\tOne\t\t", "t.tsv:2: a has no Russian text" },
        { "a\tOne \tОдин\t", "t.tsv:2: a: English begins or ends with a blank" },
        { "a\tTo {0\tДля {0\t", "t.tsv:2: a: English has a stray brace" },
        { "a\tTo {0}\tДля всех\t", "t.tsv:2: a: the languages have different arguments" },
        { "a\tOne\tПервый\tbutton; max 5", "t.tsv:2: a: Russian has 6 letters, 5 fit" },
        { "day._1\tday\tдень\t\nday._2\tdays\tдня\t", "t.tsv:2: day lacks the form ._3" },
    };

    /// <summary>
    /// Contains lets a mistake cause further messages beside the expected one.
    /// </summary>
    [Theory, MemberData(nameof(Mistakes))]
    public void A_mistake_in_a_text_is_named_with_its_line(string rows, string fault) => Assert.Contains(fault, FaultsOf(rows));

    /// <summary>
    /// "1-3, 5" asks for tab1, tab2, tab3 and tab5. The first and third are written, so exactly two
    /// messages remain.
    /// </summary>
    [Fact]
    public void Every_number_of_a_family_must_be_written() =>
        Assert.Equal(["n.tsv:2: nobody has written tab2", "n.tsv:2: nobody has written tab5"], FaultsOf("tab1\tOne\tОдин\t\ntab3\tThree\tТри\t", "\ntab#\t1-3, 5\t"));

    [Fact]
    public void Texts_about_the_world_are_made_from_its_tables()
    {
        var world = new WorldTables([Sheet.Parse("trades.tsv", "id\tkey\tkind\tgives_en\tgives_ru\tvalues\n7\tcook\tnpc\t{0}% soup\t{0} % супа\t20|40\n8\tking\tplayer\t$effect\t$effect\t1")]);
        // The kind picks the rows: the cook is an "npc" and the king a "player". The cook's values
        // "20|40" make two levels with the number set in for {0}, while the king's "$effect" is
        // replaced by the family's effect.
        var families = Sheet.Parse("f.tsv", "key\ttable\tcolumn\tkind\teffect\tnote\ntrade<id>.level<level>\ttrades\tgives\tnpc\t\t\nstate_<key>\ttrades\tgives\tplayer\t{0}\t");

        var english = TextTables.FromWorld(families, world).Select(wording => $"{wording.Key}={wording.Texts[Language.All[0]]}");

        Assert.Equal(["trade7.level1=20% soup", "trade7.level2=40% soup", "state_king={0}"], english);
    }
}
