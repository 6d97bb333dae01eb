/*
 * Answers a client's question about a person from the people table, with name and description in
 * the asking player's language.
 */
namespace Ostrel.Server;

/// <summary>The people of the world: who they are.</summary>
public sealed class PeoplePart(Tables tables) : IWorldPart
{
    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(GET_NPC_FOR_DIALOG_INFO_REQUEST, (player, id, reply) =>
        {
            // An unknown id is passed over without a reply.
            if (tables["people"].Find(id.Value) is not { } person) return;
            // The picture's name follows from the id: person 12 has npc_12.
            reply(GET_NPC_INFO_RESPONSE, new NpcInfoResponseMessage
            {
                NpcId = person.Id, Avatar = $"npc_{person.Id}", Name = person.Said("name", player.Language), Description = person.Said("about", player.Language),
            });
        });
    }
}
