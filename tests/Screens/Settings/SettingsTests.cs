/*
 * Plays the settings dialog as a user would: a Playthrough clicks and types in a running game, and
 * the tests compare the dialog, the stored settings and what has arrived at the site. Tests that
 * need an account call Enter, which registers by mail, creates the hero Marigold, goes into the
 * town and leaves the settings open. The others start the game and open the dialog themselves.
 * Until waits for a condition and Pass lets time go by, so the order of the steps matters.
 */
using System.Formats.Tar;
using System.IO.Compression;
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Settings;
using Ostrel.Engine.Input;
using Ostrel.Tests.Screens.Entry;

namespace Ostrel.Tests.Screens.Settings;

/// <summary>The settings, as a player uses them.</summary>
public sealed class SettingsTests : IDisposable
{
    private const string Mail = "marigold@example.com", Password = "long sausage", Texts = SetupDialog.Texts;

    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the account, settings or letters
    /// of another.
    /// </summary>
    private readonly Playthrough _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Changes_count_at_once_and_after_a_restart()
    {
        _game.Agree().Start().Click("SettingsButton").Click("Slider").Click("CheckBox").Push(Key.F11);
        Check();
        // Start without Agree, on the same Playthrough, is the restart. The slider is compared
        // afterwards as well, because a stored value could be right while the dialog shows
        // another.
        _game.Start().Click("SettingsButton");
        Check();
        Assert.Equal(0.5f, _game.Stage.Find<SetupDialog>()!.MusicSlider.Value, 0.02f);

        // Fetches the settings anew on both calls, so that the second one reads what the restarted
        // game has loaded and not an object from before.
        void Check()
        {
            var settings = _game.Get<GameSettings>();
            Assert.Equal(0.5f, settings.MusicVolume, 0.02f);
            Assert.True(settings.ShowAttackDialog);
            Assert.True(_game.Get<PlayerPrefsUtils>().IsFullscreen());
        }
    }

    [Fact]
    public void A_new_language_is_spoken_at_once_and_the_town_is_open_as_before()
    {
        Enter();
        Choose();
        // Escape answers the question with no: the language stays "en" and the settings are gone
        // too, which is why they are opened again before the second try.
        _game.Push(Key.Escape).Pass(0.5);
        Assert.Equal(("en", null), (_game.Get<GameSettings>().ClientLanguage, _game.Stage.Find<SetupDialog>()));
        _game.Get<SetupDialogController>().ShowSetupDialog();
        Choose();
        // Enter answers with yes. The game goes back to its first screen without quitting, and the
        // hero can enter the town again without a new sign-in.
        _game.Push(Key.Enter).Until(() => _game.Says("Настройки"), "the first screen is there again, in Russian");
        Assert.False(_game.HasQuit);
        EnterTown();

        // Stops at the open question, so that the caller can refuse it with Escape or accept it
        // with Enter. The settings must be open.
        void Choose()
        {
            _game.Pass(0.5).Stage.Find<SetupDialog>()!.LanguageDropdown.Select();
            _game.Push(Key.Up).Until(() => _game.Says(Texts + "change_lang.confirm.caption"), "the game asks first").Pass(0.5);
        }
    }

    [Fact]
    public void A_letter_takes_the_logs_along_but_no_secrets()
    {
        Enter();
        // The line break is there on purpose: the message must reach letter.txt as two lines, the
        // last two of the six expected below.
        Write("The caravan\nwalks backwards");
        _game.Until(() => _game.Says("Your letter has the number 1"), "the letter has arrived");
        Assert.Null(_game.Stage.Find<FeedbackFormDialog>());

        var letter = Path.Combine(_game.Site.Letters, "0001");
        var hero = _game.Get<IUserData>().UserInfo!;
        Assert.Equal(["platform: 2", "version: 10000", $"userid: {hero.UserId}", "login: Marigold", "message: The caravan", "walks backwards"], File.ReadAllLines(Path.Combine(letter, "letter.txt")));
        var logs = Unpack(Path.Combine(letter, "logs.tar.gz"));
        // Shows that the logs have content. With an empty text the search for secrets below would
        // succeed without proving anything.
        Assert.Contains("Player", logs);
        var prefs = _game.Get<PlayerPrefsUtils>();
        Assert.All(new[] { prefs.GetGameKey()!, prefs.GetDeviceUID(), Password, Site.FeedbackKey }, secret => Assert.DoesNotContain(secret, logs));
        Assert.Empty(Directory.GetFiles(_game.Get<FileLocationConsts>().LOCAL_LOGS_DIRECTORY, "*.dat"));
    }

    [Fact]
    public void A_letter_that_does_not_arrive_stays()
    {
        _game.Agree().Start().Until(() => _game.Stage.Find("DeviceIdentificatorButton") is not null, "the game is up to date").Click("SettingsButton");
        // A text of blanks alone is refused and the dialog stays open. "Help!" is then typed
        // behind these two blanks, hence the Trim further down.
        Write("  ");
        Assert.True(_game.Says("initialize_game.support_dialog.description_empty"));
        _game.Site.Refuses = true;
        _game.Type("Help!").Click("MbOkButton").Until(() => _game.Says("messages.errors.common.caption"), "the player hears why").Pass(0.5).Push(Key.Enter).Pass(0.5);
        _game.Site.Refuses = false;
        _game.Push(Key.Escape).Pass(0.5).Click("SupportButton").Pass(0.5);
        Assert.Equal("Help!", _game.Stage.Find<FeedbackFormDialog>()!.MessageInputField.Text.Trim());
        // The number is 1 although this is the third try: neither the blank letter nor the refused
        // one was counted.
        _game.Click("MbOkButton").Until(() => _game.Says("Your letter has the number 1"), "the letter has arrived");
    }

    [Fact]
    public void An_account_gets_further_ways_in()
    {
        Enter();
        // The button becomes usable only after the server has told which networks are attached, so
        // a click without this wait could come too early.
        _game.Until(() => LinkTo(ESocialNetwork.VKONTAKTE).Button.Usable, "VK can be linked");
        _game.Click("VKButton").Until(() => _game.Says("Sign in"), "the page is there").Click("Link").Until(() => IsLinked(ESocialNetwork.VKONTAKTE), "VK is linked");

        // Closes the settings and opens them again, so that the links are read from a fresh dialog
        // and not from what the click has left in the old one.
        _game.Push(Key.Escape).Pass(0.3).Get<SetupDialogController>().ShowSetupDialog();
        _game.Pass(0.5);
        Assert.True(IsLinked(ESocialNetwork.VKONTAKTE));
        Assert.True(IsLinked(ESocialNetwork.EMAIL_ACCOUNT));
        Assert.False(IsLinked(ESocialNetwork.GOOGLE));
        Assert.False(LinkTo(ESocialNetwork.GOOGLE).Button.Usable); // only phones can ask there
    }

    [Fact]
    public void A_silent_server_keeps_nobody_from_the_settings()
    {
        // Must come before Enter, which opens the settings at its end. Without an answer the link
        // buttons stay unusable, but the exit must still work.
        _game.Beside.World.Trouble.Ignore(GET_ATTACHED_SOCIAL_NETWORKS_REQUEST);
        Enter();
        Assert.All(_game.Stage.Find<SetupDialog>()!.AttachAccountPanel.Buttons.Values, link => Assert.False(link.Button.Usable));
        _game.Click("ExitButton").Pass(0.5).Push(Key.Enter);
        Assert.True(_game.HasQuit);
    }

    [Fact]
    public void A_player_changes_the_hero_and_leaves_the_account()
    {
        Enter();
        _game.Click("ChangeCharacterButton").Pass(0.5).Push(Key.Enter).Until(() => _game.Says("character.lastplayed.today"), "the heroes are offered");
        // The same button goes one step further back each time: from the town to the list of
        // heroes, and from that list to the sign-in, where the game key is gone.
        _game.Click("SettingsButton").Click("ChangeCharacterButton").Pass(0.5).Push(Key.Enter);
        _game.Until(() => _game.Says("scenes.launchscene.authorization.play_button"), "anybody can sign in");
        Assert.Null(_game.Get<PlayerPrefsUtils>().GetGameKey());
        _game.Click("SettingsButton").Click("ExitButton").Pass(0.5).Push(Key.Enter);
        Assert.True(_game.HasQuit);
    }

    /// <summary>Goes into the world with an account by mail, and opens the settings there.</summary>
    private void Enter()
    {
        // Needs a game that has not been started yet. The password is typed twice because the form
        // has a second field to repeat it.
        _game.Agree().Start().Click("SocialPanelSwitcherButton").Click("EmailAccountButton").Click("registration").Pass(0.5);
        _game.Type(Mail).Push(Key.Tab).Type(Password).Push(Key.Tab).Type(Password).Push(Key.Enter);
        _game.Until(() => _game.Stage.SceneName == SceneWorkFlow.GetSceneName(ETarvoScene.CreateCharacter), "the account is there").Create("Marigold");
        _game.Start();
        EnterTown();
        _game.Get<SetupDialogController>().ShowSetupDialog();
        _game.Until(() => _game.Says(Texts + "caption"), "the settings are open").Pass(0.5);
    }

    /// <summary>
    /// Needs Marigold to be among the offered heroes. Both conditions count: the blacksmith can be
    /// on the stage while the preloader still covers it.
    /// </summary>
    private void EnterTown() => _game.Until(() => _game.Says("Marigold"), "the hero is offered").Push(Key.Enter)
        .Until(() => _game.Stage.Find("blacksmith") is not null && !_game.Get<Preloader>().IsShown, "the hero is in the town");

    /// <summary>
    /// Needs the open settings, where the support button is. It doesn't wait for an outcome, since
    /// the letter may be accepted or refused; the caller checks that.
    /// </summary>
    private void Write(string letter) => _game.Click("SupportButton").Pass(0.5).Type(letter).Click("MbOkButton");

    /// <summary>
    /// Looks for the dialog on each call, so it also works after the settings were closed and
    /// opened again. It fails when they are not open.
    /// </summary>
    private SetupDialogButton LinkTo(ESocialNetwork network) => _game.Stage.Find<SetupDialog>()!.AttachAccountPanel.ButtonOf(network)!;

    private bool IsLinked(ESocialNetwork network) => LinkTo(network).Object.Child("Linked")!.Active;

    private static string Unpack(string pack)
    {
        // Disposing the reader closes the streams below it too. An entry has to be read before the
        // next one is fetched, because a GZipStream can't go back.
        using var tar = new TarReader(new GZipStream(File.OpenRead(pack), CompressionMode.Decompress));
        var all = new StringWriter();
        while (tar.GetNextEntry() is { } log)
        {
            Assert.EndsWith(".log", log.Name);
            using var text = new StreamReader(log.DataStream!);
            all.Write(text.ReadToEnd());
        }
        return all.ToString();
    }
}
