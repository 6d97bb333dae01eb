/*
 * Enters the world as the hero, with a scripted server part in place of real fight rules, and has
 * that part begin its fight once the player is in.
 */
using Ostrel.Server;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Tests.Gallery;

/// <summary>A fight to be played by a person, from the curtain to the way home.</summary>
public sealed class PlayedFightScene : GalleryScene
{
    private readonly ScriptedFight _fight = new();

    public override string Name => "fight-played";
    public override bool HasWorld => true;
    public override bool OnlyWhenNamed => true;
    public override WorldBeside MakeWorld() => new(_ => new SessionPart(), _ => new OpenDoor(), _ => _fight);

    public override void Build(GalleryStage on) { }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        for (var steps = on.Enter(); steps.MoveNext();) yield return steps.Current;
        // Taken before the fight is begun and waited for after it, so that the arrival can't slip
        // by in between.
        var arrival = on.Arrival();
        _fight.Begin(on.World.Players.Single());
        yield return arrival;
        yield return Wait.Seconds(4);
    }
}
