/*
 * Uses a control with mouse and keyboard, destroys it in the middle of a press and checks that
 * nothing refers to it any more: no reference, root, child, selection or text input. The weak
 * reference from UseAndDestroy tells whether the collector could free it.
 */
using System.Runtime.CompilerServices;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class LeftoverTests
{
    /// <summary>
    /// Found by reflection, so a new concrete subclass of Control is tested without a change here.
    /// </summary>
    public static TheoryData<Type> Controls => [.. typeof(Control).Assembly.GetTypes().Where(type =>
        !type.IsAbstract && (type.IsSubclassOf(typeof(Control)) || type == typeof(ScrollArea) || type == typeof(RecyclingList) || type == typeof(LongPress)))];

    [Theory]
    [MemberData(nameof(Controls))]
    public void Nothing_is_left_of_a_control_that_was_used_and_destroyed(Type type)
    {
        var player = new Player();
        player.Turn();
        var roots = player.Stage.Roots.Count;
        for (var time = 0; time < 2; time++)
        {
            var gone = UseAndDestroy(player, type);
            player.Move(900, 600).Turn(2);
            GC.Collect();
            Assert.False(gone.IsAlive, "Somebody still holds it.");
            Assert.Equal((roots, 0), (player.Stage.Roots.Count, player.Canvas.Object.Children.Count));
            Assert.Null(player.Pointer.Keys.Selected);
            Assert.False(player.EditsText);
            Assert.Empty(player.Errors);
        }
    }

    /// <summary>
    /// Must not be inlined: the local on could then live in the caller's frame and keep the object
    /// alive through GC.Collect.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference UseAndDestroy(Player player, Type type)
    {
        var on = player.Box(100, 100, 200, 100);
        typeof(SceneObject).GetMethod(nameof(SceneObject.Add), 1, [])!.MakeGenericMethod(type).Invoke(on, null);
        player.Pointer.Keys.Listen(on.Add<Listener>());
        player.Turn();
        player.Click(150, 150).Type("a").Key(Key.Tab).Key(Key.Enter).Wheel(150, 150, 1).Drag(150, 150, 250, 120).Turn();
        // The button is still down when the object goes; the release comes after it.
        player.Press(150, 150).Turn();
        on.Destroy();
        player.Release(150, 150).Turn();
        return new(on);
    }

    /// <summary>As windows do, which rarely say when they stop.</summary>
    private sealed class Listener : Component, IKeyHandler
    {
        public bool OnKey(InputEvent e) => false;
    }
}
