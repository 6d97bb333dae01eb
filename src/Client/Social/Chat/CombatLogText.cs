using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ostrel.Client.Social;

/// <summary>The story of a fight comes with marks of its own: spells, skills, things and fighters each have a class.</summary>
internal static partial class CombatLogText
{
    private const string LineBreak = "<br>";

    private static readonly Dictionary<string, (string Opens, string Closes)> Styles = new(StringComparer.Ordinal)
    {
        ["cs"] = ("<i><color=#00D8FF>", "</color></i>"), // a spell
        ["ca"] = ("<i><color=#8BFFC2>", "</color></i>"), // a skill
        ["ce"] = ("<i><color=#D8C5FF>", "</color></i>"), // an enchantment
        ["ct"] = ("<b><color=#FF8383>", "</color></b>"), // the next round
        ["ut"] = ("<color=#DCAFFF>", "</color>"), // a thing is used
        ["cq"] = ("<color=#DCAFFF>", "</color>"),
        ["cd"] = ("<color=#00C232>", "</color>"), // a dodge
    };

    /// <param name="nameOf">Writes a fighter by his id and name.</param>
    public static string Read(string text, Func<int, string, string> nameOf)
    {
        if (text.EndsWith(LineBreak, StringComparison.Ordinal)) text = text[..^LineBreak.Length];
        var (line, closes) = (new StringBuilder(), "");
        var pieces = new Queue<string>(Marks().Split(text));
        while (pieces.TryDequeue(out var piece))
        {
            if (Styles.TryGetValue(piece, out var style)) closes = style.Closes;
            line.Append(piece switch
            {
                _ when style.Opens is not null => style.Opens,
                "cu" => Fighter(pieces, nameOf),
                "</span>" => closes,
                "br" => "\n",
                _ => piece,
            });
        }
        return line.ToString();
    }

    private static string Fighter(Queue<string> pieces, Func<int, string, string> nameOf)
    {
        if (!int.TryParse(Next(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id)) return "";
        var name = nameOf(id, Next());
        Next(); // the end of the mark
        return name;

        string Next()
        {
            while (pieces.TryDequeue(out var piece))
                if (piece != "") return piece;
            return "";
        }
    }

    [GeneratedRegex(@"(?:<span\s*class='(\w{1,2})'\s*(?:data-id='(-?\d+)'){0,1}>)|(</span>)|<(br)>", RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex Marks();
}
