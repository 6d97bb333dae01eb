/*
 * Waits for dialog responses and shows each phrase in a message box, with the name and face stored
 * in the user data.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.World;

/// <summary>Shows what somebody says, beside the face that says it.</summary>
public sealed class TalkController : Controller
{

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    protected override void OnStarted()
    {
        On<QuestDialogResponseMessage>(QUEST_DIALOG_RESPONCE, Show);
    }

    private void Show(QuestDialogResponseMessage words)
    {
        // A person may be unknown or still without details; the phrase then appears with an empty
        // title and no face.
        var person = UserData.GetNpcInfo(words.NpcId);
        var face = person?.Avatar is { } avatar ? Atlases.GetBigNPCFaces(avatar) : null;
        Stage.Dialogs().ShowMessageBox(person?.Name ?? "", face, null, words.NpcPhrase);
    }
}
