namespace Ostrel.Client.Reminders;

/// <summary>Reminders for players who have not been here for a while.</summary>
public sealed class RemindersFeature : IFeature
{
    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<ISystemNotification, SystemNotificationImpl>().RegisterSingleton<ComeBackReminders>();
        container.Resolve<StartList>().Add<ComeBackReminders>();
    }
}
