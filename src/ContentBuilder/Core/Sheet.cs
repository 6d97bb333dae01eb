using System.Globalization;

namespace Ostrel.ContentBuilder.Core;

/// <summary>A table under content/: cells are separated by tabs, the first line names the columns. Cells are taken as they stand.</summary>
public sealed class Sheet
{
    private readonly string[] _columns;

    Sheet(string path, string[] lines)
    {
        Path = path;
        _columns = lines[0].Split('\t');
        Rows = [.. lines.Skip(1).Select((line, i) => new SheetRow(this, i + 2, line.Split('\t')))];
        if (Rows.FirstOrDefault(row => row.Cells.Length != _columns.Length) is { } odd)
            throw new BrokenContent(odd.Place, $"{odd.Cells.Length} cells instead of {_columns.Length}");
    }

    public string Path { get; }
    public IReadOnlyList<SheetRow> Rows { get; }
    public IReadOnlyList<string> Columns => _columns;

    public static Sheet Read(string path) => new(path, File.ReadAllLines(Repository.PathOf(path)));

    /// <summary>For tests and tables that are made, not written.</summary>
    public static Sheet Parse(string path, string text) => new(path, text.TrimEnd('\n').Split('\n'));

    internal int ColumnOf(string name) => Array.IndexOf(_columns, name);
}

/// <summary>A line of a table, which knows where it stands.</summary>
public sealed record SheetRow(Sheet Sheet, int Line, string[] Cells)
{
    public string Place => $"{Sheet.Path}:{Line}";

    public string this[string column] =>
        Sheet.ColumnOf(column) is >= 0 and var index ? Cells[index] : throw new BrokenContent(Sheet.Path, $"there is no column \"{column}\"");

    public int Int(string column) =>
        int.TryParse(this[column], CultureInfo.InvariantCulture, out var value) ? value : throw Wrong(column, "a number");

    public float Float(string column) =>
        float.TryParse(this[column], CultureInfo.InvariantCulture, out var value) ? value : throw Wrong(column, "a number");

    public BrokenContent Wrong(string column, string wanted) => new(Place, $"{column} is \"{this[column]}\" instead of {wanted}");
}
