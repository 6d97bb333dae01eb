/*
 * Sends a player's letter and the packed logs to the support as one signed form. Upload is an
 * iterator, so it does its work only as its caller steps through it: it waits for the logs, has
 * Write build the form, posts it, waits for the answer and leaves the result to Tell. The screen
 * is blocked from the first step until the finally block runs.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Client.Settings;

/// <summary>Sends letters to the support, with the game's log files.</summary>
public sealed class Feedback
{
    private const string Texts = "initialize_game.support_dialog.";

    /// <summary>What was written and not sent: it is there again when the player comes back to it.</summary>
    public string Draft { get; set; } = "";

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ClientSettings Settings { get; init; } = null!;
    [Dependency] public BuildVersionHolder Version { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;
    [Dependency] public TarvoWebRequestFactory Web { get; init; } = null!;

    /// <summary>A routine that tells the player how it went. The letter is closed when it has arrived.</summary>
    public IEnumerator<Wait> Upload(FeedbackFormDialog letter)
    {
        BlockScreen.CreateBlockScreen(Stage, needIndicator: true);
        var logs = Stage.Resolve<DebugMonitoring>().PackLogs();
        try
        {
            yield return logs;
            // Declared inside the try so that it is disposed before the finally block: this closes
            // the log file, which could otherwise still be open when it is to be deleted.
            using var form = Write(letter.Message, logs.FileName);
            var answer = Web.Post(Locations.FEEDBACK_URL, form);
            yield return answer;
            Tell(letter, answer);
        }
        finally
        {
            BlockScreen.Close(Stage);
            if (logs.FileName is { } file) File.Delete(file);
        }
    }

    private void Tell(FeedbackFormDialog letter, WebAnswer<string> answer)
    {
        var response = answer.Error is null ? SupportResponse.CreateFromJson(answer.Value) : null;
        if (response is { IsSuccess: true })
        {
            // Emptied only on success; after a failure the letter stays open with its text, ready
            // to be sent again.
            letter.MessageInputField.Text = "";
            letter.Close();
            Stage.Dialogs().ShowMessageBox(Texts + "caption", null, null, Texts + "success_sended", response.Value);
            return;
        }
        var reason = answer.Error ?? response?.Value;
        Stage.Log.Warning($"A letter to the support was not sent: {reason}");
        Stage.Dialogs().ShowErrorMessageBox(Texts + "not_sent", reason);
    }

    /// <summary>The logs are not signed.</summary>
    private MultipartFormDataContent Write(string message, string? logs)
    {
        // A letter can be sent before login; it then carries user id 0 and an empty login.
        var user = UserData.LoggedIn ? UserData.UserInfo : null;
        (string Name, string Value)[] fields =
        [
            ("platform", Number(BuildVersionHolder.CurrentPlatform)),
            ("version", Number(Version.GetVersion())),
            ("userid", Number(user?.UserId ?? 0)),
            ("login", user?.Login ?? ""),
            ("message", message),
        ];
        var form = new MultipartFormDataContent();
        foreach (var (name, value) in fields) form.Add(new StringContent(value), name);
        if (logs is not null) form.Add(new StreamContent(File.OpenRead(logs)), "logfile", Path.GetFileName(logs));
        // Signs names and values in the order of the array with nothing between them, as in
        // "userid=0login=message=Hi". Reordering or renaming a field changes the signature.
        form.Add(new StringContent(Sign(string.Concat(fields.Select(field => $"{field.Name}={field.Value}")))), "sign");
        return form;
    }

    /// <summary>
    /// The key goes after the fields and only into the hash, not into the form. The result is 32
    /// upper-case hex digits.
    /// </summary>
    private string Sign(string fields) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(fields + Settings.FeedbackKey)));

    /// <summary>
    /// The invariant culture keeps the sent and signed digits free of the player's regional
    /// settings.
    /// </summary>
    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
