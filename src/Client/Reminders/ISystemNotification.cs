namespace Ostrel.Client.Reminders;

/// <summary>Reminds the player of something while the game is not running.</summary>
public interface ISystemNotification
{
    /// <param name="title">The key of a text, like <paramref name="message"/>.</param>
    /// <param name="timeout">Milliseconds from now.</param>
    void ShowLocalNotification(int notificationId, string title, string message, long timeout);

    void ClearAllLocalNotifications();
}
