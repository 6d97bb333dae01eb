using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>The whole world with some players in it, who stand in Windford at noon unless they go elsewhere.</summary>
public sealed class Village
{
    /// <param name="savedIn">The file that remembers everything.</param>
    public Village(string? savedIn = null)
    {
        World = new(Clock, Log.Add, savedIn, Dice);
        World.AddAll();
    }

    public HandClock Clock { get; } = new();
    public LoadedDice Dice { get; } = new();
    public World World { get; }
    public List<string> Log { get; } = [];

    public Visitor Join(string name)
    {
        var visitor = new Visitor(World, name);
        visitor.Say(MAP_LOADED_REQUEST);
        return visitor;
    }

    /// <summary>Sends a player down to the cellars, and to the first camp there.</summary>
    public void WalkToPostOne(Visitor who)
    {
        const int cellars = 1000, postOne = 1;
        who.Say(LEAVE_TOWN_REQUEST, new SingleIntMessage(cellars));
        who.Say(MAP_LOADED_REQUEST);
        who.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(postOne));
        Pass(TimeSpan.FromSeconds(8));
    }

    /// <summary>Lets time pass, second by second.</summary>
    public Village Pass(TimeSpan time)
    {
        var second = TimeSpan.FromSeconds(1);
        for (; time > TimeSpan.Zero; time -= second)
        {
            Clock.Pass(second);
            while (World.Step()) { }
        }
        return this;
    }
}

internal static class Ears
{
    /// <summary>The lines that a player has read: the channel, the speaker and the text.</summary>
    public static IEnumerable<(EChatMessageType Channel, string? Who, string? Text)> Lines(this Visitor visitor) =>
        visitor.Heard<ChatResponseMessage>(CHAT_RESPONCE).Select(line => ((EChatMessageType)line.Type, line.Sender, line.Text));

    public static void Write(this Visitor visitor, EChatMessageType channel, string text, int? to = null) =>
        visitor.Say(CHAT_REQUEST, new ChatRequestMessage(text, (int)channel) { RecipientId = to });
}
