/*
 * Creates the world's parts for fights and ties them to the talk: a fight's beginning and the
 * boards' events go to FightTalk, its end to TalkPart, which is looked up here and so is expected
 * beforehand.
 */
namespace Ostrel.Server;

/// <summary>Adds the parts for fights.</summary>
public static class FightParts
{
    public static void AddFights(this World world)
    {
        var fights = new FightsPart(world);
        var talk = new FightTalk(world);
        fights.Ended += world.Part<TalkPart>().HearOf;
        fights.Begun += talk.Follow;
        world.Add(fights);
        world.Add(new FightRequests(world));
        world.Add(new HornPart(world, fights));
        world.Add(new PluckPart(world));
        world.Add(new FirstFight(world));
        var boards = new NoticeBoards(world);
        boards.Hung += talk.Call;
        boards.Came += talk.Come;
        world.Add(boards);
        world.Add(new ArenaFights(world, boards));
    }
}
