using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>A place with those who stand in it.</summary>
public abstract class SpaceScene : GalleryScene
{
    public override bool HasWorld => true;
    public override bool HasWords => false;

    protected abstract string Package { get; }

    /// <summary>Townsfolk are half as large again as life: from a town's camera they would be lost otherwise.</summary>
    protected virtual float PeopleSize => 1;

    /// <summary>Seconds from the first movement to the picture.</summary>
    protected virtual float Breath => 1;

    public override void Build(GalleryStage on)
    {
        on.Stage.Time.Scale = 0; // time stands still until all is loaded, so each picture shows the same moment
        var package = Engine.Packages.Package.Read(Content.PathOf("locations/" + Package)!);
        var place = PlaceFormat.Read(package.Bytes(package.Main!));
        var root = PlaceBuilder.Build(on.Stage, place);
        foreach (var stand in place.Stands.Where(stand => stand.Name != "")) Place(root, stand);
    }

    /// <summary>Waits until everything is there and the first breath is taken.</summary>
    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => on.Stage.Find<PlaceDrawer>() is { IsReady: true });
        on.Stage.Time.Scale = 1;
        yield return Wait.Seconds(Breath);
        on.Stage.Time.Scale = 0;
    }

    private void Place(SceneObject root, Stand stand)
    {
        var person = FigureBuilder.Build(root.Stage, DressedHero.Read("bots/" + stand.Name), root, fine: PeopleSize == 1);
        (person.Transform.LocalPosition, person.Transform.LocalDegrees, person.Transform.LocalScale) = (stand.At, new(0, stand.Heading, 0), new(PeopleSize));
        person.Add<SoftShadow>();
    }
}
