/*
 * Drives a whole game through its start and sign-in while one thing goes wrong, and checks both
 * the message shown and the way out of it. A test arranges the trouble through the site's files or
 * the world's Trouble, starts the game, waits for the words, and usually ends the trouble before
 * pressing the button that tries again. One Playthrough serves a whole test, so accounts, heroes
 * and saved keys outlive a second Start.
 */
using Ostrel.Client;
using Ostrel.Engine.Input;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>Whatever goes wrong on the way says so in its own words, and has a button that leads on.</summary>
public sealed class TroubleTests : IDisposable
{
    /// <summary>
    /// Texts is the common beginning of the text keys of the error scene; Says adds the kind and
    /// the ending.
    /// </summary>
    private const string Play = "DeviceIdentificatorButton", FixButton = "FixButton", Texts = "initialize_game.fatal_error_scene.";

    private readonly Playthrough _game = new Playthrough().Agree();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_client_that_is_too_old_is_led_to_the_new_one()
    {
        _game.Site.MinimumVersion = "ANDROID=9.0.0";
        _game.Start().Until(() => Says("oldversion"), "the site refuses").Click(FixButton);
        Assert.Contains("/store/", Assert.Single(_game.Opened), StringComparison.Ordinal);

        // The demand from the first half is replaced, so that the same dialog can now come only
        // from the server's own refusal.
        _game.Site.MinimumVersion = "";
        _game.Beside.World.Trouble.Refuse(CLIENT_VERSION_CHECK_REQUEST, CLIENT_VERSION_CHECK_RESPONSE, new SingleBoolMessage(false));
        _game.Start().Until(() => Says("oldversion"), "the server refuses");
        Assert.False(_game.Get<INetworkConnection>().IsConnected());
    }

    [Fact]
    public void A_site_that_is_out_of_reach_can_be_tried_again()
    {
        // Without this file the game counts the site as unreachable; setting MinimumVersion below
        // writes it again.
        _game.Site.Forget("configs/min_client_versions.txt");
        _game.Start().Until(() => Says("notconnected"), "the site is out of reach");
        _game.Site.MinimumVersion = "";
        // There is no assertion at the end: that the play button can be clicked is the proof that
        // the start got through.
        _game.Click(FixButton).Click(Play);
    }

    [Fact]
    public void A_server_that_takes_no_calls_can_be_tried_again()
    {
        _game.Beside.World.Trouble.RefuseLines = true;
        _game.Start().Until(() => Says("notconnected"), "the server is out of reach");
        Assert.True(_game.Says("Error connect to server"));
        // The trouble has to end before the retry, or the new attempt would meet the same refusal.
        _game.Beside.World.Trouble.End();
        _game.Click(FixButton).Click(Play);
    }

    [Theory]
    [InlineData(CLIENT_VERSION_CHECK_REQUEST)]
    [InlineData(CLIENT_SOCIAL_AUTHORIZATION_REQUEST)]
    [InlineData(GET_ACCOUNT_CHARACTERS_REQUEST)]
    public void A_server_that_says_nothing_is_not_waited_for_for_ever(short requestId)
    {
        _game.Beside.World.Trouble.Ignore(requestId);
        _game.Start();
        // The version check comes before the play button is offered, so its silence is met without
        // a click. The other two requests are sent only after signing in has begun.
        if (requestId != CLIENT_VERSION_CHECK_REQUEST) _game.Click(Play);
        _game.Until(() => Says("disconnected"), "the player is told");
        _game.Beside.World.Trouble.End();
        _game.Click(FixButton);
        // After a silent character list the retry goes on without asking for the play button
        // again; after the two earlier requests the player still has to press it.
        if (requestId != GET_ACCOUNT_CHARACTERS_REQUEST) _game.Click(Play);
        _game.Until(() => _game.Stage.SceneName == "CreateCharacterScene", "the game goes on");
    }

    [Fact]
    public void A_server_that_vanishes_is_told_at_once()
    {
        // Unlike the silent server above, this one drops the line when the request arrives, so the
        // message need not wait for a time limit.
        _game.Beside.World.Trouble.Cut(CLIENT_SOCIAL_AUTHORIZATION_REQUEST);
        _game.Start().Click(Play).Until(() => Says("disconnected"), "the player is told");
        _game.Beside.World.Trouble.End();
        _game.Click(FixButton).Click(Play);
    }

    [Fact]
    public void A_hero_who_is_not_let_in_stays_on_offer()
    {
        _game.Start().Click(Play).Until(() => _game.Stage.SceneName == "CreateCharacterScene", "an account is there");
        _game.Create("Elrik");
        _game.Beside.World.Trouble.Refuse(LOGIN_REQUEST, LOGIN_RESPONCE, new BooleanStringMessage { Message = "The town is full" });
        // This second Start finds the account and hero made above, so it leads to the login button
        // and not to the play button.
        _game.Start().Click("LoginButton").Until(() => _game.Says("The town is full"), "the reason is told");
        Assert.True(_game.Says("Elrik"));
    }

    [Fact]
    public void A_key_that_has_run_out_leads_back_to_signing_in_and_says_so()
    {
        _game.Start().Click(Play).Until(() => _game.Stage.SceneName == "CreateCharacterScene", "an account is there");
        // Overwrites the key the game has saved; the next Start presents this one and is turned
        // down.
        _game.Get<PlayerPrefsUtils>().SaveGameKey("u_forged");
        _game.Start().Until(() => _game.Says("messages.errors.authorization.key_expired"), "the reason is told").Pass(0.5);
        // Return closes the message, and only then can the play button be reached.
        _game.Push(Key.Enter).Pass(0.5).Click(Play);
    }

    [Fact]
    public void A_hero_who_plays_on_in_another_window_is_told_of_in_the_first()
    {
        _game.Start().Click(Play).Until(() => _game.Stage.SceneName == "CreateCharacterScene", "an account is there");
        _game.Create("Elrik");
        _game.Start().Click("LoginButton").Until(() => _game.Get<IUserData>().UserInfo is not null, "the hero is in the world");
        var (prefs, hero) = (_game.Get<PlayerPrefsUtils>(), _game.Get<IUserData>().UserInfo!.UserId);
        var other = Visitor.Guest(_game.Beside.World);
        // The visitor signs in with the first window's own key, device and hero, so the world sees
        // the same hero entering twice.
        other.Say(LOGIN_REQUEST, new LoginRequestMessage(prefs.GetGameKey(), prefs.GetDeviceUID(), hero));
        _game.Until(() => _game.Says(_game.Beside.World.Words("en", "hero_elsewhere")), "the first window says what happened");
        // The general message about a lost line must not take the place of the real reason.
        Assert.False(Says("disconnected"));

        // Signing in again shows the heroes, and the other player keeps this one until it is chosen.
        _game.Click(FixButton).Until(() => _game.Says("Elrik"), "the hero is offered").Pass(3);
        // Had the first window taken the hero back merely by signing in, the visitor would have
        // been sent the same notice.
        Assert.Empty(other.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
    }

    [Theory]
    [InlineData("languages/lang_en.assetbundle")]
    [InlineData("database/database.assetbundle")]
    public void Damaged_texts_and_tables_are_fetched_before_the_game_goes_on(string package)
    {
        _game.Damaged.Add(package);
        _game.Start().Click(Play).Until(() => _game.Stage.SceneName == "CreateCharacterScene", "the game goes on");
        // An empty set shows that the damaged package was dealt with; the next two checks look up
        // one text and one table row to show that both are usable.
        Assert.Empty(_game.Damaged);
        Assert.True(_game.Get<ResourceStrings>().IsKeyPresent("messages.errors.authorization.key_expired"));
        Assert.NotNull(_game.Get<RaceDatabase>().GetData((int)ERaces.RACE_HUMAN));
        _game.ExpectError(package);
    }

    /// <summary>
    /// Looks for a caption by its key: "oldversion" becomes
    /// "initialize_game.fatal_error_scene.oldversion.caption".
    /// </summary>
    private bool Says(string kind) => _game.Says($"{Texts}{kind}.caption");
}
