namespace Ostrel.Client;

/// <summary>What the updater has to say. Either it checks, and has a text for that, or it loads, with a bar.</summary>
/// <param name="Caption">What it does while it loads.</param>
/// <param name="Amount">What has come and what will.</param>
public sealed record UpdateState(string LoadingText = "", string Caption = "", int Percent = 0, string Amount = "")
{
    public bool IsUpdating => Caption != "";
}

/// <summary>Updates the content before the game connects, and says how far it is.</summary>
public sealed class GameUpdaterComponent : Component
{
    private const string Texts = "initialize_game.autoupdatesystem.";
    private const double Mebibyte = 1 << 20, SecondsToSeeTheEnd = 1;

    private readonly CancellationTokenSource _end = new();

    /// <summary>All content is here.</summary>
    public event Action? OnUpdateSuccessFinished;

    public event Action<UpdateState>? Changed;

    public UpdateState State { get; private set; } = new();

    /// <summary>Starts. Failure leads to the fatal-error scene, success to <see cref="OnUpdateSuccessFinished"/>.</summary>
    public void DownloadUpdates() => Run(Update());

    protected override void OnDestroyed() => _end.Cancel();

    private IEnumerator<Wait> Update()
    {
        this.Resolve<IAssetBundleReader>().Clear();
        Show(new(LoadingText: this.Text(Texts + "loading")));
        var update = this.Resolve<ContentUpdate>();
        var work = Task.Run(() => update.Run(_end.Token));
        while (!work.IsCompleted)
        {
            if (update.IsNeeded) ShowProgress(update);
            yield return Wait.Frame;
        }
        if (work.Exception?.InnerException is { } error)
        {
            Fail(error);
            yield break;
        }
        if (update.IsNeeded)
        {
            Show(new(Caption: this.Text(Texts + "finished"), Percent: 100));
            yield return Wait.Seconds(SecondsToSeeTheEnd);
        }
        Show(new());
        OnUpdateSuccessFinished?.Invoke();
    }

    private void ShowProgress(ContentUpdate update)
    {
        var (caption, done, size) = (this.Text(Texts + "initializing"), update.Downloaded, update.NeedDownloadSize);
        Show(size == 0 ? new(Caption: caption)
            : new(Caption: caption, Percent: (int)Math.Round(100.0 * done / size), Amount: this.Text(Texts + "processing", done / Mebibyte, size / Mebibyte)));
    }

    private void Show(UpdateState state)
    {
        if (state == State) return;
        State = state;
        Changed?.Invoke(state);
    }

    private void Fail(Exception error)
    {
        var address = (error as DownloadException)?.Address ?? "null";
        Stage.Log.Error($"Error loading file {address} : {error.Message}");
        FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.UpdateFilesError, $"Error download file {address}: {error.Message}");
    }
}
