using Microsoft.AspNetCore.Http;

namespace Ostrel.Server;

internal static class Visitors
{
    /// <summary>"ru" or "en": whichever the visitor's browser asks for first.</summary>
    public static string Language(this HttpContext context) =>
        context.Request.Headers.AcceptLanguage.ToString().StartsWith("ru", StringComparison.OrdinalIgnoreCase) ? "ru" : "en";
}
