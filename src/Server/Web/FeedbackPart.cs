using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>
/// Takes letters to the support. Each gets a number, and a folder with its text and the client's logs. A letter whose
/// signature is wrong was changed on the way, or written by something else than the game.
/// </summary>
/// <param name="folder">Where the letters go.</param>
/// <param name="signingText">What only the game and this address know.</param>
public sealed class FeedbackPart(string folder, string signingText) : IWebPart
{
    private const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
    private static readonly string[] SignedFields = ["platform", "version", "userid", "login", "message"];
    private static readonly TimeSpan Hour = TimeSpan.FromHours(1);
    private readonly Lock _lock = new();

    public void Map(IEndpointRouteBuilder routes) => routes.MapPost("/feedback/create", Take);

    private async Task Take(HttpContext context)
    {
        // Only browsers name an origin, and no web page writes letters.
        if (context.Request.Headers.Origin.Count > 0)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        var form = context.Request.HasFormContentType ? await context.Request.ReadFormAsync() : FormCollection.Empty;
        await context.Response.WriteAsJsonAsync(
            form["sign"] != SignatureOf(form) ? new { status = "error", value = "The letter was damaged on its way. Please send it again." }
            : IsFull() ? new { status = "error", value = "The letter box is full. Please try again in an hour." }
            : new { status = "success", value = await Keep(form) });
    }

    private bool IsFull() => Directory.Exists(folder)
        && new DirectoryInfo(folder).EnumerateDirectories().Count(letter => DateTime.UtcNow - letter.CreationTimeUtc < Hour) >= Limits.Letters;

    private string SignatureOf(IFormCollection form) =>
        Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(SignedFields.Select(name => $"{name}={form[name]}")) + signingText)));

    private async Task<string> Keep(IFormCollection form)
    {
        var letter = NewLetter(out var number);
        await File.WriteAllLinesAsync(Path.Combine(letter, "letter.txt"), SignedFields.Select(name => $"{name}: {form[name]}"));
        if (form.Files["logfile"] is { } logs)
        {
            await using var file = File.Create(Path.Combine(letter, "logs.tar.gz"));
            await logs.CopyToAsync(file);
        }
        return $"{number} ({letter})"; // nobody else reads it: the player is told where it lies
    }

    private string PathOf(int letter) => Path.Combine(folder, $"{letter:0000}");

    private string NewLetter(out int number)
    {
        lock (_lock)
        {
            for (number = 1; Directory.Exists(PathOf(number)); number++) { }
            return (OperatingSystem.IsWindows() ? Directory.CreateDirectory(PathOf(number)) : Directory.CreateDirectory(PathOf(number), OnlyOwner)).FullName;
        }
    }
}
