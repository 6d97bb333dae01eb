namespace Ostrel.Client.Quests;

/// <summary>Asks what is behind a face in the corner.</summary>
public sealed class DetailInfoFaceRequest(int questId) : BaseRequest(DETAIL_INFO_FACE_REQUEST, new SingleIntMessage(questId));
