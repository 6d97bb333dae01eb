using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>Hands in complaints about heroes, first asking for their price, and lists those that hang there.</summary>
public sealed class AssassinationsController : IController, IDependent
{
    private const int CreateHint = 69, ListHint = 70, OncePerAnswer = 1;

    private MessageListeners _listeners = null!;
    private ResponseCallbackContext _answers = null!;
    private CreateAssassinationDialog? _currentDialog;
    private Func<bool, CreateAssassinationRequest>? _asked;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    public void OnInjected()
    {
        (_listeners, _answers) = (new(Connection), new(Connection));
        _listeners.On<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_RESPONCE, list => Stage.Log.Info($"Assassinations: {list.Assassinations.Count}"));
        _listeners.On<BooleanStringMessage>(STANDARD_RESPONCE, OnOrderAnswer);
        _listeners.On<BooleanStringMessage>(TARVO3D_CHECK_ASSASSINATION_RESPONSE, answer =>
        {
            if (answer.Success) Stage.ShowSuccessNotification(answer.Message);
            else Stage.ShowErrorNotification(answer.Message);
        });
        Connection.SendRequest(new AssassinationListRequest());
        Add("assassinate", "create", CreateHint, OpenOrder);
        Add("assassin_list", "list", ListHint, () => _answers.Ask(new AssassinationListRequest(), ShowList, OncePerAnswer));

        void Add(string sprite, string text, int hint, Action click) => Stage.Find<IBottomPanel>()!.AddButton(EBottomPanelButtonType.General,
            Atlases.GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, sprite), Stage.Text($"bottompanel.assassination.{text}"), EObjectType.Custom, hint).Clicked += click;
    }

    public void OnDestroy()
    {
        _listeners.Dispose();
        _answers.Destroy();
    }

    private void ShowList(AssassinationListResponseMessage list) =>
        Stage.Dialogs().Show<AssassinationsListDialog, AssassinationListResponseMessage>(list).OnClickEvent += contract => Connection.SendRequest(new CheckAssassinationRequest(contract.Id));

    private void OpenOrder()
    {
        var dialog = _currentDialog = Stage.Dialogs().Show<CreateAssassinationDialog, object?>(null);
        dialog.ConfirmEvent += () =>
        {
            var (victim, duration, injury) = (dialog.Victim, dialog.Duration, dialog.Injury);
            _asked = isQuery => new(victim, isQuery, duration, injury);
            Connection.SendRequest(_asked(true));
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
            if (result == EMessageBoxResult.MB_OK && dialog.IsAlive() && priced is not null) Connection.SendRequest(priced(false));
        }, answer.Message);
    }
}

public sealed class AssassinationListRequest() : BaseRequest<AssassinationListResponseMessage>(ASSASSINATIONS_LIST_REQUEST, ASSASSINATIONS_LIST_RESPONCE);

/// <param name="cost">Only asks for the price.</param>
/// <param name="duration">In hours.</param>
/// <param name="injury">Parts of the body, from 1 on.</param>
public sealed class CreateAssassinationRequest(string victim, bool cost, int duration, List<int> injury) : BaseRequest(CREATE_ASSASSINATION_REQUEST)
{
    public override object GenerateMessage() => new CreateAssassinationRequestMessage(victim, cost, duration) { Injury = injury };
}

/// <summary>Takes on a complaint.</summary>
public sealed class CheckAssassinationRequest(int contract) : BaseRequest(CHECK_ASSASSINATION_REQUEST)
{
    public override object GenerateMessage() => new SingleIntMessage(contract);
}
