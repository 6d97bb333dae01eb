/*
 * Builds the controls of the gallery's scenes on objects that the caller has made, out of sprites
 * asked of the stage by name and a few shared text styles. A method adds the control, dresses its
 * pictures and labels through Wear, then hands it its parts and starting value. States makes the
 * looks of sprites and Words those of letters, while Silent and Label make the pieces inside a
 * control. DropDown gets its rows from List, so a change to those rows shows in both.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Dresses controls in the sprites of the skin, as plainly as can be.</summary>
internal sealed class Wardrobe(GalleryStage on)
{
    /// <summary>
    /// Static fields are set in the order in which they are written, and the text styles below read
    /// Ivory, so the colours must stay above them.
    /// </summary>
    public static readonly Colour Ivory = Colour.Parse("F4ECDA"), Muted = Colour.Parse("A9B4C2"), Faded = Colour.Parse("8D97A4"), Teal = Colour.Parse("7BD8CB");
    public static readonly TextStyle Body = new("text-medium", 15, Ivory), Letters = new("text-bold", 16, Ivory);

    /// <summary>Sprites that are named after their states: "check", "check-hover", "check-pressed", "check-disabled".</summary>
    public Look States(string name, string? disabled = null, string? selected = null) => new(new(on.Sprite(name)))
    {
        // The name is only a stem: "check-on" asks for "check-on-hover", "check-on-pressed" and
        // "check-on-disabled". The last gives way to a whole name passed as disabled, since ??
        // binds more loosely than +.
        Hover = new(on.Sprite(name + "-hover")),
        Pressed = new(on.Sprite(name + "-pressed")),
        Disabled = new(on.Sprite(disabled ?? name + "-disabled")),
        Selected = selected is null ? null : new(on.Sprite(selected)),
    };

    /// <summary>
    /// Letters need no sprite, so this works without a stage. With lower at 0 they stay in place
    /// when pressed.
    /// </summary>
    public static Look Words(TextStyle style, float lower = 0) => new(new(Letters: style))
    {
        Pressed = new(Letters: style, Lower: lower),
        Disabled = new(Letters: style.In(Faded)),
    };

    public Button Button(SceneObject key, string kind, string text)
    {
        var button = key.Add<Button>();
        // The kinds differ in their sprites until they are disabled: then they share the one
        // called "disabled".
        button.Wear(key.Add<Picture>(), States(kind, "disabled"));
        button.Wear(Label(key, text, AlignX.Middle, new(10, 0)), Words(kind == "primary" ? Letters.In(Colour.Parse("33190A")) with { Shadow = false } : Letters, 1.5f));
        return button;
    }

    /// <summary>A check box, switch or round choice. The whole line can be clicked.</summary>
    public Toggle Toggle(SceneObject line, string kind, float width, string text, bool isOn)
    {
        // A clear picture offers the pointer the whole line; the marks and knobs are silent, so
        // that they don't take it away.
        line.Add<Picture>().Colour = Colour.Clear;
        var toggle = line.Add<Toggle>();
        toggle.OffMark = Mark(kind);
        toggle.OnMark = Mark(kind + "-on");
        if (kind == "switch")
        {
            // A knob is 20 wide: it covers 3 to 23 when off and 25 to 45 when on. In a switch 48
            // wide, both leave 3 to the nearer end.
            Knob(toggle.OffMark, 3);
            Knob(toggle.OnMark, 25);
        }
        toggle.Wear(Label(line, text, AlignX.Left, new(width + 10, 0, 0, 0)), Words(Body));
        toggle.IsOn = isOn;
        return toggle;

        SceneObject Mark(string sprite)
        {
            var mark = line.Add(sprite);
            mark.Rect().At(new(0, 0.5f), default, width, 24);
            toggle.Wear(Silent(mark), States(sprite));
            return mark;
        }

        void Knob(SceneObject mark, float left)
        {
            var knob = mark.Add("Knob");
            knob.Rect().At(new(0, 0.5f), new(left, 0), 20, 20);
            toggle.Wear(Silent(knob), States("switch-knob"));
        }
    }

    public Slider Slider(SceneObject at, float value)
    {
        at.Add<Picture>().Colour = Colour.Clear;
        var slider = at.Add<Slider>();
        var track = at.Add("Track");
        (track.Rect().AnchorMin, track.Rect().AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        // The anchors span the full width at half height, so 24 is added to the width, as much as
        // the knob is wide, while 10 is the whole height.
        track.Rect().ExtraSize = new(24, 10);
        slider.Wear(Silent(track), new(new(on.Sprite("slider"))) { Disabled = new(on.Sprite("slider-disabled")) });
        var fill = at.Add("Fill");
        (fill.Rect().AnchorMin, fill.Rect().AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        (fill.Rect().OffsetMin, fill.Rect().OffsetMax) = (new(-10, -3), new(0, 3));
        slider.Wear(Silent(fill), new(new(on.Sprite("slider-fill"))) { Disabled = new(on.Sprite("slider-fill-disabled")) });
        var knob = at.Add("Knob");
        knob.Rect().Middle(24, 24);
        // The tuple below assigns from left to right, so the slider has its filling and handle
        // before its value.
        slider.Wear(Silent(knob), States("slider-knob"));
        (slider.Filling, slider.Handle, slider.Value) = (fill.Rect(), knob.Rect(), value);
        return slider;
    }

    public TextField Field(SceneObject at, string hint)
    {
        var field = at.Add<TextField>();
        field.Wear(at.Add<Picture>(), new(new(on.Sprite("field"))) { Hover = new(on.Sprite("field-hover")), Selected = new(on.Sprite("field-focus")), Disabled = new(on.Sprite("field-disabled")) });
        field.Wear(field.Page.Letters, Words(Body));
        (field.Page.Hint.Style, field.Page.CaretColour, field.Hint) = (Body.In(Muted), Teal, hint);
        // The mark lies over the whole field and must be silent, or it would stand between the
        // pointer and the field.
        var wrong = at.Add("Wrong");
        wrong.Rect().Fill();
        Silent(wrong).Sprite = on.Sprite("field-wrong");
        field.WrongMark = wrong;
        field.IsWrong = false;
        return field;
    }

    public DropDown DropDown(SceneObject at, params string[] texts)
    {
        var choice = at.Add<DropDown>();
        choice.Wear(at.Add<Picture>(), States("drop"));
        choice.Caption = Label(at, "", AlignX.Left, new(14, 0, 36, 0));
        choice.Wear(choice.Caption, Words(Body));
        choice.List = at.Add("List");
        // Switched off before it is filled, so the list starts closed.
        choice.List.Active = false;
        choice.List.Rect().Fill();
        choice.List.Add<Picture>().Sprite = on.Sprite("menu");
        var rows = choice.List.Add("Rows");
        rows.Rect().Fill(6);
        // The returned list isn't needed here, as the component stays on the rows object. Texts
        // come last, when caption and rows exist.
        List(rows, 28, isChosen: true);
        choice.Texts = texts;
        return choice;
    }

    /// <summary>A recycling list whose rows are lit under the pointer.</summary>
    public RecyclingList List(SceneObject view, float height, bool isChosen)
    {
        view.Add<Picture>().Colour = Colour.Clear;
        view.Add<Mask>();
        var row = view.Add("Row");
        row.Rect().AlongTop(height);
        var toggle = row.Add<Toggle>();
        // The row has its sprite from the start, but clear; hovering changes only the colour to
        // white, which makes it visible.
        toggle.Wear(row.Add<Picture>(), new(new(on.Sprite("row-hover"), Colour.Clear)) { Hover = new(Colour: Colour.White) });
        toggle.Wear(Label(row, "", AlignX.Left, new(10, 0)), new(new(Letters: Body)) { Selected = isChosen ? new(Letters: Body.In(Teal)) : null });
        var list = view.Add<RecyclingList>();
        // This one row is the pattern for the list, so it gets its looks before it is handed over.
        list.Row = row;
        return list;
    }

    public ScrollBar Bar(SceneObject at)
    {
        var bar = at.Add<ScrollBar>();
        at.Add<Picture>().Sprite = on.Sprite("scroll");
        var handle = at.Add("Handle");
        handle.Rect().Fill(1);
        bar.Wear(Silent(handle), States("scroll-thumb"));
        bar.Handle = handle.Rect();
        return bar;
    }

    /// <summary>
    /// A picture that is only seen: input goes past it to the control that it decorates.
    /// </summary>
    private static Picture Silent(SceneObject at)
    {
        var picture = at.Add<Picture>();
        picture.TakesInput = false;
        return picture;
    }

    private static Label Label(SceneObject on, string text, AlignX align, Edges margins)
    {
        var label = on.Add("Text").Add<Label>();
        label.Rect().Fill(margins);
        (label.Text, label.AlignX) = (text, align);
        return label;
    }
}
