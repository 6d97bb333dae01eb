namespace Ostrel.Server;

/// <summary>The people of the world: who they are, and what they say to somebody who greets them.</summary>
public sealed class PeoplePart(Tables tables) : IWorldPart
{
    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(GET_NPC_FOR_DIALOG_INFO_REQUEST, (player, id, reply) =>
        {
            if (Find(id.Value) is not { } person) return;
            reply(GET_NPC_INFO_RESPONSE, new NpcInfoResponseMessage
            {
                NpcId = person.Id, Avatar = $"npc_{person.Id}", Name = person.Said("name", player.Language), Description = person.Said("about", player.Language),
            });
        });
        requests.On<QuestDialogRequestMessage>(QUEST_DIALOG_REQUEST, (player, talk, _) =>
        {
            if (Find(talk.NpcId) is { } person)
                player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = $"npc.{person.Id}.name", Message = person.Said("says", player.Language) });
        });
    }

    private TableRow? Find(int id) => tables["people"].Find(id) is { } person && person["kind"] == "npc" ? person : null;
}
