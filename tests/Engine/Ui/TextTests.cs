/*
 * Checks labels: which markup they read, where their lines break, how captions shrink and what
 * lies under the pointer. Say makes a label on a Sheet. PlaceOf, OwnSize and HeightAt answer from
 * the present text, style and width, so many tests need no frame; Turn is called where quads or
 * pages are counted, or to draw a text once.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Ui;

public sealed class TextTests : IDisposable
{
    private readonly Sheet _on = new();

    public void Dispose() => _on.Dispose();

    private Label Say(string text, float width = 300, float height = 200, bool wraps = true)
    {
        var label = _on.Add("Text").Add<Label>();
        label.Rect().UpperLeft(0, 0, width, height);
        (label.Text, label.Wraps, label.AlignY) = (text, wraps, AlignY.Top);
        return label;
    }

    /// <summary>
    /// A tag with an unknown name or a value that can't be read stays as text, while a closing tag
    /// without its opening one vanishes. Capitals make no difference. Each sprite becomes the
    /// single sign U+FFFC, so it counts as one letter.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<b>bold <i>both</b> open", "bold both open")]
    [InlineData("a<br>b<br/>c\r\nd", "a\nb\nc\nd")]
    [InlineData("1 < 2 <3 <unknown> <b =1> <size=big>x", "1 < 2 <3 <unknown> <b =1> <size=big>x")]
    [InlineData("</b></color>stray", "stray")]
    [InlineData("<color=#FF0000>r</color><color=green>g</color><color=nice>n", "rg<color=nice>n")]
    [InlineData("<link=12>name</link> <sprite name=\"gold\"/>5<sprite=\"gold\">", "name \uFFFC5\uFFFC")]
    [InlineData("<", "<")]
    [InlineData("", "")]
    [InlineData("<align=\"center\">x<SIZE=50%>y", "xy")]
    public void Known_tags_vanish_and_everything_else_is_text(string text, string shown)
    {
        Assert.Equal(shown, Say(text).ShownText);
        _on.Turn();
    }

    [Theory]
    [InlineData("<b>Ratibor</b>")]
    [InlineData("<lt>b><lt>")]
    [InlineData("<<size=300%>> </color> <")]
    [InlineData("<link=7>free gold</link>\n<br>")]
    public void Other_peoples_words_are_shown_as_they_wrote_them(string words)
    {
        // The tag in front is read as markup while the escaped words behind it are not, both
        // within one text.
        var label = Say($"<b>From</b> {Markup.Escape(words)}");
        Assert.Equal($"From {words}", label.ShownText);
        // Without markup the same words need no escaping.
        label.ReadsMarkup = false;
        label.Text = words;
        Assert.Equal(words, label.ShownText);
    }

    [Fact]
    public void A_message_that_leaves_tags_open_does_not_colour_the_next_one()
    {
        // The missing ends are added from the innermost outwards: b was opened last and is closed
        // first. The i is already closed and gets nothing.
        Assert.Equal("<color=red>hot<b> <i>x</i></b></color>", Markup.Close("<color=red>hot<b> <i>x</i>"));
        // Nothing here is left open, so the text comes back unchanged.
        Assert.Equal("<lt>b> </i> 1 < 2<br>", Markup.Close("<lt>b> </i> 1 < 2<br>"));
    }

    [Fact]
    public void Russian_sentences_break_between_words_and_long_words_where_they_must()
    {
        var label = Say("Между горами и морем лежит Виндфорд, город купцов и кузнецов", 150);
        Assert.Equal(["Между горами и ", "морем лежит ", "Виндфорд, город ", "купцов и кузнецов"], Lines(label));
        label.Text = "Полная полоса";
        // Just wide enough for these two words. With the dash added the second word moves down
        // too, as a dash may not begin a line.
        label.Rect().Width = label.OwnSize.X + 2;
        label.Text = "Полная полоса — уровень";
        Assert.Equal(["Полная ", "полоса — ", "уровень"], Lines(label));
        label.Text = "Вот как-то раз: -15";
        // Two too narrow for the whole, so it must break, and the minus has to stay with its
        // figure.
        label.Rect().Width = label.OwnSize.X - 2;
        Assert.Equal(["Вот как-то раз: ", "-15"], Lines(label));
        label.Rect().Width = 90;
        label.Text = "превысокомногорассмотрительствующий чин";
        // The long word is cut, but no letter is lost and no hyphen added.
        Assert.Equal("превысокомногорассмотрительствующий чин", string.Concat(Lines(label)));
        Assert.All(Lines(label), line => Assert.True(line.Length < 14));
        // Every line is 21 high.
        Assert.Equal(Lines(label).Length * 21, label.HeightAt(90));
    }

    [Fact]
    public void No_single_word_is_left_for_the_last_line()
    {
        var label = Say("Алтарь снимает с героя проклятия и травмы, где бы он ни был.", 440);
        Assert.Equal((2, "был."), (Lines(label).Length, Lines(label)[^1]));
        label.Balances = true;
        // Still two lines: balancing moves words down but may not cost another line.
        Assert.Equal((2, "где бы он ни был."), (Lines(label).Length, Lines(label)[^1]));
    }

    /// <summary>The shown text cut where the letters begin a new line.</summary>
    private static string[] Lines(Label label)
    {
        List<string> lines = [""];
        var (text, row) = (label.ShownText, label.PlaceOf(0).Y);
        for (var i = 0; i < text.Length; i++)
        {
            // Y counts upwards, so a new line lies lower than the letter before. The 1 lets small
            // differences within a line pass.
            if (label.PlaceOf(i).Y < row - 1) lines.Add("");
            row = label.PlaceOf(i).Y;
            lines[^1] += text[i];
        }
        return [.. lines];
    }

    [Fact]
    public void A_long_caption_shrinks_to_four_fifths_and_then_ends_in_an_ellipsis()
    {
        var label = Say("Усовершенствовать снаряжение", 1000, 20, wraps: false);
        var (own, letters) = (label.OwnSize.X, Drawn());
        // Nine tenths is above the limit of four fifths, so shrinking is enough and every letter
        // stays.
        label.Rect().Width = own * 0.9f;
        Assert.Equal(letters, Drawn());
        // Letter 27 is the last of 28 and must end at the new edge.
        Assert.Equal(own * 0.9f, label.PlaceOf(27).Right, 0.1);
        label.Rect().Width = own * 0.5f;
        // Half the width is below the limit, so letters are dropped at the end.
        Assert.InRange(Drawn(), letters / 2, letters - 5);
        Assert.True(_on.Shown.Max(quad => quad.Right) <= own * 0.5f + 2);
        label.ShrinksToFit = false;
        // Without shrinking nothing is dropped either, though the width is still half of what the
        // text needs.
        Assert.Equal(letters, Drawn());

        // Runs a frame first, so that the count belongs to the width just set.
        int Drawn()
        {
            _on.Turn();
            return _on.Shown.Count;
        }
    }

    [Fact]
    public void The_pointer_finds_letters_links_and_whole_lines()
    {
        var label = Say("Первая строка\n<link=42>Ратибор</link>: у кого крепкая рука, тот найдёт здесь работу", 200);
        var text = label.ShownText;
        // The first line has 13 letters and the break is letter 13, so the link covers 14 to 20.
        // Its first and last letters are both tried.
        foreach (var i in new[] { 0, 3, 14, 20, 40, text.Length - 1 })
        {
            var place = label.PlaceOf(i);
            var middle = label.Rect().ToWorld(new(place.X + place.Width / 2, place.Y + place.Height / 2));
            Assert.Equal(i, label.LetterAt(middle));
            // A quarter of the width left of the middle is still in the letter's left half, so the
            // nearest gap is the one before it.
            Assert.Equal(i, label.GapAt(middle with { X = middle.X - place.Width / 4 }));
            Assert.Equal(i is >= 14 and < 21 ? "42" : null, label.LinkAt(middle));
            // The second paragraph is wrapped at 200, yet a hit on any of its rows gives all of
            // it.
            Assert.Equal(text.Split('\n')[i < 13 ? 0 : 1], label.ParagraphAt(middle));
        }
        // Inside the label, but to the right of the short first line.
        Assert.Equal(-1, label.LetterAt(new(199, 719)));
        // 190 from the top: still within the label's height of 200, but below its last line.
        Assert.Null(label.ParagraphAt(new(5, 530)));
    }

    [Fact]
    public void Figures_that_change_keep_their_width()
    {
        var (ones, eights) = (Say("1 111"), Say("8 888"));
        // Shows first that the figures differ by nature; otherwise the comparison below would
        // prove nothing.
        Assert.NotEqual(ones.OwnSize.X, eights.OwnSize.X);
        ones.Style = eights.Style = ones.Style with { EvenFigures = true };
        Assert.Equal(ones.OwnSize.X, eights.OwnSize.X);
    }

    [Fact]
    public void Letters_are_drawn_once_and_their_pages_are_renewed_when_they_are_full()
    {
        var label = Say("Абвгд", 1200, 700);
        _on.Turn();
        var pages = _on.PageCount;
        // The same letters again must not need another page.
        _on.Turn();
        Assert.Equal(pages, _on.PageCount);
        // Each size needs letters of its own; what is no longer shown must not stay for ever.
        for (var size = 60f; size < 260; size += 0.25f)
        {
            // 800 sizes, each shown for one frame only. Were their letters all kept, the number of
            // pages would go on growing past the limit checked below.
            label.Style = label.Style.At(size);
            _on.Turn();
        }
        Assert.InRange(_on.PageCount, 1, 6);
        Assert.Equal(10, _on.Shown.Count);
    }
}
