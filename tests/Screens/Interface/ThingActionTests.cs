/*
 * Drives the card of a spell from a click on its button to an answer of the world and back. The
 * constructor adds School to the world before the player enters and writes each success that the
 * context tells into _successes. Open shows the card, a test clicks its button and lets time pass,
 * and School answers first the request for the card and then the one for the action. The tests
 * compare what School has counted with what became of the card.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Interface;

/// <summary>From a button on a spell's card to the world and back.</summary>
public sealed class ThingActionTests : IDisposable
{
    private const EThingContextWindow Window = EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION;

    private readonly Player _player = new();
    private readonly School _school = new();
    private readonly HintResolverContext _context;
    private readonly List<EThingActionButton> _successes = [];

    public ThingActionTests()
    {
        _player.On.World.Add(_school);
        _player.EnterWorld();
        _context = new(_player.Stage, Window);
        _context.OnThingHintActionSuccess += (button, _) => _successes.Add(button);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_lesson_is_taken_once_however_often_the_key_is_pressed_and_the_card_closes()
    {
        var card = Open();
        // No time passes between the three clicks, and School counts each request that it grants,
        // so Lessons would be 3 if every click sent one.
        for (var i = 0; i < 3; i++) LearnButton(card).Click();
        _player.Pass(0.3);
        Assert.Equal((1, false), (_school.Lessons, card.IsAlive()));
        Assert.Equal([EThingActionButton.LEARN_MAGIC], _successes);
    }

    [Fact]
    public void A_refusal_is_told_in_the_words_of_the_world_and_the_card_stays()
    {
        // The tag is never closed and must arrive as plain characters, since ShownText is compared
        // with the whole string.
        _school.Refusal = "The master is <b>asleep";
        var card = Open();
        _player.Click(LearnButton(card)).Pass(0.3);
        Assert.True(card.IsAlive());
        Assert.Equal("The master is <b>asleep", _player.All<AirMessageScript>().Single().Object.GetInTree<Label>()!.ShownText);
        Assert.Empty(_successes);
    }

    [Fact]
    public void Whoever_lacks_something_is_asked_first()
    {
        _school.Lacks = (int)ERequiredUseThingConditions.CLASS_REQUIRED;
        var card = Open();
        // Cancel must send nothing and leave the card usable, because the next round clicks the
        // button of the same card and goes on with OK.
        _player.Click(LearnButton(card)).Pass(0.3).Click(_player.All<ConfirmMessageBox>().Single().MbCancelButton).Pass(0.2);
        Assert.Equal((0, true), (_school.Lessons, card.IsAlive()));
        _player.Click(LearnButton(card)).Pass(0.3).Click(_player.All<ConfirmMessageBox>().Single().MbOkButton).Pass(0.2);
        Assert.Equal((1, false), (_school.Lessons, card.IsAlive()));
    }

    private ContextQuickButtonHintDialog Open()
    {
        _context.ShowQuickButtonHint(EHintType.SPELL, 16, null, new() { Talls = 350 }, null);
        _player.Pass(0.5);
        // Single also fails when two cards are open, so a card left behind by an earlier call
        // would be noticed.
        return _player.All<ContextQuickButtonHintDialog>().Single();
    }

    private static Button LearnButton(ContextQuickButtonHintDialog card) => card.ActionButtonsParent.GetInTree<Button>()!;

    /// <summary>Teaches one spell, or none.</summary>
    private sealed class School : IWorldPart
    {
        public int Lessons { get; private set; }
        public int Lacks { get; set; }
        public string? Refusal { get; set; }

        /// <summary>
        /// Both handlers read Lacks and Refusal when a request comes, not when they are registered.
        /// That is why a test can still set them after the constructor has put the school into the
        /// world.
        /// </summary>
        public void Answer(RequestTable requests)
        {
            requests.On<ContextHintRequestMessage>(CONTEXT_QUICK_BUTTON_HINT_REQUEST, (_, asked, reply) => reply(CONTEXT_QUICK_BUTTON_HINT_RESPONSE,
                new ContextQuickButtonHintResponseMessage { HintType = asked.HintType, Id = asked.Id, ActionsMask = (int)EThingActionButton.LEARN_MAGIC, CanUseMask = Lacks }));
            requests.On<ThingContextActionRequestMessage>(CONTEXT_ACTION_REQUEST, (_, action, reply) =>
            {
                if (Refusal is null) Lessons++;
                reply(THING_CONTEXT_ACTION_RESPONSE, new ThingContextActionResponseMessage
                {
                    Id = action.Id, ButtonId = action.ButtonId, WindowId = action.WindowId, Success = Refusal is null, ErrorMessage = Refusal,
                });
            });
        }
    }
}
