namespace Ostrel.ContentBuilder.Skin;

enum State { Normal, Hover, Pressed, Disabled, Selected }

/// <summary>
/// Everything that is pressed. Amber is for the one thing to do here, slate for all else, crimson for what cannot be
/// undone, teal for what is chosen.
/// </summary>
static class Buttons
{
    public static readonly SkinPiece[] Pieces =
    [
        .. Button("primary", Style.Amber, glossy: true),
        .. Button("danger", Style.Crimson.Darker(0.18f), glossy: true),
        .. Button("secondary", Style.Slate, glossy: false),
        One("selected", Style.Teal.Darker(0.3f), State.Selected, false),
        One("disabled", Style.Ash, State.Disabled, false),
        .. Button("small", Style.Slate, glossy: false, edge: 24, cut: 5),
        One("small-disabled", Style.Ash, State.Disabled, false, 24, 5),
        .. Button("drop", Style.Slate.Darker(0.25f), glossy: false, edge: 36, cut: 7),
        One("drop-disabled", Style.Ash, State.Disabled, false, 36, 7),
        One("tile-selected", Style.Teal.Darker(0.45f), State.Selected, false),
        One("tile-disabled", Style.Ash.Darker(0.4f), State.Disabled, false),
        new("focus", 40, 46, 14, Focus),
        new("ring", 40, 46, 14, Ring),
        new("key-cap", 38, 38, 12, Cap),
        new("key-cap-waiting", 38, 38, 12, CapWaiting),
    ];

    private static SkinPiece[] Button(string name, Ramp face, bool glossy, int edge = 46, float cut = 8) =>
    [
        One(name, face, State.Normal, glossy, edge, cut),
        One(name + "-hover", face.Brighter(0.22f), State.Hover, glossy, edge, cut),
        One(name + "-pressed", face, State.Pressed, glossy, edge, cut),
    ];

    private static SkinPiece One(string name, Ramp face, State state, bool glossy, int edge = 46, float cut = 8) =>
        new(name, Math.Min(edge, 40), edge, cut > 5 ? 14 : 9, (canvas, r) => Draw(canvas, r, face, state, glossy, cut));

    /// <summary>Shadow, dark outline, bronze rim, then the bevelled face.</summary>
    private static void Draw(SKCanvas canvas, SKRect r, Ramp face, State state, bool glossy, float cut)
    {
        using (var shape = Facets.Cut(r, cut))
        {
            if (state != State.Disabled) canvas.Blur(shape, SKColors.Black.Fade(state == State.Pressed ? 0.3f : 0.55f), 4, state == State.Pressed ? 1 : 3);
            if (state == State.Selected) canvas.Blur(shape, Style.Teal.Light.Fade(0.55f), 6);
            if (state == State.Hover) canvas.Blur(shape, Style.Amber.Light.Fade(0.35f), 6);
            canvas.Fill(shape, Style.Night);
        }
        canvas.Rim(r.Shrink(1), Facets.InnerCut(cut, 1), 1.8f, Metal(state));

        var inner = r.Shrink(3.8f);
        var innerCut = Facets.InnerCut(cut, 3.8f);
        using var surface = Facets.Cut(inner, innerCut);
        if (state == State.Pressed) canvas.Fill(surface, face.At(-0.5f), face.At(-0.1f));
        else canvas.Fill(surface, face.At(glossy ? 0.32f : 0.15f), face.At(glossy ? -0.28f : -0.45f));
        canvas.Grain(surface, 0.07f);
        if (state == State.Pressed) canvas.InnerBlur(surface, SKColors.Black.Fade(0.6f), 4, 3);
        else canvas.Rim(inner, innerCut, 1.6f, new Ramp(face.Light.Fade(glossy ? 0.9f : 0.55f), face.Mid.Fade(0.25f), face.Dark.Fade(0.85f)));
    }

    private static Ramp Metal(State state) => state switch
    {
        State.Disabled => Style.Ash,
        State.Selected => Style.Teal.Brighter(0.35f),
        State.Hover => Style.Bronze.Brighter(0.45f),
        State.Pressed => Style.Bronze.Darker(0.3f),
        _ => Style.Bronze,
    };

    private const float Away = 4.5f;

    /// <summary>
    /// Where the keyboard is: a bright line around any control, with a stone on each side ("stone-ivory"). It has its own
    /// shape, because a control may be chosen or under the mouse at the same time.
    /// </summary>
    private static void Focus(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r.Shrink(-Away), Style.CutButton + Away * 0.586f);
        canvas.Stroke(shape, Style.Night.Fade(0.75f), 5);
        canvas.Stroke(shape, Style.Ivory, 2);
    }

    /// <summary>Leaves a button that calls for attention, growing and fading.</summary>
    private static void Ring(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, Style.CutButton);
        canvas.Stroke(shape, Style.Teal.Light, 2);
    }

    /// <summary>The key of a keyboard, in grey: the game lays its brass over it.</summary>
    private static void Cap(SKCanvas canvas, SKRect r)
    {
        using (var shape = Facets.Cut(r, 7))
        {
            canvas.Blur(shape, SKColors.Black.Fade(0.5f), 3, 2);
            canvas.Fill(shape, Style.Night);
        }
        var face = r.Shrink(1.2f);
        using var cap = Facets.Cut(face, 6.3f);
        canvas.Fill(cap, Grey(0.98f), Grey(0.8f));
        canvas.Grain(cap, 0.10f);
        canvas.Rim(face, 6.3f, 2.2f, new Ramp(Grey(1), Grey(0.72f), Grey(0.4f)));
    }

    private static void CapWaiting(SKCanvas canvas, SKRect r)
    {
        using var shape = Facets.Cut(r, 7);
        canvas.Fill(shape, SKColors.Black);
        canvas.Rim(r, 7, 1.5f, Style.Bronze);
    }

    private static SKColor Grey(float light) => SKColors.Black.Mix(SKColors.White, light);
}
