using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>What works on the hero for a long time.</summary>
public sealed class EnchantmentsFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(GlobalEnchantmentHintDialog.Build);
}
