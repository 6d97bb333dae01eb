namespace Ostrel.Tests.Gallery;

/// <summary>The built content of this repository.</summary>
public static class Content
{
    public static string Repository { get; } = FindRepository();

    public static string PathOf(string package)
    {
        foreach (var shelf in (string[])["program", "files"])
            if (Path.Combine(Repository, "artifacts/content", shelf, package + ".assetbundle") is var path && File.Exists(path)) return path;
        throw new FileNotFoundException($"The package \"{package}\" is not built: run \"dotnet run --project src/ContentBuilder\".");
    }

    private static string FindRepository()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (at is not null && !File.Exists(Path.Combine(at.FullName, "Ostrel.slnx"))) at = at.Parent;
        return at?.FullName ?? throw new DirectoryNotFoundException("The gallery runs inside the repository only.");
    }
}
