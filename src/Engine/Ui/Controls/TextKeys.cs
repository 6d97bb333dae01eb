/*
 * Maps key presses to calls on the editor, or on the field where limits, read-only state,
 * clipboard or submitting matter. TextField asks Press first and IsTyping only when Press returns
 * false, and redraws itself once a key is taken. Nothing here keeps state.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>What each key does in a text field.</summary>
internal static class TextKeys
{
    /// <summary>True when the key had a meaning.</summary>
    public static bool Press(TextField field, TextEditor editor, KeyPressed pressed)
    {
        var (control, shift) = (pressed.Modifiers.HasFlag(Modifiers.Control), pressed.Modifiers.HasFlag(Modifiers.Shift));
        switch (pressed.Key)
        {
            case Key.Left: editor.Move(-1, control, shift); return true;
            case Key.Right: editor.Move(1, control, shift); return true;
            case Key.Home: editor.MoveTo(control ? 0 : field.Page.LineStart(editor.Caret), shift); return true;
            case Key.End: editor.MoveTo(control ? editor.Text.Length : field.Page.LineEnd(editor.Caret), shift); return true;
            case Key.Up or Key.Down when field.Multiline:
                editor.MoveTo(field.Page.NextLine(editor.Caret, pressed.Key == Key.Up ? 1 : -1), shift);
                return true;
            case Key.Backspace: Delete(field, editor, -1, control); return true;
            case Key.Delete: Delete(field, editor, 1, control); return true;
            // Must stand before the plain case below: with Control held, Enter submits even a page
            // of several lines.
            case Key.Enter or Key.PadEnter when field.Multiline && !control: field.Enter("\n", typed: true); return true;
            case Key.Enter or Key.PadEnter: return field.Submit();
            // Without Control a letter gives false here, so that the field can go on to treat it
            // as typing.
            default: return control && Shortcut(field, editor, pressed.Letter, shift);
        }
    }

    /// <summary>Keys that write: while a text is edited, no other component hears them.</summary>
    public static bool IsTyping(Key key, Modifiers modifiers) =>
        (modifiers & (Modifiers.Control | Modifiers.Alt | Modifiers.System)) == 0 &&
        key is Key.LeftShift or Key.RightShift or >= Key.A and <= Key.Digit0 or >= Key.Space and <= Key.Slash or >= Key.PadDivide and <= Key.PadPlus or >= Key.Pad1 and <= Key.PadPeriod;

    private static void Delete(TextField field, TextEditor editor, int way, bool words)
    {
        // The editor knows nothing of read-only fields, so deleting has to be stopped here.
        if (!field.ReadOnly) editor.Delete(way, words);
    }

    private static bool Shortcut(TextField field, TextEditor editor, char letter, bool shift)
    {
        switch (letter)
        {
            case 'a': editor.SelectAll(); return true;
            case 'c': Copy(field, editor); return true;
            case 'x':
                // Copy succeeds only with a selection, and then the editor deletes that and
                // ignores the direction, hence 0. In a read-only field the text is copied but
                // stays.
                if (Copy(field, editor)) Delete(field, editor, 0, false);
                return true;
            // Not counted as typed, so a paste becomes an undo step of its own.
            case 'v': field.Enter(field.Clipboard, typed: false); return true;
            // Comes before the cases that undo and redo, which change the text without passing
            // through Enter or Delete. The key still counts as taken.
            case 'z' or 'y' when field.ReadOnly: return true;
            case 'y': editor.Redo(); return true;
            case 'z':
                if (shift) editor.Redo();
                else editor.Undo();
                return true;
            default: return false;
        }
    }

    private static bool Copy(TextField field, TextEditor editor)
    {
        // False also keeps a cut from deleting what never reached the clipboard, as in a password.
        if (field.Password || editor.From == editor.To) return false;
        field.Clipboard = editor.Selected;
        return true;
    }
}
