/*
 * Builds the table of skin pieces for check boxes, switches and their kin. The drawings are
 * layered: Socket lays the sunken box, then CheckOn, RadioOn and Switch put a lit mark on it, in
 * the ramp that Lit picks for the state. Knob stands alone, since it slides over a track. Building
 * the table paints nothing: it stores lambdas, each with its own state, that draw when they are
 * called.
 */
namespace Ostrel.ContentBuilder.Skin;

/// <summary>Sockets and what sits in them: check boxes, switches, round choices, fields, sliders.</summary>
static class Choices
{
    /// <summary>
    /// Must stay above Pieces: static fields are set in the order they are written, and Pieces
    /// walks this array while it is built, so below it the array would still be null. Selected is
    /// left out, because the "-on" pieces show what is chosen.
    /// </summary>
    private static readonly State[] States = [State.Normal, State.Hover, State.Pressed, State.Disabled];

    /// <summary>
    /// Eight pieces in four states give 32 entries, followed by those written out by hand. The
    /// focused field borrows State.Selected for its teal glow and rim. "field-wrong" is a rim
    /// without a floor, so what lies under it stays visible.
    /// </summary>
    public static readonly SkinPiece[] Pieces =
    [
        .. States.SelectMany(state => new SkinPiece[]
        {
            new(Named("check", state), 24, 24, 0, (canvas, r) => Socket(canvas, r, 5, state)),
            new(Named("check-on", state), 24, 24, 0, (canvas, r) => CheckOn(canvas, r, state)),
            new(Named("radio", state), 24, 24, 0, (canvas, r) => Socket(canvas, r, 7.5f, state)),
            new(Named("radio-on", state), 24, 24, 0, (canvas, r) => RadioOn(canvas, r, state)),
            new(Named("switch", state), 48, 24, 0, (canvas, r) => Switch(canvas, r, false, state)),
            new(Named("switch-on", state), 48, 24, 0, (canvas, r) => Switch(canvas, r, true, state)),
            new(Named("switch-knob", state), 20, 20, 0, (canvas, r) => Knob(canvas, r, state)),
            new(Named("slider-knob", state), 24, 24, 0, (canvas, r) => Knob(canvas, r, state)),
        }),
        new("slider", 20, 10, 4, (canvas, r) => Socket(canvas, r, 4, State.Normal)),
        new("slider-disabled", 20, 10, 4, (canvas, r) => Socket(canvas, r, 4, State.Disabled)),
        new("slider-fill", 12, 6, 2, (canvas, r) => Fill(canvas, r, 2.5f, Style.Amber)),
        new("slider-fill-disabled", 12, 6, 2, (canvas, r) => Fill(canvas, r, 2.5f, Style.Ash)),
        new("field", 40, 42, 12, (canvas, r) => Socket(canvas, r, 7, State.Normal)),
        new("field-hover", 40, 42, 12, (canvas, r) => Socket(canvas, r, 7, State.Hover)),
        new("field-focus", 40, 42, 12, (canvas, r) => Socket(canvas, r, 7, State.Selected)),
        new("field-disabled", 40, 42, 12, (canvas, r) => Socket(canvas, r, 7, State.Disabled)),
        new("field-wrong", 40, 42, 12, (canvas, r) => canvas.Rim(r, 7, 1.8f, Style.Crimson.Brighter(0.2f))),
    ];

    /// <summary>
    /// Normal adds nothing: "check" stays "check", and with Hover it becomes "check-hover".
    /// Renaming a member of State therefore renames pieces.
    /// </summary>
    private static string Named(string name, State state) => state == State.Normal ? name : $"{name}-{state.ToString().ToLowerInvariant()}";

    /// <summary>The sunken box that a mark, a knob or letters stand in.</summary>
    private static void Socket(SKCanvas canvas, SKRect r, float cut, State state)
    {
        using var shape = Facets.Cut(r, cut);
        // The glow comes before the fill, which covers its middle and leaves the halo outside.
        if (state is State.Hover or State.Selected) canvas.Blur(shape, (state == State.Hover ? Style.Amber : Style.Teal).Light.Fade(0.4f), 5);
        canvas.Fill(shape, Style.Night, Style.Well.Mix(Style.PanelTop, state == State.Pressed ? 0.2f : 0.5f));
        canvas.InnerBlur(shape, SKColors.Black.Fade(state == State.Pressed ? 0.9f : 0.7f), 3, 2);
        var rim = state switch
        {
            State.Disabled => Style.Ash.Darker(0.2f),
            State.Hover => Style.Bronze.Brighter(0.4f),
            State.Pressed => Style.Bronze.Darker(0.45f),
            State.Selected => Style.Teal.Brighter(0.3f),
            _ => Style.Bronze.Darker(0.25f),
        };
        canvas.Rim(r, cut, 1.5f, rim);
    }

    private static void CheckOn(SKCanvas canvas, SKRect r, State state)
    {
        Socket(canvas, r, 5, state);
        Fill(canvas, r.Shrink(4), 2.5f, Lit(state));
        using var builder = new SKPathBuilder();
        // The offsets suit a box of 24: the tick runs from 6.5 to 17.7 across, inside the lit
        // square that spans 4 to 20.
        builder.MoveTo(r.Left + 6.5f, r.MidY + 0.5f);
        builder.LineTo(r.Left + 10.5f, r.MidY + 4.7f);
        builder.LineTo(r.Left + 17.7f, r.MidY - 3.9f);
        using var tick = builder.Detach();
        canvas.Stroke(tick, state == State.Disabled ? Style.Muted : SKColors.White, 2.8f, round: true);
    }

    private static void RadioOn(SKCanvas canvas, SKRect r, State state)
    {
        Socket(canvas, r, 7.5f, state);
        canvas.Stone(r.MidX, r.MidY, 7, Lit(state));
    }

    /// <summary>The track alone: its knob is a piece of its own and slides.</summary>
    private static void Switch(SKCanvas canvas, SKRect r, bool on, State state)
    {
        Socket(canvas, r, 8, state);
        if (!on) return;
        using var lit = Facets.Cut(r.Shrink(3), 6);
        // Runs from -0.45 at the top to 0.1 at the bottom, against the direction of Fill, so that
        // the track looks hollow and not raised.
        canvas.Fill(lit, Lit(state).At(-0.45f), Lit(state).At(0.1f));
    }

    private static void Knob(SKCanvas canvas, SKRect r, State state)
    {
        var radius = r.Width / 2;
        var metal = state switch
        {
            State.Disabled => Style.Ash,
            State.Hover => Style.Bronze.Brighter(0.35f),
            State.Pressed => Style.Bronze.Darker(0.2f),
            _ => Style.Bronze,
        };
        // A cut of 0.6 of the radius comes close to a regular octagon: at a width of 24 the cut is
        // 7.2, which leaves straight sides of 9.6 beside slanted ones of about 10.2.
        using var shape = Facets.Cut(r, radius * 0.6f);
        if (state == State.Hover) canvas.Blur(shape, Style.Amber.Light.Fade(0.6f), 5);
        canvas.Blur(shape, SKColors.Black.Fade(0.6f), 2.5f, 2);
        canvas.Fill(shape, Style.Night);
        canvas.Rim(r.Shrink(1), Facets.InnerCut(radius * 0.6f, 1), radius * 0.36f, metal);
        // The face starts where the rim ends, so the two shares of the radius belong together: at
        // 24 wide the rim is 4.32 thick and the face begins 5.08 in.
        Fill(canvas, r.Shrink(1 + radius * 0.34f), radius * 0.38f, metal, 0.45f, -0.1f);
    }

    private static void Fill(SKCanvas canvas, SKRect r, float cut, Ramp material, float top = 0.35f, float bottom = -0.35f)
    {
        using var shape = Facets.Cut(r, cut);
        canvas.Fill(shape, material.At(top), material.At(bottom));
    }

    private static Ramp Lit(State state) => state switch
    {
        State.Disabled => Style.Ash,
        State.Hover => Style.Teal.Brighter(0.2f),
        State.Pressed => Style.Teal.Darker(0.3f),
        _ => Style.Teal,
    };
}
