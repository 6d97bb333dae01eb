/*
 * Turns lifecycle hooks into lines such as "Door created" that tests compare in order. Put fills
 * in the list and the actions while the object is inactive, then restores its former state. The
 * hooks pass their words to Tell, which adds the line and runs the action kept under that word.
 */
using Ostrel.Engine;

namespace Ostrel.Tests.Objects;

/// <summary>Writes down each of its hooks, and does what a test wants in it.</summary>
internal sealed class Teller : Component
{
    public List<string> Story { get; set; } = [];
    public Dictionary<string, Action<Teller>> On { get; } = [];

    public static Teller Put(SceneObject on, List<string>? story = null, params (string Hook, Action<Teller> Does)[] does)
    {
        var wasActive = on.Active;
        on.Active = false; // so that it is told before its first hook
        var teller = on.Add<Teller>();
        if (story != null) teller.Story = story;
        foreach (var (hook, act) in does) teller.On[hook] = act;
        // On an active object, created and enabled come inside this assignment; an inactive one
        // stays asleep.
        on.Active = wasActive;
        return teller;
    }

    private void Tell(string hook)
    {
        Story.Add($"{Object.Name} {hook}");
        On.GetValueOrDefault(hook)?.Invoke(this);
    }

    protected override void OnCreated() => Tell("created");
    protected override void OnEnabled() => Tell("enabled");
    protected override void OnStarted() => Tell("started");
    protected override void OnUpdate() => Tell("updated");
    protected override void OnLateUpdate() => Tell("updated late");
    protected override void OnDisabled() => Tell("disabled");
    /// <summary>
    /// The parent's name is part of the key, so an action has to be registered as, say, "destroyed
    /// under Canvas".
    /// </summary>
    protected override void OnDestroyed() => Tell($"destroyed under {Object.Parent?.Name ?? "the root"}");
}
