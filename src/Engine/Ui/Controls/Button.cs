using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>Does something when it is clicked, or when Return is pressed while it is selected.</summary>
public sealed class Button : Control, IClickHandler
{
    /// <summary>Set it to null to get rid of all handlers.</summary>
    public Action? Clicked { get; set; }

    /// <summary>For buttons after which another one stands in the same place: the second half of a double click was not meant for that.</summary>
    public bool TakesDoubleClickAsOne { get; set; }

    /// <summary>Acts as if it had been clicked: not at all when it can't be used.</summary>
    public void Click()
    {
        if (IsUsable) Tell(Clicked);
    }

    bool IClickHandler.WantsClick => Clicked is not null;

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && !(TakesDoubleClickAsOne && e.Clicks % 2 == 0)) Click();
    }
}
