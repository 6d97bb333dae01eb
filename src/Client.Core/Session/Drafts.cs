using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// What the player has begun to write and nobody has got yet. A page that was closed, refused or left behind opens again with it:
/// <code>drafts.Keep("letter", MessageInputField);   // and when it has arrived: drafts["letter"] = "";</code>
/// </summary>
public sealed class Drafts
{
    private readonly Dictionary<(int Hero, string Page), string> _all = [];

    [Dependency] public IUserData UserData { get; init; } = null!;

    /// <summary>Each hero has his own.</summary>
    public string this[string page]
    {
        get => _all.GetValueOrDefault((Hero, page), "");
        set => _all[(Hero, page)] = value;
    }

    private int Hero => UserData.UserInfo?.UserId ?? 0;

    /// <summary>Fills a field with what was left there, and remembers every change.</summary>
    public void Keep(string page, TextField field)
    {
        if (this[page] != "") field.Text = this[page];
        field.Changed += text => this[page] = text;
    }
}
