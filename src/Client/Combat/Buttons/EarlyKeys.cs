using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>
/// Whoever asks for a fan while the others still walk gets it with the next phase, if that comes soon. And a Return right behind anything that
/// he has done for his fight, in vain or not, or behind a fan that has closed, was meant for a question that isn't there.
/// </summary>
internal sealed class EarlyKeys : Component, IKeyHandler
{
    private const double SecondsToWait = 3;

    private (Key Key, double At)? _last;

    public ConfirmActionDialog Question { get; set; } = null!;

    private PointerSystem? Pointer => Stage.Optional<PointerSystem>();

    /// <summary>The phase has begun.</summary>
    public void Repeat(IEnumerable<SimpleSectorButtonSelector> fans)
    {
        var last = _last;
        _last = null;
        if (last is not { } early || Stage.Time.Watched - early.At > SecondsToWait) return;
        foreach (var fan in fans)
            if (fan.Object.Get<HotkeyHandler>() is { } key && this.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(key.Action) == early.Key) key.MakeAction();
    }

    /// <summary>It hears only keys that nobody else has taken.</summary>
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key }) return false;
        _last = (key, Stage.Time.Watched);
        if (key is not (Key.Enter or Key.PadEnter or Key.Escape)) Question.Miss();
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
