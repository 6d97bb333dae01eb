/*
 * Plugs tournaments into the client. Boot adds the builders of three dialogs to the stage's
 * prefabs. Register makes the controller known in the Common step and, in StaticLocation, leads
 * the registration door to its MakeRegistration; at other steps it does nothing.
 */
using Ostrel.Client.World;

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

    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                container.RegisterController<TournamentController>(ESceneKind.PlayerLogged, order: 9);
                break;
            case Step.StaticLocation:
                container.Resolve<Doors>().Lead<TournamentController>(EObjectType.TournamentRegistration, static tournaments => tournaments.MakeRegistration());
                break;
        }
    }
}
