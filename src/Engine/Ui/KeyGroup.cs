namespace Ostrel.Engine.Ui;

/// <summary>A list, a row of tabs: one stop on the way of the Tab key. In it arrows go where they point.</summary>
public sealed class KeyGroup : Component
{
    /// <summary>Where Tab enters it. Without one it is the control that is chosen, or the first that can be used.</summary>
    public Func<SceneObject?>? Entry { get; set; }

    /// <summary>Tab stops at each of its controls before it leaves: it is no list, but a part of the window that is read by itself.</summary>
    public bool StopsAtEach { get; set; }

    /// <summary>Tab comes here after all else in the window: it is not what the window is for.</summary>
    public bool IsLast { get; set; }
}

/// <summary>Says why its control can't be used, or what belongs there: the keyboard stops there, too.</summary>
public interface IExplanation
{
    bool HasWords { get; }
}

/// <summary>The keyboard has come to the object, or has left it, while the player moves about by keys.</summary>
public interface IFocusHandler
{
    void OnFocus();
    void OnFocusLost();
}
