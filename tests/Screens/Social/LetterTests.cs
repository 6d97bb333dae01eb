/*
 * Follows a letter to another hero from the writing page to its delivery, including the ways out
 * of that page. The tests open it through Doors, as its button would, and then wait some frames
 * for it to stand. Some answers come from the world beside the client, one is sent by hand to fix
 * the moment at which it arrives.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

public sealed class LetterTests : IDisposable
{
    private readonly Journey _journey = new();
    public void Dispose() => _journey.Dispose();

    [Theory]
    [InlineData(EObjectType.Mail)]
    [InlineData(EObjectType.GlobalMessage)]
    public void Esc_keeps_what_was_written(EObjectType desk)
    {
        const string words = "Dear Anna";
        Open();
        Page().Text = words;
        // Waits until the field is gone, so that Page() can't find the old one and pass without
        // anything having been kept.
        _journey.Push(Key.Escape).Until(() => _journey.Stage.Find("MessageInputField") is null).Turn(30);
        Open();
        Assert.Equal(words, Page().Text);

        void Open()
        {
            // Open only returns the action for this desk; the second pair of brackets runs it.
            _journey.Get<Doors>().Open(desk)();
            _journey.Turn(30);
        }

        TextField Page() => _journey.Stage.Find("MessageInputField")!.Get<TextField>()!;
    }

    [Fact]
    public void Whoever_lacks_the_gold_for_a_letter_comes_to_it_from_there()
    {
        _journey.Get<Doors>().Open(EObjectType.Mail)();
        var letter = _journey.Turn(30).Stage.Find<OfflineMessageDialog>()!;
        // The gold display is found by its object name, which equals the name of the enum member.
        _journey.Click(letter.Object.FindInTree(nameof(ECurrencyType.Gold))!).Until(() => _journey.Stage.Find<PaymentsDialog>() is not null).Turn(30);
        Assert.Equal(EPaymentDialogType.DIALOG_TYPE_GOLD, _journey.Stage.Find<PaymentsDialog>()!.SelectedDialogType);
        _journey.Push(Key.Escape).Until(() => _journey.Stage.Find<PaymentsDialog>() is null).Turn(30);
        Assert.True(letter.IsAlive());
    }

    /// <summary>The chat opens over the letter, for a message to the hero whose page was open.</summary>
    [Fact]
    public void Whoever_wants_to_write_to_somebody_sees_where()
    {
        _journey.Get<Doors>().Open(EObjectType.Mail)();
        var chat = _journey.Turn(30).Stage.ResolveController<ChatWindowController>()!;
        chat.WriteTo(new(9003, "Velline"));
        // Being selected is not enough, as the line could still lie hidden behind the letter.
        // IsSeen asks for that too.
        _journey.Until(() => chat.Line is { IsSelected: true } line && _journey.Stage.Service<CanvasSystem>().IsSeen(line.Object));
        // A single Escape may close what lies on top, but not the letter beneath.
        _journey.Turn(30).Push(Key.Escape).Turn(30);
        Assert.NotNull(_journey.Stage.Find<OfflineMessageDialog>());
    }

    [Fact]
    public void Whoever_has_closed_the_page_too_early_reads_that_his_letter_has_gone()
    {
        _journey.Get<Doors>().Open(EObjectType.Mail)();
        _journey.Turn(30).Stage.Find<OfflineMessageDialog>()!.Close();
        // Sent by hand after the page has closed, so the notice can't depend on the page being
        // there.
        _journey.Turn(30).Hero.Send(ResponseConsts.OFFLINE_MESSAGE_RESPONSE, new BooleanStringMessage { Success = true });
        _journey.Until(() => _journey.Stage.Says("Your letter is on its way"));
    }

    [Fact]
    public void A_letter_is_paid_once_however_often_one_clicks()
    {
        var hero = _journey.Hero.Hero;
        var anna = new Visitor(_journey.Beside.World, "Anna");
        hero.Earn(new(Gold: 1));
        // The late price leaves time for the second click to fall before the answer. Without the
        // delay the question might already be open by then.
        _journey.Beside.World.Trouble.Delay(BaseRequest.OFFLINE_MESSAGE_COST_REQUEST, TimeSpan.FromSeconds(0.2));
        _journey.Get<Doors>().Open(EObjectType.Mail)();
        // The name goes in with blanks around it, and the letter must reach Anna all the same.
        var letter = _journey.Turn(30).Stage.Find<OfflineMessageDialog>()!;
        (letter.LoginInputField.Text, letter.MessageInputField.Text) = (" Anna ", "Dear Anna");
        _journey.Click(letter.OkButton).Click(letter.OkButton).Until(() => _journey.Stage.Find<PriceConfirmMessageBox>() is not null).Turn(30);
        Assert.Equal(1, _journey.Asked("OFFLINE_MESSAGE_COST_REQUEST"));
        // The button beneath is clicked once more straight after the payment is confirmed, which
        // must neither pay again nor open another question.
        _journey.Click(_journey.Stage.Find<PriceConfirmMessageBox>()!.MbOkButton).Click(letter.OkButton).Until(() => !letter.IsAlive()).Turn(30);
        Assert.Single(anna.Heard<ChatResponseMessage>(ResponseConsts.CHAT_RESPONCE), line => line.Text == "Dear Anna");
        // One gold less a price of 0.1. Paying twice would leave 0.8.
        Assert.Equal(0.9m, hero.Money.Gold);
        Assert.Null(_journey.Stage.Find<PriceConfirmMessageBox>());
    }
}
