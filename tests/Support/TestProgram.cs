using Ostrel.Client;

namespace Ostrel.Tests;

/// <summary>The program around a client in a test.</summary>
public sealed class TestProgram : IProgram
{
    public string SystemLanguage { get; set; } = "en";
    public bool IsHidden { get; set; }
    public List<string> Opened { get; } = [];
    public bool HasBrowser { get; set; } = true;
    public bool HasQuit { get; set; }
    public bool StartsAgain { get; set; }

    /// <summary>How much of a package's content has been made. Null is all.</summary>
    public Func<string, float?> Making { get; set; } = _ => null;

    public string DescribeGraphics() => "A test";

    public bool OpenAddress(string address)
    {
        Opened.Add(address);
        return HasBrowser;
    }

    public float? ShareMade(string package) => Making(package);

    public void Quit() => HasQuit = true;
    public void StartAgain() => StartsAgain = true;
}
