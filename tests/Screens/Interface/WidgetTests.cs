/*
 * Tries single widgets on the canvas of a player: amounts and prices, a field for numbers, the
 * block screen and a list with one chosen entry. The test runner makes a new instance for each
 * test case, so _player is never shared and is disposed after each. Tests act by clicks, keys or
 * direct calls, and use Turn where frames have to run before the result can be seen. Choices and
 * Choice give the generic list manager the concrete types it needs.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class WidgetTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(999999, "999999")]
    [InlineData(1000000, "1000K")]
    [InlineData(9999999, "9999K")]
    [InlineData(12345678, "12M")]
    [InlineData(12.5f, "12.50")]
    public void The_wallet_cuts_large_amounts_of_silver_short_and_only_those(float amount, string text)
    {
        // Amounts are cut, not rounded: 9999999 becomes 9999K and not 10000K. Up to 999999 each
        // digit is shown, and a fraction gets two decimals.
        var silver = _player.Canvas.Build("Silver", static one => one.Amount<TopPanelDialogPrice>());
        silver.Initialize(ECurrencyType.Talls, amount, addHint: false);
        Assert.Equal(text, silver.Text.Text);
        // The same widget is set up again with another currency, which must drop the short form:
        // 12000000 of gold is written out.
        silver.Initialize(ECurrencyType.Gold, 12000000, addHint: false);
        Assert.Equal("12000000", silver.Text.Text);
    }

    [Fact]
    public void A_price_shows_what_is_not_nothing_and_what_is_free_costs_nought()
    {
        var panel = _player.Canvas.Price();
        // Reads the prices afresh at each call, so a price left over from the update before would
        // show up in the joined text.
        string Shown() => string.Join(' ', _player.All<DialogPrice>().Select(price => price.Text.Text));
        panel.UpdatePrice(new Cash(Talls: 5));
        Assert.Equal("5", Shown());
        panel.UpdatePrice(new Cash(Gold: 3, Relicts: 2));
        Assert.Equal("3 2", Shown());
        // Currencies at zero are left out as long as another has an amount, as in "3 2". With
        // nothing at all, a single 0 has to remain, or the panel would be empty.
        panel.UpdatePrice(new Cash());
        Assert.Equal("0", Shown());
    }

    [Fact]
    public void How_many_can_be_typed_and_stepped_within_the_range_only()
    {
        var field = _player.Canvas.IntegerField();
        field.Rect().UpperLeft(100, 100, 300, 46);
        // The range is 1 to 10 and the start value 20 lies outside it. The field must begin at 10,
        // and the click on the increment button must not lead beyond that.
        field.Initialize("messages.shop.quantity", 1, 10, 20);
        _player.Turn(2).Click(field.IncrementButton);
        Assert.Equal(10, field.GetValue());
        _player.Click(field.DecrementButton);
        Assert.Equal((9, "9"), (field.GetValue(), field.ValueInputField.Text));

        // Typed text is brought into the range and written back, so value and text agree: 500
        // turns into 10. An empty field is no number and gives null, not the lower bound.
        field.ValueInputField.Text = "500";
        Assert.Equal((10, "10"), (field.GetValue(), field.ValueInputField.Text));
        field.ValueInputField.Text = "";
        Assert.Null(field.GetValue());
        // A listener can refuse a value by throwing ValidationException. The field then returns to
        // the last value that was accepted, here from 5 to 7, in its text as well.
        field.OnValueChanged += value => { if (value == 5) throw new ValidationException(); };
        field.ValueInputField.Text = "7";
        field.ValueInputField.Text = "5";
        Assert.Equal((7, "7"), (field.GetValue(), field.ValueInputField.Text));

        // With equal bounds there is nothing to choose, so the field is locked and its button
        // hidden.
        field.Initialize("messages.shop.quantity", 3, 3, 3);
        Assert.Equal((false, false), (field.Interactable, field.IncrementButton.Object.Active));
    }

    [Fact]
    public void A_block_screen_keeps_everything_away_until_all_who_wait_are_ready()
    {
        var clicks = 0;
        var button = _player.Canvas.Button("Below");
        button.Rect().UpperLeft(100, 100, 200, 50);
        button.Clicked += () => clicks++;
        var box = _player.Get<DialogFactory>().ShowErrorMessageBox("?");
        BlockScreen.CreateBlockScreen(_player.Stage, needIndicator: false);
        BlockScreen.CreateBlockScreen(_player.Stage, needIndicator: true);
        _player.Turn().Click(button);
        // Two block screens were asked for, and each needs a Close of its own. After this first
        // one, neither the click nor Escape may get through.
        BlockScreen.Close(_player.Stage);
        _player.Turn(2).Click(button).Hand.Push(Key.Escape);
        _player.Turn(2);
        Assert.Equal((0, true), (clicks, box.IsAlive()));
        BlockScreen.Close(_player.Stage);
        // The box has to go as well, since an open dialog would also keep the click from the
        // button.
        box.Close();
        _player.Turn(2).Click(button);
        Assert.Equal(1, clicks);
        Assert.Null(_player.Stage.Find("BlockScreenCanvas"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_was_writing_goes_on_after_a_wait_unless_a_dialog_has_come(bool dialogComes)
    {
        var field = _player.Canvas.Field();
        field.Select();
        BlockScreen.CreateBlockScreen(_player.Stage, needIndicator: false);
        _player.Turn(2);
        var keys = _player.Stage.Service<PointerSystem>().Keys;
        // The block screen takes the selection away. Close gives it back to the field, unless a
        // dialog has opened meanwhile, in which case nothing is selected.
        Assert.Null(keys.Selected);
        if (dialogComes) _player.Get<DialogFactory>().ShowErrorMessageBox("?");
        BlockScreen.Close(_player.Stage);
        _player.Turn(2);
        Assert.Equal(dialogComes ? null : field.Object, keys.Selected);
    }

    [Fact]
    public void Of_a_short_list_one_widget_is_always_chosen()
    {
        var told = new List<int>();
        _player.Canvas.Add<Column>();
        var choices = _player.Canvas.Add<Choices>();
        choices.WidgetPrefab = Choice.Build;
        choices.WidgetSelectedEvent += told.Add;
        // The first two entries are there at once, and the other two follow with the next frames,
        // which is why Count is 2 here and Turn comes before the click on 3.
        choices.AddItems([1, 2, 3, 4], addedPerFrame: 2);
        Assert.Equal(2, choices.Count);
        _player.Turn(2).Click(choices.FindById(3)!);
        choices.RemoveWidgetById(4);
        choices.RemoveWidgetById(1);
        // 1 is chosen when the list is filled and 3 by the click. Each removal then tells the
        // first entry that is left: 1 when 4 goes, and 2 when 1 goes.
        Assert.Equal([1, 3, 1, 2], told);
        Assert.Equal([2, 3], choices.Widgets.Select(widget => widget.Id));
        Assert.False(choices.RemoveWidgetById(9));
    }

    private sealed class Choices : SelectableWidgetManager<Choice, int>;

    private sealed class Choice : Component, ISelectableWidget<int>
    {
        public int Id { get; private set; }
        /// <summary>
        /// Set only by Build. A Choice that is added to an object in another way has no button to
        /// click.
        /// </summary>
        public Button SelectableButton { get; private set; } = null!;

        public static Choice Build(SceneObject on)
        {
            var choice = on.Add<Choice>();
            on.Rect().Size = new(100, 40);
            on.Add<Picture>();
            choice.SelectableButton = on.Add<Button>();
            return choice;
        }

        public void Initialize(int data) => Id = data;
        public void Select() { }
        public void Deselect() { }
    }
}
