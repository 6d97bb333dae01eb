using System.Globalization;

namespace Ostrel.Engine.Ui;

/// <summary>
/// A text that is being written: caret, selection, and what can be undone. It knows no keys and no screen. Places count
/// characters; a letter of several characters is never parted.
/// </summary>
internal sealed class TextEditor
{
    private readonly record struct Version(string Text, int Caret, int Anchor);
    private enum Edit { None, Typing, Deleting, Other }

    private const int MostVersions = 200;
    private readonly List<Version> _undo = [], _redo = [];
    private Edit _last;

    public string Text { get; private set; } = "";

    /// <summary>Jumps over words go to the ends of the text: they would tell where the words of a password are.</summary>
    public bool HidesWords { get; set; }

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; where the caret is when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public string Selected => Text[From..To];

    /// <summary>Begins anew with another text. The caret stays if it can.</summary>
    public void Set(string text)
    {
        (Text, Caret) = (text, Math.Min(Caret, text.Length));
        Anchor = Caret;
        _undo.Clear();
        _redo.Clear();
        _last = Edit.None;
    }

    // The caret

    public void MoveTo(int place, bool select = false)
    {
        Caret = WholeLetters(Text, Math.Clamp(place, 0, Text.Length));
        if (!select) Anchor = Caret;
        _last = Edit.None;
    }

    /// <summary>Moves the caret by a letter or word. Without <paramref name="select"/>, a selection is left at that end.</summary>
    public void Move(int way, bool words, bool select)
    {
        if (!select && !words && From != To) MoveTo(way < 0 ? From : To);
        else MoveTo(Next(way, words), select);
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWord(int at)
    {
        var (from, to) = (at, at);
        while (from > 0 && IsWord(Text[from - 1])) from--;
        while (to < Text.Length && IsWord(Text[to])) to++;
        (Anchor, Caret) = (from, to);
    }

    // Changes

    /// <summary>Puts this in the place of the selection, as far as the limit allows.</summary>
    public void Insert(string text, int limit, bool typed = false)
    {
        var room = limit - (Text.Length - (To - From));
        if (text.Length > room) text = text[..WholeLetters(text, Math.Max(0, room))];
        if (text.Length == 0 && From == To) return;
        Keep(typed && From == To ? Edit.Typing : Edit.Other);
        Replace(From, To, text);
    }

    /// <summary>Deletes the selection, or else one letter or word.</summary>
    public void Delete(int way, bool words)
    {
        var other = From != To ? Anchor : Next(way, words);
        if (other == Caret) return;
        Keep(From != To || words ? Edit.Other : Edit.Deleting);
        Replace(Math.Min(Caret, other), Math.Max(Caret, other), "");
    }

    public void Undo() => Go(_undo, _redo);
    public void Redo() => Go(_redo, _undo);

    private void Replace(int from, int to, string text)
    {
        Text = string.Concat(Text.AsSpan(0, from), text, Text.AsSpan(to));
        Caret = Anchor = from + text.Length;
    }

    /// <summary>Letters typed or deleted one after the other are undone together.</summary>
    private void Keep(Edit edit)
    {
        _redo.Clear();
        if (edit == _last && edit != Edit.Other) return;
        _last = edit;
        _undo.Add(new(Text, Caret, Anchor));
        if (_undo.Count > MostVersions) _undo.RemoveAt(0);
    }

    private void Go(List<Version> from, List<Version> to)
    {
        if (from.Count == 0) return;
        to.Add(new(Text, Caret, Anchor));
        (Text, Caret, Anchor) = from[^1];
        from.RemoveAt(from.Count - 1);
        _last = Edit.None;
    }

    // Letters and words

    private int Next(int way, bool words)
    {
        var at = Caret;
        if (words && HidesWords) return way > 0 ? Text.Length : 0;
        if (way > 0)
        {
            if (!words) return at + StringInfo.GetNextTextElementLength(Text, at);
            while (at < Text.Length && IsWord(Text[at])) at++;
            while (at < Text.Length && !IsWord(Text[at])) at++;
            return at;
        }
        if (!words) return at == 0 ? 0 : WholeLetters(Text, at - 1);
        while (at > 0 && !IsWord(Text[at - 1])) at--;
        while (at > 0 && IsWord(Text[at - 1])) at--;
        return at;
    }

    /// <summary>The last end of a letter at or before this place.</summary>
    private static int WholeLetters(string text, int place)
    {
        var at = 0;
        while (at < place && at + StringInfo.GetNextTextElementLength(text, at) is var next && next <= place) at = next;
        return at;
    }

    private static bool IsWord(char letter) => char.IsLetterOrDigit(letter) || letter == '_' || char.IsSurrogate(letter);
}
