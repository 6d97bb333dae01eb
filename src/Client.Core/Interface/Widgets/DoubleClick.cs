using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Hears double clicks on its object, which still hears the first click of the two.</summary>
public sealed class DoubleClick : Component, IDoubleClickHandler
{
    public Action? Clicked { get; set; }

    void IDoubleClickHandler.OnDoubleClick(PointerEvent e) => Clicked?.Invoke();
}
