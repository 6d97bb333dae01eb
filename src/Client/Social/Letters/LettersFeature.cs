/*
 * Sets up letters and announcements in two steps. Common registers the controllers and has the
 * admin messages started and cleaned up; StaticLocation ties the mail and global message objects
 * of a place to the controllers that open their dialogs.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>Letters, announcements to all players, and messages from the people who run the game.</summary>
public sealed class LettersFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(OfflineMessageDialog.Build);
        stage.Prefabs().Add(GlobalMessageDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                // AdminMessagesController must be a single instance: the clean-up below has to
                // clear the very queues that its listeners fill.
                container.RegisterSingleton<AdminMessagesController>().RegisterType<OfflineMessageController>().RegisterType<GlobalMessageController>();
                container.Resolve<StartList>().Add<AdminMessagesController>(order: 5);
                container.Resolve<CleanUps>().ApplicationState.Add<AdminMessagesController>(messages => messages.Clear());
                break;
            case Step.StaticLocation:
                var doors = container.Resolve<Doors>();
                doors.Lead<OfflineMessageController>(EObjectType.Mail, post => post.SendMessage());
                doors.Lead<GlobalMessageController>(EObjectType.GlobalMessage, herald => herald.SendGlobalMessage());
                break;
        }
    }
}
