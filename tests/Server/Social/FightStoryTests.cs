/*
 * Fights a duel against one monster to its end and reads what Anna's chat tells of it: the first
 * system line must open with round 1 and her name, the last must say that somebody is out.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class FightStoryTests
{
    private const int Cellar = 9002, Sentry = 31;

    [Fact]
    public void The_chat_tells_a_fight_round_by_round_and_who_has_had_enough()
    {
        var village = new Village();
        var anna = village.Join("Anna");
        anna.Hero.Learn(600);
        village.World.Part<FightsPart>().Begin(new(Cellar, [Side.Of([anna.Hero]), Side.Of([new MonsterKind(village.World.Tables["monsters"].Find(Sentry)!)])]));
        new Duellist(anna, village.Clock, village.World).Fight();
        // Only system lines are kept, in the order heard, because the checks go by first and last
        // place.
        string[] rounds = [.. anna.Lines().Where(line => line.Channel == EChatMessageType.MSG_SYSTEM).Select(line => line.Text!)];
        Assert.StartsWith("<span class='ct'>Round 1</span><br>", rounds[0]);
        Assert.Contains($"data-id='{anna.Hero.UserId}'>Anna</span> » ", rounds[0]);
        Assert.EndsWith("has had enough", rounds[^1]);
    }
}
