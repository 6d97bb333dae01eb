/*
 * Starts whole clients, one plain and one with a feature that throws whenever it is called. The
 * first must find its texts without help; the second must still run the other feature, whose door
 * is opened to prove it.
 */
using Ostrel.Client;
using Ostrel.Client.World;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

public sealed class StartTests
{
    /// <summary>Registers before all others, and uses a door whose feature isn't there yet.</summary>
    private sealed class First : IFeature
    {
        public void Register(Container container, Step step)
        {
            if (step == Step.Common) container.RegisterInstance(new List<string>()).Resolve<Doors>().Lead<List<string>>(EMenuButton.Chat, said => said.Add("entered"));
        }
    }

    private sealed class Broken : IFeature
    {
        public void Boot(Stage stage) => throw new InvalidOperationException("Boot");

        public void Register(Container container, Step step) => throw new InvalidOperationException($"{step}");
    }

    [Fact]
    public void The_client_starts_by_itself_and_knows_its_texts()
    {
        using var client = new TestClient();
        client.Start();
        Assert.Equal("Try again", client.Stage.Text("initialize_game.fatal_error_scene.updatefileserror.button"));
    }

    [Fact]
    public void A_broken_feature_is_named_once_and_takes_no_other_along()
    {
        // Broken is passed before First, so stopping at its exception would cost First its door.
        using var client = new TestClient(null, new Broken(), new First());
        client.Start();
        client.Get<Doors>().Open(EMenuButton.Chat)();
        Assert.Equal(["entered"], client.Get<List<string>>());
        // Broken throws the name of the step as its message, so the logged error has to carry the
        // text of the exception too.
        Assert.Contains("Common", client.ExpectError("The game goes on without Broken"));
    }
}
