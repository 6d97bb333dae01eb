using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Social;

/// <summary>The chat and everything in which players talk to each other.</summary>
public sealed class ChatFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Provide<ITextSprites>(new Smileys(stage));
        stage.Prefabs().Add(ChatWindowLayout.Build);
        stage.Prefabs().Add(PrivateMessageCall.Build);
    }
}
