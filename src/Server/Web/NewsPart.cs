using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>The latest news for the launch screen, in the language that is asked for.</summary>
public sealed class NewsPart : IWebPart
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("/about/news/news_tarvo", async context =>
    {
        var language = context.Request.Query["language"] == "ru" ? "ru" : "en";
        context.Response.ContentType = "application/json";
        var news = await File.ReadAllTextAsync(Path.Combine(FilesPart.Pages, $"about/news/news-{language}.json"));
        // The game wants the whole address of the picture, and only now is it known by which one this server was reached.
        await context.Response.WriteAsync(news.Replace("\"url\": \"/", $"\"url\": \"{context.Request.Scheme}://{context.Request.Host}/", StringComparison.Ordinal));
    });
}
