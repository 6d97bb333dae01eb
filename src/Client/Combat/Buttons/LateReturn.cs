using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>
/// Knows what the player has just done for his fight: a click, a key, a fan that has closed. A Return right behind that was meant for a question
/// which isn't there, and not for the chat.
/// </summary>
internal sealed class LateReturn : Component, IKeyHandler
{
    public ConfirmActionDialog Question { get; set; } = null!;

    private PointerSystem? Pointer => Stage.Optional<PointerSystem>();

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is KeyPressed { Repeated: false, Key: not (Key.Enter or Key.PadEnter or Key.Escape) }) Question.Miss();
        return false;
    }

    protected override void OnStarted()
    {
        foreach (var command in Object.Get<CombatCommandPanel>()!.All) command.OnBaseStateButtonClose += _ => Question.Miss();
        if (Pointer is not { } pointer) return;
        pointer.Keys.ListenLast(this);
        pointer.Pressed += OnPressed;
    }

    protected override void OnDestroyed()
    {
        if (Pointer is { } pointer) pointer.Pressed -= OnPressed;
    }

    /// <summary>A click in the chat isn't for the fight.</summary>
    private void OnPressed(PointerEvent e)
    {
        if (e.Over?.GetAbove<IDialog>() is null) Question.Miss();
    }
}
