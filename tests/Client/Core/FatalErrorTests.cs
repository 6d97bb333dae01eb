/*
 * Checks the error screen for each kind of fatal error: its texts, what it does to the saved key
 * and the connection, and where its button leads. Fail brings up the screen in a running client
 * and returns the panel that it would show; the tests then press the button by calling
 * ButtonAction and turn the client. The outcome column names the way on: launch, store or town.
 */
using Ostrel.Client;

namespace Ostrel.Tests.Core;

public sealed class FatalErrorTests
{
    [Theory]
    [InlineData(EFatalErrorType.Disconnected, "en", "Connection lost", "Come back", "launch")]
    [InlineData(EFatalErrorType.Disconnected, "ru", "Связь прервалась", "Вернуться", "launch")]
    [InlineData(EFatalErrorType.ConnectError, "en", "The server is out of reach", "Connect again", "launch")]
    [InlineData(EFatalErrorType.OldVersionError, "en", "A new version is out", "Update", "store")]
    [InlineData(EFatalErrorType.OldVersionError, "ru", "Вышла новая версия", "Обновить", "store")]
    [InlineData(EFatalErrorType.UpdateFilesError, "en", "The update has stopped", "Try again", "launch")]
    [InlineData(EFatalErrorType.IdleError, "en", "You were away", "Connect again", "launch")]
    [InlineData(EFatalErrorType.SceneNotLoaded, "en", "This place didn't open", "Return to town", "town")]
    public void Each_kind_says_what_happened_and_its_button_leads_on(EFatalErrorType kind, string language, string caption, string button, string outcome)
    {
        var line = new TestLine();
        using var client = new TestClient(null, line);
        // Set before Start; the caption and button text expected below depend on it.
        client.Program.SystemLanguage = language;
        client.Start();
        client.Get<Preferences>().Set("gkey", "secret");
        // Switched off so that the later check proves the error screen switches it on again.
        client.Get<INetworkConnection>().DispatchingEnabled = false;

        var panel = Fail(client, kind);
        Assert.Equal((caption, button, "<details>"), (panel.Caption, panel.ButtonText, panel.Details));
        Assert.DoesNotContain("initialize_game", panel.Cause);
        // After a place that did not open the player is still there, and hears the server again.
        Assert.Equal(outcome == "town", client.Get<Preferences>().Has("gkey"));
        Assert.True(client.Get<INetworkConnection>().DispatchingEnabled);

        panel.ButtonAction();
        client.Turn();
        Assert.Equal(outcome == "launch", client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.Launch));
        Assert.Equal(outcome == "store", client.Program is { HasQuit: true, Opened.Count: 1 });
        // Going to town sends a single request that carries true. The other ways send nothing.
        Assert.Equal(outcome == "town" ? [true] : [], line.Sent.Select(request => ((SingleBoolMessage)request.GenerateMessage()!).Value));
    }

    [Fact]
    public void Without_a_line_the_way_back_to_town_leads_through_the_first_screen()
    {
        using var client = new TestClient().Start();
        // With no line to send that request on, the same button opens the launch scene instead.
        Fail(client, EFatalErrorType.SceneNotLoaded).ButtonAction();
        client.Turn();
        Assert.True(client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.Launch));
    }

    private static FatalErrorPanel Fail(TestClient client, EFatalErrorType kind)
    {
        FatalErrorPanel? panel = null;
        // Registers an error scene with just the script, whose Show stores the panel here instead
        // of drawing it. It must be in place before the scene is loaded.
        client.Stage.AddScene(ETarvoScene.FatalError, stage => stage.Create("Error").Add<FatalErrorSceneScript>().Show = shown => panel = shown);
        FatalErrorSceneScript.LoadFatalErrorScene(client.Stage, kind, "<details>");
        // Gives the scene time to load and the script to run; without these turns panel would
        // still be null.
        client.Turn(2);
        return panel!;
    }
}
