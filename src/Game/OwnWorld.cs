using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Game;

/// <summary>The world inside this program, for a player alone. It opens beside the window, not before it.</summary>
public sealed class OwnWorld(Log log, string dataFolder) : IDisposable
{
    /// <summary>Made up for this run: no other program has to sign letters to this world.</summary>
    private static readonly string SigningKey = Guid.NewGuid().ToString();

    private readonly Task<LocalWorld> _opening = Task.Run(() => Open(log, dataFolder, SigningKey));

    /// <summary>The client's settings with the addresses of this world. Throws what keeps it from opening.</summary>
    public ClientSettings Join(ClientSettings settings)
    {
        var world = _opening.GetAwaiter().GetResult();
        var web = world.Web.ToString().TrimEnd('/');
        return settings with
        {
            ContentServer = web,
            WebSite = web,
            WebFiles = web,
            FeedbackSite = null,
            StorePage = $"{web}/store/apps/details",
            FeedbackKey = SigningKey,
            GamePort = world.Port,
            GameProxy = world.Proxy.ToString(),
        };
    }

    public void Dispose()
    {
        Task.WhenAny(_opening).Wait();
        if (_opening.IsCompletedSuccessfully) _opening.Result.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));
    }

    /// <summary>Opens a world with all that it can do. Port 0 is any free one.</summary>
    /// <param name="later">How far its clock is ahead. What happens there is no part of the player's own world.</param>
    public static Task<LocalWorld> Open(Log log, string dataFolder, string signingKey, int port = 0, int webPort = 0, TimeSpan later = default)
    {
        var saved = Path.Combine(dataFolder, "world.json");
        if (later > TimeSpan.Zero && File.Exists(saved)) File.Copy(saved, saved = Path.Combine(dataFolder, "world-later.json"), overwrite: true);
        var world = new World(new ShiftedClock(TimeProvider.System, later), log.Info, saved);
        world.Failed += fault => log.Exception(fault, "The world made a mistake");
        var signIn = world.AddAll();
        var feedback = new FeedbackPart(Path.Combine(dataFolder, "letters"), signingKey);
        var files = new FilesPart(Path.Combine(BuiltContent.Folder, "web"), FilesPart.Pages);
        return LocalWorld.Start(world, [signIn, feedback, new NewsPart(), files], port, webPort);
    }
}
