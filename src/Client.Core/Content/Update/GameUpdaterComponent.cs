namespace Ostrel.Client;

/// <summary>
/// Updates the content before the game connects, and says how far it is. Views show <see cref="LoadingText"/> while it checks,
/// and its other texts with a bar while it loads.
/// </summary>
public sealed class GameUpdaterComponent : Component
{
    private const string Texts = "initialize_game.autoupdatesystem.";
    private const double Mebibyte = 1 << 20, SecondsToSeeTheEnd = 1;

    private readonly CancellationTokenSource _end = new();

    /// <summary>All content is here.</summary>
    public event Action? OnUpdateSuccessFinished;

    /// <summary>Something that views show is different now.</summary>
    public event Action? Changed;

    /// <summary>Whether there is something to load, and a bar to show.</summary>
    public bool IsUpdating { get; private set; }

    public string LoadingText { get; private set; } = "";
    public string UpdateCaption { get; private set; } = "";
    public int Percent { get; private set; }

    /// <summary>What has come and what will, in mebibytes.</summary>
    public string ProgressLabel { get; private set; } = "";

    /// <summary>Starts. Failure leads to the fatal-error scene, success to <see cref="OnUpdateSuccessFinished"/>.</summary>
    public void DownloadUpdates() => Run(Update());

    protected override void OnDestroyed() => _end.Cancel();

    private IEnumerator<Wait> Update()
    {
        this.Resolve<IAssetBundleReader>().Clear();
        LoadingText = this.Text(Texts + "loading");
        Changed?.Invoke();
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
        LoadingText = "";
        if (update.IsNeeded)
        {
            Show(this.Text(Texts + "finished"), 100, "");
            yield return Wait.Seconds(SecondsToSeeTheEnd);
            IsUpdating = false;
        }
        Changed?.Invoke();
        OnUpdateSuccessFinished?.Invoke();
    }

    private void ShowProgress(ContentUpdate update)
    {
        var (done, size) = (update.Downloaded, update.NeedDownloadSize);
        if (size == 0) Show(this.Text(Texts + "initializing"), 0, "");
        else Show(UpdateCaption, (int)Math.Round(100.0 * done / size), this.Text(Texts + "processing", done / Mebibyte, size / Mebibyte));
    }

    private void Show(string caption, int percent, string progress)
    {
        if (IsUpdating && (caption, percent, progress) == (UpdateCaption, Percent, ProgressLabel)) return;
        (IsUpdating, UpdateCaption, Percent, ProgressLabel) = (true, caption, percent, progress);
        Changed?.Invoke();
    }

    private void Fail(Exception error)
    {
        var address = (error as DownloadException)?.Address ?? "null";
        Stage.Log.Error($"Error loading file {address} : {error.Message}");
        FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.UpdateFilesError, $"Error download file {address}: {error.Message}");
    }
}
