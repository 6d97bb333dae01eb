namespace Ostrel.Engine.Ui;

/// <summary>The quads of one canvas in the order in which they are drawn, together where they share page and clip.</summary>
internal sealed class Quads
{
    private readonly record struct Run(int Page, Clip Clip, int Start);

    private readonly List<Run> _runs = [];
    private Vertex2D[] _corners = new Vertex2D[256];

    public int Count { get; private set; }
    public ReadOnlySpan<Vertex2D> Corners => _corners.AsSpan(0, Count * 4);
    public int LastPage => _runs.Count > 0 ? _runs[^1].Page : -1;

    public void Clear()
    {
        _runs.Clear();
        Count = 0;
    }

    /// <summary>Room for the four corners of one more quad.</summary>
    public Span<Vertex2D> Add(int page, Clip clip)
    {
        if (_runs.Count == 0 || _runs[^1].Page != page || _runs[^1].Clip != clip) _runs.Add(new(page, clip, Count));
        if (Count * 4 == _corners.Length) Array.Resize(ref _corners, _corners.Length * 2);
        return _corners.AsSpan(Count++ * 4, 4);
    }

    public void Draw(ISurface surface)
    {
        for (var i = 0; i < _runs.Count; i++)
        {
            var end = i + 1 < _runs.Count ? _runs[i + 1].Start : Count;
            surface.Draw(Corners[(_runs[i].Start * 4)..(end * 4)], _runs[i].Page, _runs[i].Clip);
        }
    }
}
