using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>Travel maps: who waits on them, who else travels there, and the large map.</summary>
public sealed class TravelFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(ScoutingLayout.Build, ScoutingDialog.ObjectName);
        prefabs.Add(SpyglassDialog.Build);
        prefabs.Add(GlobalMapDialog.Build);
    }
}
