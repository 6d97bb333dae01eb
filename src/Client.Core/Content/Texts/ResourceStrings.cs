using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Every text that the player reads, by its key. The first windows have theirs in the program; all others come with the
/// content. A key without a text is shown itself, so that nothing is silently empty.
/// </summary>
public sealed partial class ResourceStrings
{
    private const string PreloaderHintPrefix = "preloader_hints";

    private readonly Dictionary<string, string> _strings = [];
    private readonly List<string> _preloaderHintKeys = [];

    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>The text, with {0}, {1}... replaced by the arguments.</summary>
    public string GetString(string key, params object?[] messageArgs)
    {
        if (!_strings.TryGetValue(key, out var text)) return key;
        if (messageArgs.Length == 0) return text;
        try { return string.Format(CultureInfo.InvariantCulture, text, messageArgs); }
        catch (FormatException error)
        {
            Log.Exception(error, $"Filling in the text {key}");
            return text;
        }
    }

    public bool IsKeyPresent(string key) => _strings.ContainsKey(key);

    /// <summary>Any of the hints for loading screens; empty when there are none yet.</summary>
    public string GetPreloaderHint() =>
        _preloaderHintKeys.Count == 0 ? "" : GetString(_preloaderHintKeys[Random.Shared.Next(_preloaderHintKeys.Count)]);

    public void LocalizeText(Label? label, string key, params object?[] messageArgs)
    {
        if (label.IsAlive()) label.Text = GetString(key, messageArgs);
    }

    /// <summary>For buttons, toggles and whatever else has a label on it or below.</summary>
    public void LocalizeButton(Component? control, string key, params object?[] messageArgs) =>
        LocalizeText(control.OrNull()?.Object.GetInTree<Label>(alsoInactive: true), key, messageArgs);

    private void Add(string key, string text)
    {
        _strings[key] = text;
        if (key.StartsWith(PreloaderHintPrefix, StringComparison.Ordinal)) _preloaderHintKeys.Add(key);
    }
}

public static class TextAccess
{
    /// <summary>The short way to a text: <c>this.Text("gui.clans.caption")</c>.</summary>
    public static string Text(this Component component, string key, params object?[] messageArgs) => component.Stage.Text(key, messageArgs);

    public static string Text(this Stage stage, string key, params object?[] messageArgs) => stage.Resolve<ResourceStrings>().GetString(key, messageArgs);
}
