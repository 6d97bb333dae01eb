namespace Ostrel.ContentBuilder.Skin;

/// <summary>Arrow and light of the first lessons, and the tip that joins a speech to its speaker.</summary>
static class Guides
{
    public static readonly SkinPiece[] Pieces =
    [
        new("guide-arrow", 78, 60, 0, Arrow),
        new("spotlight", 96, 96, 0, Spotlight),
        new("speech-tip", 24, 32, 0, SpeechTip),
    ];

    /// <summary>Points to the right: its point is the middle of the right edge. A light rim parts it from any ground.</summary>
    private static void Arrow(SKCanvas canvas, SKRect r)
    {
        const float rim = 5, head = 36, shaft = 12;
        var (left, right, neck) = (r.Left + rim, r.Right - rim, r.Right - rim - head);
        SKPoint point = new(right, r.MidY), back = new(left, r.MidY);
        SKPoint[] upper = [back, new(left, r.MidY - shaft), new(neck, r.MidY - shaft), new(neck, r.Top + rim), point];
        SKPoint[] lower = [back, new(left, r.MidY + shaft), new(neck, r.MidY + shaft), new(neck, r.Bottom - rim), point];
        using var whole = Facets.Polygon([.. upper, .. lower.Skip(1).SkipLast(1).Reverse()]);
        canvas.Blur(whole, SKColors.Black.Fade(0.5f), 6, 4);
        canvas.Stroke(whole, Style.Night, rim * 2, round: true);
        canvas.Stroke(whole, Style.Parchment.Light, rim, round: true);
        using (var light = Facets.Polygon(upper)) canvas.Fill(light, Style.Amber.Light, Style.Amber.At(0.45f));
        using var shade = Facets.Polygon(lower);
        canvas.Fill(shade, Style.Amber.Mid, Style.Amber.At(-0.35f));
    }

    /// <summary>Darkness with a soft round hole. The game stretches it over whatever is to be seen.</summary>
    private static void Spotlight(SKCanvas canvas, SKRect r)
    {
        var white = SKColors.White;
        using var shader = SKShader.CreateRadialGradient(new(r.MidX, r.MidY), r.Width / 2, [white.Fade(0), white.Fade(0), white.Fade(0.55f), white], [0, 0.58f, 0.8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(r, paint);
    }

    /// <summary>Laid over the left rim of a card, it points to the speaker.</summary>
    private static void SpeechTip(SKCanvas canvas, SKRect r)
    {
        SKPoint top = new(r.Right, r.Top + 1), point = new(r.Left + 1, r.MidY), bottom = new(r.Right, r.Bottom - 1);
        using (var tip = Facets.Polygon(top, point, bottom)) canvas.Fill(tip, Style.Bronze.Mid);
        using (var page = Facets.Polygon(new(r.Right, r.Top + 6), new(r.Left + 7, r.MidY), new(r.Right, r.Bottom - 6)))
            canvas.Fill(page, Style.PaperTop.Mix(Style.PaperEdge, 0.14f));
        canvas.Line(top.X, top.Y, point.X, point.Y, Style.Bronze.Light, 1.6f);
        canvas.Line(bottom.X, bottom.Y, point.X, point.Y, Style.Bronze.At(-0.5f), 1.6f);
    }
}
