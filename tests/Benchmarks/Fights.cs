using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;
using Ostrel.Server;
using Ostrel.Tests;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;
using Cell = Ostrel.Client.Combat.Cell;

namespace Ostrel.Benchmarks;

/// <summary>
/// The real client in the whole world, with a window: whether many whole fights, from the curtain to the way home, leave memory
/// where it was. They are played with the buttons that a player has, as fast as they can be drawn.
/// </summary>
public sealed class Fights : IBenchmark
{
    private const int Count = 60, Sentry = 31, Hound = 42, Cobble = 51, Scarecrow = 61, Strong = 12;
    private const double Frame = 0.1;

    /// <summary>All sorts of grounds and of those who stand there.</summary>
    private static readonly (int Ground, int[] Monsters)[] Kinds =
        [(9002, [Sentry, Sentry]), (9003, [Hound]), (9004, [Cobble, Sentry]), (9005, [Scarecrow])];

    private GameLoop _loop = null!;
    private GalleryStage _on = null!;
    private WorldBeside _beside = null!;
    private int _arrivals;

    private CombatData? Fight => _on.Get<IUserData>().Combat();
    private CombatResultDialog? Result => _on.Stage.Find<CombatResultDialog>();

    public void Run(Table table)
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        var stage = new Stage(new Log());
        // A small window has the same things in it, and takes a quarter of the time.
        using var loop = _loop = new(stage, "Benchmark", 640, 360) { FramesPerSecond = 1000, FramesInBackground = 1000 };
        _beside = new WorldBeside();
        _beside.World.AddAll();
        using var on = _on = new(stage, loop.Surface, russian: false, _beside);
        Until(() => on.IsReady.IsOver);
        on.Get<ISceneLoader>().OnComplete += () => _arrivals++;
        Newcomer.Enter(on.Get<INetworkConnection>());
        Until(() => _arrivals == 1);
        _beside.World.Players.Single().Hero.Level = Strong;

        for (var i = 0; i < 2 * Kinds.Length; i++) Play(Kinds[i % Kinds.Length]); // until memory has found its size
        Tell("before");
        for (var i = 1; i <= Count; i++)
        {
            Play(Kinds[i % Kinds.Length]);
            if (i % 10 == 0) Tell($"after {i} fights");
        }
    }

    /// <summary>What is not the program's own belongs to the pictures.</summary>
    private void Tell(string when)
    {
        var gl = _loop.Window.Gl;
        var (textures, buffers, frames) = (CountThere(gl.GenTexture(), gl.IsTexture), CountThere(gl.GenBuffer(), gl.IsBuffer), CountThere(gl.GenFramebuffer(), gl.IsFramebuffer));
        Console.WriteLine($"  {when,-18}{PlaceChanges.Memory(),6:0} MB, of which {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB are objects; {textures} textures, {buffers} buffers, {frames} frame buffers");
    }

    /// <summary>OpenGL doesn't tell how many things it has, but whether there is one of this number, and it counts upwards.</summary>
    private static int CountThere(uint newest, Func<uint, bool> isThere) => Enumerable.Range(1, (int)newest).Count(number => isThere((uint)number));

    private void Play((int Ground, int[] Monsters) kind)
    {
        var (world, hero, places) = (_beside.World, _beside.World.Players.Single().Hero, _arrivals);
        _beside.Log.Clear();
        hero.Condition = hero.Most;
        world.Part<FightsPart>().Begin(new(kind.Ground, [Side.Of(hero), Side.Of([.. kind.Monsters.Select(id => new MonsterKind(world.Tables["monsters"].Find(id)!))])]));
        Until(() => Fight is { RoundNum: > 0 } && !_on.Get<Preloader>().IsShown);
        while (Result is null) PlayPhase();
        Result.CloseButton!.Click();
        Until(() => _arrivals > places && !_on.Get<Preloader>().IsShown);
    }

    /// <summary>Comes near, or strikes, and is done.</summary>
    private void PlayPhase()
    {
        var (fight, panels) = (Fight!, _on.Stage.Find<CombatInterfaceView>()!);
        var phase = fight.RoundNum;
        if (fight.RoundType == RoundType.COMBAT_ROUND) panels.CombatCommandPanel.AttackButton.Button.Click();
        else if (fight is { SelectedCharacter.HexGridPosition: { } enemy, MyCharacter.HexGridPosition: { } own } && HexUtils.range(own, enemy) > 1
            && fight.Cells.Cast<Cell?>().OfType<Cell>().Where(cell => fight.IsCellInActionSelection(cell.Coord)).MinBy(cell => HexUtils.range(cell.Coord, enemy)) is { } goal)
            _on.Get<INetworkConnection>().SendRequest(new CombatMoveRequest(phase, goal.Coord));
        Turn(Frame);
        if (panels.EndPhaseButton.EndButton.IsUsable && panels.PhaseTimer.Listens) panels.EndPhaseButton.EndButton.Click();
        while (fight.RoundNum == phase && Result is null) Turn(Frame);
    }

    private void Until(Func<bool> isSo)
    {
        while (!isSo()) _loop.Turn(); // what is loaded takes real time
    }

    private void Turn(double seconds)
    {
        _loop.Surface.Begin();
        _on.Stage.Turn(seconds);
        _loop.Surface.End();
    }
}
