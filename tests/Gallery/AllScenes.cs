namespace Ostrel.Tests.Gallery;

/// <summary>Every scene of this program, found by its class: a new one needs no entry anywhere.</summary>
public static class AllScenes
{
    /// <summary>Those whose names begin with one of these; all without any.</summary>
    public static GalleryScene[] Find(IReadOnlyCollection<string> names) =>
        [.. typeof(AllScenes).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(GalleryScene)) && !type.IsAbstract)
            .Select(type => (GalleryScene)Activator.CreateInstance(type)!)
            .Where(scene => names.Count == 0 ? !scene.OnlyWhenNamed : names.Any(name => scene.Name.StartsWith(name, StringComparison.Ordinal)))
            .OrderBy(scene => scene.Name, StringComparer.Ordinal)];
}
