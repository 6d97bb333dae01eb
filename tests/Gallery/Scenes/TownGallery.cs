using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A hero arrives in the whole world, and looks around.</summary>
public abstract class JourneyGallery : GalleryScene
{
    public override bool HasWorld => true;

    public override WorldBeside MakeWorld()
    {
        var beside = new WorldBeside();
        beside.World.AddAll();
        return beside;
    }

    public override void Build(GalleryStage on) { }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return on.IsReady;
        Newcomer.Enter(on.Get<INetworkConnection>());
        yield return on.Arrival();
        for (var more = LookAround(on); more.MoveNext();) yield return more.Current;
    }

    protected abstract IEnumerator<Wait> LookAround(GalleryStage on);
}

/// <summary>Windford at noon, with the mouse on a building.</summary>
public sealed class TownGallery : JourneyGallery
{
    public override string Name => "town";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        on.Hand?.Point(574, 296);
        yield return Wait.Seconds(1);
    }
}
