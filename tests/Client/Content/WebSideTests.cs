/*
 * Checks over HTTP how a local world's web side serves files, pages and news and takes in letters
 * to the support. InitializeAsync writes a small folder tree, starts a world with three web parts
 * and points _web at its address; DisposeAsync takes all this down again. The tests share these
 * fields, but xUnit makes a new instance for each case, so nothing carries over between them.
 */
using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Ostrel.Server;

namespace Ostrel.Tests.Content;

public sealed class WebSideTests : IAsyncLifetime
{
    private const string SigningText = "between us";
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-web-").FullName;
    private LocalWorld _world = null!;
    private HttpClient _web = null!;

    public async ValueTask InitializeAsync()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "files/version_19"));
        // Lies beside the served folder, and its full path begins with that folder's path, so
        // comparing only the beginnings of paths would let it through in
        // No_path_leads_out_of_the_folder.
        await File.WriteAllTextAsync(Path.Combine(_folder, "files.secret"), "secret");
        await File.WriteAllTextAsync(Path.Combine(_folder, "files/version_19/a.txt"), "content");
        _world = await LocalWorld.Start(new World(TimeProvider.System, _ => { }),
            [new FilesPart(Path.Combine(_folder, "files"), FilesPart.Pages), new NewsPart(), new FeedbackPart(Path.Combine(_folder, "letters"), SigningText)]);
        _web = new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = _world.Web };
    }

    public async ValueTask DisposeAsync()
    {
        _web.Dispose();
        await _world.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Only version_19 exists on disk, so the dev row shows that this name leads to the same file.
    /// The unknown language xx gets the English text, and a null part means 404.
    /// </summary>
    [Theory]
    [InlineData("version_19/a.txt", "content")]
    [InlineData("dev/a.txt", "content")]
    [InlineData("about/privacypolicy/ru", "Что Ostrel знает о вас")]
    [InlineData("about/privacypolicy", "What Ostrel knows about you")]
    [InlineData("about/news/news_tarvo?language=ru", "колбас")]
    [InlineData("about/news/news_tarvo?language=xx", "Sausage")]
    [InlineData("", null)]
    public async Task Files_and_pages_are_served(string path, string? part)
    {
        using var answer = await _web.GetAsync(path, TestContext.Current.CancellationToken);
        Assert.Equal(part is null ? HttpStatusCode.NotFound : HttpStatusCode.OK, answer.StatusCode);
        if (part is not null) Assert.Contains(part, await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }

    /// <summary>Most such paths are tidied up on their way here, so the part itself is asked.</summary>
    [Fact]
    public void No_path_leads_out_of_the_folder()
    {
        var files = new FilesPart(Path.Combine(_folder, "files"));
        // A path may climb as long as it ends inside; refusing every ".." would fail here.
        Assert.NotNull(files.Find("version_19/../version_19/a.txt", "en"));
        Assert.All(["../files.secret", "version_19/../../files.secret"], path => Assert.Null(files.Find(path, "en")));
    }

    [Theory]
    [InlineData("Help!", "Help!", "success")]
    [InlineData("Help!", "Everything is fine", "error")]
    [InlineData("Help!", "Help!", null)]
    public async Task A_letter_to_the_support_counts_when_its_signature_fits_and_no_web_page_wrote_it(string written, string received, string? status)
    {
        // The signature of this case fits, so the Origin header alone must bring the 403.
        if (status is null) _web.DefaultRequestHeaders.Add("Origin", "https://example.com");
        // Names and values are joined without separators, with SigningText last. The hash covers
        // written while the form sends received, so the second row gets 200 with status "error".
        var signature = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"platform=2version=10000userid=0login=message={written}{SigningText}")));
        using var form = new MultipartFormDataContent
        {
            { new StringContent("2"), "platform" }, { new StringContent("10000"), "version" }, { new StringContent("0"), "userid" }, { new StringContent(""), "login" },
            { new StringContent(received), "message" }, { new ByteArrayContent([1, 2, 3]), "logfile", "../../logs.dat" }, { new StringContent(signature), "sign" },
        };
        using var answer = await _web.PostAsync("feedback/create", form, TestContext.Current.CancellationToken);
        Assert.Equal(status is null ? HttpStatusCode.Forbidden : HttpStatusCode.OK, answer.StatusCode);
        if (status is not null) Assert.Equal(status, (string?)(await answer.Content.ReadFromJsonAsync<JsonObject>(TestContext.Current.CancellationToken))!["status"]);
        // The uploaded name ../../logs.dat must not decide where the file goes: it is kept as
        // 0001/logs.tar.gz. A refused letter doesn't even create the letters folder.
        string[] kept = status == "success" ? ["0001/letter.txt", "0001/logs.tar.gz"] : [];
        Assert.All(kept, file => Assert.True(File.Exists(Path.Combine(_folder, "letters", file))));
        Assert.Equal(kept.Length > 0, Directory.Exists(Path.Combine(_folder, "letters")));
    }
}
