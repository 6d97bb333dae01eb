/*
 * Runs the exchange with the server for ordering and taking on complaints. At start it subscribes
 * to the answers, requests the list once and adds two buttons to the bottom panel. An order goes
 * out twice: first as a question, whose answer carries the price as text, then, once the player
 * agrees, as the real order, whose answer carries no text. Both answers arrive at OnOrderAnswer,
 * which tells them apart by that text and relies on the dialog and the request remembered by
 * OpenOrder.
 */
namespace Ostrel.Client.World;

/// <summary>Hands in complaints about heroes, first asking for their price, and lists those that hang there.</summary>
public sealed class AssassinationsController : Controller
{
    private const int CreateHint = 69, ListHint = 70, OncePerAnswer = 1;

    /// <summary>
    /// Set by OpenOrder and not reset when the dialog closes, so OnOrderAnswer checks it with
    /// OrNull before use.
    /// </summary>
    private CreateAssassinationDialog? _currentDialog;
    /// <summary>
    /// Builds the order last confirmed: true asks for its price, false places it. Null until the
    /// player first confirms.
    /// </summary>
    private Func<bool, CreateAssassinationRequest>? _asked;

    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    protected override void OnStarted()
    {
        On<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_RESPONCE, list => Stage.Log.Info($"Assassinations: {list.Assassinations.Count}"));
        On<BooleanStringMessage>(STANDARD_RESPONCE, OnOrderAnswer);
        On<BooleanStringMessage>(TARVO3D_CHECK_ASSASSINATION_RESPONSE, answer =>
        {
            if (answer.Success) Stage.ShowSuccessNotification(answer.Message);
            else Stage.ShowErrorNotification(answer.Message);
        });
        // This first answer is only logged; the list button asks again, so the dialog shows a
        // fresh list.
        Send(new AssassinationListRequest());
        Add("assassinate", "create", CreateHint, OpenOrder);
        Add("assassin_list", "list", ListHint, () => Ask(new AssassinationListRequest(), ShowList, OncePerAnswer));

        void Add(string sprite, string text, int hint, Action click) => Stage.Find<IBottomPanel>()!.AddButton(EBottomPanelButtonType.General,
            Atlases.GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, sprite), Stage.Text($"bottompanel.assassination.{text}"), EObjectType.Custom, hint).Clicked += click;
    }

    private void ShowList(AssassinationListResponseMessage list) =>
        Stage.Dialogs().Show<AssassinationsListDialog, AssassinationListResponseMessage>(list).OnClickEvent += contract => Send(new CheckAssassinationRequest(contract.Id));

    private void OpenOrder()
    {
        var dialog = _currentDialog = Stage.Dialogs().Show<CreateAssassinationDialog, object?>(null);
        dialog.ConfirmEvent += () =>
        {
            // Read once, at the click, so that the question and the later order carry the same
            // values even if the player changes the fields in between.
            var (victim, duration, injury) = (dialog.Victim, dialog.Duration, dialog.Injury);
            _asked = isQuery => new(victim, isQuery, duration, injury);
            SendAndWait(_asked(true), STANDARD_RESPONCE);
        };
    }

    /// <summary>A text is the price; without one it is done.</summary>
    private void OnOrderAnswer(BooleanStringMessage answer)
    {
        if (!answer.Success)
        {
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        // A refusal is reported even without a dialog, but a success matters only while the order
        // dialog is there.
        if (_currentDialog.OrNull() is not { } dialog) return;
        if (string.IsNullOrWhiteSpace(answer.Message))
        {
            Stage.ShowSuccessNotification("dialogs.assassination.create.success");
            dialog.Close();
            return;
        }
        var priced = _asked; // the dialog may say something else by then, or be closed
        Stage.Dialogs().ShowConfirmMessageBox("dialogs.assassination.confirm.caption", result =>
        {
            // Runs only when the player answers the box, by which time the order dialog may be
            // gone; then nothing is ordered.
            if (result == EMessageBoxResult.MB_OK && dialog.IsAlive() && priced is not null) SendAndWait(priced(false), STANDARD_RESPONCE);
        }, answer.Message);
    }
}

public sealed class AssassinationListRequest() : BaseRequest<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_REQUEST, ASSASSINATIONS_LIST_RESPONCE);

/// <param name="cost">Only asks for the price.</param>
/// <param name="duration">In hours.</param>
/// <param name="injury">Parts of the body, from 1 on.</param>
public sealed class CreateAssassinationRequest(string victim, bool cost, int duration, List<int> injury)
    : BaseRequest(CREATE_ASSASSINATION_REQUEST, new CreateAssassinationRequestMessage(victim, cost, duration) { Injury = injury });

/// <summary>Takes on a complaint.</summary>
public sealed class CheckAssassinationRequest(int contract) : BaseRequest(CHECK_ASSASSINATION_REQUEST, new SingleIntMessage(contract));
