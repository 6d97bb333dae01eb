using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>Altars that help a hero, or harm one.</summary>
public sealed class AltarsFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(AltarDialog.Build);
}
