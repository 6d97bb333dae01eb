using System.Text.Json;

namespace Ostrel.Client.Entry;

/// <summary>What the web site has to tell.</summary>
public sealed record NewsTarvoResponse(string? Result, NewsTarvoResponseItem? Item)
{
    private static readonly JsonSerializerOptions Web = new(JsonSerializerDefaults.Web);

    /// <summary>Null, and a line in the log, for anything that is no news.</summary>
    public static NewsTarvoResponseItem? ParseFromJson(string json, Log log)
    {
        try
        {
            if (JsonSerializer.Deserialize<NewsTarvoResponse>(json, Web) is { Result: "Success", Item: var item }) return item;
            log.Error($"Unsuccess news response: {json}");
        }
        catch (JsonException error) { log.Exception(error, $"Error parse text to NewsTarvoResponse: {json}"); }
        return null;
    }
}

/// <param name="Date">Seconds since 1970.</param>
/// <param name="Url">Of a picture; may be empty.</param>
public sealed record NewsTarvoResponseItem(string? Header, string? Text, long Date, string? Url);
