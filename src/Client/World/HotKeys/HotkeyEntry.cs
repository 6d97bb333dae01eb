using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

public enum EHotkeyActions { Chat = 1, Inventory, DailyTasks, Journey, Potions, Map, Attack, Tricks, Magic, Things, Skills, Phase, MoveMode }

/// <summary>What a key does. Keys are places on the keyboard, so they stay where they are in every layout.</summary>
public readonly record struct HotkeyEntry(EHotkeyActions ActionType, Key KeyCode);

/// <summary>How the keys lie until the player changes them, in the order in which they are shown.</summary>
public static class HotkeyMapping
{
    public static readonly IReadOnlyList<HotkeyEntry> Hotkeys =
    [
        new(EHotkeyActions.Chat, Key.C), new(EHotkeyActions.Inventory, Key.B), new(EHotkeyActions.DailyTasks, Key.T),
        new(EHotkeyActions.Journey, Key.V), new(EHotkeyActions.Potions, Key.P), new(EHotkeyActions.Map, Key.M), new(EHotkeyActions.Attack, Key.A),
        new(EHotkeyActions.Tricks, Key.Q), new(EHotkeyActions.Magic, Key.W), new(EHotkeyActions.Things, Key.E), new(EHotkeyActions.Skills, Key.R),
        new(EHotkeyActions.Phase, Key.Space), new(EHotkeyActions.MoveMode, Key.G),
    ];
}
