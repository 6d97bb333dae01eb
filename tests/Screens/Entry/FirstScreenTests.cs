/*
 * Follows a player from the first start through terms, sign-in and choice of hero, with several
 * starts of the game where something has to be remembered. MakesHeroes stays off here, so the
 * creation scene is empty: IsCreating sees only that it has been reached, and Create sends the
 * request for a hero directly. Agree is left to the tests, as some are about the terms themselves.
 * Preferences, world and log last for the whole test, so a new Start finds what an earlier one
 * left.
 */
using Ostrel.Client;
using Ostrel.Client.Entry;
using Ostrel.Client.Pages;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>From the first frame to a hero in the world, as a player goes.</summary>
public sealed class FirstScreenTests : IDisposable
{
    /// <summary>
    /// Right and wrong passwords in these tests share the word sausage, so one search of the log
    /// finds either of them.
    /// </summary>
    private const string Play = "DeviceIdentificatorButton", Mail = "marigold@example.com", Password = "long sausage";

    private readonly Playthrough _game = new();

    /// <summary>
    /// This is a check as well: an error in the log that the test did not expect fails it here.
    /// </summary>
    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_newcomer_agrees_and_clicks_on_Play_and_is_known_tomorrow()
    {
        _game.Start().Click("CloseButton").Click(Play).Until(() => IsCreating, "a hero can be made");
        Assert.True(_game.Get<TransportBetweenScenesHolder>().GetSingleValue<bool>(ETransportKey.IsFirstCharacterOnAccount));
        _game.Create("Elrik");

        // No click on Play this time: the account is known from what the first run saved.
        _game.Start().Until(() => _game.Says("Elrik"), "the hero is offered");
        _game.Push(Key.Enter).Until(() => _game.Get<IUserData>().UserInfo is not null, "the hero is in the world");
        Assert.Equal(("Elrik", true), (_game.Get<IUserData>().UserInfo!.Login, _game.Get<IUserData>().LoggedIn));

        // The second run brought the hero into the world, so the third can tell when he was last
        // played.
        _game.Start().Until(() => _game.Says("character.lastplayed.today"), "the hero is offered with \"today\"");
        // The lines of all three runs are still in the log, so the key must be missing from each
        // of them.
        Assert.DoesNotContain(_game.Log, line => line.Contains(_game.Get<PlayerPrefsUtils>().GetGameKey()!, StringComparison.Ordinal));
    }

    [Fact]
    public void Terms_can_be_read_in_the_other_language_before_anybody_agrees()
    {
        _game.Start().Click("LanguageButton").Until(() => _game.Says("Прежде чем играть"), "the same window is there, in Russian");
        // State 0 shows that changing the language did not count as consent; Agree would have
        // written 1.
        Assert.Equal(("ru", 0), (_game.Get<GameSettings>().ClientLanguage, _game.Get<GameSettings>().GdprState));
        _game.Click("LanguageButton").Until(() => _game.Says("Before you play"), "and back");
    }

    [Fact]
    public void Whoever_has_no_browser_reads_the_terms_in_the_game()
    {
        _game.HasBrowser = false;
        _game.Start().Click("generalprovisions").Until(() => _game.Stage.Find<WebPortal>() is not null, "the terms are shown");
    }

    [Fact]
    public void Keys_choose_a_hero_and_play_but_not_behind_a_dialog()
    {
        _game.Agree().Start().Click(Play).Until(() => IsCreating, "a hero can be made");
        _game.Create("Elrik");
        _game.Create("Marigold");
        _game.Start().Until(() => _game.Says("Elrik") || _game.Says("Marigold"), "a hero is offered");
        // The test does not rely on which hero comes first: it takes the one it finds and works
        // relative to him.
        var first = _game.Says("Elrik") ? "Elrik" : "Marigold";
        _game.Push(Key.Right);
        Assert.False(_game.Says(first));
        // Right has brought the other hero. If Left got through the dialog, the first would be
        // back and the next assertion would fail.
        _game.Click("SettingsButton").Pass(0.5).Push(Key.Left).Push(Key.Enter).Pass(0.5);
        Assert.False(_game.Says(first));
        _game.Push(Key.Escape).Pass(0.5).Push(Key.Left).Push(Key.Enter).Until(() => _game.Get<IUserData>().UserInfo is not null, "the hero is in the world");
        Assert.Equal(first, _game.Get<IUserData>().UserInfo!.Login);
    }

    [Fact]
    public void An_account_by_mail_is_made_and_found_again()
    {
        _game.Agree().Start().Click("SocialPanelSwitcherButton").Click("EmailAccountButton").Click("registration").Pass(0.5);
        _game.Type("marigold").Push(Key.Enter);
        Assert.True(_game.Says("messages.errors.authorization.emaildialog.wrong_email"));
        // The confirmation differs by one trailing space and is refused, so that space counts.
        // Afterwards only this field is typed again; the others keep their text.
        _game.Type(Mail).Push(Key.Tab).Type(Password).Push(Key.Tab).Type(Password + " ").Push(Key.Enter);
        Assert.True(_game.Says("messages.errors.authorization.emaildialog.wrong_confirm_password"));
        _game.Type(Password).Push(Key.Enter).Until(() => IsCreating, "the account is there");
        _game.Create("Marigold");
        _game.Get<SessionController>().Logout();

        _game.Click("SocialPanelSwitcherButton").Click("EmailAccountButton").Pass(0.5).Type(Mail).Push(Key.Tab).Type("short sausage").Push(Key.Enter);
        // The refusal takes time, hence the wait. Enter closes the message, and then only the
        // password is typed again, since the address is still in the form.
        _game.Until(() => _game.Says("messages.errors.authorization.wrong_password"), "the password is refused").Pass(0.5).Push(Key.Enter).Pass(0.5);
        _game.Type(Password).Push(Key.Enter).Until(() => _game.Says("Marigold"), "the hero is offered");
        Assert.DoesNotContain(_game.Log, line => line.Contains("sausage", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_opens_the_other_ways_by_keys_goes_on_among_them()
    {
        _game.Agree().Start().Until(() => _game.Stage.Find("SocialPanelSwitcherButton")?.Get<Button>() is { IsUsable: true }, "the other ways are there").Pass(1);
        var keys = _game.Stage.Service<PointerSystem>().Keys;
        // Nine Tabs at most, so that a button out of reach ends in a failed assertion and not in
        // an endless loop.
        for (var i = 0; i < 9 && keys.Focused?.Name != "SocialPanelSwitcherButton"; i++) _game.Push(Key.Tab);
        _game.Push(Key.Enter).Pass(0.2);
        Assert.Equal("SocialPanel", keys.Focused?.Parent?.Name);
    }

    [Fact]
    public void An_address_that_is_taken_brings_the_form_back_as_it_was()
    {
        _game.Agree();
        // The first round makes the account and logs out, so that the next start shows the ways to
        // sign in again. The second sends the same form and leaves the loop before the wait for
        // success.
        for (var second = false; ; second = true)
        {
            _game.Start().Click("SocialPanelSwitcherButton").Click("EmailAccountButton").Click("registration").Pass(0.5);
            _game.Type(Mail).Push(Key.Tab).Type(Password).Push(Key.Tab).Type(Password).Push(Key.Enter);
            if (second) break;
            _game.Until(() => IsCreating, "the account is there").Get<SessionController>().Logout();
        }
        _game.Until(() => _game.Says("messages.errors.authorization.email_taken"), "the address is refused");
        Assert.Equal(Mail, _game.Stage.Find<RegistrationAccountDialog>()!.EmailInputField.Text);
    }

    [Fact]
    public void Those_who_play_everywhere_can_begin_with_their_mail()
    {
        // Has to be set before Start, which copies it into the client's settings.
        _game.Agree().SignsInByMail = true;
        _game.Start().Click("RegistrationNewEmailAccount").Pass(0.5).Type(Mail).Push(Key.Tab).Type(Password).Push(Key.Tab).Type(Password).Push(Key.Enter);
        _game.Until(() => IsCreating, "the account is there").Create("Marigold");
        _game.Get<SessionController>().Logout();

        _game.Until(() => _game.Says("scenes.launchscene.authorization.standalone.stay_logged_label"), "the form is back").Pass(0.5);
        _game.Push(Key.Enter);
        Assert.True(_game.Says("messages.errors.authorization.emaildialog.empty_email"));
        _game.Type(Mail).Push(Key.Tab).Type("short sausage").Push(Key.Enter).Until(() => _game.Says("messages.errors.authorization.wrong_password"), "the password is refused");
        _game.Pass(0.5).Push(Key.Enter).Pass(0.5).Type(Password).Push(Key.Enter).Until(() => _game.Says("Marigold"), "the hero is offered");

        // "Stay signed in" was off.
        _game.Start().Until(() => _game.Says("scenes.launchscene.authorization.standalone.stay_logged_label"), "the form is back");
    }

    [Fact]
    public void A_sign_in_page_leads_to_an_account_of_its_own()
    {
        _game.Agree().Start().Click("SocialPanelSwitcherButton").Click("VK").Until(() => _game.Says("Sign in"), "the page is there");
        _game.Click("Link").Until(() => IsCreating, "the account is there");
        // The space at the end makes sure of the whole name, not just the beginning of a longer
        // one.
        Assert.Contains(_game.Beside.Log, line => line.StartsWith("SOCIAL_AUTHORIZATION_STORE_GAMEKEY ", StringComparison.Ordinal));
    }

    [Fact]
    public void What_this_device_lacks_is_said_only_to_those_who_ask_for_it()
    {
        _game.Agree().Start().Click("SocialPanelSwitcherButton").Click("G").Until(() => _game.Says("messages.errors.authorization.no_platform"), "it is said");
        _game.Pass(0.5).Push(Key.Enter).Pass(0.5).Push(Key.Enter).Until(() => IsCreating, "Play needs no such thing");
        Assert.False(_game.Says("messages.errors.authorization.no_platform"));
    }

    private bool IsCreating => _game.Stage.SceneName == SceneWorkFlow.GetSceneName(ETarvoScene.CreateCharacter);
}
