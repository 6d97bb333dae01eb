using Ostrel.Client.Interface;
using Ostrel.Engine.Sound;

namespace Ostrel.Client;

/// <summary>What the scene is told by the one before.</summary>
/// <param name="Farewell">The server's own words, which then stand in place of the game's.</param>
public sealed record FatalErrorTypeWrapper(EFatalErrorType Key, string? DetailMessage, ShowMessageBoxMessage? Farewell = null);

/// <summary>What the scene shows.</summary>
public sealed record FatalErrorPanel(string Caption, string Cause, string ButtonText, Action ButtonAction, string? Details);

/// <summary>
/// The scene where everything ends that can't go on: it says what happened, and has one button that leads on.
/// </summary>
public sealed class FatalErrorSceneScript : Component
{
    private const string Texts = "initialize_game.fatal_error_scene.";

    /// <summary>Shows the panel; the scene's layout sets it.</summary>
    public Action<FatalErrorPanel>? Show { get; set; }

    /// <summary>The one way into the scene. Details are shown as they are.</summary>
    public static void LoadFatalErrorScene(Stage stage, EFatalErrorType fatalErrorType, string? errorDetails, ShowMessageBoxMessage? farewell = null)
    {
        stage.Log.Warning($"The game can't go on here: {fatalErrorType}. {errorDetails}");
        stage.Resolve<TransportBetweenScenesHolder>()
            .AddTransportObject(ETransportKey.FatalError, new FatalErrorTypeWrapper(fatalErrorType, errorDetails, farewell));
        stage.Resolve<SceneWorkFlow>().LoadScene(ETarvoScene.FatalError);
    }

    protected override void OnStarted()
    {
        this.Resolve<AudioManager>().PlayBackgroundMusic((SoundClip?)null, 1);
        var error = this.Resolve<TransportBetweenScenesHolder>().GetSingleValueAndClear<FatalErrorTypeWrapper>(ETransportKey.FatalError);
        var kind = error?.Key ?? EFatalErrorType.Disconnected;
        // The connection is up, and the player has to hear the server's answer to the way back.
        if (kind == EFatalErrorType.SceneNotLoaded) this.Resolve<INetworkConnection>().DispatchingEnabled = true;
        else this.Resolve<ApplicationStateCleaner>().ClearApplicationState();
        Show?.Invoke(error?.Farewell is { } words ? Panel(words) : PanelOf(kind, error?.DetailMessage));
    }

    private FatalErrorPanel PanelOf(EFatalErrorType kind, string? details) => kind switch
    {
        EFatalErrorType.Disconnected => Panel("disconnected", "disconnected", Restart, details),
        EFatalErrorType.ConnectError => Panel("notconnected", "notconnected", Restart, details),
        EFatalErrorType.OldVersionError => Panel("oldversion", "oldversion", OpenStore, details),
        EFatalErrorType.UpdateFilesError => Panel("updatefileserror", "updatefileserror", Restart, details),
        EFatalErrorType.IdleError => Panel("idle", "notconnected", Restart, details),
        EFatalErrorType.SceneNotLoaded => Panel("scenenotloaded", "scenenotloaded", ReturnToTown, details),
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };

    private FatalErrorPanel Panel(ShowMessageBoxMessage words) =>
        new(this.Text(words.Caption ?? ""), this.Text(words.Message ?? ""), this.Text(Texts + "disconnected.button"), Restart, null);

    private FatalErrorPanel Panel(string texts, string buttonTexts, Action action, string? details) =>
        new(this.Text($"{Texts}{texts}.caption"), this.Text($"{Texts}{texts}.message"), this.Text($"{Texts}{buttonTexts}.button"), action, details);

    private void Restart() => this.Resolve<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);

    private void OpenStore()
    {
        var (program, page) = (this.Resolve<IProgram>(), this.Resolve<ClientSettings>().StorePage);
        if (program.OpenAddress(page)) program.Quit();
        else Show?.Invoke(PanelOf(EFatalErrorType.OldVersionError, this.Text(Texts + "oldversion.address", page)));
    }

    /// <summary>
    /// If the line is lost meanwhile, or packages are missing here, maybe the town's own, the way there leads through the first screen and
    /// its update.
    /// </summary>
    private void ReturnToTown()
    {
        var connection = this.Resolve<INetworkConnection>();
        if (connection.IsConnected() && !this.Resolve<ContentUpdate>().IsWhole())
        {
            this.Resolve<SessionController>().ChangeCharacter(needSendQuitMessage: true);
            return;
        }
        if (!connection.IsConnected())
        {
            Restart();
            return;
        }
        connection.SendRequest(new ReturnToVuzeroviRequest(isInvalidLocation: true));
        this.Resolve<ISceneLoader>().AwaitLocation(gaveUp: () => Stage.Dialogs().ShowErrorMessageBox("messages.errors.place.silence"));
    }
}
