namespace Ostrel.Client.Interface;

/// <summary>How each open dialog is closed, in the order in which they were shown.</summary>
public sealed class ModalDialogList
{
    private readonly List<Action> _dialogsCloseMethodsStack = [];

    public void Add(Action close) => _dialogsCloseMethodsStack.Add(close);
    public void Remove(Action close) => _dialogsCloseMethodsStack.Remove(close);
    public Action GetTop() => _dialogsCloseMethodsStack[^1];
    public Action GetBottom() => _dialogsCloseMethodsStack[0];
    public int GetCount() => _dialogsCloseMethodsStack.Count;
    public bool IsEmpty() => _dialogsCloseMethodsStack.Count == 0;
    public void Clear() => _dialogsCloseMethodsStack.Clear();
}
