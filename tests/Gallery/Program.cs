using Ostrel.Engine.Window;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;

// dotnet run --project tests/Gallery                  the names of all scenes
// dotnet run --project tests/Gallery -- frames ru     one of them in a window
// dotnet run --project tests/Gallery -- pictures      pictures of all in artifacts/screens
// dotnet run --project tests/Gallery -- faces veda    her portrait anew, in content/faces
// dotnet run --project tests/Gallery -- views         the stills behind the first screens anew, in content/views

if (args is ["pictures" or Helpers.Command, .. var names])
{
    using var screen = VirtualScreen.OpenIfNeeded();
    var scenes = AllScenes.Find(names);
    if (scenes is [])
    {
        Console.Error.WriteLine($"No scene's name begins with {string.Join(" or ", names)}. Without a word this program names them all.");
        return 1;
    }
    var faults = args[0] == Helpers.Command ? Helpers.Help(scenes.Where(scene => names.Contains(scene.Name))) : Pictures.Take(scenes);
    foreach (var fault in faults) Console.Error.WriteLine(fault);
    return faults.Length == 0 ? 0 : 1;
}
if (args is ["faces", .. var people])
{
    using var screen = VirtualScreen.OpenIfNeeded();
    FaceCamera.Take(people);
    return 0;
}
if (args is ["views"])
{
    using var screen = VirtualScreen.OpenIfNeeded();
    ViewCamera.Take();
    return 0;
}
if (args is not [var name, ..] || AllScenes.Find([name]) is not [var scene, ..])
{
    foreach (var known in AllScenes.Find([])) Console.WriteLine(known.Name);
    return 0;
}
GameWindowOf(scene, russian: args.Contains("ru"));
return 0;

static void GameWindowOf(GalleryScene scene, bool russian)
{
    var log = new Log();
    log.Written += entry => Console.Error.WriteLine($"{entry.Kind}: {entry.Message}\n{entry.Stack}");
    var stage = new Stage(log);
    using var loop = new GameLoop(stage, scene.Name);
    using var on = new GalleryStage(stage, loop.Surface, russian, scene.MakeWorld());
    scene.Build(on);
    on.Play(scene);
    loop.Run();
}
