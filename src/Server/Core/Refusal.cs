namespace Ostrel.Server;

/// <summary>
/// Thrown wherever a rule says no, however deep inside an answer. The world then undoes what the request has done to money and
/// things, sends nothing that it had to say, and tells the player why instead.
/// </summary>
/// <param name="key">A key of the table of answers, or of one of the client's own texts.</param>
/// <param name="words">What stands in the text's braces: <c>("count", 3)</c>.</param>
public class Refusal(string key, params (string Name, object Value)[] words) : Exception(key)
{
    public string Key => Message;

    /// <summary>The reason as the player reads it.</summary>
    public string Say(World world, string language) => world.Words(language, Key, words);

    /// <summary>Answers a request that has no <c>Refused</c> of its own.</summary>
    internal virtual void Answer(Player player, Reply reply) =>
        reply(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "messages.errors.common.caption", Message = Say(player.World, player.Language) });
}

/// <summary>
/// Refuses a request because the player can't pay. The client leads to where there is more money, if there is, so this answers every request
/// in the same way.
/// </summary>
public sealed class NotEnoughMoney(ECurrencyType currency, decimal missing) : Refusal("not_enough", Count(missing))
{
    public ECurrencyType Currency => currency;
    public decimal Missing => missing;

    internal override void Answer(Player player, Reply reply)
    {
        if (currency == ECurrencyType.Gold && PaymentsPart.HasBought(player.Hero))
            new Refusal("gold_sold_out", Count(missing)).Answer(player, reply);
        else reply(INSUFFICIENT_CASH_RESPONSE, new InsufficientCashResponseMessage { Currency = (int)currency, InsufficientCash = (float)missing });
    }

    private static (string, object) Count(decimal missing) => ("count", Price.Say(missing));
}
