using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>Heroes alive in the interface: one on his pedestal, and two faces.</summary>
public sealed class PortraitScene : GalleryScene
{
    public override string Name => "portraits";
    public override bool HasWorld => true;
    public override bool HasWords => false;

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        var whole = Add(canvas, 360, 20, 560, 680, (-0.12f, 2.15f));
        FigureBuilder.Build(on.Stage, DressedHero.Read("characters/pedestal"), whole.Stand, fine: true);
        Put(whole, DressedHero.Build(on.Stage, "human_woman", "0037", "bow_0004_left"), 20, 0.146f);
        Put(Add(canvas, 80, 120, 220, 220, (1.38f, 1.92f)), DressedHero.Build(on.Stage, "human_man", "0041"), 20, 0);
        Put(Add(canvas, 980, 120, 220, 220, (1.3f, 1.84f)), DressedHero.Build(on.Stage, "human_woman", "0040"), -20, 0);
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

    private static void Put(Portrait into, SceneObject hero, float heading, float height)
    {
        hero.SetParent(into.Stand);
        (hero.Place.LocalPosition, hero.Place.LocalDegrees) = (new(0, height, 0), new(0, heading, 0));
    }
}
