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
    private static readonly string[] SignedFields = ["platform", "version", "userid", "login", "message"];
    private readonly Lock _lock = new();

    public void Map(IEndpointRouteBuilder routes) => routes.MapPost("/feedback/create", Take);

    private async Task Take(HttpContext context)
    {
        var form = context.Request.HasFormContentType ? await context.Request.ReadFormAsync() : FormCollection.Empty;
        var isSigned = form["sign"] == SignatureOf(form);
        await context.Response.WriteAsJsonAsync(isSigned
            ? new { status = "success", value = await Keep(form) }
            : new { status = "error", value = "The letter was damaged on its way. Please send it again." });
    }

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
        return $"{number}";
    }

    private string PathOf(int letter) => Path.Combine(folder, $"{letter:0000}");

    private string NewLetter(out int number)
    {
        lock (_lock)
        {
            for (number = 1; Directory.Exists(PathOf(number)); number++) { }
            return Directory.CreateDirectory(PathOf(number)).FullName;
        }
    }
}
