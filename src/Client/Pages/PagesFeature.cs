namespace Ostrel.Client.Pages;

/// <summary>Web pages inside the game.</summary>
public sealed class PagesFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(WebPortal.Build);
}
