using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Gallery;

namespace Ostrel.Tests.Screens;

/// <summary>
/// A player in the whole world, without a window: the real client with all its scenes, the real world, and a hand on the mouse.
/// What the client logs as an error and the test does not expect fails the test.
/// </summary>
public sealed class Journey : IDisposable
{
    private readonly TestLog _log = new();

    /// <param name="arrives">Off: the hero is not in the world yet.</param>
    /// <param name="isLed">Whether a newcomer is greeted, and led through his first steps.</param>
    /// <param name="russian">The player's language.</param>
    /// <param name="elsewhere">True to play on <see cref="AnotherServer"/>.</param>
    /// <param name="trade">What his hero is, like <paramref name="race"/>.</param>
    public Journey(bool arrives = true, bool isLed = false, bool russian = false, ERPGClass trade = ERPGClass.MAGE, ERaces race = ERaces.RACE_HUMAN, bool elsewhere = false)
    {
        Beside = new() { Line = line => elsewhere ? new AnotherServer(line) : line };
        Beside.World.AddAll();
        Client = new(new Stage(_log.Log), new BlindSurface(), russian, Beside, isLed);
        var ready = Client.IsReady;
        Until(() => ready.IsOver);
        Get<ISceneLoader>().OnComplete += () => Arrivals++;
        Get<INetworkConnection>().AddMessageListener(ResponseConsts.LOGIN_RESPONCE, _ => Get<SessionController>().MakeOnline());
        Newcomer.Enter(Get<INetworkConnection>(), trade: trade, race: race);
        if (arrives) Until(() => Arrivals == 1);
    }

    public GalleryStage Client { get; }
    public WorldBeside Beside { get; }
    public Player Hero => Beside.World.Players.Single();

    /// <summary>How many places have stood before the player.</summary>
    public int Arrivals { get; private set; }

    public Stage Stage => Client.Stage;
    public bool IsLoading => Get<Preloader>().IsShown;

    public T Get<T>() where T : class => Client.Get<T>();

    /// <summary>How often the world was asked for this.</summary>
    public int Asked(string request) => Beside.Log.Count(line => line.StartsWith($"{request} from", StringComparison.Ordinal));

    /// <summary>What the hero has said last for all to hear. Others may have spoken behind him.</summary>
    public string? LastSaid => Get<IChat>().GetChatContent(EChatTab.GENERAL).Content.Last(static line => line.IsOwn).Message.Text;

    /// <summary>What has happened, to find out why a test fails.</summary>
    public string Tell() =>
        $"{_log}\nThe world: {string.Join('\n', Beside.Log.Where(line => !line.StartsWith("KEEP_ALIVE", StringComparison.Ordinal)).TakeLast(50))}";

    public Journey Turn(int frames = 1, double seconds = 1 / 60.0)
    {
        for (; frames > 0; frames--) Client.Turn(seconds);
        return this;
    }

    /// <summary>Turns until it is so. Packages are read beside the game, which takes real time.</summary>
    public Journey Until(Func<bool> isSo, double seconds = 1 / 60.0)
    {
        Patience.Until(isSo, () => Turn(seconds: seconds), Tell);
        return this;
    }

    /// <summary>Goes to another place, and turns until it can be seen.</summary>
    public Journey Arrive(Action go)
    {
        var arrivals = Arrivals;
        go();
        return Until(() => Arrivals > arrivals && !IsLoading).Turn(30);
    }

    /// <summary>All components of this class that can be seen now.</summary>
    public T[] All<T>() where T : Component
    {
        List<T> found = [];
        foreach (var root in Stage.Roots) root.GetAllInTree(found);
        return [.. found.Where(static one => one.Object.ActiveInTree)];
    }

    /// <summary>Clicks on whatever has this name, on a canvas or in the world.</summary>
    public Journey Click(string name) => Click(Stage.Find(name) ?? throw new ArgumentException($"There is no {name}."));

    /// <summary>On a canvas the click goes to whatever lies on top there.</summary>
    /// <param name="clicks">2 for the second half of a double click.</param>
    public Journey Click(SceneObject on, int clicks = 1)
    {
        if (on.Transform is CanvasTransform transform)
        {
            var (at, unit) = (transform.ToWorld(transform.Size / 2), Client.Hand!.Size.X / Canvas.Width);
            Client.Hand.Click(at.X / unit, (Client.Hand.Size.Y - at.Y) / unit, clicks);
        }
        else Client.Pointer.Click(on);
        return Turn(2);
    }

    public Journey Click(Component on) => Click(on.Object);

    /// <summary>Clicks on a button below the place: a person, or something that the place offers.</summary>
    public Journey Click(EObjectType button) => Click(Stage.FindBottomPanelButton(button) ?? throw new ArgumentException($"Nothing below this place is a {button}."));

    public Journey Push(Key key)
    {
        Client.Hand!.Push(key);
        return Turn(2);
    }

    /// <summary>Sends a place as only a broken server would.</summary>
    public Journey Receive(string xml, bool delayed = false)
    {
        Hero.Send(ResponseConsts.MAP_RESPONCE, new LocationResponseMessage { LocationXml = xml, Delayed = delayed });
        return Turn(3);
    }

    /// <summary>The hero leaves the world and comes back, with a save that may be newer or older than what the client remembers.</summary>
    public void SignInAgain(Action<Hero> meanwhile)
    {
        var (arrivals, player, hero) = (Arrivals, Hero, Hero.Hero);
        Beside.World.Post(() =>
        {
            player.Leave();
            meanwhile(hero);
            player.Enter(hero.UserId);
        });
        Until(() => Arrivals > arrivals).Turn(60);
    }

    public Journey ExpectError(string part)
    {
        _log.ExpectError(part);
        return this;
    }

    /// <inheritdoc cref="TestLog.ExpectErrors"/>
    public string[] ExpectErrors() => _log.ExpectErrors();

    public void Dispose()
    {
        Client.Dispose();
        _log.ExpectNoMoreErrors();
    }
}
