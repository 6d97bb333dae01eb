namespace Ostrel.Client;

/// <summary>
/// Finds objects of the scene. "/A/B" is the child B of the active root object A; without the leading slash A may be
/// anywhere. Further names are direct children, active or not; "*" is the first active one.
/// </summary>
public sealed class MaskFinder(Stage stage)
{
    private const char PathSeparator = '/';
    private const string AnyActiveMask = "*";

    public SceneObject Find(string path)
    {
        var fromRoot = path.StartsWith(PathSeparator);
        var names = path[(fromRoot ? 1 : 0)..].Split(PathSeparator);
        if (names.Contains("")) throw new ContainerException($"Invalid path: {path}");
        if (names[0] == AnyActiveMask) throw new ContainerException($"Path can't start with symbol \"{AnyActiveMask}\"!");

        var found = fromRoot ? FindRoot(names[0]) : stage.Find(names[0]) ?? throw NotFound(names[0]);
        foreach (var name in names[1..])
            found = (name == AnyActiveMask ? found.Children.FirstOrDefault(child => child.ActiveInTree) : found.Child(name))
                ?? throw NotFound($"{PathOf(found)}/{name}");
        return found;
    }

    /// <summary>The names of an object and of all above it, from the root: "/Canvas/TopPanel".</summary>
    public static string PathOf(SceneObject at) => $"{(at.Parent is { } above ? PathOf(above) : "")}/{at.Name}";

    private SceneObject FindRoot(string name) =>
        stage.Roots.FirstOrDefault(root => root.Name == name && root.ActiveInTree) ?? throw NotFound($"/{name}");

    private static ContainerException NotFound(string path) => new($"Can't find game object \"{path}\"");
}
