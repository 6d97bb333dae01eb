namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Texts of all sizes, with markup, wrapped, shrunk and cut, on slate and on paper.</summary>
public sealed class LettersScene : GalleryScene
{
    private static readonly Colour Gold = Colour.Parse("F6CD82"), Ivory = Colour.Parse("F4ECDA"), Muted = Colour.Parse("A9B4C2"), Ink = Colour.Parse("3A2A1E");

    public override string Name => "letters";
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on)
    {
        var canvas = Canvas.Create(on.Stage, "Canvas", 10);
        canvas.Object.Add<Picture>().Colour = Colour.Parse("0C1017");
        Styles(on, Frame(on, canvas.Object, "panel", 20, 20, 400, 680));
        Marked(on, Frame(on, canvas.Object, "panel", 440, 20, 400, 680));
        OnPaper(on, Frame(on, canvas.Object, "paper", 860, 20, 400, 680));
    }

    private static SceneObject Frame(GalleryStage on, SceneObject canvas, string sprite, float left, float top, float width, float height)
    {
        var frame = canvas.Add(sprite);
        frame.Rect().UpperLeft(left, top, width, height);
        frame.Add<Picture>().Sprite = on.Sprite(sprite);
        var column = frame.Add<Column>();
        (column.Padding, column.Spacing) = (new(24), 10);
        return frame;
    }

    private static Label Say(SceneObject column, string text, TextStyle style, bool wraps = false)
    {
        var label = column.Add("Text").Add<Label>();
        (label.Text, label.Style, label.Wraps) = (text, style, wraps);
        return label;
    }

    private static void Styles(GalleryStage on, SceneObject column)
    {
        Say(column, on.Say("The harbour of Windford", "Гавань Виндфорда"), new("title", 34, Gold));
        Say(column, on.Say("Equipment and trade", "Снаряжение и торговля"), new("title", 26, Gold));
        Say(column, on.Say("Tasks of the day", "Задания дня"), new("title", 20, Gold));
        Say(column, on.Say("Enter the game", "Войти в игру"), new("text-bold", 16, Ivory));
        Say(column, on.Say("Remember me on this device", "Запомнить меня на этом устройстве"), new("text-medium", 15, Ivory));
        Say(column, on.Say("Merchant Alda, level 18", "Воевода Ратибор, уровень 24"), new("text-medium", 13, Muted));
        Say(column, "1 248 / 1 600   12 450   99 000", new("text-bold", 14, Colour.White) { EvenFigures = true });
        Say(column, "1 111 / 1 111   11 111   11 111", new("text-bold", 14, Colour.White) { EvenFigures = true });
        Say(column, "AVATAR To. Ty ГУ, Га, УД — «ёЁ» ∞", new("text", 22, Ivory));
        var key = column.Add("Key");
        key.Add<Picture>().Sprite = on.Sprite("secondary");
        key.Add<LayoutItem>().PreferredHeight = 46;
        key.Rect().Width = 180;
        var caption = key.Add("Caption").Add<Label>();
        caption.Rect().Fill(new Edges(10, 0));
        (caption.Text, caption.Style, caption.AlignX) = (on.Say("Improve all of the equipment of the whole party at once", "Усовершенствовать снаряжение всего отряда сразу, если хватит денег"), new("text-bold", 16, Ivory), AlignX.Middle);
    }

    private static void Marked(GalleryStage on, SceneObject column)
    {
        var body = new TextStyle("text-medium", 15, Ivory);
        Say(column, on.Say("You hit the <b>grey wolf</b> for <color=#FF9A86>42</color> and it <i>flees</i> into the woods.", "Вы ранили <b>серого волка</b> на <color=#FF9A86>42</color>, и он <i>бежит</i> в лес."), body, wraps: true);
        Say(column, on.Say("<link=7><u>Alda</u></link> offers <sprite name=\"stone-amber\"/> 12 amber stones.", "<link=7><u>Альда</u></link> предлагает <sprite name=\"stone-amber\"/> 12 янтарных камней."), body, wraps: true);
        Say(column, on.Say("<size=140%>Large</size> beside <size=80%>small</size> and <unknown> tags", "<size=140%>Большие</size> рядом с <size=80%>малыми</size> и <неизвестные> знаки"), body, wraps: true);
        Say(column, "<align=\"center\">" + on.Say("in the middle", "посередине") + "<br></align><align=\"right\">" + on.Say("on the right", "справа"), body, wraps: true);
        Say(column, Markup.Escape("<b>Ratibor</b> <3 & </size>"), body, wraps: true);
        Say(column, on.Say(
            "Between the mountains and the sea lies Windford, a town of merchants and smiths. Whoever has a strong arm, a sharp eye or a quick tongue finds work here, and whoever has all three finds adventures.",
            "Между горами и морем лежит Виндфорд, город купцов и кузнецов. У кого крепкая рука, острый глаз или быстрый язык, тот найдёт здесь работу, а у кого есть всё сразу, тот найдёт приключения."), body, wraps: true);
    }

    private static void OnPaper(GalleryStage on, SceneObject column)
    {
        var body = new TextStyle("text-medium", 15, Ink) { Shadow = false };
        Say(column, on.Say("Sword of the north wind", "Меч северного ветра"), new("title", 21, Colour.Parse("5A0C7C")) { Shadow = false });
        Say(column, on.Say("It sings when it is drawn, and falls silent when a friend is near.", "Он поёт, когда его вынимают из ножен, и умолкает, когда рядом друг."), body, wraps: true);
        foreach (var (name, russian, value) in new[] { ("Damage", "Урон", "24–31"), ("Durability", "Прочность", "118 / 120"), ("Level", "Уровень", "17") })
        {
            var row = column.Add(name);
            row.Add<Row>().Spacing = 8;
            Say(row, on.Say(name, russian), body).Object.Add<LayoutItem>().ShareOfWidth = 1;
            Say(row, value, body with { Face = "text-bold" });
        }
    }
}
