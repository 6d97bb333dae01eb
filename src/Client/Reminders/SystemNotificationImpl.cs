using System.Globalization;

namespace Ostrel.Client.Reminders;

/// <summary>
/// A computer has nobody who would remind of a game that is not running. So the reminders are only written down, a line each,
/// where the player or a program of his can find them.
/// </summary>
public sealed class SystemNotificationImpl : ISystemNotification
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;

    private string List => Path.Combine(Locations.LOCAL_ROOT_DIRECTORY, "reminders.txt");

    public void ShowLocalNotification(int notificationId, string title, string message, long timeout)
    {
        var due = Stage.Time.Utc.AddMilliseconds(timeout).ToLocalTime();
        var line = string.Create(CultureInfo.InvariantCulture, $"{due:yyyy-MM-dd HH:mm}  {Stage.Text(title)}. {Stage.Text(message)}");
        File.AppendAllText(List, line + Environment.NewLine);
        Stage.Log.Info($"Reminder {notificationId}: {line}");
    }

    public void ClearAllLocalNotifications() => File.Delete(List);
}
