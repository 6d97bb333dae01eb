/*
 * Plays the same round three times in one Journey and looks for what is left of it. Play takes the
 * hero through a fight, the smithy, the way back and the inventory, and returns weak references to
 * the scene roots it met. Objects that persist between scenes are checked by number, through
 * CountLasting; those that should go with their place are checked by whether the garbage collector
 * could take them. Go, PlayPhase and CloseWindows must each leave the screen free for the next
 * step.
 */
using System.Runtime.CompilerServices;
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

/// <summary>What a player does again and again leaves nothing behind, or a long evening would fill the memory.</summary>
public sealed class EveningTests : IDisposable
{
    private const int Vault = 9002, Sentry = 31, Hound = 42;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private CombatData? Fight => _journey.Get<IUserData>().Combat();
    private CombatResultDialog? Result => _journey.Stage.Find<CombatResultDialog>();

    [Fact]
    public void Fights_rooms_and_windows_leave_nothing_behind()
    {
        Play(); // whatever is kept on purpose is there now
        // A tuple is evaluated from left to right, so the count is taken after the first round and
        // before the second.
        var (lasting, gone) = (CountLasting(), Play());
        // Another round, so that what the client keeps only of its latest fight or place no longer
        // points into the round being checked.
        Play();
        Assert.Equal(lasting, CountLasting());
        GC.Collect();
        Assert.Empty(gone.Where(one => one.Thing.IsAlive).Select(one => one.Name));
    }

    /// <summary>A fight, a room, a window. The answer knows all that was seen meanwhile.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private List<(string Name, WeakReference Thing)> Play()
    {
        var seen = new List<(string, WeakReference)>();
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        // The last round's fight may have cost him strength, and each round should begin alike.
        hero.Condition = hero.Most;
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of([.. new[] { Sentry, Hound }.Select(id => new MonsterKind(world.Tables["monsters"].Find(id)!))])]));
        _journey.Until(() => Fight is { RoundNum: > 0 } && !_journey.IsLoading);
        FightsPart.In(_journey.Hero, (fight, _) =>
        {
            // One point of life each keeps the fight short.
            foreach (var monster in fight.Rules.Fighters.Where(fighter => fighter.Monster is not null)) monster.Life = 1;
        });
        See();
        seen.Add(("the fight", new(Fight)));
        while (Result is null) PlayPhase();
        _journey.Until(() => Result?.CloseButton is { IsUsable: true });
        See();
        Go(() => Result!.CloseButton!.Click());
        See();
        Go(() => _journey.Click("blacksmith"));
        See();
        Go(() => _journey.Client.Pointer.Click(_journey.Stage.Find(BottomPanel.ReturnButton)!.Child("Button")!));
        _journey.Get<UserMenuController>().Open(EUserMenuTabs.Inventory);
        _journey.Turn(60);
        See();
        CloseWindows();
        return seen;

        // Keeps the name as text and the root only weakly, so the list itself holds nothing alive.
        void See() => seen.AddRange(_journey.Stage.Roots.Where(root => !root.Persistent).Select(root => (root.Name, new WeakReference(root))));
    }

    private void PlayPhase()
    {
        var (panels, number) = (_journey.Stage.Find<CombatInterfaceView>()!, Fight!.RoundNum);
        _journey.Until(() => panels.PhaseTimer.Listens);
        if (panels.CombatCommandPanel.AttackButton.Button is { IsUsable: true } attack) attack.Click();
        _journey.Turn(2);
        if (panels.EndPhaseButton.EndButton is { IsUsable: true } done) done.Click();
        // The number was read before the clicks, so a change means that the round is over. Frames
        // of 0.1 seconds pass the wait six times faster than usual ones.
        _journey.Until(() => Fight!.RoundNum != number || Result is not null, seconds: 0.1);
    }

    private void Go(Action depart)
    {
        // Must be read before departing, because a click already turns frames.
        var places = _journey.Arrivals;
        depart();
        _journey.Until(() => _journey.Arrivals > places && !_journey.IsLoading).Turn(60);
        CloseWindows();
    }

    /// <summary>The player's own ones, and those that tell him of a new level or a daily task.</summary>
    private void CloseWindows()
    {
        // Each Escape gets a second to take effect, and a visible BottomPanel means nothing is
        // left to close. Five tries keep a stuck window from looping forever.
        for (var i = 0; i < 5 && _journey.Stage.Find<BottomPanel>() is null; i++) _journey.Push(Key.Escape).Turn(60);
    }

    /// <summary>Those that outlive their place: here things could pile up.</summary>
    private string[] CountLasting()
    {
        var all = new List<SceneObject>(_journey.Stage.Roots.Where(root => root.Persistent));
        // The list grows while it is walked, so children of children are reached too. A foreach
        // would throw here.
        for (var i = 0; i < all.Count; i++) all.AddRange(all[i].Children);
        // Two objects called Button become "Button 2". The ordinal order makes the arrays
        // comparable entry by entry.
        return [.. all.CountBy(one => one.Name).OrderBy(one => one.Key, StringComparer.Ordinal).Select(one => $"{one.Key} {one.Value}")];
    }
}
