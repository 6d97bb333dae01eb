/*
 * Sends a paid letter to a hero found by name: the client can ask for the price, and Send checks
 * the text, takes the gold and hands the letter to chat for a player's hero or to talk for a local
 * one.
 */
namespace Ostrel.Server;

/// <summary>The post takes letters to heroes who may be asleep, and is paid for it.</summary>
public sealed class LettersPart(World world) : IWorldPart
{
    private const int PriceInHundredths = 10;

    private CrowdPart Crowd => world.Part<CrowdPart>();

    public void Answer(RequestTable requests)
    {
        requests.On<TextMessage>(OFFLINE_MESSAGE_COST_REQUEST, (_, login, reply) =>
        {
            // Looked up only so that an unknown name is refused before a price is told.
            Crowd.Need(login.Value);
            reply(OFFLINE_MESSAGE_COST_RESPONSE, new SingleIntMessage(PriceInHundredths));
        }).RefusedBy(OFFLINE_MESSAGE_RESPONSE);
        requests.Do<TwoStringMessage>(OFFLINE_MESSAGE_REQUEST, OFFLINE_MESSAGE_RESPONSE, (player, letter) => Send(player.Hero, Crowd.Need(letter.Value1), (letter.Value2 ?? "").Trim()));
    }

    private void Send(Hero from, Person to, string letter)
    {
        if (letter == "") throw new Refusal("letter_empty");
        if (letter.Length > TextLimits.Letter) throw new Refusal("text_too_long", ("count", TextLimits.Letter));
        // The m makes this a decimal division, 0.1 gold; whole numbers would give 0.
        from.Pay(new(Gold: PriceInHundredths / 100m));
        if (to.Hero is { } hero) world.Part<ChatPart>().Whisper(Crowd.Of(from), hero, letter);
        else world.Part<TalkPart>().Answer(to, from, letter);
    }
}
