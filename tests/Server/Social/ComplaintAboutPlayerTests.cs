/*
 * Checks what a bystander is answered who asks to have a complaint against another player read
 * out. Boris lodges it against Anna, Cyril finds its row in the list and asks with the row's Id,
 * so each request needs the one before it.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class ComplaintAboutPlayerTests
{
    [Fact]
    public void Nobody_is_told_to_read_out_a_complaint_about_a_player()
    {
        var village = new Village();
        var (anna, boris, cyril) = (village.Join("Anna"), village.Join("Boris"), village.Join("Cyril"));
        foreach (var one in new[] { anna, boris, cyril })
        {
            one.Hero.Learn(7800);
            one.Hero.Earn(new(Silver: 1000));
            village.World.Part<PlacesPart>().Enter(one.Hero, 79);
            one.Say(MAP_LOADED_REQUEST);
        }
        var made = boris.Ask<BooleanStringMessage>(CREATE_ASSASSINATION_REQUEST, new CreateAssassinationRequestMessage("Anna", false, 4) { Injury = [1] }, STANDARD_RESPONCE);
        Assert.True(made.Success);
        // Single fails unless exactly one row names Anna as victim, so the Id sent next belongs to
        // her complaint.
        var row = cyril.Ask<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_REQUEST, null, ASSASSINATIONS_LIST_RESPONCE).Assassinations.Single(one => one.Victim!.UserId == anna.Hero.UserId);
        var told = cyril.Ask<BooleanStringMessage>(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(row.Id), TARVO3D_CHECK_ASSASSINATION_RESPONSE);
        Assert.Equal("This one is read out without you, within ten minutes.", told.Message);
    }
}
