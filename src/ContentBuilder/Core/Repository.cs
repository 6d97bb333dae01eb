namespace Ostrel.ContentBuilder.Core;

/// <summary>Where the project's own files lie: the folder above this program that holds the solution.</summary>
public static class Repository
{
    public static string Root { get; } = Find();

    /// <summary>A file or folder by its path from the top of the repository.</summary>
    public static string PathOf(string path) => Path.GetFullPath(path, Root);

    private static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Ostrel.slnx")))
                return folder;
        return Environment.CurrentDirectory;
    }
}
