using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// A hero in a test's world who speaks in messages: he asks, and remembers all that he is told. For tests of the world's rules;
/// those of the client's half have a whole client.
/// </summary>
public sealed class Visitor
{
    private readonly World _world;
    private readonly MemoryLine _line;
    private readonly ReadStateObject _state = new(TcpOwnThreadSocketTransport.ServerPreamble);
    private readonly string _device = Guid.NewGuid().ToString();
    private readonly string? _key;
    private Exception? _fault;

    /// <summary>Makes a hero and enters the world with him.</summary>
    public Visitor(World world, string name = "Ratibor", ERPGClass trade = ERPGClass.MAGE, ERaces race = ERaces.RACE_HUMAN) : this(world)
    {
        _key = Ask<BooleanStringMessage>(CLIENT_SOCIAL_AUTHORIZATION_REQUEST,
            new ClientSocialAuthorizationRequestMessage((int)ESocialNetwork.ANDROID_DEVICE, _device, "", _device), SOCIAL_AUTHORIZATION_RESPONSE).Message;
        var made = Ask<BooleanStringIntegerMessage>(CREATE_CHARACTER_REQUEST,
            new CreateCharacterRequestMessage((int)race, name, (int)EGender.MALE, (int)trade, _key, _device), CREATE_CHARACTER_RESPONCE);
        Hero = world.HeroOf(made.Value ?? throw new InvalidOperationException(made.Message))!;
        SignIn();
    }

    private Visitor(World world)
    {
        _world = world;
        world.Failed += fault => _fault = fault;
        (_line, var there) = MemoryLine.Make();
        _line.Received += bytes => _state.Feed(bytes, frame => Told.Add((frame.Id, ResponseMap.GetTypeById(frame.Id) is { } body ? PBSerializator.Read(body, frame.Body) : null)));
        if (!new MemoryDoor(world).Connect(there)) throw new InvalidOperationException("Nobody gets in.");
        _line.Send("VISITOR"u8.ToArray());
    }

    private Visitor(Visitor before, World world) : this(world)
    {
        (_key, _device, Hero) = (before._key, before._device, world.HeroOf(before.Hero.UserId)!);
        SignIn();
    }

    /// <summary>A visitor with a connection, who has not signed in.</summary>
    public static Visitor Guest(World world) => new(world);

    public Hero Hero { get; } = null!;

    /// <summary>Everything that the visitor was told, in order.</summary>
    public List<(short Id, object? Message)> Told { get; } = [];

    /// <summary>All messages of one kind that he was told.</summary>
    public IEnumerable<T> Heard<T>(short id) where T : class => Told.Where(said => said.Id == id && said.Message is T).Select(said => (T)said.Message!);

    /// <summary>Says something, and lets the world do what comes of it at once.</summary>
    public void Say(short requestId, object? message = null) => Say(Frame.Encode(requestId, 0, message));

    /// <summary>Says something that may make no sense at all.</summary>
    public void Say(byte[] bytes)
    {
        _line.Send(bytes);
        while (_world.Step()) { }
    }

    /// <summary>Says something and gives the answer.</summary>
    public T Ask<T>(short requestId, object? message, short responseId) where T : class
    {
        var before = Told.Count;
        _fault = null;
        Say(requestId, message);
        var answers = Told[before..];
        return answers.Where(said => said.Id == responseId).Select(said => said.Message).OfType<T>().LastOrDefault()
            ?? throw new InvalidOperationException($"{BaseRequest.DebugGetRequestName(requestId)} brought no {ResponseConsts.DebugGetResponseName(responseId)}, but "
                + (answers is [] ? "nothing at all. Is the part that answers it in this world?" : string.Join(", ", answers.Select(said => ResponseConsts.DebugGetResponseName(said.Id)))), _fault);
    }

    /// <summary>Breaks the connection.</summary>
    public void Lose()
    {
        _line.Close();
        while (_world.Step()) { }
    }

    /// <summary>Comes back over a new connection, with the same hero.</summary>
    /// <param name="to">The world after a restart.</param>
    public Visitor Return(World? to = null) => new(this, to ?? _world);

    private void SignIn() => Say(LOGIN_REQUEST, new LoginRequestMessage(_key, _device, Hero.UserId));
}
