using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// All that is open: which dialog lies on top and hears keys, and what is hidden meanwhile. Dialogs enter and leave it by themselves. Those
/// that are closed together also leave word how, in the order in which they were shown.
/// </summary>
public sealed class ModalDialogList
{
    private readonly List<Action> _dialogsCloseMethodsStack = [];
    private readonly List<IDialog> _open = [];

    /// <summary>The highest dialog that hears keys, of equals the newest: Esc closes it, and Return presses its main button. Null without one.</summary>
    public IDialog? Top => _open.Where(static dialog => dialog.HearsKeys).OrderBy(static dialog => Canvas.Of(dialog.SceneObject)?.Order).LastOrDefault();

    /// <summary>A large window stands in place of the scene, which is switched off.</summary>
    public bool HidesScene => Maker.IsAlive();

    /// <summary>A dialog hides or darkens the scene, to be read.</summary>
    public bool CoversScene => HidesScene || _open.Exists(static dialog => dialog.SceneObject is { ActiveInTree: true } on && on.Children.Any(static child => child.Get<DialogGround>() is { IsEmpty: false }));

    /// <summary>The open context menu; null for none.</summary>
    public ContextMenu? Menu { get; internal set; }

    /// <summary>Has switched the scene off, and brings it back.</summary>
    internal BackgroundScreenshotMaker? Maker { get; set; }

    internal void Enter(IDialog dialog) => _open.Add(dialog);
    internal void Leave(IDialog dialog) => _open.Remove(dialog);

    public void Add(Action close) => _dialogsCloseMethodsStack.Add(close);
    public void Remove(Action close) => _dialogsCloseMethodsStack.Remove(close);
    public Action GetTop() => _dialogsCloseMethodsStack[^1];
    public Action GetBottom() => _dialogsCloseMethodsStack[0];
    public int GetCount() => _dialogsCloseMethodsStack.Count;
    public bool IsEmpty() => _dialogsCloseMethodsStack.Count == 0;
    public void Clear() => _dialogsCloseMethodsStack.Clear();
}
