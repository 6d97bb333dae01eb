namespace Ostrel.Engine.Input;

/// <summary>The window, as far as the game needs it. A test has one of its own.</summary>
public interface IScreen
{
    /// <summary>The drawing surface in pixels.</summary>
    Vector2 Size { get; }

    /// <summary>Pixels to an inch; 0 when the system doesn't know.</summary>
    float Density { get; }

    string Clipboard { get; set; }

    /// <summary>Without a border over the whole monitor on which the window is.</summary>
    bool FullScreen { get; set; }

    /// <summary>The largest that a window can be on its monitor, in pixels.</summary>
    Vector2 Room => Size;

    /// <summary>Gives the window another size, in pixels, in the middle of its monitor. It has it a moment later.</summary>
    void Resize(Vector2 pixels) { }

    /// <summary>What is printed on the key in the player's present layout: "Й" on a Russian Q.</summary>
    string LabelOf(Key key);

    /// <summary>Text events come only between these two. Input methods show their list below the caret (pixels from the upper left).</summary>
    void EditText(Vector2 caret, float lineHeight);
    void EndText();

    /// <summary>The letters of the present events have come as text, too. They haven't in the frame in which a field is chosen.</summary>
    bool GivesText => true;

    /// <summary>How the pointer looks from now on. A screen without a pointer has nothing to show.</summary>
    void ShowPointer(PointerShape shape) { }

    /// <summary>Ends the game after this frame.</summary>
    void Close() { }

    /// <summary>Adds everything since the last call, in the order in which it happened.</summary>
    void TakeEvents(List<InputEvent> events);
}

public enum PointerShape { Arrow, Hand, Text, Wait, Move, Forbidden }
