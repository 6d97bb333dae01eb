namespace Ostrel.Server;

/// <summary>Conditions under which a request is let through to its part.</summary>
public static class Conditions
{
    extension<TRequest>(RequestTable.Entry<TRequest> entry) where TRequest : class
    {
        public RequestTable.Entry<TRequest> NotInFights() => entry.If(static player =>
        {
            if (player.Hero.Rest == Rest.Fighting) throw new Refusal("fight_first");
        });

        /// <param name="what">What the hero's place has to offer, or its kind, as the table of places names them: "altar_life", "mine".</param>
        public RequestTable.Entry<TRequest> At(string what) => entry.If(player =>
        {
            if (!player.World.Part<PlacesPart>().Has(player.Hero, what)) throw new Refusal("not_here");
        });
    }
}
