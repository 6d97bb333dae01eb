namespace Ostrel.ContentBuilder.Figures;

/// <summary>How finely something is modelled, as a share of the rows and sides that it has at its best.</summary>
public readonly record struct Detail(float Share)
{
    /// <summary>For character creation and portraits.</summary>
    public static readonly Detail Near = new(1);

    /// <summary>For towns and fights, where figures are at most 150 pixels tall. Thin the finished shape as well.</summary>
    public static readonly Detail Far = new(0.35f);

    /// <summary>Laces and stitches are worth their triangles.</summary>
    public bool Close => Share > 0.8f;

    /// <summary>Freckles would only look like dirt, and light needs few rays.</summary>
    public bool Coarse => Share < 0.6f;

    public int Fewer(int count, int least) => Math.Min(count, Math.Max(least, (int)MathF.Round(count * Share)));
}
