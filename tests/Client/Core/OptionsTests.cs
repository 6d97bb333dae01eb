/*
 * Checks how command line and settings file together become ClientSettings. Options.Read gives
 * null for arguments that make no sense and throws InvalidDataException for a mistake in the file;
 * ToSettings then fills in the addresses and folders. Each test that needs a file writes its own
 * text to _file first, and Settings reads it anew with each call.
 */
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
        // The argument beats the whole file: its ContentServer, files.example, belongs to the
        // other server and doesn't count any more.
        Assert.Equal("other.example", new Uri(Settings("--server", "other.example").ContentServer).Host);
    }

    [Fact]
    public void Letters_to_the_support_go_to_the_web_site_of_the_server_or_to_a_site_of_their_own()
    {
        File.WriteAllText(_file, "{}");
        Assert.Equal("http://127.0.0.1:9000/feedback/create", Letters(Settings() with { WebSite = "http://127.0.0.1:9000" }));
        Assert.Equal("http://ostrel.example:8080/feedback/create", Letters(Settings("--server", "ostrel.example")));
        File.WriteAllText(_file, """{ "GameServer": "ostrel.example", "WebSite": "https://ostrel.example" }""");
        Assert.Equal("https://ostrel.example/feedback/create", Letters(Settings()));
        File.WriteAllText(_file, """{ "GameServer": "ostrel.example", "FeedbackSite": "https://support.example/" }""");
        Assert.Equal("https://support.example/feedback/create", Letters(Settings()));
        // With --server the host of the file's FeedbackSite gives way to the named one, here with
        // https. With an empty file the same kind of argument led to http and port 8080.
        Assert.Equal("https://other.example/feedback/create", Letters(Settings("--server", "other.example")));

        static string Letters(ClientSettings settings) => new FileLocationConsts(settings).FEEDBACK_URL;
    }

    [Fact]
    public void Each_server_knows_the_player_by_keys_of_its_own_and_all_else_is_his_everywhere()
    {
        File.WriteAllText(_file, "{}");
        Assert.Distinct([Settings().KeysFolder, Settings("--server", "ostrel.example").KeysFolder, Settings("--server", "other.example").KeysFolder]);
        // Naming localhost is the same as naming no server, so both share one set of keys.
        Assert.Equal(Settings().KeysFolder, Settings("--server", "localhost").KeysFolder);
        Assert.Single(new[] { Settings(), Settings("--world"), Settings("--server", "ostrel.example") }.Select(settings => settings.DataFolder).Distinct());
        Assert.Distinct([Settings().DataFolder, Settings("--as", "Pip").DataFolder, Settings("--server", "localhost", "--as", "Alda").DataFolder]);
    }

    /// <summary>
    /// The path with ".none" is one that no test writes, so the refusal rests on the arguments
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("--as")]
    [InlineData("--as", "../Pip")]
    [InlineData("--world", "--as", "Pip")]
    [InlineData("--later", "3")]
    [InlineData("--server", "no host")]
    public void What_makes_no_sense_is_not_guessed(params string[] arguments) => Assert.Null(Options.Read(arguments, _file + ".none"));

    [Theory]
    [InlineData("{\n  \"GamePort\": 2001,\n  \"GameServer\" \"x\"\n}", "line 3: ")]
    [InlineData("{\n  \"GamePort\": \"many\"\n}", "line 2: \"GamePort\" can't be \"many\".")]
    [InlineData("{\n\n\n  \"GamePrt\": 2001\n}", "line 4: there is no setting \"GamePrt\".")]
    [InlineData("[]", "line 1: It has to begin with \"{\".")]
    public void A_mistake_in_the_settings_is_told_with_its_line(string text, string told)
    {
        File.WriteAllText(_file, text);
        Assert.Contains($"{_file}, {told}", Assert.Throws<InvalidDataException>(() => Options.Read([], _file)).Message);
    }

    /// <summary>
    /// Only for arguments that Read accepts: its null would end here in a NullReferenceException.
    /// </summary>
    private ClientSettings Settings(params string[] arguments) => Options.Read(arguments, _file)!.ToSettings("content");
}
