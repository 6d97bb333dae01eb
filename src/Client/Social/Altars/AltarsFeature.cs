/*
 * Ties two kinds of altar in a location to their controllers: the dialog's prefab is added at
 * boot, and the static-location step registers both controllers and leads each object type to its
 * controller's call.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>Altars that help a hero, or harm one.</summary>
public sealed class AltarsFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(AltarDialog.Build);

    public void Register(Container container, Step step)
    {
        if (step != Step.StaticLocation) return;
        container.RegisterType<AltarOfLifeController>().RegisterType<AltarOfDestructionController>();
        container.Resolve<Doors>().Lead<AltarOfLifeController>(EObjectType.AltarOfLifeCleaning, altar => altar.MakeCleaning());
        container.Resolve<Doors>().Lead<AltarOfDestructionController>(EObjectType.AltarOfDeathOffence, altar => altar.MakeOffence());
    }
}
