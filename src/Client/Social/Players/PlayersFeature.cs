using Ostrel.Client.Interface;

namespace Ostrel.Client.Social;

/// <summary>What players may know of each other.</summary>
public sealed class PlayersFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(UserInfoWindow.Build, UserInfoWindow.Name);
}
