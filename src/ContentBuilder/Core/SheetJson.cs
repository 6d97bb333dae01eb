/*
 * Turns table rows into UTF-8 JSON bytes: one object whose "Lines" array gets an object for each
 * row. The overload for a Sheet passes its cells on as strings without the "note" column; the
 * general overload sends the rows through one writer, and WriteValue picks the JSON type from what
 * each value is at run time.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ostrel.ContentBuilder.Core;

/// <summary>Tables as packages hold them: {"Lines": [{field: value}]}.</summary>
public static class SheetJson
{
    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A table of content/ as it stands: all cells are texts, notes are left out.</summary>
    public static byte[] Write(Sheet sheet) => Write(sheet.Rows.Select(row =>
        sheet.Columns.Where(column => column != "note").Select(column => (column, (object)row[column]))));

    /// <summary>Rows of texts, whole numbers, fractions and yes or no.</summary>
    public static byte[] Write(IEnumerable<IEnumerable<(string Field, object Value)>> rows)
    {
        var bytes = new MemoryStream();
        // The writer holds bytes back until it is disposed, so this block has to end before
        // ToArray, or the end of the JSON would be missing.
        using (var json = new Utf8JsonWriter(bytes, Options))
        {
            json.WriteStartObject();
            json.WriteStartArray("Lines");
            foreach (var row in rows)
            {
                json.WriteStartObject();
                foreach (var (field, value) in row)
                    WriteValue(json, field, value);
                json.WriteEndObject();
            }
            json.WriteEndArray();
            json.WriteEndObject();
        }
        return bytes.ToArray();
    }

    private static void WriteValue(Utf8JsonWriter json, string field, object value)
    {
        // The boxed type decides, not the look of the value: the text "7" is written with quotes,
        // the int 7 without. A long or double matches no case and throws.
        switch (value)
        {
            case string text: json.WriteString(field, text); break;
            case int number: json.WriteNumber(field, number); break;
            case float number: json.WriteNumber(field, number); break;
            case bool yes: json.WriteBoolean(field, yes); break;
            default: throw new ArgumentException($"{field} can't be a {value.GetType().Name}.");
        }
    }
}
