/*
 * Answers a client's question about a race with figures read straight from its row in the monsters
 * table, the same for every player.
 */
namespace Ostrel.Server;

/// <summary>Tells level, reach and armour of a kind of monster.</summary>
public sealed class MonstersPart(Tables tables) : IWorldPart
{
    public void Answer(RequestTable requests) => requests.On<SingleIntMessage>(TARVO3D_MONSTER_INFO_REQUEST, (_, race, reply) =>
    {
        // An id that the table lacks gets no reply at all.
        if (tables["monsters"].Find(race.Value) is not { } monster) return;
        reply(TARVO3D_MONSTER_INFO_RESPONSE, new Tarvo3DMonsterInfoResponseMessage
        {
            Id = monster.Id, Level = monster.Int("level"), MoveRange = monster.Int("steps"), Range = monster.Int("reach"), Armor = monster.Int("armour"),
        });
    });
}
