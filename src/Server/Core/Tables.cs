using System.Globalization;

namespace Ostrel.Server;

/// <summary>What people wrote in content/world: places, people, things... The files lie beside the program.</summary>
public sealed class Tables
{
    private readonly Dictionary<string, Table> _tables;

    private Tables(string folder) => _tables = Directory.GetFiles(folder, "*.tsv").ToDictionary(
        file => Path.GetFileNameWithoutExtension(file), Read, StringComparer.Ordinal);

    public static Tables Read() => new(Path.Combine(AppContext.BaseDirectory, "Tables"));

    public Table this[string name] => _tables[name];

    /// <exception cref="InvalidDataException">The file is not as it was built.</exception>
    private static Table Read(string file)
    {
        try { return new(File.ReadAllLines(file)); }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException) { throw new InvalidDataException($"{file} is damaged: {error.Message}", error); }
    }
}

/// <summary>The first line names the columns; cells are parted by tabs. The content builder has checked that all is well.</summary>
public sealed class Table
{
    private readonly Dictionary<int, TableRow> _rows;

    public Table(string[] lines)
    {
        var columns = lines[0].Split('\t');
        Rows = [.. lines.Skip(1).Select(line => Read(columns, line.Split('\t')))];
        _rows = Rows.ToDictionary(row => row.Id);
    }

    public IReadOnlyList<TableRow> Rows { get; }

    public TableRow? Find(int id) => _rows.GetValueOrDefault(id);

    private static TableRow Read(string[] columns, string[] cells) =>
        cells.Length == columns.Length ? new(columns, cells) : throw new FormatException($"row {cells[0]} is not whole.");
}

public sealed class TableRow(string[] columns, string[] cells)
{
    public int Id => Int("id");
    public string Key => this["key"];

    public string this[string column] =>
        Array.IndexOf(columns, column) is >= 0 and var at ? cells[at] : throw new ArgumentException($"There is no column \"{column}\".");

    public bool Has(string column) => Array.IndexOf(columns, column) >= 0;

    /// <summary>The number in a column; 0 for an empty one.</summary>
    public int Int(string column) => this[column] is { Length: > 0 } text ? Number<int>(text) : 0;

    /// <summary>The same with parts of one: "0.5".</summary>
    public decimal Decimal(string column) => this[column] is { Length: > 0 } text ? Number<decimal>(text) : 0;

    /// <summary>The entries of a cell such as "repair_all|shop@shop".</summary>
    public string[] List(string column) => this[column].Split('|', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The entries of a cell such as "1|2|4".</summary>
    public int[] Numbers(string column) => [.. List(column).Select(Number<int>)];

    /// <summary>The entries of a cell such as "strength+3|luck+1" or "401*3|402". Without a number it is 1.</summary>
    public IEnumerable<(string Word, int Number)> Pairs(string column) => List(column).Select(entry =>
        entry.IndexOfAny(['+', '*', ':']) is >= 0 and var sign ? (entry[..sign], Number<int>(entry[(sign + 1)..])) : (entry, 1));

    /// <summary>The entries of a cell such as "401*3|402": so many of each thing.</summary>
    public IEnumerable<(int Id, int Count)> Amounts(string column) => Pairs(column).Select(pair => (Number<int>(pair.Word), pair.Number));

    /// <summary>A text that is written once for each language: "name" in "en".</summary>
    public string Said(string column, string language) => this[$"{column}_{language}"];

    public Wording Said(string column) => Wording.Of(language => Said(column, language));

    /// <exception cref="InvalidDataException">The file is not as it was built.</exception>
    private T Number<T>(string text) where T : IParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new InvalidDataException($"A table is damaged: its row {cells[0]} says \"{text}\" where a number belongs.");
}
