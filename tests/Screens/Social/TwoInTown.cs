using Ostrel.Client;
using Ostrel.Client.Social;
using Ostrel.Engine.Input;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>A player before the window, and in the same town Anna, who speaks in messages.</summary>
public sealed class TwoInTown : IDisposable
{
    public TwoInTown()
    {
        Anna = new(Journey.Beside.World, "Anna");
        Anna.Say(BaseRequest.MAP_LOADED_REQUEST);
    }

    public Journey Journey { get; } = new();
    public Visitor Anna { get; }

    /// <summary>The player's id.</summary>
    public int Me => Journey.Get<IUserData>().UserInfo!.UserId;

    /// <summary>The chat, while it is open.</summary>
    public ChatWindow Window => Journey.Stage.Find<ChatWindow>()!;

    public void Dispose() => Journey.Dispose();

    public void Open() => Journey.Push(Key.C).Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);

    /// <summary>Anna writes to the player alone.</summary>
    public void Whisper(string text) =>
        Anna.Say(BaseRequest.CHAT_REQUEST, new ChatRequestMessage(text, (int)EChatMessageType.MSG_PRIVATE) { RecipientId = Me });

    /// <summary>The world has news for the player.</summary>
    public void Tell(string news)
    {
        var (world, me) = (Journey.Beside.World, Me);
        world.Post(() => world.Part<ChatPart>().Tell(world.HeroOf(me)!, news));
    }

    /// <summary>The player against a sentry. The ground comes a moment later.</summary>
    public void BeginFight()
    {
        var (world, me) = (Journey.Beside.World, Me);
        world.Post(() => world.Part<FightsPart>().Begin(new(9002, [new() { Heroes = [world.HeroOf(me)!] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(31)!))])));
    }

    public bool Shows(string text) => Journey.Stage.Says(text);
}
