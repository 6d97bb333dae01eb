using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;

namespace Ostrel.Server;

/// <summary>
/// What outlives the world: accounts, heroes, things and all notes, in one file that only its owner can read. The file is whole at
/// any moment, and the one before it is kept: a damaged file is set aside, and the older one counts.
/// </summary>
public sealed class Saves
{
    private const int HighestInTables = 9999, HighestFirst = 1_000_000_000;
    private const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private readonly string? _path;
    private readonly Action<string> _log;
    private readonly Contents _contents;
    private byte[] _written = [];
    private Exception? _fault;

    private sealed class Contents
    {
        public int LastId { get; set; }
        public List<Account> Accounts { get; init; } = [];
        public List<Hero> Characters { get; init; } = [];
        public List<Piece> Things { get; set; } = [];
        public Notes World { get; init; } = new();
    }

    /// <param name="path">Null for a world that saves nothing.</param>
    internal Saves(World world, string? path, Action<string> log)
    {
        SavedAttribute.RefuseDoubles(typeof(Saves).Assembly.GetTypes());
        (_path, _log) = (path, log);
        var read = path is null ? null : Read(path) ?? Read(path + ".old");
        _contents = read ?? new() { LastId = Random.Shared.Next(HighestInTables, HighestFirst) }; // no id of an earlier world, whose heroes a client may remember
        if (Damage is not null && read is null) Damage = "saves_lost";
        _contents.World.Log = log;
        foreach (var hero in _contents.Characters) hero.BelongTo(world);
        Things = new(world, _contents.Things);
    }

    /// <summary>What happened to a damaged file, by its key in the table of answers, until a player has read it. Null when all was well.</summary>
    public string? Damage { get; internal set; }

    /// <summary>Where everything lies.</summary>
    internal string Folder => Path.GetDirectoryName(_path) ?? "";

    /// <summary>Whether nothing could be saved for lack of room.</summary>
    internal bool IsDiskFull => _fault is IOException && (_fault.HResult & 0xFFFF) is 28 or 122 or 39 or 112; // ENOSPC, EDQUOT, and Windows's two

    public List<Account> Accounts => _contents.Accounts;

    /// <summary>The heroes of all players, whether they are here or not.</summary>
    public IReadOnlyList<Hero> Heroes => _contents.Characters;

    /// <summary>What the world's own parts remember.</summary>
    public Notes World => _contents.World;

    internal ThingTable Things { get; }

    /// <summary>A new id, for a hero or a thing. The tables number people and places below 10000.</summary>
    public int NewId() => _contents.LastId = Math.Max(_contents.LastId, HighestInTables) + 1;

    public void Add(World world, Hero hero)
    {
        hero.BelongTo(world);
        _contents.Characters.Add(hero);
    }

    /// <summary>Writes the file if anything has changed. False when that is not possible now.</summary>
    internal bool Save()
    {
        if (_path is null) return true;
        _contents.Things = Things.ToList();
        var bytes = JsonSerializer.SerializeToUtf8Bytes(_contents, Readable);
        if (bytes.AsSpan().SequenceEqual(_written)) return true;
        try
        {
            Write(_path, bytes);
            if (_fault is not null) _log($"{_path} can be written again");
            (_written, _fault) = (bytes, null);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (_fault is null) _log($"{_path} can't be written: {error.Message}");
            _fault = error;
            return false;
        }
    }

    private static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = path + ".new";
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OnlyOwner;
        try
        {
            using var file = new FileStream(beside, options);
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            File.Delete(beside); // half a file takes room from the others
            throw;
        }
        if (File.Exists(path)) Move(path, path + ".old");
        Move(beside, path);
    }

    /// <summary>Windows moves no file that another program reads, and most are read for a moment only.</summary>
    private static void Move(string from, string to)
    {
        if (!OperatingSystem.IsWindows() || !SpinWait.SpinUntil(() => TryMove(from, to), Patience)) File.Move(from, to, overwrite: true);
    }

    private static bool TryMove(string from, string to)
    {
        try { File.Move(from, to, overwrite: true); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }

    private Contents? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var file = File.OpenRead(path); // a stream may begin with a byte order mark
            return JsonSerializer.Deserialize<Contents>(file) is { Accounts: not null, Characters: not null, Things: not null, World: not null } contents
                && !contents.Characters.Contains(null!) && !contents.Things.Contains(null!)
                && contents.Things.DistinctBy(static piece => piece.Id).Count() == contents.Things.Count
                ? contents : throw new JsonException("Something is missing, or there twice.");
        }
        catch (JsonException error)
        {
            var aside = path + ".damaged";
            for (var number = 2; File.Exists(aside); number++) aside = $"{path}.damaged{number}";
            _log($"{path} is damaged and was set aside: {error.Message}");
            File.Move(path, aside);
            Damage = "saves_older";
            return null;
        }
    }
}
