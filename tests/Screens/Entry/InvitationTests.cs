/*
 * Has the server call a hero who is already in the world, and checks what the player sees and what
 * goes back. The constructor brings the hero there and sets up answers to two requests, which note
 * each call in _heard. The tests send a message, click in the box where one opens, and compare
 * _heard as a whole, so that an answer too many fails as well.
 */
using Ostrel.Client;
using Ostrel.Engine.Input;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>The world calls, wherever the player is.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly Playthrough _game = new Playthrough().Agree();
    private readonly List<string> _heard = [];

    public InvitationTests()
    {
        _game.Beside.World.Trouble.Answer<SingleIntMessage>(JOIN_MERCENARY_INVITATION_REQUEST, (call, reply) =>
        {
            _heard.Add($"summon {call.Value}");
            reply(JOIN_MERCENARY_INVITATION_RESPONSE, new BooleanStringMessage { Message = "The fight is over" });
        });
        // Nothing is sent back here; the last number is the player's answer, 0 for a refusal.
        _game.Beside.World.Trouble.Answer<ThreeIntMessage>(TOURNAMENT_CONFIRM_REQUEST, (call, _) => _heard.Add($"tournament {call.Value1} {call.Value2} {call.Value3}"));
        // Two starts are needed: the first makes account and hero, the second finds him on offer,
        // with a LoginButton to press.
        _game.Start().Click("DeviceIdentificatorButton").Until(() => _game.Stage.SceneName == "CreateCharacterScene", "an account is there");
        _game.Create("Elrik");
        _game.Start().Click("LoginButton").Until(() => _game.Get<IUserData>().UserInfo is not null, "the hero is in the world");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_call_for_help_is_followed_or_not()
    {
        Call(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 7, Invitator = "<b>Grom", Own = true }, "<b>Grom is in a fight");
        _game.Click("MbCancelButton").Pass(0.5);
        Call(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 8, Invitator = "Grom" }, "and calls you.");
        _game.Click("MbOkButton").Pass(0.5);
        // Only 8 is there: turning down call 7 sent nothing, unlike a tournament, where a refusal
        // is sent too.
        Assert.Equal(["summon 8"], _heard);
        Assert.True(_game.Says("The fight is over"));
    }

    [Fact]
    public void Declining_a_tournament_is_an_answer()
    {
        Call(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 3, RegistratorId = 9004, RegistratorLogin = "Neleya" }, "Neleya");
        _game.Click("MbCancelButton").Pass(0.5);
        Assert.Equal(["tournament 3 9004 0"], _heard);
    }

    [Fact]
    public void Whoever_is_ignored_opens_no_box()
    {
        _game.Get<GameSettings>().AddRemoveIgnoreUser("Grom");
        _game.Beside.Tell(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 7, Invitator = "Grom" });
        _game.Beside.Tell(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 3, RegistratorId = 9001, RegistratorLogin = "Grom" });
        // Waits for the one answer that must come, then half a second more, so that a late box or
        // a second answer would still be seen.
        _game.Until(() => _heard.Count > 0, "the tournament is declined").Pass(0.5);
        Assert.Equal(["tournament 3 9001 0"], _heard);
        Assert.False(_game.Says("Grom"));
    }

    /// <summary>
    /// The braces must come through as they are: the text is not filled in like a format.
    /// </summary>
    [Fact]
    public void What_the_server_has_to_say_is_shown_in_its_own_words() =>
        Call(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "From the castle", Message = "Back soon {0}" }, "Back soon {0}");

    private void Call(short responseId, object message, string words)
    {
        _game.Beside.Tell(responseId, message);
        _game.Until(() => _game.Says(words), $"\"{words}\" is shown").Pass(0.5);
    }
}
