using Ostrel.Client;

namespace Ostrel.Tests.Core;

public sealed class StartTests
{
    [Fact]
    public void The_client_starts_by_itself_and_knows_its_texts()
    {
        using var client = new TestClient();
        client.Start();
        Assert.Equal("Try again", client.Stage.Text("initialize_game.fatal_error_scene.updatefileserror.button"));
    }
}
