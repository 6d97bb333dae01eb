/*
 * Turns a tagged text into plain letters with a list of marked parts, and helps callers join texts
 * without their tags running into each other. Read walks the text once: at a '<', Tag.TryRead cuts
 * out a tag by its form, IsKnown checks its name and value, and Change adds its effect to the
 * marks in force. Close uses the same two checks to find what is still open. The order matters,
 * since Change relies on values that IsKnown has already accepted.
 */
using System.Globalization;
using System.Text;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Tags in texts: b, i, u, size=n%, align="left" "center" or "right", br, color=#RRGGBB or a name, link=id,
/// sprite name="…", lt for "&lt;" itself. What is not closed ends with the text; what is not known is shown as it stands.
/// </summary>
public static class Markup
{
    /// <summary>
    /// An opening tag met while 32 are open is swallowed: it is not shown and changes no marks.
    /// </summary>
    private const int DeepestNesting = 32;

    private static readonly Dictionary<string, Colour> Colours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Colour.Black, ["white"] = Colour.White, ["red"] = Colour.Parse("FF0000"), ["green"] = Colour.Parse("008000"),
        ["blue"] = Colour.Parse("0000FF"), ["yellow"] = Colour.Parse("FFFF00"), ["orange"] = Colour.Parse("FF8000"),
        ["purple"] = Colour.Parse("A020F0"), ["grey"] = Colour.Parse("808080"), ["gray"] = Colour.Parse("808080"), ["lime"] = Colour.Parse("00FF00"),
    };

    /// <summary>Text that is shown exactly as it stands, whatever tags are in it: for everything that other players wrote.</summary>
    public static string Escape(string text) => text.Replace("<", "<lt>", StringComparison.Ordinal);

    /// <summary>A text that can be put before others: what it leaves open ends with it.</summary>
    public static string Close(string text)
    {
        // Names of the tags still open, outermost first. For "<b><i>x" it holds b and i, and
        // "</i></b>" is appended, innermost first.
        List<string> open = [];
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            if (!Tag.TryRead(text, at, out var tag) || !IsKnown(tag)) continue;
            if (!tag.Closes && !IsSingle(tag.Name)) open.Add(tag.Name);
            else if (tag.Closes && open.LastIndexOf(tag.Name) is >= 0 and var i) open.RemoveAt(i);
        }
        return open.Count == 0 ? text : text + string.Concat(Enumerable.Reverse(open).Select(name => $"</{name}>"));
    }

    /// <summary>
    /// Fills the given MarkedText anew. Parts start at positions in the shown text, not in the
    /// tagged one: "a&lt;b&gt;c" gives "ac" with parts at 0 and 1.
    /// </summary>
    internal static void Read(string text, MarkedText into)
    {
        // This also lays down the unmarked part at 0, without which Begin would fail, as it looks
        // at the last part.
        into.Clear();
        var shown = new StringBuilder(text.Length);
        List<(string Tag, Marks Before)> open = [];
        var marks = Marks.None;
        for (var at = 0; at < text.Length; at++)
        {
            if (text[at] != '<' || !Tag.TryRead(text, at, out var tag) || !IsKnown(tag))
            {
                // Of a '<' that begins no known tag only that one sign is shown, and reading goes
                // on right behind it, so a tag further in is still found.
                if (text[at] != '\r') shown.Append(text[at]);
                continue;
            }
            // The loop adds one, which lands on the letter after the '>'.
            at = tag.End - 1;
            if (tag.Name is "lt") shown.Append('<');
            else if (tag.Name is "br") shown.Append('\n');
            else if (tag.Name is "sprite")
            {
                // A sprite is a part of its own, one letter long. The second Begin brings back the
                // marks around it, or the words that follow would carry the sprite too.
                into.Begin(shown.Length, marks with { Sprite = tag.Value });
                shown.Append(MarkedText.SpriteLetter);
                into.Begin(shown.Length, marks);
            }
            else if (!tag.Closes && open.Count < DeepestNesting)
            {
                open.Add((tag.Name, marks));
                into.Begin(shown.Length, marks = Change(marks, tag));
            }
            else if (tag.Closes && open.FindLastIndex(one => one.Tag == tag.Name) is >= 0 and var i)
            {
                // Closing a tag also closes what was opened inside it: in "<b><i>x</b>y" the y is
                // plain, and a later "</i>" finds no opener and vanishes.
                marks = open[i].Before;
                open.RemoveRange(i, open.Count - i);
                into.Begin(shown.Length, marks);
            }
        }
        into.Text = shown.ToString();
    }

    /// <summary>
    /// Takes only opening tags that passed IsKnown, so values are not checked again and the last
    /// case can only be a link. Nested sizes multiply: 50% within 50% gives 0.25, as the limits
    /// hold for each tag and not for the product.
    /// </summary>
    private static Marks Change(Marks marks, Tag tag) => tag.Name switch
    {
        "b" => marks with { Bold = true },
        "i" => marks with { Slanted = true },
        "u" => marks with { Underlined = true },
        "size" => marks with { Size = marks.Size * SizeOf(tag.Value)!.Value },
        "align" => marks with { Align = AlignOf(tag.Value) },
        "color" => marks with { Colour = ColourOf(tag.Value) },
        _ => marks with { Link = tag.Value },
    };

    /// <summary>
    /// These open nothing. If br counted as open, Close would append "&lt;/br&gt;", which Read
    /// takes for another line break.
    /// </summary>
    private static bool IsSingle(string name) => name is "br" or "sprite" or "lt";

    /// <summary>
    /// Closing tags pass without a value, since TryRead refuses them one.
    /// </summary>
    private static bool IsKnown(in Tag tag) => tag.Name switch
    {
        "b" or "i" or "u" or "br" => tag.Value == "",
        "lt" => tag is { Value: "", Closes: false },
        "sprite" => !tag.Closes && tag.Value != "",
        "size" => tag.Closes || SizeOf(tag.Value) != null,
        "align" => tag.Closes || AlignOf(tag.Value) != null,
        "color" => tag.Closes || ColourOf(tag.Value) != null,
        "link" => tag.Closes || tag.Value != "",
        _ => false,
    };

    /// <summary>
    /// NumberStyles.None takes digits alone, so "-50%" is no size, and neither is a number too big
    /// for an int. 500% becomes 3 and 10% becomes 0.25.
    /// </summary>
    private static float? SizeOf(string value) =>
        value.EndsWith('%') && int.TryParse(value.AsSpan(0, value.Length - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var percent) ? Math.Clamp(percent, 25, 300) / 100f : null;

    /// <summary>
    /// Unlike the names of tags and colours, these must be in lower case.
    /// </summary>
    private static AlignX? AlignOf(string value) => value switch { "left" => AlignX.Left, "center" => AlignX.Middle, "right" => AlignX.Right, _ => null };

    private static Colour? ColourOf(string value) => Colours.TryGetValue(value, out var known) ? known : value.StartsWith('#') && Colour.TryParse(value, out var read) ? read : null;

    /// <summary>One tag as it stands in the text: &lt;name&gt;, &lt;/name&gt;, &lt;name=value&gt; or &lt;sprite name="value"/&gt;.</summary>
    private readonly record struct Tag(string Name, string Value, bool Closes, int End)
    {
        /// <summary>
        /// How far to look for the '&gt;', counted from the '&lt;'. It keeps a text full of lone
        /// '&lt;' from being searched to its end for each of them.
        /// </summary>
        private const int Longest = 200;

        public static bool TryRead(string text, int start, out Tag tag)
        {
            tag = default;
            var end = text.IndexOf('>', start, Math.Min(Longest, text.Length - start));
            if (end < 0) return false;
            var inside = text.AsSpan(start + 1, end - start - 1).Trim();
            var closes = inside.StartsWith("/");
            // Drops the slash of "</b>" and that of "<br/>" alike, so closes has to be read
            // before.
            inside = inside.TrimStart('/').TrimEnd('/').TrimEnd();
            var length = 0;
            while (length < inside.Length && char.IsAsciiLetter(inside[length])) length++;
            var name = inside[..length].ToString().ToLowerInvariant();
            var rest = inside[length..].Trim();
            if (name == "sprite" && rest.StartsWith("name")) rest = rest[4..].TrimStart();
            // Behind the name only "=value" may follow, and behind a closing one nothing: "<b1>"
            // and "</size=50%>" are no tags.
            if (rest.Length > 0 && rest[0] != '=' || closes && rest.Length > 0) return false;
            tag = new(name, rest.TrimStart('=').Trim().Trim('"').Trim('\'').ToString(), closes, end + 1);
            return true;
        }
    }
}
