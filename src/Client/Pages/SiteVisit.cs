using System.Net;

namespace Ostrel.Client.Pages;

/// <summary>What was found at an address, after all redirects.</summary>
/// <param name="Page">Null where the way leads to another site, which only a browser may open.</param>
public sealed record SiteAnswer(Uri Address, HttpStatusCode Status, SimplePage? Page);

/// <summary>A visit to the game's own web site and to no other. The site's cookies last as long as the visit.</summary>
public sealed class SiteVisit : IDisposable
{
    private const int MostRedirects = 10;

    private readonly Uri _site;
    private readonly HttpClient _client = new(new SocketsHttpHandler { Proxy = new ProxyOutside(), AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = Limits.PageBytes,
    };

    /// <param name="language">In which the pages are to be, if the site has them: "ru".</param>
    public SiteVisit(Uri site, string language)
    {
        _site = site;
        _client.DefaultRequestHeaders.AcceptLanguage.ParseAdd(language);
    }

    public WebAnswer<SiteAnswer> Open(Uri address) => new(Task.Run(() => Load(address)));

    public void Dispose() => _client.Dispose();

    private async Task<SiteAnswer> Load(Uri address)
    {
        for (var redirects = 0; IsOwn(address); redirects++)
        {
            using var answer = await _client.GetAsync(address);
            if (answer.Headers.Location is not { } next || redirects == MostRedirects)
                return new(address, answer.StatusCode, SimplePage.Read(await answer.Content.ReadAsStringAsync(), address));
            address = new(address, next);
        }
        return new(address, default, null);
    }

    /// <summary>Scheme, host and port are the site's. An address that only contains its name is not.</summary>
    private bool IsOwn(Uri address) =>
        address.IsAbsoluteUri && Uri.Compare(_site, address, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;
}
