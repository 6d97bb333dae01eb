using System.Globalization;

namespace Ostrel.Client.Reminders;

/// <summary>
/// Writes reminders into a file, a line each, for the player or another program to read: a computer has no service that would show them
/// while the game is closed.
/// </summary>
public sealed class SystemNotificationImpl : ISystemNotification
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;

    public void ShowLocalNotification(int notificationId, string title, string message, long timeout)
    {
        var due = Stage.Time.Utc.AddMilliseconds(timeout).ToLocalTime();
        var line = string.Create(CultureInfo.InvariantCulture, $"{due:yyyy-MM-dd HH:mm}  {Stage.Text(title)}. {Stage.Text(message)}");
        Change(list => File.AppendAllText(list, line + Environment.NewLine));
        Stage.Log.Info($"Reminder {notificationId}: {line}");
    }

    public void ClearAllLocalNotifications() => Change(File.Delete);

    /// <summary>Changes the file of reminders. An error is only logged, since the game can go on without them.</summary>
    private void Change(Action<string> change)
    {
        try { change(Path.Combine(Directory.CreateDirectory(Locations.LOCAL_ROOT_DIRECTORY).FullName, "reminders.txt")); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Stage.Log.Warning($"Reminders can't be written: {error.Message}"); }
    }
}
