namespace Ostrel.Client.Social;

/// <summary>Asks an altar for something that concerns a hero, and tells what it answers. After a refusal the name can be amended.</summary>
public abstract class AltarController(EAltar altar, short responseId) : Controller
{
    private AltarDialog? _dialog;

    protected override void OnStarted() => On<BooleanStringMessage>(responseId, OnAnswer);

    protected abstract BaseRequest RequestFor(string login);

    protected void Open()
    {
        var dialog = _dialog = Stage.Dialogs().Show<AltarDialog, EAltar>(altar);
        dialog.SendMessageEvent += () => SendAndWait(RequestFor(dialog.Login), responseId);
        dialog.InfoButton.Clicked += () => Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(0, dialog.Login);
    }

    private void OnAnswer(BooleanStringMessage answer)
    {
        if (!answer.Success)
        {
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        Stage.ShowSuccessNotification(answer.Message is { Length: > 0 } words ? words : "dialogs.assassination.create.success");
        _dialog.OrNull()?.Close();
    }
}

/// <summary>Frees a hero from curses and injuries.</summary>
public sealed class AltarOfLifeController() : AltarController(EAltar.Life, TARVO3D_ALTAR_OF_LIFE_CLEANING_RESPONSE)
{
    public void MakeCleaning() => Open();
    protected override BaseRequest RequestFor(string login) => new HealingRequest(login);
}

/// <summary>Lays a curse on a hero. The victim doesn't learn who asked for it.</summary>
public sealed class AltarOfDestructionController() : AltarController(EAltar.Destruction, TARVO3D_ALTAR_OF_DESTRUCTION_OFFENCE_RESPONSE)
{
    public void MakeOffence() => Open();
    protected override BaseRequest RequestFor(string login) => new OffenceRequest(login);
}

public sealed class HealingRequest(string login) : BaseRequest(HEALING_REQUEST, new TextMessage(login));

public sealed class OffenceRequest(string login) : BaseRequest(OFFENCE_REQUEST, new TextMessage(login));
