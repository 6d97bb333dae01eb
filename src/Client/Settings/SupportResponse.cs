using System.Text.Json;

namespace Ostrel.Client.Settings;

/// <summary>What the support's address says to a letter.</summary>
/// <param name="Value">The letter's number, or why it was not taken.</param>
public sealed record SupportResponse(string Status, string Value)
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    public bool IsSuccess => Status == "success";

    /// <summary>Null for what is no answer of the support.</summary>
    public static SupportResponse? CreateFromJson(string text)
    {
        try { return JsonSerializer.Deserialize<SupportResponse>(text, Format); }
        catch (JsonException) { return null; }
    }
}
