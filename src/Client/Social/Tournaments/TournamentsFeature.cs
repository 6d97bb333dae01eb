using Ostrel.Client.Interface;

namespace Ostrel.Client.Social;

/// <summary>Tournaments, and how heroes and clans sign up for them.</summary>
public sealed class TournamentsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(TournamentListDialog.Build);
        stage.Prefabs().Add(TournamentClanRegistrationDialog.Build);
        stage.Prefabs().Add(SingleEliminationRegistrationDialog.Build);
    }
}
