/*
 * Starts a local web server for each test, with Site as its only web part, and lets SiteVisit open
 * addresses on it and elsewhere. A second test gives SimplePage a text directly and compares the
 * parts and links it makes of it.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ostrel.Client.Pages;
using Ostrel.Server;

namespace Ostrel.Tests.Pages;

/// <summary>Which pages are shown inside the game, and what is read from them.</summary>
public sealed class SiteVisitTests : IAsyncLifetime
{
    private LocalWorld _world = null!;

    /// <summary>
    /// xUnit awaits this before the test runs, so _world is set by the time it is used.
    /// </summary>
    public async ValueTask InitializeAsync() => _world = await LocalWorld.Start(new World(TimeProvider.System, _ => { }), [new Site()]);
    public ValueTask DisposeAsync() => _world.DisposeAsync();

    [Theory]
    [InlineData("way/3", "/page", "Hello, ru!")]
    [InlineData("missing", "/missing", "")]
    [InlineData("way/out", "https://example.com/page", null)]
    [InlineData("http://localhost/page", "http://localhost/page", null)]
    [InlineData("http://example.com/?127.0.0.1/page", "http://example.com/?127.0.0.1/page", null)]
    [InlineData("file:///etc/passwd", "file:///etc/passwd", null)]
    public async Task Only_the_games_own_site_is_read(string address, string end, string? text)
    {
        using var visit = new SiteVisit(_world.Web, "ru");
        var answer = visit.Open(new(_world.Web, address));
        while (!answer.IsOver) await Task.Yield();
        Assert.Null(answer.Error);
        Assert.Equal(new(_world.Web, end), answer.Value.Address);
        Assert.Equal(text, answer.Value.Page is { } page ? string.Concat(page.Parts.Select(part => part.Text)) : null);
        Assert.Equal(text is { Length: > 0 }, answer.Value.Status == HttpStatusCode.OK);
    }

    /// <summary>
    /// A link inside a sentence becomes a number into page.Links, while one that fills its
    /// paragraph becomes a part with its own address. A script link keeps only its words. Escaped
    /// angle brackets must not turn into markup, and "next" is resolved against "/news/today".
    /// </summary>
    [Fact]
    public void A_page_is_reduced_to_its_words_and_links()
    {
        var page = SimplePage.Read("""
            <title>Not shown</title><script>alert("<p>no</p>")</script><h1>News</h1>
            <p>Read  the
               <a href="/rules">rules</a>, &lt;b&gt;friend&lt;/b&gt;.</p> <ul><li><p>One</p></li></ul> <p> <a href="javascript:alert(1)">Trick</a> </p><p><a href="next?a=1">Go on</a></p>
            """, new("http://127.0.0.1/news/today"));
        Assert.Equal(
        [
            new(EPagePart.Heading, "News"), new(EPagePart.Text, "Read the <link=0><u>rules</u></link>, <lt>b>friend<lt>/b>."), new(EPagePart.Item, "One"),
            new(EPagePart.Text, "Trick"), new(EPagePart.Link, "Go on", new("http://127.0.0.1/news/next?a=1")),
        ], page.Parts);
        Assert.Equal([new Uri("http://127.0.0.1/rules")], page.Links);
    }

    private sealed class Site : IWebPart
    {
        public void Map(IEndpointRouteBuilder routes)
        {
            routes.MapGet("/page", context => context.Response.WriteAsync($"<p>Hello, {context.Request.Headers.AcceptLanguage}!</p>"));
            // Each number redirects to the one below it, and 0 to the page.
            routes.MapGet("/way/{steps}", (HttpContext context, string steps) => 
                context.Response.Redirect(steps switch { "out" => "https://example.com/page", "0" => "/page", _ => $"/way/{int.Parse(steps, null) - 1}" }));
        }
    }
}
