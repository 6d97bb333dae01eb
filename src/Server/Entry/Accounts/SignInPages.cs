/*
 * Serves small web pages that lead a player from a network's authorize address to a ticket for the
 * game. The link on the first page goes to the network's return address, which issues a ticket and
 * redirects to the success page with the ticket in its query. The ticket names only the network;
 * the device identifier comes later in the client's own message, where AccountsPart redeems the
 * one together with the other.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>
/// Stands in for the pages where social networks confirm a player. It can't ask them, so it lets in the owner of this device, whose client
/// sends what only it knows.
/// </summary>
public sealed class SignInPages(WebTickets tickets) : IWebPart
{
    private const string Result = "/common/authorization/mobile/";

    public void Map(IEndpointRouteBuilder routes)
    {
        Map(routes, ESocialNetwork.VKONTAKTE, "vk", "VK", "/social/oauth/vkweb");
        Map(routes, ESocialNetwork.FACEBOOK, "fb", "Facebook", "/social/oauth/fbweb/");
        routes.MapGet(Result + "success", context => Show(context, Say(context, "Signed in", "Вход выполнен"), Say(context, "You can go back to the game.", "Можно вернуться в игру.")));
        routes.MapGet(Result + "fail", context => Show(context, Say(context, "Not signed in", "Вход отменён"), Say(context, "Nothing has changed.", "Всё осталось как было.")));
    }

    /// <summary>
    /// Maps two routes for one network: the page that asks, and the return address its link points
    /// to. That address must be the same in both, so it is passed once as back.
    /// </summary>
    private void Map(IEndpointRouteBuilder routes, ESocialNetwork network, string key, string name, string back)
    {
        routes.MapGet($"/social/{key}/authorize", context => Show(context, name,
            Say(context,
                $"This world runs on your own machine and has no line to {name}. It will know you by this device.",
                $"Этот мир живёт на вашем компьютере, и связи с {name} у него нет. Он узнает вас по этому устройству."),
            $"""<p><a href="{back}?r=5">{Say(context, "Sign in", "Войти")}</a></p><p><a href="{Result}fail">{Say(context, "Cancel", "Отмена")}</a></p>"""));
        routes.MapGet(back, context =>
        {
            // Each visit issues a new ticket, so reloading the return address doesn't reuse an
            // earlier one.
            context.Response.Redirect($"{Result}success?id={tickets.Issue(network)}");
            return Task.CompletedTask;
        });
    }

    private static string Say(HttpContext context, string english, string russian) => context.Language() == "ru" ? russian : english;

    private static Task Show(HttpContext context, string title, string text, string links = "")
    {
        context.Response.ContentType = "text/html; charset=utf-8";
        // The values are put into the page as they stand, so callers must pass text that is valid
        // HTML.
        return context.Response.WriteAsync($"""
            <!doctype html>
            <html lang="{context.Language()}">
            <head><meta charset="utf-8"><title>{title}</title><link rel="stylesheet" href="/about/page.css"></head>
            <body><main><h1>{title}</h1><p>{text}</p>{links}</main></body>
            </html>
            """);
    }
}
