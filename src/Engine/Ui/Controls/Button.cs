using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>Does something when it is clicked, or when Return is pressed while it is selected.</summary>
public sealed class Button : Control, IClickHandler
{
    /// <summary>Set it to null to get rid of all handlers.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Acts as if it had been clicked: not at all when it can't be used.</summary>
    public void Click()
    {
        if (IsUsable) Tell(Clicked);
    }

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Click();
    }
}
