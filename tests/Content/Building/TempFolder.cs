/*
 * Gives each instance a new, uniquely named folder, joins names to its path and deletes everything
 * in it on Dispose.
 */
namespace Ostrel.Tests.Content.Building;

/// <summary>A folder for one test.</summary>
public sealed class TempFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("ostrel-").FullName;

    public string this[string file] => System.IO.Path.Combine(Path, file);

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
