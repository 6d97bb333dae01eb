/*
 * Checks the message boxes of the client: their texts, how they stack, which one gets keys and
 * clicks, and what they hand back. Each test opens boxes through the dialog factory, lets frames
 * pass on its own Player, and acts with the hand or the mouse. Answers arrive through callbacks,
 * which write them into one shared list, so their order can be checked as well. A box takes clicks
 * only after it has finished appearing, hence the pause of 0.3 before most of them.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class BoxTests : IDisposable
{
    private readonly Player _player = new();
    private readonly List<string> _answers = [];

    private DialogFactory Dialogs => _player.Get<DialogFactory>();
    /// <summary>
    /// Looked up afresh at each use, since the canvas goes away with its last box and a later box
    /// gets a new one.
    /// </summary>
    private SceneObject? BoxCanvas => _player.Stage.Find("MessageBoxCanvas");

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_question_is_its_own_title_and_the_button_says_what_it_will_do()
    {
        var box = Dialogs.ShowConfirmMessageBox("clans.title", null, "clan.kick.confirm.text", "Anna");
        _player.Turn();
        // The caption is the question with the name filled in, not the "clans.title" that was
        // passed, and the button names the deed.
        Assert.Equal(("Send Anna away?", "Send away", "Cancel"), (box.CaptionText.Text, box.MbOkButton.Caption().Text, box.MbCancelButton.Caption().Text));
        Assert.Equal("Only a new invitation opens the way back.", box.ContentText!.Text);
    }

    [Fact]
    public void Boxes_lie_over_each_other_and_the_last_one_takes_their_canvas_away()
    {
        var lower = Dialogs.ShowMessageBox("One", null, null, "first");
        var upper = Dialogs.ShowMessageBox("Two", null, null, "second");
        _player.Pass(0.3);
        // The children stand in the order of opening, so the later box is drawn over the earlier
        // one.
        Assert.Equal([lower.Object, upper.Object], BoxCanvas!.Children);
        Assert.Equal(500, BoxCanvas.Get<Canvas>()!.Order);

        // The upper box has to go first, because it covers the button of the lower one.
        _player.Click(upper.MbOkButton).Click(lower.MbOkButton);
        Assert.Null(BoxCanvas);
        Dialogs.ShowErrorMessageBox("again");
        // The new canvas starts at the same order as the first; it does not climb with each box
        // that has been shown.
        Assert.Equal(500, BoxCanvas!.Get<Canvas>()!.Order);
    }

    [Fact]
    public void A_box_that_closes_in_the_frame_in_which_it_opened_leaves_nothing()
    {
        // No frame passes between opening and closing, so the box is closed before it has had a
        // turn.
        Dialogs.ShowErrorMessageBox("gone").Close();
        _player.Turn(2);
        Assert.Null(BoxCanvas);
        Assert.Empty(_player.All<MessageBox>());
        Assert.True(_player.Get<ModalDialogList>().IsEmpty());
    }

    [Fact]
    public void Keys_are_meant_for_the_newest_box()
    {
        Dialogs.ShowConfirmMessageBox("Lower", Note("lower"), "?");
        Dialogs.ShowConfirmMessageBox("Upper", Note("upper"), "?");
        _player.Pass(0.3);
        // Both keys are pushed before the next turn. Esc cancels the upper box, and Return must
        // then reach the lower one instead of being lost or going to the upper box again.
        foreach (var key in (Key[])[Key.Escape, Key.Enter]) _player.Hand.Push(key);
        _player.Turn(2);
        Assert.Equal(["upper MB_CANCEL", "lower MB_OK"], _answers);
    }

    [Fact]
    public void Keys_are_not_meant_for_a_dialog_that_comes_below_a_box()
    {
        Dialogs.ShowConfirmMessageBox("Above", Note("above"), "?");
        // Opened later but on the ModalWindow canvas, which lies beneath the boxes. The place on
        // the screen decides who gets the keys, not the time of opening.
        Dialogs.Show<ConfirmMessageBox, MessageBoxShowDialogParams>(new("Below", Note("below"), "?", []), ECanvasType.ModalWindow);
        _player.Pass(0.3);
        // One Return per round, with two turns before it, so that the box above is gone before the
        // second Return is pushed.
        for (var i = 0; i < 2; i++) _player.Turn(2).Hand.Push(Key.Enter);
        _player.Turn(2);
        Assert.Equal(["above MB_OK", "below MB_OK"], _answers);
    }

    [Fact]
    public void Nothing_below_a_box_can_be_touched_and_a_box_can_be_used_once_it_has_appeared()
    {
        var below = _player.Canvas.Button("Below");
        below.Rect().UpperLeft(20, 20, 100, 40);
        below.Clicked += () => _answers.Add("below");
        var box = Dialogs.ShowMessageBox("Above", null, Note("box"), "?");
        // Two turns are too short for the box to appear: the button below is already covered and
        // the box does not yet answer, so neither click counts.
        _player.Turn(2).Click(below).Click(box.MbOkButton);
        Assert.Empty(_answers);
        _player.Pass(0.3).Click(box.MbOkButton).Click(below);
        Assert.Equal(["box MB_OK", "below"], _answers);
    }

    /// <summary>
    /// A comma may stand for the decimal point, so "1,5" is 1.5, but "1,500" is turned down since
    /// it could as well mean fifteen hundred. Blanks around the number are dropped; zero, negative,
    /// endless and far too large amounts are refused.
    /// </summary>
    [Theory]
    [InlineData("12.5", "MB_OK 12.5")]
    [InlineData(" 3 ", "MB_OK 3")]
    [InlineData("-3", null)]
    [InlineData("0", null)]
    [InlineData("1,5", "MB_OK 1.5")]
    [InlineData("1,500", null)]
    [InlineData("", null)]
    [InlineData("NaN", null)]
    [InlineData("Infinity", null)]
    [InlineData("1e99", null)]
    public void An_amount_is_taken_only_when_it_is_a_number(string typed, string? answer)
    {
        var box = Dialogs.ShowConfirmMessageBoxWithCurrencyInput("Give", ECurrencyType.Talls, (result, amount) => _answers.Add($"{result} {amount}"), "How much?");
        _player.Pass(0.3);
        // Nothing is clicked first, so the field has to hold the focus as soon as the box is open.
        _player.Hand.Type(typed);
        _player.Turn().Click(box.MbOkButton);
        Assert.Equal(answer is null ? [] : [answer], _answers);
        // A refused amount leaves the box open and shows one passing message; an accepted one
        // closes the box without any.
        Assert.Equal((answer is null, answer is null ? 1 : 0), (box.IsAlive(), _player.All<AirMessageScript>().Length));
    }

    [Fact]
    public void The_key_of_the_chosen_option_is_the_answer()
    {
        var box = Dialogs.ShowConfirmMessageBoxWithDropDown("Give", (result, key) => _answers.Add($"{result} {key}"), [new(7, "Alda"), new(9, "Grom")], "Who?");
        _player.Pass(0.3).Click(box.DropDown);
        // The option is picked by its label, yet the callback gets its key: "Grom" gives 9.
        _player.Click(_player.All<Label>().Single(label => label.Text == "Grom")).Click(box.MbOkButton);
        // With no options there is nothing to choose, and the answer carries the key -1.
        Dialogs.ShowConfirmMessageBoxWithDropDown("Give", (result, key) => _answers.Add($"{result} {key}"), [], "Nobody?");
        _player.Pass(0.3).Hand.Push(Key.Enter);
        _player.Turn(2);
        Assert.Equal(["MB_OK 9", "MB_OK -1"], _answers);
    }

    [Fact]
    public void A_price_box_has_only_the_way_back_until_the_world_has_answered()
    {
        _player.EnterWorld();
        // The request for the price stays unanswered, which holds the first box in its loading
        // state.
        _player.On.World.Trouble.Ignore(SYSTEM_PRICE_REQUEST);
        var first = Ask();
        _player.Pass(0.5);
        // In order: whether the OK button can be used, whether the loading sign is there, and
        // whether the price is shown. The second box below must show the exact reverse.
        Assert.Equal((false, true, false), (first.MbOkButton.Usable, first.LoadingIndicator.IsAlive(), first.PriceRow.Active));
        _player.Click(first.MbCancelButton);

        // The question of a box that was closed does not stand in the way of the next one.
        _player.On.World.Trouble.End();
        var second = Ask();
        _player.Pass(0.5);
        Assert.Equal((true, false, true), (second.MbOkButton.Usable, second.LoadingIndicator.IsAlive(), second.PriceRow.Active));
        Assert.Equal("50", Assert.Single(_player.All<DialogPrice>()).Text.Text);

        PriceConfirmMessageBoxRefreshByNetwork Ask() => Dialogs.ShowPriceConfirmMessageBox("Skills", null, null, EPriceKey.TallsRepartition, "Begin anew?");
    }

    /// <summary>
    /// Makes a callback that records who was answered and how, for example "upper MB_CANCEL".
    /// </summary>
    private Action<EMessageBoxResult> Note(string who) => result => _answers.Add($"{who} {result}");
}
