/*
 * Lays four portrait frames on one canvas and sets built figures on the stand of each. Add makes a
 * frame with the span it shows, and Put hangs a figure on its stand and gives it a place and
 * heading there. The pedestal is built straight onto the first stand. Steps then only waits half a
 * second.
 */
using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>Living heroes in the interface: one on his pedestal, two faces, and all people whom the world knows.</summary>
public sealed class PortraitScene : GalleryScene
{
    public override string Name => "portraits";
    public override bool HasWorld => true;
    public override bool HasWords => false;
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        var whole = Add(canvas, 20, 20, 270, 330, (-0.12f, 2.15f));
        FigureBuilder.Build(on.Stage, DressedHero.Read("characters/pedestal"), whole.Stand, fine: true);
        // She shares the stand with the pedestal, so she is raised by 0.146; the two faces below
        // stay at 0.
        Put(whole, DressedHero.Build(on.Stage, "human_woman", "0037", "bow_0004_left"), 20, 0.146f);
        Put(Add(canvas, 60, 370, 160, 160, (1.38f, 1.92f)), DressedHero.Build(on.Stage, "human_man", "0041"), 20, 0);
        Put(Add(canvas, 60, 545, 160, 160, (1.3f, 1.84f)), DressedHero.Build(on.Stage, "human_woman", "0040"), -20, 0);
        var all = Add(canvas, 285, 10, 985, 700, (-0.1f, 5.95f));
        // Two rows of ten, turned towards the middle: index 0 stands at -3.76, height 3.05,
        // heading 13.5; index 9 at 3.44, heading -13.5; index 10 begins the row at height 0.
        foreach (var (i, hero) in People.Heroes.Keys.Index())
            Put(all, FigureBuilder.Build(on.Stage, DressedHero.Read("bots/" + hero), fine: true), (4.5f - i % 10) * 3, i < 10 ? 3.05f : 0, (i % 10 - 4.7f) * 0.80f);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Seconds(0.5);
    }

    private static Portrait Add(SceneObject canvas, float x, float y, float width, float height, (float, float) span)
    {
        var frame = canvas.Add("Portrait");
        frame.Rect().UpperLeft(x, y, width, height);
        var portrait = frame.Add<Portrait>();
        portrait.Span = span;
        return portrait;
    }

    private static void Put(Portrait into, SceneObject hero, float heading, float height, float aside = 0)
    {
        hero.SetParent(into.Stand);
        (hero.Transform.LocalPosition, hero.Transform.LocalDegrees) = (new(aside, height, 0), new(0, heading, 0));
    }
}
