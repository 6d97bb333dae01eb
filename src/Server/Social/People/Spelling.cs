/*
 * Reduces a name to a rough Latin sound, so that spellings in two alphabets can be compared.
 */
namespace Ostrel.Server;

/// <summary>Names in either alphabet.</summary>
internal static class Spelling
{
    private const string Russian = "абвгдеёжзийклмнопрстуфхцчшщъыьэюя";

    /// <summary>
    /// One entry for each letter of Russian, in the same order; an empty entry drops the letter.
    /// </summary>
    private static readonly string[] Latin = "a,b,v,g,d,e,e,zh,z,i,i,k,l,m,n,o,p,r,s,t,u,f,h,ts,ch,sh,shch,,i,,e,iu,ia".Split(',');

    /// <summary>The same for "Ксения", "Ksenia" and "kseniya".</summary>
    public static string Sound(string name)
    {
        var latin = string.Concat(name.Trim().ToLowerInvariant().Select(static letter => Russian.IndexOf(letter) is >= 0 and var i ? Latin[i] : $"{letter}"));
        // The order counts: in "kseniya" y must become i before "ii" shrinks, which gives
        // "ksenia".
        return latin.Replace('y', 'i').Replace("ii", "i", StringComparison.Ordinal).Replace("kh", "h", StringComparison.Ordinal).Replace("th", "t", StringComparison.Ordinal);
    }
}
