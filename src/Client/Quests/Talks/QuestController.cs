using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// Leads talks: what a person says, what the player answers, and what a quest has brought. A click on a face in the corner shows what that
/// quest asks, and the way there. There is one dialog for all of it, which stays open from one phrase to the next.
/// </summary>
public sealed class QuestController : Controller
{
    private const string Ink = "<color=#192f48>";

    private QuestDialog? _questDialog;

    /// <summary>The answer that the player has chosen, until the server reacts to it.</summary>
    private QuestForward? _said;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public DialogFactory Dialogs { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;

    /// <summary>The open talk; null without one.</summary>
    public QuestDialog? QuestDialog => _questDialog.OrNull();

    protected override void OnStarted()
    {
        On<QuestDialogResponseMessage>(QUEST_DIALOG_RESPONCE, ShowPhrase);
        On<QuestRewardResponseMessage>(QUEST_REWARD_RESPONSE, reward => Run(ShowReward(reward)));
        On<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE, _ => Say(null)); // the answer was refused: another one can be chosen
        On<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE, _ => Say(null));
        if (Stage.Find<INpcFaces>() is not { } faces) return;
        faces.NpcSelectedEvent += OnNpcSelected;
        On<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_RESPONSE, ShowDetails);
    }

    private void OnNpcSelected(NpcFaceMessageWrapper face)
    {
        face.DisableBlink();
        Send(new DetailInfoFaceRequest(face.FaceMessage.QuestId));
    }

    private void ShowPhrase(QuestDialogResponseMessage message)
    {
        _said = null;
        if (message.NpcPhrase is not { } phrase)
        {
            Close();
            return;
        }
        var person = UserData.GetNpcInfo(message.NpcId);
        var dialog = Show(person?.Name, phrase, person?.Avatar);
        dialog.SetForwards(message.Forwards, forward => Answer(message, forward));
    }

    private void Answer(QuestDialogResponseMessage message, QuestForward forward)
    {
        if (forward.ForwardId == QuestForwardWidget.Goodbye) Close();
        else if (_said is null)
        {
            Say(forward);
            Send(new QuestDialogRequest(message.NpcId, forward.ForwardId, (EForwardType)forward.ForwardType, message.QuestId));
        }
    }

    private void Say(QuestForward? words)
    {
        _said = words;
        QuestDialog?.GetActiveQuestForwardWidgetManager()?.MarkSaid(words);
    }

    private void ShowDetails(NpcFaceDetailResponseMessage details)
    {
        var isTaken = details.Status != (int)EQuestStatus.QUEST_NOT_FOUND;
        if (!isTaken && details.NpcId is { } here && details.NpcLocation == UserData.CurrentLocationId)
        {
            Send(new QuestDialogRequest(here));
            return;
        }
        var dialog = isTaken ? Show(details.QuestName, TextOf(details), details.Avatar) : Show(details.Name, details.Desc ?? "", details.Avatar);
        if (isTaken) dialog.AddQuestCounters(details.Counters);
        if (details.TransferCost is { } cost) dialog.ActivateTravelButton(() => Travel(dialog, details, cost), cost);
    }

    private string TextOf(NpcFaceDetailResponseMessage details)
    {
        var words = details is { Name: { } name, Desc: { } said } ? $"{Ink}{name}:</color> {said}<br>" : "";
        return $"{words}{Ink}{Stage.Text("gui.quest.goal")}:</color> {details.Goal}";
    }

    /// <summary>Sends the hero to the place of a quest. After a paid journey the person there speaks first.</summary>
    private void Travel(QuestDialog dialog, NpcFaceDetailResponseMessage details, int cost)
    {
        if (cost == 0) Leave();
        else Dialogs.ShowPriceConfirmMessageBox("gui.quest.travel", Atlases.GetBigNPCFaces(details.Avatar ?? ""), answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Leave(isPaid: true);
            else if (dialog.IsAlive()) dialog.TravelButton.Usable = true;
        }, new Cash(Talls: cost), details.NpcId is null ? "gui.quest.travel.task" : "gui.quest.travel.text", details.Name);

        void Leave(bool isPaid = false)
        {
            Close();
            Stage.ResolveController<StaticLocationLoadController>()?.Travel(details.NpcLocation ?? 0, isPaid, greets: isPaid ? details.NpcId : null);
        }
    }

    /// <summary>Shows a reward. A cup comes together with the place after the fight, and waits until that is seen.</summary>
    private IEnumerator<Wait> ShowReward(QuestRewardResponseMessage reward)
    {
        Close();
        while (Preloader.IsSettingUp) yield return Wait.Frame;
        Dialogs.ByPlayerBefore.Show<QuestAwardDialog, QuestRewardResponseMessage>(reward);
    }

    private QuestDialog Show(string? caption, string text, string? avatar)
    {
        var data = new QuestDialogData(avatar, caption, text);
        if (QuestDialog is { } open)
        {
            open.InitializeDialogWithoutShow(data);
            open.Reset();
            return open;
        }
        return _questDialog = Dialogs.Show<QuestDialog, QuestDialogData>(data);
    }

    private void Close()
    {
        QuestDialog?.Close();
        _questDialog = null;
    }
}
