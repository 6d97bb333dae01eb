/*
 * Checks when hints open, what they say, where they lie and what ends them, in a client driven by
 * simulated input. A test builds its widgets on Player.Canvas, moves or clicks the Hand, advances
 * frames with Turn or Pass, then searches the live tree for hint dialogs. Pass runs 60 frames for
 * a second, so delays are counted in frames and not by the clock: Pass(1.2) is 72 frames. Each
 * test makes its own Player, and disposing it also fails the test on errors it did not expect.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class HintTests
{
    /// <summary>
    /// Asks for the same hint at the corners, in the middle and close to an edge of windows of
    /// three sizes. The points are fractions of the window: (0.99, 0.02) in 1280 by 720 is (1267.2,
    /// 14.4).
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(900, 700)]
    public void A_hint_stays_inside_the_window_wherever_it_is_asked_for(int width, int height)
    {
        using var player = new Player(width, height);
        foreach (var (x, y) in ((float, float)[])[(0, 0), (0.5f, 0.5f), (1, 0), (1, 1), (0.99f, 0.02f)])
        {
            var hint = player.Get<HintManager>().GetHintProvider(EHintType.TOPPANEL)!.ShowHint(EHintType.TOPPANEL, 1, 0, new(x * width, y * height), null)!.Rect();
            player.Turn();
            // The corners are taken in world coordinates, after a frame has passed. Y grows
            // upwards there, so upper is the top right corner.
            var (lower, upper) = (hint.ToWorld(Vector2.Zero), hint.ToWorld(hint.Size));
            Assert.InRange(lower.X, 0, width);
            // The lower bound asks for a width of at least 100, since a hint that had collapsed to
            // nothing would also lie inside the window.
            Assert.InRange(upper.X, lower.X + 100, width);
            Assert.InRange(lower.Y, 0, height);
            // At least 20 high, with one unit of tolerance at the top edge.
            Assert.InRange(upper.Y, lower.Y + 20, height + 1);
            // The hint goes before the next point is tried, so that each round measures a hint of
            // its own.
            hint.Object.Destroy();
        }
    }

    [Fact]
    public void A_click_explains_a_price_and_the_next_click_beside_it_ends_that()
    {
        using var player = new Player();
        var price = player.Canvas.Build("Price", static one => one.Amount<DialogPrice>());
        price.Rect().UpperLeft(100, 100, 90, 30);
        price.Initialize(ECurrencyType.Gold, 3, addHint: true);
        // Two clicks on the price itself must leave exactly one hint, neither none nor a second on
        // top of the first.
        player.Turn().Click(price).Click(price);
        Assert.Equal(player.Stage.Text("tooltip.currency.2"), Assert.Single(player.All<SimpleHintDialog>()).Object.GetInTree<Label>()!.Text);
        player.Hand.Click(900, 600);
        player.Turn(2);
        Assert.Empty(player.All<SimpleHintDialog>());
        // The canvas that carried the hint has to go as well, not just the dialog on it.
        Assert.Null(player.Stage.Find("HintCanvas"));
    }

    [Fact]
    public void Whoever_rests_on_a_price_reads_the_same_words_until_he_leaves()
    {
        using var player = new Player();
        var price = player.Canvas.Build("Price", static one => one.Amount<DialogPrice>());
        price.Rect().UpperLeft(100, 100, 90, 30);
        price.Initialize(ECurrencyType.Warrior, 3, addHint: true);
        player.Turn();
        // The price covers x 100 to 190 and y 100 to 130, so this point rests on it without a
        // click.
        player.Hand.Point(140, 115);
        player.Pass(1.2);
        Assert.Equal(player.Stage.Text("tooltip.currency.3"), Assert.Single(player.All<SimpleHintDialog>()).Object.GetInTree<Label>()!.Text);
        player.Hand.Point(600, 500);
        player.Turn(2);
        Assert.Empty(player.All<SimpleHintDialog>());
    }

    /// <summary>
    /// Half a second, 30 frames, is enough here, whereas the desktop hint further down is still
    /// absent after 0.8 seconds.
    /// </summary>
    [Fact]
    public void Whoever_points_at_what_he_has_won_reads_its_name_without_waiting()
    {
        const int wool = 1101;
        using var player = new Player();
        var thing = player.Canvas.Build("Thing", static one => one.Add<DialogDescriptionItemWidget>());
        thing.Rect().UpperLeft(100, 100, 60, 60);
        // Initialize is given a widget that already has its icon; the icon fills the whole 60 by
        // 60 area, so the pointer at (130, 130) is on it.
        thing.InteractiveIcon = thing.Object.Cell();
        thing.InteractiveIcon.Rect().Fill();
        thing.Initialize(new() { ItemType = (int)EDialogDescriptionItemType.ITEM_TYPE_THING, Id = wool, Value = 1, Image = "wolf_fur" });
        player.Turn();
        player.Hand.Point(130, 130);
        player.Pass(0.5);
        // Compares just the start, because the label may go on after the name.
        Assert.Contains(player.All<Label>(), label => label.ShownText.StartsWith(player.Stage.Text($"items.item{wool}.name"), StringComparison.Ordinal));
    }

    /// <summary>
    /// The button fills the canvas beneath the price, so whatever part of the hint is clicked, the
    /// button lies behind it. A hint that caught the click would leave the count at 0.
    /// </summary>
    [Fact]
    public void A_click_goes_through_words_that_came_by_themselves()
    {
        using var player = new Player();
        var below = player.Canvas.Button("Close");
        below.Rect().Fill();
        var price = player.Canvas.Build("Price", static one => one.Amount<DialogPrice>());
        price.Rect().UpperLeft(100, 100, 90, 30);
        price.Initialize(ECurrencyType.Warrior, 3, addHint: true);
        var clicks = 0;
        below.Clicked += () => clicks++;
        player.Turn();
        player.Hand.Point(140, 115);
        player.Pass(1.2);
        var words = Assert.Single(player.All<SimpleHintDialog>()).Object.Rect();
        var at = words.ToWorld(words.Size / 2);
        // World coordinates count Y from the bottom and the Hand counts from the top, hence the
        // subtraction: with a height of 720, a world Y of 500 becomes 220.
        player.Hand.Click(at.X, player.Hand.Size.Y - at.Y);
        player.Turn(2);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_hint_for_the_desktop_opens_under_a_pointer_that_rests_and_leaves_the_writer_alone()
    {
        using var player = new Player();
        var field = player.Canvas.Field();
        field.Rect().UpperLeft(400, 100, 200, 42);
        var button = player.Canvas.Button("Bag");
        button.Rect().UpperLeft(100, 100, 90, 40);
        // The component names the key, and the hint appends it to its words: the text asserted
        // below ends with "[B]".
        button.Object.Add<OnB>();
        HintManager.InitHint(button.Object, EHintType.BUTTONS, 2).Platform = EPlatform.Standalone;
        // The click gives the field the cursor, which the hint must not take away when it opens.
        player.Turn().Click(field);
        player.Hand.Point(140, 120);
        // 48 frames bring no hint yet; the 24 that follow make 72 and do. The two waits together
        // enclose the delay.
        player.Pass(0.8);
        Assert.Empty(player.All<SimpleHintDialog>());
        player.Pass(0.4);
        Assert.EndsWith("[B]", Assert.Single(player.All<SimpleHintDialog>()).Object.GetInTree<Label>()!.Text);
        // Typed while the hint is still open, so the letters reach the field only if it has kept
        // the cursor.
        player.Hand.Type("on");
        player.Hand.Point(140, 300);
        player.Turn(2);
        // Compared as one pair, so a failure shows the text and the number of hints together.
        Assert.Equal(("on", 0), (field.Text, player.All<SimpleHintDialog>().Length));
    }

    [Fact]
    public void Of_two_things_within_each_other_only_the_inner_one_speaks()
    {
        using var player = new Player();
        var outer = player.Canvas.Surface("plate", "Outer");
        outer.Rect().UpperLeft(100, 100, 300, 80);
        outer.Explain("Outer");
        var inner = outer.Surface("plate", "Inner");
        inner.Rect().UpperLeft(0, 0, 60, 60);
        inner.Explain("Inner");
        // At x 130 the pointer is within both surfaces, at 350 only within the outer one, which
        // reaches from 100 to 400. Coming back to 130 checks the change in both directions.
        foreach (var (x, expected) in ((float, string)[])[(130, "Inner"), (350, "Outer"), (130, "Inner")])
        {
            player.Hand.Point(x, 130);
            player.Pass(1.2);
            // Single rules out both speaking at once; the comparison then demands "Inner" in the
            // text exactly when the inner one is expected.
            Assert.Equal("Inner" == expected, Assert.Single(player.All<SimpleHintDialog>()).Object.GetInTree<Label>()!.Text.Contains("Inner"));
        }
    }

    [Fact]
    public void A_grey_button_explains_itself_to_whoever_presses_it_but_not_to_whom_it_has_just_obeyed()
    {
        using var player = new Player();
        var button = player.Canvas.Button("Done");
        button.Rect().UpperLeft(100, 100, 90, 40);
        button.Object.Explain("Why");
        // The button turns grey during its own click. The first click therefore finds it usable
        // and must bring no explanation, while the second finds it grey and must bring one.
        button.Clicked += () => button.Usable = false;
        player.Turn().Click(button);
        Assert.Empty(player.All<SimpleHintDialog>());
        player.Click(button);
        Assert.Single(player.All<SimpleHintDialog>());
        // Leaving ends the hint of the click, so the last assertion is about a new one that came
        // from resting alone.
        player.Hand.Point(600, 500);
        player.Turn(2);
        player.Hand.Point(140, 120);
        player.Pass(0.5);
        Assert.Single(player.All<SimpleHintDialog>());
    }

    [Fact]
    public void Where_the_mouse_rests_on_one_thing_and_the_keyboard_on_another_only_one_speaks()
    {
        using var player = new Player();
        foreach (var (name, x) in ((string, float)[])[("One", 100), ("Other", 400)])
        {
            // The object gets a name so that Stage.Find can fetch it when the focus is moved by
            // hand.
            var button = player.Canvas.Button(name, name: name);
            button.Rect().UpperLeft(x, 100, 90, 40);
            button.Object.Explain(name);
        }
        player.Turn();
        player.Hand.Point(140, 120);
        player.Pass(1.2);
        // The mouse stays on "One" throughout. The move of the focus ends its hint within two
        // frames, and "Other" speaks after its own delay.
        player.Keys.Focus(player.Stage.Find("Other")!);
        player.Turn(2);
        Assert.Empty(player.All<SimpleHintDialog>());
        player.Pass(1.2);
        Assert.Equal("Other", Assert.Single(player.All<SimpleHintDialog>()).Object.GetInTree<Label>()!.Text);
    }

    [Fact]
    public void The_hint_of_a_chest_counts_down_and_goes_when_the_chest_is_opened()
    {
        using var player = new Player();
        var chest = new Chest();
        new ChestHintProvider(player.Stage, chest).ShowHint(EHintType.CHEST, 0, 0, new(300, 300), null);
        player.Turn();
        Assert.Contains("4:07", player.All<ChestHintDialog>().Single().Object.GetInTree<Label>()!.Text);
        chest.RestTime = "4:06";
        // 66 frames are a little over a second. Chest raises no event, so the dialog can learn of
        // the new time, and later of the opening, only by reading the chest again.
        player.Pass(1.1);
        Assert.Contains("4:06", player.All<ChestHintDialog>().Single().Object.GetInTree<Label>()!.Text);
        chest.IsOpened = true;
        player.Pass(1.1);
        Assert.Empty(player.All<ChestHintDialog>());
    }

    [Fact]
    public void What_another_player_wrote_with_a_gift_is_shown_as_he_wrote_it()
    {
        using var player = new Player();
        var gifts = (GiftHintProvider)player.Get<HintManager>().GetHintProvider(EHintType.GIFT)!;
        // Both the description and the name carry markup, some of it never closed. Every tag has
        // to appear as plain characters, with a blank line before the name and a comma before the
        // date.
        var hint = gifts.ShowHint(new GiftDescription { Description = "<size=300%>For <b>you", Login = "<color=red>Pip</color>", Date = "1 May" }, new(300, 300), null);
        Assert.Equal("<size=300%>For <b>you\n\n<color=red>Pip</color>, 1 May", hint!.GetInTree<Label>()!.ShownText);
    }

    /// <summary>
    /// A chest whose state the test changes by hand while its hint is open.
    /// </summary>
    private sealed class Chest : IDailyChest
    {
        public string RestTime { get; set; } = "4:07";
        public bool IsOpened { get; set; }
    }

    private sealed class OnB : Component, IHotkeyOwner
    {
        public string KeyName => "B";
    }
}
