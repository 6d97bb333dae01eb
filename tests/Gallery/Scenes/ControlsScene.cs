using Ostrel.Engine.Input;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>All controls. A field is being written in, and the pointer is on a row of the list.</summary>
public class ControlsScene : GalleryScene
{
    private Wardrobe _wardrobe = null!;
    private SceneObject _panel = null!;

    public override string Name => "controls";
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on)
    {
        _wardrobe = new(on);
        on.Pointer.Keys.Frame = on.Sprite("focus");
        var canvas = Canvas.Create(on.Stage, "Canvas", 10);
        canvas.Object.Add<Picture>().Colour = Colour.Parse("0C1017");
        _panel = canvas.Object.Add("Panel");
        _panel.Rect().Fill(20);
        _panel.Add<Picture>().Sprite = on.Sprite("panel");
        Keys(on);
        Choices(on);
        Fields(on);
        List(on);
    }

    /// <summary>Places count from the window's upper left corner.</summary>
    private SceneObject At(float x, float y, float width, float height)
    {
        var made = _panel.Add("Control");
        made.Rect().UpperLeft(x - 20, y - 20, width, height);
        return made;
    }

    private void Keys(GalleryStage on)
    {
        foreach (var (i, kind) in ((string[])["primary", "secondary", "danger"]).Index())
        {
            var text = on.Say("Enter the game", "Войти в игру");
            _wardrobe.Button(At(40, 40 + i * 60, 180, 46), kind, text);
            _wardrobe.Button(At(240, 40 + i * 60, 180, 46), kind, text).Usable = false;
        }
    }

    private void Choices(GalleryStage on)
    {
        var group = _panel.Add<ToggleGroup>();
        foreach (var (i, kind) in ((string[])["check", "switch", "radio"]).Index())
            for (var column = 0; column < 3; column++)
            {
                var toggle = _wardrobe.Toggle(At(40 + column * 200, 240 + i * 40, 190, 28), kind, kind == "switch" ? 48 : 24, on.Say("Show damage", "Показывать урон"), isOn: column != 1);
                if (kind == "radio") toggle.Group = group;
                toggle.Usable = column < 2;
            }
        _wardrobe.Slider(At(52, 370, 156, 24), 0.6f);
        _wardrobe.Slider(At(252, 370, 156, 24), 0.3f).Usable = false;
    }

    private void Fields(GalleryStage on)
    {
        _wardrobe.Field(At(40, 420, 280, 42), on.Say("Name of the hero", "Имя персонажа"));
        _wardrobe.Field(At(340, 420, 280, 42), "");
        var wrong = _wardrobe.Field(At(40, 480, 280, 42), "");
        (wrong.Text, wrong.IsWrong) = (on.Say("Ed", "Во"), true);
        var locked = _wardrobe.Field(At(340, 480, 280, 42), "");
        (locked.Text, locked.Usable) = (on.Say("Locked", "Закрыто"), false);
        var page = _wardrobe.Field(At(40, 540, 280, 120), "");
        page.Multiline = true;
        page.Page.Rect().Fill(new Edges(14, 10));
        page.Text = on.Say("Dear support,\nmy sword is gone, and I would like to have it back before the evening.", "Здравствуйте!\nМой меч пропал, и я хотел бы вернуть его до вечера.");
        var secret = _wardrobe.Field(At(340, 540, 280, 42), "");
        (secret.Password, secret.Text) = (true, "secret");
        string[] things = [on.Say("All things", "Все вещи"), on.Say("Armour and shields", "Доспехи и щиты"), on.Say("Potions", "Зелья")];
        _wardrobe.DropDown(At(660, 40, 220, 40), things);
        _wardrobe.DropDown(At(900, 40, 220, 40), things).Usable = false;
    }

    private void List(GalleryStage on)
    {
        var well = At(660, 240, 460, 420);
        well.Add<Picture>().Sprite = on.Sprite("well");
        var view = well.Add("View");
        view.Rect().Fill(new Edges(10, 10, 30, 10));
        var list = _wardrobe.List(view, 34, isChosen: false);
        list.Fill = (row, item) => row.GetInTree<Label>()!.Text = on.Say($"Merchant {item + 1}", $"Купец {item + 1}");
        var bar = well.Add("Bar");
        bar.Rect().Fill(new Edges(438, 10, 10, 10));
        list.Area.VerticalBar = _wardrobe.Bar(bar);
        list.Count = 10_000;
        list.JumpTo(40);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        if (on.Hand is not { } hand) yield break;
        yield return Wait.Frame;
        hand.Click(450, 440);
        hand.Type(on.Say("The Lady of the Lake and of all the lands", "Светозара Прекрасная из Виндфорда"));
        hand.Push(Key.Left, Modifiers.Shift | Modifiers.Control);
        hand.Point(800, 335);
        yield return Wait.Frame;
    }
}

/// <summary>The same with a list open: by the Tab key, so that the keyboard's frame can be seen.</summary>
public sealed class OpenListScene : ControlsScene
{
    public override string Name => "controls-list";
    public override bool AlsoLarge => false;

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        if (on.Hand is not { } hand) yield break;
        yield return Wait.Frame;
        foreach (var key in (Key[])[Key.Tab, Key.Tab, Key.Enter, Key.Down]) hand.Push(key);
        yield return Wait.Frame;
    }
}
