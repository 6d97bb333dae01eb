namespace Ostrel.Client.Reminders;

/// <summary>Each time a character enters the world, the days without the game are counted anew.</summary>
public sealed class ComeBackReminders : IDependent
{
    private const long Hour = 3_600_000;
    private const int DailyBonus = 100, Messages = 5;
    private const string Texts = "notifications.local.";

    /// <summary>Ids, and hours after which the player is missed.</summary>
    private static readonly (int Id, int Hours)[] MissingOutDays = [(10, 24), (20, 72), (30, 120)];

    [Dependency] public SessionController Session { get; init; } = null!;
    [Dependency] public ISystemNotification Notifications { get; init; } = null!;

    public void OnInjected() => Session.BecameOnline += SendLocalNotifications;

    private void SendLocalNotifications()
    {
        Notifications.ClearAllLocalNotifications();
        Remind(DailyBonus, "every_day_bonus", 36);
        var numbers = Enumerable.Range(1, Messages).ToArray();
        Random.Shared.Shuffle(numbers);
        foreach (var ((id, hours), number) in MissingOutDays.Zip(numbers)) Remind(id, $"missing_out_days.message_{number}", hours);
    }

    private void Remind(int id, string text, int hours) =>
        Notifications.ShowLocalNotification(id, $"{Texts}{text}.header", $"{Texts}{text}.message", hours * Hour);
}
