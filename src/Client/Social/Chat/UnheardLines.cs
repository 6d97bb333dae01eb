namespace Ostrel.Client.Social;

/// <summary>What the player has said and hasn't heard himself say yet: the world may refuse it, or the connection break. It outlives places.</summary>
public sealed class UnheardLines
{
    private const string Page = "said";

    [Dependency] public Drafts Drafts { get; init; } = null!;

    private string[] All { get => Drafts[Page].Split('\n', StringSplitOptions.RemoveEmptyEntries); set => Drafts[Page] = string.Join('\n', value); }

    public void Add(string text) => All = [.. All, text];

    /// <param name="text">The world may have changed it. Then it is the oldest.</param>
    public void Hear(string text)
    {
        var (all, which) = (All.ToList(), Math.Max(Array.IndexOf(All, text), 0));
        if (all.Count > 0) all.RemoveAt(which);
        All = [.. all];
    }

    public string TakeAll()
    {
        var all = string.Join(' ', All);
        All = [];
        return all;
    }
}
