using Ostrel.Client.Travel;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>The marks of the faces once more, at the places of a travel map where those quests go on. Whoever rests the pointer there reads what was promised.</summary>
public sealed class QuestSigns : Controller
{
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    private GlobalMapController Travels => Stage.ResolveController<GlobalMapController>()!;

    protected override void OnStarted()
    {
        On<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_RESPONSE, Mark);
        Loader.OnComplete += AskAll;
        AtEnd(() => Loader.OnComplete -= AskAll);
        UserData.NpcFaces.OnChange += AskAll;
        AtEnd(() => UserData.NpcFaces.OnChange -= AskAll);
    }

    private void AskAll()
    {
        foreach (var place in Travels.Vertices) VertexSign.Of(place)?.Errands.Clear();
        foreach (var face in UserData.NpcFaces.Content)
            if (Atlases.GetQuestStatusIcon(face.FaceMessage) is not null) Send(new DetailInfoFaceRequest(face.FaceMessage.QuestId));
    }

    private void Mark(NpcFaceDetailResponseMessage quest)
    {
        if (UserData.NpcFaces.Content.FirstOrDefault(face => face.FaceMessage.QuestId == quest.QuestId) is not { } face) return;
        var words = quest.Goal is { } goal ? $"{quest.QuestName}: {goal}" : quest.Desc ?? "";
        var place = Travels.FindVertexByLocationId(quest.NpcLocation ?? 0);
        VertexSign.Of(place)?.Errands.Add(quest.QuestId, LeadsOn(quest, face.FaceMessage, place) ? Stage.Service<Skin>().Icon("signpost") : Atlases.GetQuestStatusIcon(face.FaceMessage), words);
    }

    /// <summary>There is something to do on the other side of a town, on another map. Nobody in the town has asked for it or pays for it.</summary>
    private static bool LeadsOn(NpcFaceDetailResponseMessage quest, NpcFaceMessage face, GlobalMapVertex? place) =>
        quest is { NpcId: null, Counters: not null } && face.Sid is null && place?.Icon is EGlobalMapVertexIcon.Root or EGlobalMapVertexIcon.SavePotint;
}
