using Ostrel.Client;
using Ostrel.Game;

namespace Ostrel.Tests.Core;

public sealed class OptionsTests : IDisposable
{
    private readonly string _file = Path.GetTempFileName();

    public void Dispose() => File.Delete(_file);

    [Fact]
    public void The_game_brings_a_world_unless_somebody_names_a_server()
    {
        File.WriteAllText(_file, """{ "GamePort": 2001 }""");
        Assert.True(Options.Read([], _file)!.PlaysAlone);
        Assert.False(Options.Read(["--server", "ostrel.example"], _file)!.PlaysAlone);
        File.WriteAllText(_file, """{ "GameServer": "ostrel.example" }""");
        Assert.False(Options.Read([], _file)!.PlaysAlone);
    }

    [Fact]
    public void A_server_in_the_settings_has_all_addresses_that_the_settings_leave_out()
    {
        File.WriteAllText(_file, """{ "GameServer": "ostrel.example", "ContentServer": "https://files.example" }""");
        var settings = Settings();
        Assert.Equal(("ostrel.example", "https://files.example", "ostrel.example"), (settings.GameServer, settings.ContentServer, new Uri(settings.WebSite).Host));
        Assert.Equal("other.example", new Uri(Settings("--server", "other.example").ContentServer).Host);
    }

    [Fact]
    public void Each_server_knows_the_player_by_a_folder_of_its_own()
    {
        File.WriteAllText(_file, "{}");
        Assert.Distinct([Settings().DataFolder, Settings("--server", "ostrel.example").DataFolder, Settings("--server", "other.example").DataFolder]);
        Assert.Equal(Settings().DataFolder, Settings("--world").DataFolder);
    }

    private ClientSettings Settings(params string[] arguments) => Options.Read(arguments, _file)!.ToSettings("content");
}
