using Ostrel.Server;

namespace Ostrel.Tests.Quests;

/// <summary>Leads the talks of a hero, as a player does who always says the one thing that leads on.</summary>
internal static class Talker
{
    /// <summary>Greets a person. The phrase is null if there is none to say.</summary>
    public static QuestDialogResponseMessage Greet(this Visitor visitor, int person) =>
        visitor.Ask<QuestDialogResponseMessage>(QUEST_DIALOG_REQUEST, new QuestDialogRequestMessage(person, 0, (int)EForwardType.FORWARD_DIALOG, 0), QUEST_DIALOG_RESPONCE);

    /// <summary>Gives an answer, and hears the next words.</summary>
    public static QuestDialogResponseMessage Answer(this Visitor visitor, QuestDialogResponseMessage words, QuestForward answer) =>
        visitor.Ask<QuestDialogResponseMessage>(QUEST_DIALOG_REQUEST, new QuestDialogRequestMessage(words.NpcId, answer.ForwardId, answer.ForwardType, words.QuestId), QUEST_DIALOG_RESPONCE);

    /// <summary>Gives the first answer each time until the talk is over.</summary>
    public static void TalkThrough(this Visitor visitor, int person)
    {
        for (var words = visitor.Greet(person); words.NpcPhrase is not null && words.Forwards[0].ForwardId != -1;) words = visitor.Answer(words, words.Forwards[0]);
    }

    public static IEnumerable<(int Quest, int Status)> Faces(this Visitor visitor) =>
        visitor.Heard<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE).Last().Faces.Select(face => (face.QuestId, face.Status));
}
