/*
 * Sets out samples of text in three columns: plain styles, markup, and writing on paper. Build
 * makes a frame for each and hands it to the method that fills it, and the frame's Column puts the
 * texts below one another in the order they are written. The texts are chosen for what is hard to
 * draw, so a changed sample may no longer test what it was there for.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Texts of all sizes, with markup, wrapped, shrunk and cut, on slate and on paper.</summary>
public sealed class LettersScene : GalleryScene
{
    public override string Name => "letters";
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        // Frames 400 wide at 20, 440 and 860 leave gaps of 20. A change of width in Frame means
        // new places here.
        Styles(on, Frame(canvas, "panel", 20));
        Marked(on, Frame(canvas, "panel", 440));
        OnPaper(on, Frame(canvas, "paper", 860));
    }

    /// <summary>
    /// A padding of 24 on both sides leaves 352 of the 400 for text, which decides where the long
    /// samples wrap.
    /// </summary>
    private static SceneObject Frame(SceneObject canvas, string piece, float left)
    {
        var frame = canvas.Surface(piece);
        frame.Rect().UpperLeft(left, 20, 400, 680);
        var column = frame.Add<Column>();
        (column.Padding, column.Spacing) = (new(24), 10);
        return frame;
    }

    private static void Styles(GalleryStage on, SceneObject column)
    {
        var skin = on.Skin;
        column.Write(on.Say("The harbour of Windford", "Гавань Виндфорда"), skin.Display);
        column.Write(on.Say("Equipment and trade", "Снаряжение и торговля"), skin.Title);
        column.Write(on.Say("Tasks of the day", "Задания дня"), skin.Heading);
        column.Write(on.Say("Enter the game", "Войти в игру"), skin.Strong);
        column.Write(on.Say("Remember me on this device", "Запомнить меня на этом устройстве"), skin.Body);
        column.Write(on.Say("Merchant Alda, level 18", "Воевода Ратибор, уровень 24"), skin.Small);
        // This line and the next have their digits and spaces in the same positions. With even
        // figures the narrow ones below must line up with the wide ones above; the copy made by
        // "with" leaves the skin's own style unchanged.
        column.Write("1 248 / 1 600   12 450   99 000", skin.Letters("number") with { EvenFigures = true });
        column.Write("1 111 / 1 111   11 111   11 111", skin.Letters("number") with { EvenFigures = true });
        // Pairs such as AV, To and ГУ show whether letters are drawn closer together, and Ё, the
        // dash, the quotes and the infinity sign whether the face has them.
        column.Write("AVATAR To. Ty ГУ, Га, УД — «ёЁ» ∞", skin.Body.At(22));
        // The label is far longer than the button is wide, and the height is held at the usual
        // one, so the text has to make do with the room it has.
        column.Button(on.Say("Improve all of the equipment of the whole party at once", "Усовершенствовать снаряжение всего отряда сразу, если хватит денег"))
            .Object.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
    }

    private static void Marked(GalleryStage on, SceneObject column)
    {
        var body = on.Skin.Body;
        column.WriteLong(on.Say("You hit the <b>grey wolf</b> for <color=#FF9A86>42</color> and it <i>flees</i> into the woods.", "Вы ранили <b>серого волка</b> на <color=#FF9A86>42</color>, и он <i>бежит</i> в лес."), body);
        column.WriteLong(on.Say("<link=7><u>Alda</u></link> offers <sprite name=\"stone-amber\"/> 12 amber stones.", "<link=7><u>Альда</u></link> предлагает <sprite name=\"stone-amber\"/> 12 янтарных камней."), body);
        // The last tag is unknown in both languages and should stay in the text as written, while
        // the sizes around it take effect.
        column.WriteLong(on.Say("<size=140%>Large</size> beside <size=80%>small</size> and <unknown> tags", "<size=140%>Большие</size> рядом с <size=80%>малыми</size> и <неизвестные> знаки"), body);
        // The break stands inside the centred part, so the text on the right begins on a line of
        // its own.
        column.WriteLong("<align=\"center\">" + on.Say("in the middle", "посередине") + "<br></align><align=\"right\">" + on.Say("on the right", "справа"), body);
        // Escape comes first, so the tags, the lone bracket, the ampersand and the closing tag
        // without an opening one are all drawn as characters.
        column.WriteLong(Markup.Escape("<b>Ratibor</b> <3 & </size>"), body);
        column.WriteLong(on.Say(
            "Between the mountains and the sea lies Windford, a town of merchants and smiths. Whoever has a strong arm, a sharp eye or a quick tongue finds work here, and whoever has all three finds adventures.",
            "Между горами и морем лежит Виндфорд, город купцов и кузнецов. У кого крепкая рука, острый глаз или быстрый язык, тот найдёт здесь работу, а у кого есть всё сразу, тот найдёт приключения."), body);
    }

    private static void OnPaper(GalleryStage on, SceneObject column)
    {
        var body = on.Skin.Paper;
        column.Write(on.Say("Sword of the north wind", "Меч северного ветра"), on.Skin.Letters("card-name").In(on.Skin.Rarity(8)));
        column.WriteLong(on.Say("It sings when it is drawn, and falls silent when a friend is near.", "Он поёт, когда его вынимают из ножен, и умолкает, когда рядом друг."), body);
        // Changes a copy of the display style: a second colour for the upper part, a half-clear
        // black rim and no shadow, for writing on a light ground.
        column.Write(on.Say("Day 3", "День 3"), on.Skin.Display with { Colour = Colour.Parse("8F732F"), Upper = Colour.Parse("FFF3CC"), Rim = Colour.Black.Fade(0.74f), Shadow = false });
        // The English word is both the name of the row's object and the first language of its
        // label; the values are the same in both languages.
        foreach (var (name, russian, value) in new[] { ("Damage", "Урон", "24–31"), ("Durability", "Прочность", "118 / 120"), ("Level", "Уровень", "17") })
        {
            var row = column.Add(name);
            row.Add<Row>().Spacing = 8;
            // Only the label has a share of the width, so it takes what the value leaves and
            // pushes the value to the right edge.
            row.Write(on.Say(name, russian), body).Object.Add<LayoutItem>().ShareOfWidth = 1;
            row.Write(value, body with { Face = "text-bold" });
        }
    }
}
