using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Texts that the player has begun to write and not sent. A page that was closed, refused or left behind opens with its draft:
/// <code>drafts.Keep("letter", MessageInputField);   // and when it has arrived: drafts["letter"] = "";</code>
/// </summary>
public sealed class Drafts
{
    private readonly Dictionary<(int Hero, string Page), string> _all = [];

    [Dependency] public IUserData UserData { get; init; } = null!;

    /// <summary>The draft for a page, empty if there is none. Each hero has drafts of his own.</summary>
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
