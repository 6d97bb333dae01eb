/*
 * Names three places for SpaceScene to load from locations; only the dusk town enlarges its
 * people, which also has them built with fine off.
 */
namespace Ostrel.Tests.Gallery;

public sealed class TownAtDuskScene : SpaceScene
{
    public override string Name => "windford-dusk";
    protected override string Package => "windford_dusk";
    protected override float PeopleSize => 1.5f;
}

public sealed class SmithyScene : SpaceScene
{
    public override string Name => "smithy";
    protected override string Package => "smithy";
}

public sealed class TowerScene : SpaceScene
{
    public override string Name => "magic-tower";
    protected override string Package => "magic_tower";
}
