/*
 * Lays effects out in a grid on a fighting ground and stops time when each has reached the age
 * asked for. Build sets up the place, camera and canvas with time standing still; Steps waits for
 * the place to be drawn, lets time run, places every cell through Show, and stops time half a
 * second later. Show gives an effect a late start or a head start, so that all cells reach their
 * moments together. Build must come first, because Show writes its labels on the canvas made there
 * and needs its camera.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>Effects on the fighting ground, each at three moments, with their names.</summary>
public abstract class EffectSheetScene : GalleryScene
{
    /// <summary>
    /// Nine columns hold three effects of three moments each, so cell 13 is the middle moment of
    /// effect 4, in the second row.
    /// </summary>
    private const int Columns = 9, Moments = 3;
    private const float Wide = 2.75f, Deep = 4.9f;

    private SceneObject? _canvas;

    public override bool HasWorld => true;
    public override bool HasWords => false;
    public override double? FrameSeconds => 1 / 40.0;

    /// <summary>Names, and the moments that show them best.</summary>
    protected abstract (string Name, float[] At)[] Effects { get; }

    public override void Build(GalleryStage on)
    {
        // Stopped so that nothing ages while the place is still loading; Steps sets it going
        // again.
        on.Stage.Time.Scale = 0;
        var package = Package.Read(Content.PathOf("locations/ruined_court")!);
        PlaceBuilder.Build(on.Stage, PlaceFormat.Read(package.Bytes(package.Main!)));
        var camera = Camera.Main(on.Stage)!;
        camera.Transform.Position = new(0, 13.4f, 21.5f);
        camera.Transform.LookAt(new(0, 0.4f, 1.2f));
        camera.FieldOfView = 36;
        _canvas = on.AddCanvas(hasGround: false);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => on.Stage.Find<PlaceDrawer>() is { IsReady: true });
        on.Stage.Time.Scale = 1;
        var figure = DressedHero.Read("bots/road_robber");
        var sheet = EffectSheet.Read(ReadMain("magic_effects/sheet"));
        // Cells are numbered effect by effect: effect 2 at moment 1 gets cell 2 * 3 + 1 = 7.
        foreach (var (i, (name, times)) in Effects.Index())
            for (var m = 0; m < Moments; m++)
                Show(on, figure, sheet, name, times[m], i * Moments + m);
        // This must equal the half second that Show reckons with, or the effects would be caught
        // at other ages than those listed.
        yield return Wait.Seconds(0.5);
        on.Stage.Time.Scale = 0;
    }

    public static byte[] ReadMain(string package)
    {
        // A missing package is reported by name here, before anything is read from it.
        var read = Package.Read(Content.PathOf(package) ?? throw new FileNotFoundException($"There is no package \"{package}\"."));
        return read.Bytes(read.Main!);
    }

    /// <summary>Half a second runs before the picture: what flies has come its way by then.</summary>
    private void Show(GalleryStage on, FigureData data, EffectSheet sheet, string name, float time, int cell)
    {
        // Columns are centred on x = 0 and run from -11 to 11. The row is a whole-number division,
        // so rows 0 to 3 lie at z = -5.85, -0.95, 3.95 and 8.85, the last nearest the camera.
        var at = new Vector3((cell % Columns - (Columns - 1) / 2f) * Wide, 0, (cell / Columns - 1.5f) * Deep + 1.5f);
        var effect = EffectData.Read(ReadMain("magic_effects/" + name));
        // An effect with no duration of its own and a tail among its parts is treated as a
        // missile: it gets no figure and is moved instead.
        var flies = effect.Seconds == 0 && effect.Parts.Any(part => part.Kind == EffectKind.Tail);
        SceneObject? figure = null;
        if (!flies)
        {
            figure = FigureBuilder.Build(on.Stage, data);
            (figure.Transform.Position, figure.Transform.Degrees) = (at, new(0, 25, 0));
            figure.Add<SoftShadow>();
        }
        // For 0.1 the start is put off by 0.4 s and the age begins at 0. For 1.5 it starts at once
        // with an age of 1, and the half second does the rest.
        on.Stage.Create("later").Add<Starter>().Begin(Math.Max(0, 0.5f - time), () =>
        {
            var thing = on.Stage.Create(name);
            thing.Transform.Position = at + new Vector3(flies ? -1.3f : 0, Above(name, data), 0);
            var shown = thing.Add<Effect>();
            (shown.Data, shown.Sheet, shown.Age) = (effect, sheet, MathF.Max(0, time - 0.5f));
            (shown.Body, shown.Height, shown.Dye) = (figure?.Get<FigureDrawer>(), IsOnBody(name) ? data.Capsule.Height : 0, new(1, 0.25f, 0.2f));
            // From 1.3 left of the cell's middle to 1.1 right of it, in the same half second.
            if (flies) thing.MoveTo(thing.Transform.Position + new Vector3(2.4f, 0, 0), 0.5f).With(Ease.Linear);
        });
        // Only the middle one of the three moments carries the name, which thus stands centred
        // under all of them.
        if (cell % Moments != 1) return;
        // The label is on the flat canvas, so a point on the ground 1.1 in front of the cell is
        // turned into screen coordinates.
        var seen = Camera.Main(on.Stage)!.ToScreen(at + new Vector3(0, 0, 1.1f));
        var label = _canvas!.Write(name, on.Skin.Strong.At(13), AlignX.Middle);
        label.Rect().At(new(0.5f), Vector2.Zero, 260, 20);
        label.Transform.Position = new(seen.X, seen.Y, 0);
    }

    /// <summary>
    /// With no data the names over the head give 1 instead of a figure's height, so zero is left to
    /// the names that Above doesn't list.
    /// </summary>
    private static bool IsOnBody(string name) => Above(name, null) == 0;

    /// <summary>Where the game puts it: at the feet, over the head, into a hand or where a blow lands.</summary>
    private static float Above(string name, FigureData? data) => name switch
    {
        "power_up" or "clear_mind" or "counteraction_target" or "distraction_target" or "concentration" or "stun_target" or "dizziness_target" => data?.Capsule.Height ?? 1,
        "heal_source" or "counteraction_source" or "distraction_source" or "mummification_source" or "flask_drink" or "cast" or "cast_1" or "cast_2" or "cast_4" or "cast_6" => 0.95f,
        "magic_arrow" or "blood_ritual" or "chain_lightning1" or "fireBall1" or "acid_arrow" or "lightningBall1" or "flask_throw" or "magic_arrow_target" or "lightning_target_sparks"
            or "fire_target_sparks" or "acid_target" or "flask_target_friend" or "flask_target_enemy" or "strike" or "critical" or "parry" or "arrow" or "throw" => 1.2f,
        "blood_body" or "splinters_body" => 1.1f,
        _ => 0,
    };

    private sealed class Starter : Component
    {
        public void Begin(float after, Action start) => Run(Later(after, start));

        private static IEnumerator<Wait> Later(float after, Action start)
        {
            // With nothing to wait for, the action runs in the routine's first step and loses no
            // frame.
            if (after > 0) yield return Wait.Seconds(after);
            start();
        }
    }
}
