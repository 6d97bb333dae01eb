/*
 * Figures and places are written to bytes and read back here, and the result is compared with what
 * went in. Two small samples, a mesh and a clip, are shared by the figure test, the place test and
 * the damage test. Most values must come back exactly, but turns and painted pixels only have to
 * be close. The last test feeds the figure reader cut and altered bytes and allows it one kind of
 * exception.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Content.World;

public class FormatTests
{
    /// <summary>
    /// Normal, Paint and Weights are each set on a different corner, so a field that got lost or
    /// swapped in the bytes would show up in the comparison.
    /// </summary>
    static readonly MeshData Leaf = new("leaf",
        [new() { Position = new(1, 2, 3), Colour = 0x80ff00aa, Normal = 7 }, new() { Position = new(-4, 5, 6), Colour = 0x80ff00aa, Paint = 9 }, new() { Position = new(7, 8, 9), Colour = 0x80ff00aa, Weights = 0xff }],
        [0, 1, 2]) { Bones = ["root", "tip"] };

    /// <summary>
    /// Turns[1][1] is the one turn that isn't the identity, which is why the test looks at just
    /// that one.
    /// </summary>
    static readonly ClipData Nod = new("nod", 30, true, [[Quaternion.Identity, Quaternion.Identity], [Quaternion.Identity, Quaternion.CreateFromYawPitchRoll(0.3f, -0.2f, 0.1f)]], [default, new(0, 1, 0)], [new(0.02f, "step")]);

    [Fact]
    public void A_figure_survives_writing_and_reading()
    {
        var animator = new AnimatorData("man", [new("idle", ParameterKind.Number)], [new("Idle", "nod", "idle"), new("Run", "nod", Speed: 2)],
            [new(["Idle"], "Run", 0.2f, false, [new("idle", Comparison.IsNot, 3)])]);
        var figure = new FigureData("man", [new(Leaf, new("lit", Vector3.One, Vector3.UnitX, Vector3.UnitY), "orc_man", true)])
        {
            Skeleton = new(["root", "tip"], [-1, 0], [default, Vector3.UnitY]), Clips = [Nod], Animator = animator, Capsule = new(1.8f, 0.3f), Face = new("lids", "", "left", "right", Vector3.UnitY), Hanging = [new("tip", Vector2.One, default)],
        };

        var read = FigureData.Read(figure.ToBytes());

        // The clips are taken out on both sides because strict comparison would demand exact
        // turns. Their events and turns are compared below.
        Assert.Equivalent(figure with { Clips = [] }, read with { Clips = [] }, strict: true);
        Assert.Equal(Nod.Events, read.Clips[0].Events);
        // The dot product of two unit quaternions is 1 when they are the same turn, so this allows
        // a tiny loss.
        Assert.True(Quaternion.Dot(Nod.Turns[1][1], read.Clips[0].Turns[1][1]) > 0.99999f);
        // Whatever was lost in the first writing must not grow: writing the read figure again
        // gives the same bytes.
        Assert.Equal(figure.ToBytes(), read.ToBytes());
    }

    [Fact]
    public void A_place_survives_writing_and_reading()
    {
        var place = new PlaceData("yard", new(Vector3.UnitZ, default, 36), new(Vector3.One, 40, 200, 0.3f, 1, 1))
        {
            Pieces = [new(Leaf with { Bones = [] }, true, false)], Ground = [Leaf with { Bones = [] }], Light = new(default, Vector2.One, 1, 1, [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, Vector3.One]),
            Lamps = [new(Vector3.One, Vector3.UnitX, Fire: true)], Smokes = [new(default, Vector3.UnitY, 2)], Haze = [new(default, 1, Vector3.One, 0.5f, 2)],
            Cells = [new(1, 2, Vector3.One)], Captions = [new("smithy", "blacksmith", Vector3.One)], Stands = [new("dobrush", Vector3.One, 30, 1.5f)],
        };

        Assert.Equivalent(place, PlaceFormat.Read(place.ToBytes()), strict: true);
    }

    [Fact]
    public void A_painting_comes_back_with_differences_that_no_eye_sees()
    {
        // A fixed seed gives the same noise in each run.
        var dice = new Random(1);
        var painting = new Painting(37, 50, [.. Enumerable.Range(0, 37 * 50 * 4).Select(_ => (byte)dice.Next(256))]);
        var place = new PlaceData("wall", default, default) { Sky = painting };

        var read = PlaceFormat.Read(place.ToBytes()).Sky!;

        Assert.Equal((37, 50), (read.Width, read.Height));
        Assert.InRange(painting.Pixels.Zip(read.Pixels, (a, b) => Math.Abs(a - b)).Max(), 0, 3);
    }

    [Fact]
    public void Damaged_bytes_are_refused_whatever_they_claim()
    {
        var bytes = new FigureData("man", [new(Leaf, MaterialData.Plain)]).ToBytes();
        const int ending = 8; // everything is there before the squeezed bytes say that they end
        for (int at = 0; at < bytes.Length - ending; at++)
        {
            // ThrowsAny also takes types derived from InvalidDataException.
            Assert.ThrowsAny<InvalidDataException>(() => FigureData.Read(bytes[..at]));
            var spoilt = (byte[])bytes.Clone();
            spoilt[at] ^= 0xff;
            // An altered byte may still make a readable figure, so no exception is fine too. An
            // exception of another type leaves the loop and fails the test.
            try { FigureData.Read(spoilt); }
            catch (InvalidDataException) { }
        }
    }
}
