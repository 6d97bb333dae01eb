namespace Ostrel.Client.World;

/// <summary>What works on the hero for a long time.</summary>
public sealed class EnchantmentsFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(GlobalEnchantmentHintDialog.Build);

    public void Register(Container container, Step step)
    {
        if (step == Step.Common) container.RegisterController<GlobalEnchantmentsController>(ESceneKind.NonCombatLocation, order: 3);
    }
}
