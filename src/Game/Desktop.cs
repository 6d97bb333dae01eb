/*
 * Passes the client's questions and wishes on to the window, the game loop and the content
 * builder's progress, and keeps only the system's language itself.
 */
using Ostrel.Client;
using Ostrel.Engine.Window;

namespace Ostrel.Game;

/// <summary>The player's computer, as the client sees it.</summary>
public sealed class Desktop(GameLoop loop, BuiltContent content) : IProgram
{
    public string SystemLanguage { get; } = GameWindow.Languages.FirstOrDefault("en");

    public bool IsHidden => loop.Window.IsHidden;

    public string DescribeGraphics() => loop.Window.DescribeGraphics();

    public bool OpenAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps) && loop.Window.OpenAddress(uri);

    public float? ShareMade(string package) => content.ShareMade(package);

    /// <summary>
    /// Null means ready, as in ShareMade.
    /// </summary>
    public float? ShareReady => content.IsReady ? null : content.Done;

    public string ContentFault => content.Fault;

    public void Quit() => loop.Window.Close();
    public void StartAgain() => loop.Leave();
}
