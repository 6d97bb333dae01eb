/*
 * Builds packages in memory or on disk for the tests, and a program folder with the built-in texts
 * that all clients share. The folder is made at the first request for ProgramFolder and lasts
 * until the process ends, so no test may change or delete it.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests;

/// <summary>Small content for tests, made in a moment. What ships with the program is made once for all of them.</summary>
public static class TestContent
{
    /// <summary>
    /// Lazy lets one thread build the folder while tests that run at the same time wait for it.
    /// </summary>
    private static readonly Lazy<string> Program = new(MakeProgram);

    public static string ProgramFolder => Program.Value;

    public static byte[] Package(Action<PackageWriter> fill)
    {
        var (writer, bytes) = (new PackageWriter(), new MemoryStream());
        fill(writer);
        writer.Save(bytes);
        return bytes.ToArray();
    }

    public static void WritePackage(string path, Action<PackageWriter> fill)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Package(fill));
    }

    private static string MakeProgram()
    {
        // The process id keeps test runs apart that use the same output directory.
        var folder = Path.Combine(AppContext.BaseDirectory, $"program-{Environment.ProcessId}");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        // The first line holds the headings. Column 0 is the key, 1 the English text and 2 the
        // Russian.
        var rows = File.ReadLines(Path.Combine(Repository(), "content/texts/builtin.tsv")).Skip(1).Select(line => line.Split('\t')).ToArray();
        WritePackage(Path.Combine(folder, "texts/builtin.assetbundle"), to =>
        {
            AddTexts("en", 1);
            AddTexts("ru", 2);
            void AddTexts(string language, int column) => to.Add($"TranslationBundles/initialize_game/Generated/initialize_game_{language}",
                AssetType.Text, Encoding.UTF8.GetBytes(string.Join('\n', rows.Select(row => $"{row[0]}={row[column]}"))));
        });
        return folder;
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the sources must still lie where they
    /// were compiled.
    /// </summary>
    private static string Repository([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));
}
