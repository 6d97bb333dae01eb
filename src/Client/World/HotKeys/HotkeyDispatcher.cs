using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>
/// Knows which key does what, keeps the player's changes, and clicks the button of a pressed key. It hears what fields and
/// dialogs leave over.
/// </summary>
public sealed class HotkeyDispatcher : Component, IKeyHandler
{
    private const Modifiers Shortcuts = Modifiers.Control | Modifiers.Alt | Modifiers.System;

    private readonly List<(EHotkeyActions Action, HotkeyHandler Handler)> _handlers = [];
    private HotkeyEntry[] _hotKeys = [.. HotkeyMapping.Hotkeys];

    /// <summary>One for each action, in the order of <see cref="HotkeyMapping"/>.</summary>
    public IReadOnlyList<HotkeyEntry> HotKeys => _hotKeys;

    public Key? GetKeyCodeByAction(EHotkeyActions action) => Array.Find(_hotKeys, entry => entry.ActionType == action) is { KeyCode: not Key.None } found ? found.KeyCode : null;

    /// <summary>Takes and stores what differs from the present keys.</summary>
    /// <param name="entries">In the order of <see cref="HotKeys"/>.</param>
    public void UpdateHotkeys(IReadOnlyList<HotkeyEntry> entries)
    {
        for (var i = 0; i < _hotKeys.Length; i++)
        {
            if (_hotKeys[i] == entries[i]) continue;
            _hotKeys[i] = entries[i];
            this.Resolve<PlayerPrefsUtils>().SaveKeyMapping($"{entries[i].ActionType}", $"{entries[i].KeyCode}");
        }
    }

    /// <summary>A button that does this from now on. A later one takes its place for as long as it is there.</summary>
    public void RegisterHandler(EHotkeyActions action, HotkeyHandler handler) => _handlers.Add((action, handler));

    public void ClearHandler(EHotkeyActions action, HotkeyHandler handler) => _handlers.Remove((action, handler));

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false } pressed || (pressed.Modifiers & Shortcuts) != 0) return false;
        if (this.Resolve<ISceneLoader>().IsAppearing) return false; // the new place can't be seen yet
        foreach (var (action, key) in _hotKeys)
            if (key == pressed.Key && _handlers.FindLast(one => one.Action == action).Handler is { } handler) return handler.MakeAction();
        return false;
    }

    protected override void OnCreated() => Stage.Container().RegisterInstance(this);

    protected override void OnStarted()
    {
        var prefs = this.Resolve<PlayerPrefsUtils>();
        _hotKeys = [.. HotkeyMapping.Hotkeys.Select(entry =>
            Enum.TryParse<Key>(prefs.GetKeyMapping($"{entry.ActionType}"), out var key) && Enum.IsDefined(key) && key != Key.None ? entry with { KeyCode = key } : entry)];
        Stage.Optional<PointerSystem>()?.Keys.Listen(this);
    }
}
