using Ostrel.Client.Interface;

namespace Ostrel.Client.Combat;

/// <summary>The dialogs of a fight. Its sounds and effects belong to the characters, who fight wherever they stand.</summary>
public sealed class CombatFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(CombatResultLayout.Build);
        prefabs.Add(SummonPlayerDialog.Build);
        prefabs.Add(EnchantmentsHintPanel.Build);
    }
}
