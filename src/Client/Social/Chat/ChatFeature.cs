/*
 * Wires up the chat: smileys and the window's prefab at boot, message store and controllers in the
 * common step, the menu button in the static-location step. IChat is a singleton, so all who
 * resolve it share the same tabs and flags.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>The chat and everything in which players talk to each other.</summary>
public sealed class ChatFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Provide<ITextSprites>(new Smileys(stage));
        stage.Prefabs().Add(ChatWindowLayout.Build);
    }

    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                container.RegisterSingleton<IChat, ChatImpl>().RegisterSingleton<ChatController>();
                container.Resolve<StartList>().Add<ChatController>(order: 4);
                container.RegisterController<ChatWindowController>(ESceneKind.PlayerLogged, order: 1);
                // The first clean-up empties every tab and resets the chat's flags; the one after
                // a scene touches only the general and team tabs, and the fight's during combat.
                var cleanUps = container.Resolve<CleanUps>();
                cleanUps.ApplicationState.Add<IChat>(static chat => chat.Clear());
                cleanUps.AfterScene.Add<ChatController>(static chat => chat.ForgetPlace());
                break;
            case Step.StaticLocation:
                container.Resolve<Doors>().Lead<ChatWindowController>(EMenuButton.Chat, static chat => chat.Toggle());
                break;
        }
    }
}
