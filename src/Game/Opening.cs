using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Game;

/// <summary>The town at dusk, with the name of the game over it. It stands in for the launch scene until a feature brings one.</summary>
public static class Opening
{
    private const string Town = "windford_dusk";

    public static void Build(Stage stage, BuiltContent content)
    {
        var package = Package.Read(content.PathOf("locations/" + Town));
        var place = stage.Create(Town).Add<PlaceDrawer>();
        place.Data = PlaceFormat.Read(package.Bytes(Town, AssetType.Place)!);
        stage.Create("Camera").Add<Camera>().Look(place.Data.Eye);

        var canvas = Canvas.Create(stage, "Canvas", order: 0).Object;
        var name = canvas.Add("Name").Add<Picture>();
        (name.Sprite, name.TakesInput) = (canvas.Skin()["emblem"], false);
        name.Rect().UpperLeft(40, 34, 390, 115);

        var music = Package.Read(content.PathOf("skin/music"));
        stage.Find<AudioManager>()!.PlayBackgroundMusic(new SoundClip("LaunchMusic", music.Bytes(music.Main!), 0), 1);
    }
}
