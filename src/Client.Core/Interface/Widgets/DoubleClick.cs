using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Hears double clicks on its object, which still hears the first click of the two. A right click is a short way to say the same.</summary>
public sealed class DoubleClick : Component, IDoubleClickHandler, IClickHandler
{
    public Action? Clicked { get; set; }

    void IDoubleClickHandler.OnDoubleClick(PointerEvent e) => Clicked?.Invoke();

    /// <summary>What is on the object knows whether there is anything to click.</summary>
    bool IClickHandler.WantsClick => false;

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button != PointerButton.Right) return;
        Stage.Service<PointerSystem>().Click(Object);
        Clicked?.Invoke();
    }
}
