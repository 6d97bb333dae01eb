/*
 * Adds one armed hero to the place ruined_court and looks at him through a narrow camera. Build
 * runs SpaceScene's Build first, which stops time and loads the place, then sets the animator from
 * State and moves the main camera. The inherited Steps lets time run for Breath seconds.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>One hero, near enough to look him in the face.</summary>
public class FigureScene : SpaceScene
{
    public override string Name => "figure";
    protected override string Package => "ruined_court";

    /// <summary>What the hero does.</summary>
    protected virtual string State => "idle_4";
    protected virtual float Heading => 28;

    public override void Build(GalleryStage on)
    {
        base.Build(on);
        var hero = DressedHero.Build(on.Stage, "human_man", "0041", "sword_0011_right", "shield_0004_left");
        hero.Transform.Position = new(-2.6f, 0.03f, 1.5f);
        hero.Transform.Degrees = new(0, Heading, 0);
        var animator = hero.Get<Animator>()!;
        // Whatever follows "idle" in the name, the value set is 4; another name is switched on as
        // a flag, as "run" is.
        if (State.StartsWith("idle")) animator.Set("idle", 4);
        else animator.Set(State, true);
        var camera = Camera.Main(on.Stage)!;
        camera.Transform.Position = new(-4.2f, 1.55f, 8.5f);
        camera.Transform.LookAt(new(-2.45f, 1.0f, 1.5f));
        (camera.FieldOfView, camera.Near) = (18, 0.5f);
    }
}

public sealed class RunningFigureScene : FigureScene
{
    public override string Name => "figure-running";
    protected override string State => "run";
    protected override float Heading => 50;
    protected override float Breath => 0.95f; // feet wide apart
}
