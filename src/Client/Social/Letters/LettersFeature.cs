using Ostrel.Client.Interface;

namespace Ostrel.Client.Social;

/// <summary>Letters, and words to everybody.</summary>
public sealed class LettersFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(OfflineMessageDialog.Build);
        stage.Prefabs().Add(GlobalMessageDialog.Build);
    }
}
