using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>
/// Everything on the web that is only a file: content with its lists, pictures, pages. A folder holds them under the paths by
/// which they are asked for; of several folders the first that has a file counts.
/// </summary>
public sealed class FilesPart(params string[] folders) : IWebPart
{
    private const string Release = "version_19/", Development = "dev/";

    private readonly string[] _folders = [.. folders.Select(folder => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar)];

    /// <summary>Pages of the world's own, which lie beside the program.</summary>
    public static string Pages => Path.Combine(AppContext.BaseDirectory, "Web/Pages");

    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/{**path}", Send);

    private async Task Send(HttpContext context)
    {
        if (Find((string?)context.Request.RouteValues["path"] ?? "", context.Language()) is { } file)
        {
            context.Response.ContentType = TypeOf(file);
            context.Response.ContentLength = new FileInfo(file).Length;
            await context.Response.SendFileAsync(file);
        }
        else context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>
    /// The file for a path, in the reader's language if the folder has the page in several. Null for what is not there, and for every path
    /// that leads out of the folders.
    /// </summary>
    internal string? Find(string path, string language)
    {
        if (path.StartsWith(Development, StringComparison.Ordinal)) path = Release + path[Development.Length..];
        return _folders.Select(folder => (Folder: folder, File: Path.GetFullPath(folder + path)))
            .SelectMany(place => (string[])[place.File, place.File + ".html", Path.Combine(place.File, language + ".html")], (place, file) => (place.Folder, File: file))
            .FirstOrDefault(place => place.File.StartsWith(place.Folder, StringComparison.Ordinal) && File.Exists(place.File)).File;
    }

    private static string TypeOf(string file) => Path.GetExtension(file) switch
    {
        ".html" => "text/html; charset=utf-8",
        ".css" => "text/css; charset=utf-8",
        ".txt" => "text/plain; charset=utf-8",
        ".json" => "application/json",
        ".png" => "image/png",
        ".jpg" => "image/jpeg",
        _ => "application/octet-stream",
    };
}
