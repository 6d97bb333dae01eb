using System.Net;
using System.Text;

namespace Ostrel.Client;

/// <summary>All requests to web servers go out here, except for pages that a player reads. Routines wait for the answer; work beside the game awaits it.</summary>
public sealed class TarvoWebRequestFactory
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    // Files are checked as they were sent, so nothing is unpacked on the way. A long download may take its time.
    private readonly HttpClient _client = new(new SocketsHttpHandler
    {
        Proxy = new ProxyOutside(),
        AutomaticDecompression = DecompressionMethods.None,
        ConnectTimeout = LongestSilence,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>A text.</summary>
    public WebAnswer<string> Get(string url) => Get(url, Encoding.UTF8.GetString);

    /// <summary>A text from an address that only answers those who speak JSON.</summary>
    public WebAnswer<string> GetJson(string url) =>
        new(Task.Run(async () => Encoding.UTF8.GetString(await Send(new(HttpMethod.Get, url) { Content = new StringContent("", null, "application/json") }))));

    /// <summary>Anything that <paramref name="read"/> makes of the answer, beside the game.</summary>
    public WebAnswer<T> Get<T>(string url, Func<byte[], T> read) => new(Task.Run(async () => read(await Load(url))));

    public WebAnswer<string> Post(string url, HttpContent form) =>
        new(Task.Run(async () => Encoding.UTF8.GetString(await Send(new(HttpMethod.Post, url) { Content = form }))));

    /// <param name="received">Hears how many bytes have come so far, on any thread.</param>
    /// <param name="most">The most bytes that are accepted.</param>
    /// <exception cref="HttpRequestException">The server can't be reached, refuses, has fallen silent, or sends without end.</exception>
    public Task<byte[]> Load(string url, Action<long>? received = null, long most = Limits.AnswerBytes, CancellationToken cancel = default) =>
        Send(new(HttpMethod.Get, url), received, most, cancel);

    private async Task<byte[]> Send(HttpRequestMessage request, Action<long>? received = null, long most = Limits.AnswerBytes, CancellationToken cancel = default)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        silence.CancelAfter(LongestSilence);
        try
        {
            using var response = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            response.EnsureSuccessStatusCode();
            await using var body = await response.Content.ReadAsStreamAsync(silence.Token);
            var bytes = new MemoryStream();
            var buffer = new byte[81920];
            while (await body.ReadAsync(buffer, silence.Token) is > 0 and var count)
            {
                silence.CancelAfter(LongestSilence);
                if (bytes.Length + count > most) throw new HttpRequestException("The answer is too long");
                bytes.Write(buffer, 0, count);
                received?.Invoke(bytes.Length);
            }
            return bytes.ToArray();
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            throw new HttpRequestException("The server has stopped answering");
        }
        catch (IOException error) { throw new HttpRequestException(error.Message, error); }
        finally { request.Dispose(); }
    }
}
