/*
 * Holds all sheets of the world by name, with an index of their rows by id. The constructor builds
 * both once and refuses an id that stands twice in a sheet; afterwards Find serves the checks and
 * recipes, and Entries splits cells that hold lists of ids.
 */
using System.Globalization;

namespace Ostrel.ContentBuilder.Tables;

/// <summary>The tables of content/world: places, people, things and all else that has an id.</summary>
public sealed class WorldTables
{
    public const string Folder = "content/world";

    private readonly Dictionary<string, Sheet> _sheets;
    private readonly Dictionary<string, Dictionary<int, SheetRow>> _rows = [];

    public WorldTables(IEnumerable<Sheet> sheets)
    {
        // A table is called what its file is called, without folder and ending.
        _sheets = sheets.ToDictionary(sheet => Path.GetFileNameWithoutExtension(sheet.Path));
        foreach (var (name, sheet) in _sheets)
        {
            // Each table has its own index, so the same id may occur in two tables.
            var rows = _rows[name] = [];
            foreach (var row in sheet.Rows)
                if (!rows.TryAdd(row.Int("id"), row))
                    throw new BrokenContent(row.Place, $"id {row["id"]} again");
        }
    }

    /// <summary>
    /// Sorted, because the order in which a folder lists its files isn't guaranteed.
    /// </summary>
    public static WorldTables Read() => new(Directory.GetFiles(Repository.PathOf(Folder), "*.tsv").Order(StringComparer.Ordinal)
        .Select(file => Sheet.Read($"{Folder}/{Path.GetFileName(file)}")));

    public IEnumerable<string> Names => _sheets.Keys;

    public Sheet this[string table] => _sheets[table];

    public bool Has(string table) => _sheets.ContainsKey(table);

    /// <summary>
    /// An unknown id gives null, but an unknown table throws: ask Has first if the name comes from
    /// data.
    /// </summary>
    public SheetRow? Find(string table, int id) => _rows[table].GetValueOrDefault(id);

    /// <summary>The entries of a cell such as "401*3|?61*1|1103:4:1". The first number is an id, what follows belongs to it.</summary>
    public static IEnumerable<int[]> Entries(SheetRow row, string column)
    {
        // The example above gives [401, 3], [61, 1] and [1103, 4, 1]; the question mark is
        // dropped. A bad number throws only when the caller reaches its entry.
        foreach (var entry in row[column].Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = entry.TrimStart('?').Split('*', ':');
            var values = new int[numbers.Length];
            for (var i = 0; i < numbers.Length; i++)
                if (!int.TryParse(numbers[i], CultureInfo.InvariantCulture, out values[i]))
                    throw row.Wrong(column, "a list of ids");
            yield return values;
        }
    }
}
