using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Client;

/// <summary>
/// Numbers and texts under names, kept from run to run in a file that only the player can read. Changes are on the disk a
/// moment later. If the file is damaged it is set aside, and the version before it counts.
/// </summary>
public sealed class Preferences
{
    private readonly Lock _lock = new();
    private readonly string _path;
    private readonly Log _log;
    private readonly JsonObject _values;
    private Task _writing = Task.CompletedTask;
    private bool _changed;
    private volatile bool _isBehind;

    public Preferences(string path, Log log)
    {
        (_path, _log) = (path, log);
        _values = Read(path) ?? Read(SafeFile.OldOf(path)) ?? [];
    }

    /// <summary>The player's own.</summary>
    public static Preferences Of(ClientSettings settings, Log log) => new(PathIn(settings.DataFolder), log);

    public static string PathIn(string folder) => Path.Combine(folder, "preferences.json");

    /// <summary>The file with the device's number. It is apart from the settings, so that the heroes aren't lost with them.</summary>
    public static string DevicePathIn(string folder) => Path.Combine(folder, "device.json");

    public string[] Names
    {
        get { lock (_lock) return [.. _values.Select(one => one.Key)]; }
    }

    public bool Has(string key) => Get(key) is not null;
    public int GetInt(string key, int otherwise = 0) => Get(key) is { } value && value.TryGetValue(out int number) ? number : otherwise;
    public float GetFloat(string key, float otherwise = 0) => Get(key) is { } value && value.TryGetValue(out float number) ? number : otherwise;
    public string? GetText(string key) => Get(key) is { } value && value.TryGetValue(out string? text) ? text : null;

    public void Set(string key, int value) => Change(key, JsonValue.Create(value));
    public void Set(string key, float value) => Change(key, JsonValue.Create(value));
    public void Set(string key, string value) => Change(key, JsonValue.Create(value));
    public void Delete(string key) => Change(key, null);

    /// <summary>Writes what could not be written before, perhaps for lack of room.</summary>
    public void CatchUp()
    {
        lock (_lock)
            if (_isBehind) _writing = _writing.ContinueWith(_ => Write(), TaskScheduler.Default);
    }

    /// <summary>Returns when every change so far is on the disk, if it can be.</summary>
    public void Flush()
    {
        CatchUp();
        Task writing;
        lock (_lock) writing = _writing;
        writing.Wait();
    }

    private JsonValue? Get(string key)
    {
        lock (_lock) return _values[key] as JsonValue;
    }

    private void Change(string key, JsonValue? value)
    {
        lock (_lock)
        {
            if (JsonNode.DeepEquals(_values[key], value)) return;
            if (value is null) _values.Remove(key);
            else _values[key] = value;
            if (_changed) return;
            _changed = true;
            _writing = _writing.ContinueWith(_ => Write(), TaskScheduler.Default);
        }
    }

    private void Write()
    {
        byte[] bytes;
        lock (_lock)
        {
            _changed = false;
            bytes = JsonSerializer.SerializeToUtf8Bytes(_values);
        }
        try
        {
            SafeFile.Write(_path, file => file.Write(bytes), isPrivate: true, keepOld: true);
            _isBehind = false;
        }
        catch (Exception error)
        {
            if (!_isBehind) _log.Exception(error, "Saving the preferences");
            _isBehind = true;
        }
    }

    private JsonObject? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try { return JsonNode.Parse(File.ReadAllBytes(path)) as JsonObject ?? throw new JsonException("It has to begin with \"{\"."); }
        catch (Exception error) when (error is JsonException or IOException)
        {
            _log.Exception(error, $"Reading {Path.GetFileName(path)}, which is set aside");
            File.Move(path, path + ".damaged", overwrite: true);
            return null;
        }
    }
}
