using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>
/// Whoever asks for a fan while the others still walk gets it with the next phase, if that comes soon, and a Return behind it was meant for
/// what he would have chosen there. It hears only keys that nobody else has taken.
/// </summary>
internal sealed class EarlyKeys : Component, IKeyHandler
{
    private const double SecondsToWait = 3;

    private (Key Key, double At)? _last;

    public ConfirmActionDialog Question { get; set; } = null!;

    /// <summary>The phase has begun.</summary>
    public void Repeat(IEnumerable<SimpleSectorButtonSelector> fans)
    {
        var last = _last;
        _last = null;
        if (last is not { } early || Stage.Time.Watched - early.At > SecondsToWait) return;
        foreach (var fan in fans)
            if (fan.Object.Get<HotkeyHandler>() is { } key && this.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(key.Action) == early.Key) key.MakeAction();
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: var key }) return false;
        _last = (key, Stage.Time.Watched);
        if (key is not (Key.Enter or Key.PadEnter or Key.Escape)) Question.Miss();
        return false;
    }

    protected override void OnStarted() => Stage.Optional<PointerSystem>()?.Keys.ListenLast(this);
}
