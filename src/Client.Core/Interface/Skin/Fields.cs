/*
 * Builds the controls that take a value: text fields, a number with two buttons, a drop-down and a
 * slider. Each method adds a child to the given object, dresses its parts with sprites and looks
 * from the stage's Skin, hands those parts to the control and returns it. PasswordField and
 * WritingPage start from Field and change it, and IntegerField uses Field for its number. Field
 * and DropDown set their own height; IntegerField and Slider leave theirs to the caller.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Where the player writes, picks from a list or drags a value.</summary>
public static class Fields
{
    /// <summary>A line to write in.</summary>
    public static TextField Field(this SceneObject on, string hint = "", string name = "Field")
    {
        var skin = on.Skin();
        var body = on.Add(name).Add<Picture>();
        var field = body.Object.Add<TextField>();
        field.Wear(body, skin.Looks.Field);
        field.Rect().Height = skin.ButtonHeight;
        field.Hint = hint;
        var page = field.Page;
        page.Rect().Fill(new Edges(13, 0));
        page.Letters.Style = skin.Body;
        page.Hint.Style = skin.Body.In(skin.Muted.Fade(0.85f));
        page.CaretColour = skin.Material("teal").Light;
        page.SelectionColour = skin.Material("teal").Middle.Fade(0.7f);
        field.Wear(page.Letters, skin.Looks.FieldLetters);
        var wrong = body.Object.Show(skin["field-wrong"], "Wrong");
        wrong.Rect().Fill();
        // The mark covers the whole field, so it starts hidden; the field gets hold of it through
        // WrongMark.
        wrong.Object.Active = false;
        field.WrongMark = wrong.Object;
        return field;
    }

    public static TextField PasswordField(this SceneObject on, string hint = "", string name = "Password")
    {
        var field = on.Field(hint, name);
        field.Password = true;
        return field;
    }

    /// <summary>Room for a letter.</summary>
    public static TextField WritingPage(this SceneObject on, string hint = "", string name = "Page")
    {
        // Field has set the height of a button, which holds here too until the caller gives the
        // page more.
        var field = on.Field(hint, name);
        field.Multiline = true;
        // Replaces the inset of 13 and 0 from Field, since several lines need room above and below
        // as well.
        field.Page.Rect().Fill(new Edges(14, 12));
        return field;
    }

    /// <summary>How many: a number between two buttons, with its words above.</summary>
    public static IntegerInputField IntegerField(this SceneObject on, string name = "IntegerField") => on.Build(name, static field =>
    {
        // The label lies along the top and the keys at the bottom, so the field needs 22 + 42 = 64
        // units of height to keep them apart.
        const float label = 22, key = 42;
        var number = field.Add<IntegerInputField>();
        number.LabelText = field.Write("", field.Skin().Body.In(field.Skin().Muted), name: "Label");
        number.LabelText.Rect().AlongTop(label);
        number.DecrementButton = field.Button("–", name: "Decrement");
        number.DecrementButton.Rect().LowerLeft(0, 0, key, key);
        number.IncrementButton = field.Button("+", name: "Increment");
        number.IncrementButton.Rect().LowerRight(0, 0, key, key);
        number.ValueInputField = field.Field(name: "Value");
        // Lets the minus through for numbers below zero. IsAsciiDigit takes 0 to 9 only, where
        // char.IsDigit would also take the digits of other scripts.
        number.ValueInputField.Accepts = static letter => char.IsAsciiDigit(letter) || letter == '-';
        number.ValueInputField.Page.Letters.AlignX = AlignX.Middle;
        // The number fills what the two keys leave: with a gap of 8, say, it starts 42 + 8 = 50
        // units from either side.
        number.ValueInputField.Rect().AlongBottom(key, left: key + field.Skin().Gap, right: key + field.Skin().Gap);
        return number;
    });

    public static DropDown DropDown(this SceneObject on, string name = "DropDown")
    {
        const float arrow = 36, row = 30, rim = 5;
        var skin = on.Skin();
        var body = on.Add(name).Add<Picture>();
        var drop = body.Object.Add<DropDown>();
        body.Object.Add<ButtonClickSound>();
        drop.Wear(body, skin.Looks.DropButton);
        drop.Rect().Height = skin.ButtonHeight;
        drop.Caption = body.Object.Write("", skin.Body, name: "Caption");
        drop.Caption.ReadsMarkup = false; // names of players may stand here, and in the rows
        // The inset on the right is 36 + 4 = 40, so the caption ends before the dividing line,
        // which begins 36 from that edge.
        drop.Caption.Rect().Fill(new Edges(14, 0, arrow + 4, 0));
        drop.Wear(drop.Caption, skin.Looks.Caption);
        var sign = body.Object.Show(skin["chevron-down"], "Arrow");
        sign.Rect().At(new(1, 0.5f), new(-11, 0), 16, 16);
        drop.Wear(sign, new(new(Colour: skin.Gold)) { Disabled = new(Colour: skin.Muted.Fade(0.5f)) });
        var line = body.Object.Add("Line").Add<Picture>();
        line.TakesInput = false;
        line.Colour = skin.Tone("night").Fade(0.7f);
        (line.Rect().AnchorMin, line.Rect().AnchorMax) = (new(1, 0), Vector2.One);
        (line.Rect().OffsetMin, line.Rect().OffsetMax) = (new(-arrow, 8), new(-arrow + 1.5f, -8));

        var list = body.Object.Surface("menu", "List");
        list.Rect().AlongBottom(200);
        var area = list.Scroll();
        area.Object.Parent!.Rect().Fill(rim);
        // The pattern for the rows: the RecyclingList below takes it as its Row, so its look,
        // words and stone have to be complete here.
        var template = area.Content!.Object.Add("Row").Add<Picture>();
        template.Rect().AlongTop(row);
        template.Object.Add<ButtonClickSound>(); // before the choice, which closes the list
        var choice = template.Object.Add<Toggle>();
        // Selected is as clear as the row at rest, so the choice is told by the stone and the teal
        // letters, not by the ground.
        choice.Wear(template, new(new(skin["row"], Colour.Clear)) { Hover = new(skin["row-hover"], Colour.White), Selected = new(skin["row"], Colour.Clear) });
        var words = template.Object.Write("", skin.Body, name: "Words");
        words.ReadsMarkup = false;
        // The 28 on the right keep the words off the stone: 8 to the edge, 12 for the stone and 8
        // between.
        words.Rect().Fill(new Edges(10, 0, 28, 0));
        choice.Wear(words, new(new(Letters: skin.Body)) { Selected = new(Letters: skin.Body.In(skin.Material("teal").Light)) });
        var stone = template.Object.Show(skin["stone-teal"], "Chosen");
        stone.Rect().At(new(1, 0.5f), new(-8, 0), 12, 12);
        choice.OnMark = stone.Object;
        var rows = area.Object.Add<RecyclingList>();
        rows.Row = template.Object;
        list.Active = false;
        drop.List = list;
        return drop;
    }

    public static Slider Slider(this SceneObject on, string name = "Slider")
    {
        var skin = on.Skin();
        var area = on.Add(name).Add<Picture>();
        // Unseen, but it takes the pointer over the whole area; the track, filling and knob come
        // from Show and let it through.
        area.Colour = Colour.Clear;
        var slider = area.Object.Add<Slider>();
        slider.FrameMargin = new(-14, 0);
        var track = area.Object.Show(skin["slider"], "Track");
        // The width of 0 does not last: the anchors and offsets set next stretch the track 11
        // beyond both ends, so a slider 200 wide has a track of 222.
        track.Rect().At(new(0, 0.5f), Vector2.Zero, 0, 10);
        (track.Rect().AnchorMin, track.Rect().AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        (track.Rect().OffsetMin, track.Rect().OffsetMax) = (new(-11, -5), new(11, 5));
        slider.Wear(track, new(new(skin["slider"])) { Disabled = new(skin["slider-disabled"]) });
        // Lies 2 inside the track on the left, above and below: it starts at -9 instead of -11 and
        // is 6 high instead of 10.
        var filling = area.Object.Show(skin["slider-fill"], "Filling");
        (filling.Rect().AnchorMin, filling.Rect().AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        (filling.Rect().OffsetMin, filling.Rect().OffsetMax) = (new(-9, -3), new(0, 3));
        slider.Filling = filling.Rect();
        slider.Wear(filling, new(new(skin["slider-fill"])) { Disabled = new(skin["slider-fill-disabled"]) });
        var knob = area.Object.Show(skin["slider-knob"], "Knob");
        knob.Rect().At(new(0.5f), Vector2.Zero, 24, 24);
        slider.Handle = knob.Rect();
        slider.Wear(knob, skin.Looks.Choice("slider-knob"));
        return slider;
    }
}
