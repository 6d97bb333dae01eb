using System.Globalization;
using System.Security.Cryptography;

namespace Ostrel.Client;

/// <summary>A file could not be loaded, or not be saved.</summary>
internal sealed class DownloadException(string address, string error) : Exception(error)
{
    public string Address => address;
}

/// <summary>Loads files beside the game. It tries again after a second, then after two, and so on.</summary>
internal sealed class HttpLoader
{
    public const int DEFAULT_MAX_TRY_COUNT = 5;

    [Dependency] public TarvoWebRequestFactory Web { get; init; } = null!;
    [Dependency] public Background Background { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <param name="md5Sign">What the file's MD5 has to be, in upper or lower case; null if it isn't known.</param>
    /// <param name="listedSize">How large it is said to be. Much more isn't read.</param>
    /// <exception cref="DownloadException">No attempt succeeded; it tells the last error.</exception>
    public Task<byte[]> Load(string url, string? md5Sign, int maxTryCount, Action<long>? received, CancellationToken cancel, int listedSize = 0) =>
        LoadChecked(url, bytes => md5Sign is null || IsSignedBy(md5Sign, bytes, out var wrong) ? null : wrong, maxTryCount, received, cancel, listedSize);

    /// <param name="findFault">What is wrong with a file that has come; null for nothing.</param>
    /// <exception cref="DownloadException">No attempt succeeded; it tells the last error.</exception>
    public async Task<byte[]> LoadChecked(string url, Func<byte[], string?> findFault, int maxTryCount, Action<long>? received, CancellationToken cancel, int listedSize = 0)
    {
        var most = Math.Clamp(listedSize, Limits.AnswerBytes, Limits.DownloadBytes);
        var error = "";
        for (var attempt = 1; attempt <= maxTryCount; attempt++)
        {
            try
            {
                var bytes = await Web.Load(url, received, most, cancel);
                if (findFault(bytes) is not { } fault) return bytes;
                error = fault;
            }
            catch (Exception failure) when (failure is HttpRequestException or UriFormatException) { error = failure.Message; }
            Log.Warning(string.Create(CultureInfo.InvariantCulture,
                $"TRY {attempt}. File {url} downloaded with error {error}. Wait for {attempt} sec"));
            await Background.Delay(TimeSpan.FromSeconds(attempt), cancel);
        }
        throw new DownloadException(url, error);
    }

    internal static bool IsSignedBy(string md5Sign, byte[] bytes, out string error)
    {
        var calculated = Convert.ToHexString(MD5.HashData(bytes));
        error = $"Invalid md5 hash (calculated: {calculated}, server: {md5Sign})";
        return calculated.Equals(md5Sign, StringComparison.OrdinalIgnoreCase);
    }
}
