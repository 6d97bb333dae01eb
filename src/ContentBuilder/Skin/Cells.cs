namespace Ostrel.ContentBuilder.Skin;

/// <summary>Frames for things, and rings for faces.</summary>
static class Cells
{
    private const float Frame = 5;

    public static readonly SkinPiece[] Pieces =
    [
        new("cell-empty", 54, 54, 14, (canvas, r) => Cell(canvas, r, State.Normal, filled: false)),
        new("cell", 54, 54, 14, (canvas, r) => Cell(canvas, r, State.Normal)),
        new("cell-hover", 54, 54, 14, (canvas, r) => Cell(canvas, r, State.Hover)),
        new("cell-selected", 54, 54, 14, (canvas, r) => Cell(canvas, r, State.Selected)),
        new("cell-disabled", 54, 54, 14, (canvas, r) => Cell(canvas, r, State.Disabled)),
        new("cell-enamel", 54, 54, 14, Enamel),
        new("cell-glass", 54, 54, 14, (canvas, r) => Glass(canvas, r, Style.Refused.Fade(0.24f))),
        new("cell-shade", 54, 54, 14, (canvas, r) => Glass(canvas, r, Style.Night.Fade(0.6f))),
        new("cell-count", 26, 18, 10, Count),
        new("picture-frame", 80, 80, 30, PictureFrame),
        new("photo-frame", 40, 40, 14, PhotoFrame),
        new("portrait", 86, 86, 0, (canvas, r) => Portrait(canvas, r, 43)),
        new("portrait-small", 40, 40, 0, (canvas, r) => Portrait(canvas, r, 20)),
        new("pluck", 112, 112, 0, PluckTrack),
        new("pluck-fill", 112, 112, 0, PluckFill),
    ];

    /// <summary>A cell without its thing.</summary>
    private static void Cell(SKCanvas canvas, SKRect r, State state, bool filled = true)
    {
        using (var shape = Facets.Cut(r, Style.CutCell))
        {
            if (state is State.Selected or State.Hover) canvas.Blur(shape, (state == State.Selected ? Style.Teal : Style.Amber).Light.Fade(0.7f), 6);
            canvas.Fill(shape, Style.Night);
        }
        using (var floor = Facets.Cut(r.Shrink(Frame), Facets.InnerCut(Style.CutCell, Frame)))
        {
            canvas.Fill(floor, Style.Well, filled ? Style.Slate.Mid : Style.Well.Mix(Style.PanelTop, 0.5f));
            canvas.InnerBlur(floor, SKColors.Black.Fade(0.6f), 4, 2);
        }
        if (!filled || state == State.Disabled)
        {
            canvas.Rim(r.Shrink(1), Facets.InnerCut(Style.CutCell, 1), 1.5f, Style.Ash.Darker(0.3f));
            return;
        }
        var metal = state switch { State.Selected => Style.Teal.Brighter(0.5f), State.Hover => Style.Bronze.Brighter(0.5f), _ => Style.Bronze };
        canvas.Rim(r.Shrink(0.5f), Facets.InnerCut(Style.CutCell, 0.5f), Frame, metal);
    }

    /// <summary>
    /// Lies between the two lines of bronze, in white: the game gives it the colour of the rarity. Those colours are dark,
    /// and the bronze keeps them apart from the slate.
    /// </summary>
    private static void Enamel(SKCanvas canvas, SKRect r)
    {
        var white = new Ramp(SKColors.White, SKColors.White.Mix(SKColors.Black, 0.1f), SKColors.White.Mix(SKColors.Black, 0.35f));
        canvas.Rim(r.Shrink(1.8f), Facets.InnerCut(Style.CutCell, 1.8f), Frame - 2.3f, white);
    }

    /// <summary>Laid over a thing that the hero can't use, or can't use yet.</summary>
    private static void Glass(SKCanvas canvas, SKRect r, SKColor colour)
    {
        using var glass = Facets.Cut(r.Shrink(Frame), Facets.InnerCut(Style.CutCell, Frame));
        canvas.Fill(glass, colour);
    }

    /// <summary>The dark corner that a number stands on, so that no picture swallows it.</summary>
    private static void Count(SKCanvas canvas, SKRect r)
    {
        using var corner = Facets.Polygon(new(r.Left, r.Bottom), new(r.Left + 6, r.Top), new(r.Right, r.Top), new(r.Right, r.Bottom));
        canvas.Fill(corner, Style.Night.Fade(0.82f));
    }

    /// <summary>The ring around a round face; the face lies below it.</summary>
    /// <summary>For a square picture whose corners are cut by a tenth, at 200 units.</summary>
    private static void PictureFrame(SKCanvas canvas, SKRect r)
    {
        const float cut = 20, rim = 4;
        using var shape = Facets.Cut(r, cut);
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Difference, true);
        canvas.Blur(shape, SKColors.Black.Fade(0.6f), 6, 4);
        canvas.Restore();
        canvas.Stroke(shape, Style.Night, 3);
        canvas.Rim(r, cut, rim, Style.Bronze);
    }

    /// <summary>For a picture from the web on a plate: it covers its corners.</summary>
    private static void PhotoFrame(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, Style.CutButton);
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Difference, true);
        canvas.DrawRect(r, new SKPaint { Color = Style.Night.Mix(Style.PanelBottom, 0.6f) });
        canvas.Restore();
        canvas.Rim(r, Style.CutButton, 1.5f, Style.Bronze);
    }

    private static void Portrait(SKCanvas canvas, SKRect r, float radius)
    {
        using var disc = Circle(r.MidX, r.MidY, radius);
        canvas.Save();
        canvas.ClipPath(disc, SKClipOperation.Difference, true);
        canvas.Blur(disc, SKColors.Black.Fade(0.55f), 4, 3);
        canvas.Restore();
        canvas.Stroke(disc, Style.Night, radius * 0.16f);
        using var shader = SKShader.CreateLinearGradient(new(r.MidX - radius * 0.4f, r.MidY - radius), new(r.MidX + radius * 0.4f, r.MidY + radius),
            [Style.Bronze.Light, Style.Bronze.Mid, Style.Bronze.Dark], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsStroke = true, StrokeWidth = MathF.Max(2, radius * 0.09f) };
        canvas.DrawPath(disc, paint);
    }

    // The game fills the ring clockwise from the top; all that it uses lies between these shares of the turn.
    private const float PluckStart = 0.475f, PluckEnd = 0.912f;

    private static void PluckTrack(SKCanvas canvas, SKRect r)
    {
        Arc(canvas, r, 50, PluckStart - 0.008f, PluckEnd + 0.008f, 12, Style.Bronze.Mid);
        Arc(canvas, r, 50, PluckStart - 0.004f, PluckEnd + 0.004f, 9, Style.Night);
    }

    private static void PluckFill(SKCanvas canvas, SKRect r)
    {
        Arc(canvas, r, 50, PluckStart, PluckEnd, 6.6f, Style.Fire.Mid);
        Arc(canvas, r, 51.6f, PluckStart, PluckEnd, 2, Style.Fire.Light);
    }

    private static void Arc(SKCanvas canvas, SKRect r, float radius, float from, float to, float width, SKColor color)
    {
        using var builder = new SKPathBuilder();
        builder.AddArc(r.Middle(radius * 2, radius * 2), from * 360 - 90, (to - from) * 360);
        using var arc = builder.Detach();
        canvas.Stroke(arc, color, width);
    }

    private static SKPath Circle(float x, float y, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(Layout.Box(x - radius, y - radius, radius * 2, radius * 2), SKPathDirection.Clockwise);
        return builder.Detach();
    }
}
