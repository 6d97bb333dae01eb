using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;

namespace Ostrel.Server;

/// <summary>
/// What outlives the world: accounts and characters, in one file that only its owner can read. The file is whole at any
/// moment, and the one before it is kept: a damaged file is set aside, and the older one counts.
/// </summary>
public sealed class Saves : IWorldPart
{
    private const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    private static readonly TimeSpan Often = TimeSpan.FromSeconds(2);
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    private readonly World _world;
    private readonly string? _path;
    private readonly Contents _contents;
    private byte[] _written = [];
    private bool _running;

    private sealed class Contents
    {
        public int LastId { get; set; } = 1000;
        public List<Account> Accounts { get; init; } = [];
        public List<Character> Characters { get; init; } = [];
    }

    /// <param name="path">Null for a world that forgets everybody.</param>
    public Saves(World world, string? path = null)
    {
        (_world, _path) = (world, path);
        _contents = (path is null ? null : Read(path) ?? Read(path + ".old")) ?? new();
    }

    public List<Account> Accounts => _contents.Accounts;
    public List<Character> Characters => _contents.Characters;

    /// <summary>An id that nobody has had.</summary>
    public int NewId() => ++_contents.LastId;

    /// <summary>As long as somebody plays, everything is saved every two seconds: no part has to ask for it.</summary>
    public void Arrived(Player player)
    {
        if (!_running) _world.Later(Often, SaveOften);
        _running = true;
    }

    /// <summary>After all other parts have noted what they want to keep.</summary>
    public void Left(Player player) => _world.Post(Save);

    /// <summary>Writes the file if anything has changed. When the disk is full the world goes on, and the next save tries again.</summary>
    public void Save()
    {
        if (_path is null) return;
        var bytes = JsonSerializer.SerializeToUtf8Bytes(_contents, Readable);
        if (bytes.AsSpan().SequenceEqual(_written)) return;
        try
        {
            Write(_path, bytes);
            _written = bytes;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { _world.Log($"{_path} can't be written: {error.Message}"); }
    }

    private static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = path + ".new";
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OnlyOwner;
        using (var file = new FileStream(beside, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        File.Move(beside, path, overwrite: true);
    }

    private void SaveOften()
    {
        _running = _world.Players.Count > 0;
        if (_running) _world.Later(Often, SaveOften);
        Save();
    }

    private Contents? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try { return JsonSerializer.Deserialize<Contents>(File.ReadAllBytes(path)) ?? throw new JsonException("It is empty."); }
        catch (JsonException error)
        {
            _world.Log($"{path} is damaged and was set aside: {error.Message}");
            File.Move(path, path + ".damaged", overwrite: true);
            return null;
        }
    }
}
