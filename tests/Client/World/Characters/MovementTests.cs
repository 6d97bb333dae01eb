/*
 * Lets one hero walk and turn over hexagonal cells and checks where he ends, which way he looks
 * and how long it takes. The constructor puts him on a ground that is itself moved by 10, so cells
 * are local to the ground and the final check adds that shift again. He starts in cell 0, 0 with
 * heading 90, which is the direction of growing x. Time passes only in Turn, with frames of 0.02
 * seconds where its length matters.
 */
using Ostrel.Client.World;
using Ostrel.Engine;

namespace Ostrel.Tests.Figures;

public sealed class MovementTests : IDisposable
{
    private const double Frame = 0.02;

    private readonly FigureWorld _world = new();
    private readonly PlayerCharacter _hero;

    /// <summary>
    /// The hero must stand before he is placed: the tests need his mover and animator, and Put
    /// needs him to hang on the ground already.
    /// </summary>
    public MovementTests()
    {
        var ground = _world.Client.Stage.Create("Ground");
        ground.Transform.Position = new(10, 0, 0);
        _hero = _world.Standing();
        _hero.SetParent(ground, worldPositionStays: false);
        Put(new(0, 0), heading: 90);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_walk_leads_from_cell_to_cell_with_a_turn_between()
    {
        // The path begins with the cell he stands in, so four cells make three steps. The last
        // step leaves the line at an angle of 60 degrees, from 90 to 150.
        _hero.MoveTo([new(0, 0), new(1, 0), new(2, 0), new(2, 1)]);
        Assert.Equal(MoverState.Walk, _hero.MoverState);
        Assert.True(Assert.Single(_world.Client.Sound.Playing).Loops);
        List<MoverState> states = [MoverState.Walk];
        var time = 0.0;
        for (; _hero.MoverState != MoverState.Idle; time += Frame)
        {
            // Ends the test after five seconds, as the loop would otherwise never finish if he did
            // not arrive.
            Assert.True(time < 5);
            _world.Client.Turn(1, Frame);
            // Only changes are noted, so the list shows the order of the states and not their
            // frames.
            if (states[^1] != _hero.MoverState) states.Add(_hero.MoverState);
        }
        Assert.Equal([MoverState.Walk, MoverState.RotateRight, MoverState.Walk, MoverState.Idle], states);
        AssertStandsOn(new(2, 1), heading: 150);
        // Three steps of 1.3856 at a speed of 3 take about 1.39 seconds, and the turn may add up
        // to half a second.
        Assert.InRange(time, 3 * 1.3856f / 3, 3 * 1.3856f / 3 + 0.5); // three cells, and a turn of 60 degrees
        _world.Client.Turn();
        Assert.Empty(_world.Client.Sound.Playing);
        Assert.Equal(0, _hero.CharacterAnimator!.Get("run"));
    }

    /// <summary>
    /// A difference of 8 degrees is let be and one of 12 is turned. From 355 to 0 he does turn, to
    /// the right across zero, and from 5 to 330 he takes the 35 degrees to the left.
    /// </summary>
    [Theory]
    [InlineData(82, 90, MoverState.Idle)]
    [InlineData(78, 90, MoverState.RotateRight)]
    [InlineData(355, 0, MoverState.RotateRight)]
    [InlineData(5, 330, MoverState.RotateLeft)]
    public void A_small_difference_needs_no_turn(float from, int to, MoverState state)
    {
        Put(new(0, 0), from);
        _hero.RotateTo(to);
        Assert.Equal(state, _hero.MoverState);
        _world.Client.Turn(20, Frame);
        // Where no turn begins the old heading must stay as it was, without a jump to the wanted
        // one.
        Assert.Equal((MoverState.Idle, state == MoverState.Idle ? from : to), (_hero.MoverState, MathF.Round(Angles.DegreesOf(_hero.rotation).Y)));
    }

    [Fact]
    public void Who_turned_on_the_spot_can_walk_from_there()
    {
        _hero.RotateTo(270);
        _world.Client.Turn(3, Frame);
        // The walk is ordered 0.06 seconds after the turn to 270 began and has to bring him round
        // to 90 again.
        _hero.MoveTo([new(0, 0), new(1, 0)]);
        _world.Client.Turn(100, Frame);
        AssertStandsOn(new(1, 0), heading: 90);
    }

    [Fact]
    public void A_walk_that_leads_nowhere_leaves_the_hero_where_he_is()
    {
        Put(new(4, 2), heading: 90);
        // The path holds only his own cell, so there is no step to take and no direction to turn
        // to.
        _hero.MoveTo([new(4, 2)]);
        _world.Client.Turn(5, Frame);
        AssertStandsOn(new(4, 2), heading: 90);
        Assert.Equal(MoverState.Idle, _hero.MoverState);
    }

    [Fact]
    public void Only_the_last_of_several_walks_sets_off()
    {
        var mover = _hero.GameObject!.Get<CharacterMover>()!;
        mover.SetPath([new(0, 0), new(1, 0)], delay: 0.5f);
        mover.SetPath([new(0, 0), new(1, 0), new(2, 0)], delay: 1.2f);
        // After 55 frames 1.1 seconds are over. The first walk would have begun at 0.5, so a hero
        // still in his cell shows that the second call replaced it.
        _world.Client.Turn(55, Frame);
        AssertStandsOn(new(0, 0), heading: 90);
        // The second walk starts at 1.2 and needs about 0.92 seconds for two cells, so it is over
        // well before 3.1.
        _world.Client.Turn(100, Frame);
        AssertStandsOn(new(2, 0), heading: 90);
    }

    [Fact]
    public void Without_a_model_the_hero_is_there_at_once()
    {
        // With the model gone nothing can walk or turn, so MoveTo must place him directly, and his
        // heading stays.
        _world.Engine.RemoveCharacter(_hero);
        _hero.HexGridPosition = new(3, 1);
        _hero.MoveTo([new(0, 0), new(3, 1)]);
        AssertStandsOn(new(3, 1), heading: 90);
    }

    /// <summary>
    /// The cell has to be set first, because the position is worked out from it.
    /// </summary>
    private void Put(OffsetCoord cell, float heading)
    {
        _hero.HexGridPosition = cell;
        _hero.ValidateGameObjectPosition(duringInitialization: false);
        _hero.rotation = Angles.FromDegrees(new(0, heading, 0));
    }

    private void AssertStandsOn(OffsetCoord cell, float heading)
    {
        Assert.True(Vector3.Distance(new Vector3(10, 0, 0) + HexUtils.offsetToPixelInLocalSpace(cell), _hero.position) < 0.001f, $"{_hero.position}");
        Assert.Equal(heading, Angles.DegreesOf(_hero.rotation).Y, 0.01);
    }
}
