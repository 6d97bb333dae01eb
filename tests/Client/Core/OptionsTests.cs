using Ostrel.Client;
using Ostrel.Game;

namespace Ostrel.Tests.Core;

public sealed class OptionsTests
{
    [Fact]
    public void Each_server_gets_a_folder_of_its_own()
    {
        var folders = new[] { Settings("ostrel.example"), Settings("other.example"), Options.Read(["--world"])!.ToSettings("content") };
        Assert.Distinct(folders.Select(settings => settings.DataFolder));
    }

    private static ClientSettings Settings(string server) => Options.Read(["--server", server])!.ToSettings("content");
}
