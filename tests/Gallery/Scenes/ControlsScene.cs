/*
 * Lays out the controls of the skin on one canvas, in six titled panels, each filled by its own
 * method. States are posed by hand, so that a still picture shows hover, pressed and the others
 * side by side without a pointer. OpenListScene keeps this whole page and adds keyboard steps that
 * open a list on it. Positions are plain numbers, so a change to the size of one control can mean
 * moving its neighbours.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Every control of the skin in every state.</summary>
public class ControlsScene : GalleryScene
{
    /// <summary>
    /// The order is that of the columns in Buttons and of the posed cells in Things. Both also
    /// count on there being five: Buttons has one picture for each state, and Things has five cells
    /// to pose.
    /// </summary>
    private static readonly ControlState[] States =
        [ControlState.Normal, ControlState.Hover, ControlState.Pressed, ControlState.Disabled, ControlState.Selected];

    public override string Name => "controls";
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on)
    {
        var canvas = Canvas.Create(on.Stage, "Canvas", 10).Object;
        canvas.Add<Picture>().Colour = canvas.Skin().Tone("night");
        // The six panels share one grid. The left ones end at 760 and the right ones begin at 784
        // and end at 1260; the lower left ones end at 712, since 356 + 356 = 712.
        Buttons(on, Panel(canvas, on.Say("Buttons", "Кнопки"), 20, 10, 740, 336));
        Choices(on, Panel(canvas, on.Say("Choices", "Выбор"), 20, 356, 358, 356));
        Fields(on, Panel(canvas, on.Say("Fields", "Поля"), 402, 356, 358, 356));
        Lists(on, Panel(canvas, on.Say("Tabs and lists", "Вкладки и списки"), 784, 10, 476, 208));
        Bars(on, Panel(canvas, on.Say("Progress", "Ход"), 784, 228, 476, 148));
        Things(on, Panel(canvas, on.Say("Things", "Вещи"), 784, 386, 476, 170));
    }

    /// <summary>
    /// The title takes a band 30 high from 6 down, so it ends at 36. The methods that fill a panel
    /// start at 38 or lower for that reason.
    /// </summary>
    private static SceneObject Panel(SceneObject canvas, string title, float x, float y, float width, float height)
    {
        var panel = canvas.Surface("panel");
        panel.Rect().UpperLeft(x, y, width, height);
        panel.Write(title, panel.Skin().Heading.At(17)).Rect().AlongTop(30, 6, 16, 16);
        return panel;
    }

    private static void Buttons(GalleryStage on, SceneObject panel)
    {
        var words = new[] { (Role.Primary, on.Say("Enter", "Войти в игру")), (Role.Secondary, on.Say("Equipment", "Снаряжение")), (Role.Danger, on.Say("Leave clan", "Выйти из клана")) };
        // A row for each role and a column for each state. The buttons are 132 wide in steps of
        // 144, so the fifth ends at 16 + 576 + 132 = 724, inside the panel's 740. The third row
        // ends at 200, above the picture buttons at 214.
        foreach (var (row, (role, text)) in words.Index())
            foreach (var (column, state) in States.Index())
            {
                var button = panel.Button(text, role);
                button.Rect().UpperLeft(16 + column * 144, 38 + row * 58, 132, 46);
                button.Posed = state;
            }
        var pictures = new[] { "bag", "map", "anvil", "mail", "friends" };
        foreach (var (column, state) in States.Index())
        {
            var button = panel.PictureButton(on.Drawing(pictures[column]));
            button.Rect().UpperLeft(16 + column * 144, 214, 52, 52);
            button.Posed = state;
        }
        panel.Button(on.Say("Improve the equipment", "Усовершенствовать снаряжение"), icon: on.Drawing("anvil")).Rect().UpperLeft(16, 278, 310, 46);
        panel.Button(on.Say("Sign in by e-mail", "Войти по почте"), icon: on.Drawing("mail")).Rect().UpperLeft(342, 278, 200, 46);
        panel.BigButton(on.Say("Buy", "Купить")).Rect().UpperLeft(562, 278, 160, 46);
    }

    private static void Choices(GalleryStage on, SceneObject panel)
    {
        // Each row holds the control, whether it is on, and the state to pose, with null for no
        // pose. Controls are made here in the order in which they are then placed, 36 apart; the
        // sixth ends at 252, above the radio buttons at 262.
        var rows = new (Toggle Toggle, bool On, ControlState? State)[]
        {
            (panel.CheckBox(on.Say("Remember me on this device", "Запомнить меня на этом устройстве")), true, null),
            (panel.CheckBox(on.Say("Show damage numbers", "Показывать урон")), false, ControlState.Hover),
            (panel.CheckBox(on.Say("Opens at level 10", "Недоступно до 10 уровня")), true, ControlState.Disabled),
            (panel.Switch(on.Say("Music and sounds", "Музыка и звуки")), true, null),
            (panel.Switch(on.Say("Full screen", "Во весь экран")), false, null),
            (panel.Switch(on.Say("Fight by itself", "Автоматический бой")), false, ControlState.Disabled),
        };
        foreach (var (i, (toggle, isOn, state)) in rows.Index())
        {
            toggle.Rect().UpperLeft(16, 42 + i * 36, 326, 30);
            toggle.IsOn = isOn;
            toggle.Posed = state;
        }
        var group = panel.Add<ToggleGroup>();
        foreach (var (i, language) in new[] { "Русский", "English" }.Index())
        {
            var radio = panel.Radio(language);
            radio.Rect().UpperLeft(16 + i * 170, 262, 150, 30);
            // The group is set before IsOn, so the two buttons already belong together when one is
            // chosen.
            radio.Group = group;
            // Chooses the language of the stage: index 0 in Russian, index 1 otherwise, so one of
            // the two is on.
            radio.IsOn = i == (on.Russian ? 0 : 1);
        }
        foreach (var (i, value) in new[] { 0.6f, 0.4f }.Index())
        {
            var slider = panel.Slider();
            slider.Rect().UpperLeft(28 + i * 176, 306, 130, 30);
            slider.Value = value;
            // The first slider is left unposed, to be compared with the disabled one.
            if (i == 1) slider.Posed = ControlState.Disabled;
        }
    }

    private static void Fields(GalleryStage on, SceneObject panel)
    {
        var empty = panel.Field(on.Say("Name of the hero", "Имя героя"));
        empty.Rect().UpperLeft(16, 38, 326, 42);
        var written = panel.Field();
        written.Rect().UpperLeft(16, 90, 326, 42);
        (written.Text, written.Posed) = (on.Say("Svetozara", "Светозара"), ControlState.Selected);
        // The error look is set by hand and the message below is separate text; no check runs
        // here. The field ends at 184 and the message stands at 186.
        var wrong = panel.Field();
        wrong.Rect().UpperLeft(16, 142, 326, 42);
        (wrong.Text, wrong.ShowsError) = (on.Say("Vo", "Во"), true);
        panel.Write(on.Say("At least four letters", "Не меньше четырёх букв"), panel.Skin().Small.In(panel.Skin().Bad)).Rect().UpperLeft(18, 186, 320, 18);
        var disabled = panel.PasswordField();
        disabled.Rect().UpperLeft(16, 210, 326, 42);
        (disabled.Text, disabled.Usable) = ("secret12", false);
        // The usable list is made first, and the second is the same one switched off.
        // OpenListScene opens the first list that it finds on the stage, so this order matters to
        // it.
        foreach (var (i, usable) in new[] { true, false }.Index())
        {
            var drop = panel.DropDown();
            drop.Rect().UpperLeft(16 + i * 170, 264, 156, 38);
            drop.Texts = [on.Say("All things", "Все вещи"), on.Say("Armour and shields", "Доспехи и щиты"), on.Say("Potions", "Зелья")];
            drop.Usable = usable;
        }
    }

    private static void Lists(GalleryStage on, SceneObject panel)
    {
        var names = new[] { on.Say("General", "Общий"), on.Say("Clan", "Клан"), on.Say("Trade", "Торговля"), on.Say("Private", "Личные") };
        var tabs = panel.Tabs(names);
        tabs.Rect().UpperLeft(16, 38, 444, 40);
        tabs.Chosen = 1;
        var well = panel.Surface("well");
        well.Rect().UpperLeft(16, 88, 444, 106);
        var scroll = well.Scroll();
        scroll.Object.Parent!.Rect().Fill(8);
        // Makes the content 360 high, room for twelve rows, though four are written. The view is
        // 106 less 8 at each edge, so 90, or three rows, and there is something to scroll.
        scroll.Content!.ExtraSize = new(0, 30 * 12);
        foreach (var (i, name) in new[] { "Ratibor", "Alda", "Grom", "Veda" }.Index())
        {
            var row = scroll.Content.Object.Add("Row");
            row.Rect().AlongTop(30, i * 30);
            row.Write(name, row.Skin().Body).Rect().Fill(new Edges(8, 0));
            // Levels go down by 6: 24, 18, 12, 6. Name and level fill the same row and are kept
            // apart by their alignment.
            row.Write(on.Say($"level {24 - i * 6}", $"уровень {24 - i * 6}"), row.Skin().Small, AlignX.Right).Rect().Fill(new Edges(8, 0));
        }
    }

    private static void Bars(GalleryStage on, SceneObject panel)
    {
        // Three fillings to compare: 1248 of 1600 is 78 percent, 320 of 710 about 45, and the last
        // is full. They stand 26 apart and end at 112, above the thin bar at 122.
        foreach (var (i, (liquid, value, most)) in new[] { (Liquid.Red, 1248f, 1600f), (Liquid.Blue, 320f, 710f), (Liquid.Green, 100f, 100f) }.Index())
        {
            var bar = panel.Bar(liquid);
            bar.Rect().UpperLeft(16, 40 + i * 26, 212, 20);
            bar.Show(value, most, $"{value} / {most}");
        }
        var thin = panel.Bar(Liquid.Amber, thin: true);
        thin.Rect().UpperLeft(16, 122, 212, 8);
        // A share of the whole, where the bars above are given a value and a most.
        thin.Value = 0.33f;
    }

    private static void Things(GalleryStage on, SceneObject panel)
    {
        var things = new[] { "sword", "helmet", "scroll", "amulet", "plain ring", "buckle", "crown" };
        // Two rows of seven cells. The first row has all seven things unposed; the second repeats
        // the first five, one in each state, and ends with two cells left empty.
        for (var i = 0; i < 14; i++)
        {
            var cell = panel.Cell();
            cell.Object.Rect().UpperLeft(16 + i % 7 * 62, 40 + i / 7 * 62, 54, 54);
            // Leaves cells 12 and 13 empty, and also keeps States[i - 7] within its five entries:
            // cell 11 uses the last, index 4.
            if (i >= 12) continue;
            cell.SetIcon(on.Drawing(things[i % 7]));
            // Frame colours run from 1 to 7 in both rows, so a thing has the same frame in each.
            cell.SetFrameColor(i % 7 + 1);
            cell.SetCounter(i == 2 ? 25 : 1);
            if (i >= 7) cell.Button.Posed = States[i - 7];
        }
    }
}

/// <summary>The same with a list open: by the Tab key, so that the keyboard's frame can be seen.</summary>
public sealed class OpenListScene : ControlsScene
{
    public override string Name => "controls-list";
    public override bool AlsoLarge => false;

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // Without a hand there is nobody to press keys, and the scene stays as Build left it.
        if (on.Hand is not { } hand) yield break;
        yield return Wait.Frame;
        // Gathers the lists under each root and selects the first one found, which gives it the
        // keyboard. With none on the stage the loop does nothing.
        foreach (var drop in on.Stage.Roots.SelectMany(root => { var all = new List<DropDown>(); root.GetAllInTree(all); return all; }).Take(1)) drop.Select();
        // The order matters: Enter goes to the selected list first, and Down then moves within
        // what it opened.
        foreach (var key in (Key[])[Key.Enter, Key.Down]) hand.Push(key);
        yield return Wait.Frame;
    }
}
