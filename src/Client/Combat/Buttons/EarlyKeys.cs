using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>Whoever asks for a fan while the others still walk gets it with the next phase, if that comes soon.</summary>
internal sealed class EarlyKeys : Component, IKeyHandler
{
    private const double SecondsToWait = 3;

    private (Key Key, double At)? _last;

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
        if (e is KeyPressed { Repeated: false, Key: var key }) _last = (key, Stage.Time.Watched);
        return false;
    }

    protected override void OnStarted() => Stage.Optional<PointerSystem>()?.Keys.ListenLast(this);
}
