/*
 * Puts the workshop's buttons on the bottom panel and carries each order through its exchange with
 * the server. Creating opens the wizard at once, while upgrading and reforging first ask for a
 * list of artefacts, whose answer opens it. When the wizard asks for an artefact's numbers, they
 * are requested and handed back to it, which brings up its second step. A finished wizard leads to
 * a question about the price and then to the order, whose answer closes the dialog or shows an
 * error. The current wizard and the last question are kept in fields, so that an answer can be
 * checked against them.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>The workshop where artefacts are made, improved and reforged: its buttons, and the requests for each step.</summary>
public sealed class ArtWorkshopController : Controller
{
    /// <summary>
    /// Bits of one mask: a value of 5 (1 + 4) enables creating and upgrading, but not reforging.
    /// </summary>
    private const int BUTTON_CREATE = 1, BUTTON_RESHOE = 2, BUTTON_UPDATE = 4;

    private Button _createArtButton = null!, _updateArtButton = null!, _reshoeArtButton = null!;
    private CreateArtDialog? _currentDialog;
    private (int Thing, int Level) _asked;

    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public GeneralThingInfoDescriptionManager Descriptions { get; init; } = null!;

    protected override void OnStarted()
    {
        _createArtButton = AddButton(61, "art_create", "create", () => OpenWizard(ArtefactConsts.OPERATION_CREATE_ART).ShowCurrentPanel());
        _updateArtButton = AddButton(62, "art_upgrade", "update", () => AskForArtefacts(ArtefactConsts.OPERATION_UPDATE_ART));
        _reshoeArtButton = AddButton(63, "art_reforge", "reshoe", () => AskForArtefacts(ArtefactConsts.OPERATION_RESHOE_ART));
        AddButton(64, "art_info", "info", () => Stage.Dialogs().ShowArtInfoDialog());
        // A mask of 0 disables the three buttons until the server answers. It has to follow their
        // creation, because the handler writes to all three.
        OnAvailableButtonsResponse(new(0));
        On<SingleIntMessage>(ARTEFACT_AVIABLE_BUTTONS_RESPONSE, OnAvailableButtonsResponse);
        On<ThingTabInventoryResponseMessage>(ARTEFACT_LIST_FOR_OPERATION_RESPONSE, OnArtListResponse);
        On<ArtefactInfoResponseMessage>(ARTEFACT_INFO_RESPONSE, OnArtefactInfoResponse);
        foreach (var answer in (short[])[ARTEFACT_CREATE_RESPONSE, ARTEFACT_RESHOE_RESPONSE, ARTEFACT_UPDATE_RESPONSE])
            On<BooleanStringMessage>(answer, OnArtCreateResponse);
        Send(new ArtefactAviableButtonsRequest());
    }

    private Button AddButton(int hint, string picture, string text, Action click)
    {
        var button = Stage.Find<IBottomPanel>()!.AddButton(EBottomPanelButtonType.General, Atlases.GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, picture),
            Stage.Text($"bottompanel.artworkshop.{text}"), EObjectType.Custom, hint);
        button.Clicked += click;
        return button;
    }

    private void OnAvailableButtonsResponse(SingleIntMessage mask)
    {
        _createArtButton.Usable = (mask.Value & BUTTON_CREATE) != 0;
        _updateArtButton.Usable = (mask.Value & BUTTON_UPDATE) != 0;
        _reshoeArtButton.Usable = (mask.Value & BUTTON_RESHOE) != 0;
    }

    private void AskForArtefacts(int operation) => SendAndWait(new ArtefactListForOperationRequest(operation), ARTEFACT_LIST_FOR_OPERATION_RESPONSE);

    private void OnArtListResponse(ThingTabInventoryResponseMessage list)
    {
        // The operation comes back as the tab number, so it isn't remembered between the request
        // and this answer.
        var wizard = OpenWizard(operation: list.TabNumber);
        // A thing with three inventories becomes three entries, since each inventory has its own
        // number to order with.
        wizard.SetInventory([.. list.Things.SelectMany(static thing => thing.Inventories, static (thing, own) => new InventoryThingTabContentDto(thing, own))]);
        wizard.ShowCurrentPanel();
    }

    private CreateArtDialog OpenWizard(int operation)
    {
        var wizard = _currentDialog = Stage.Dialogs().ShowCreateArtDialog(operation);
        wizard.RequestArtInfoEvent += () =>
        {
            // Noted before sending, so that the answer can be compared with what is chosen when it
            // arrives.
            _asked = (wizard.ThingSubtypeInventory, wizard.SelectedLevel);
            SendAndWait(new ArtefactInfoRequest(operation, wizard.ThingSubtypeInventory, wizard.SelectedLevel), ARTEFACT_INFO_RESPONSE);
        };
        wizard.WizardCompletedEvent += () => OnWizardCompleted(wizard);
        return wizard;
    }

    private void OnArtefactInfoResponse(ArtefactInfoResponseMessage info)
    {
        // The order of the checks matters: what is chosen can only be read while the first step is
        // ready. Asked for level 10 and now at 12, the pairs differ and the answer is dropped.
        if (!_currentDialog.IsAlive() || !_currentDialog.Panels[0].IsReady || _asked != (_currentDialog.ThingSubtypeInventory, _currentDialog.SelectedLevel)) return; // the player has chosen something else since
        _currentDialog.ArtefactInfo = info;
        _currentDialog.ShowCurrentPanel();
    }

    private void OnWizardCompleted(CreateArtDialog wizard)
    {
        // The text keys run across the operation names: OPERATION_UPDATE_ART takes "upgrade" and
        // OPERATION_RESHOE_ART takes "update".
        var (text, words) = wizard.Operation switch
        {
            ArtefactConsts.OPERATION_UPDATE_ART => ("upgrade", new object?[] { Markup.Escape(wizard.ArtName), wizard.SelectedLevel }),
            ArtefactConsts.OPERATION_RESHOE_ART => ("update", [Markup.Escape(wizard.ArtName)]),
            ArtefactConsts.OPERATION_CREATE_ART => ("create", []),
            _ => (null, []),
        };
        if (text is null) return;
        Stage.Dialogs().ShowPriceConfirmMessageBox("dialogs.artworkshop.confirm.caption", null, answer =>
        {
            // The wizard disabled its buttons before it raised the event, so they come back
            // whatever the answer, and a player who declines can go on.
            wizard.EnableButtons();
            if (answer == EMessageBoxResult.MB_OK)
                SendAndWait(new CreateArtRequest(wizard.Operation, wizard.ArtName, wizard.ArtefactInfo!, wizard.ThingSubtypeInventory),
                    ARTEFACT_CREATE_RESPONSE, ARTEFACT_RESHOE_RESPONSE, ARTEFACT_UPDATE_RESPONSE);
        }, new Cash(ArtCrystals: wizard.ArtefactInfo!.ArtCrystalCost), $"dialogs.artworkshop.{text}.confirm.text", words);
    }

    /// <summary>Closes the dialog after a success. After a refusal it stays open, so that the player can change something and try again.</summary>
    private void OnArtCreateResponse(BooleanStringMessage answer)
    {
        if (!answer.Success)
        {
            Stage.ShowErrorNotification(answer.Message);
            return;
        }
        Descriptions.Clear(); // artefacts can look different now
        // The player may have closed the dialog while the order was under way.
        if (_currentDialog.IsAlive()) _currentDialog.Close();
        Stage.ShowSuccessNotification(answer.Message);
        Send(new ArtefactAviableButtonsRequest());
    }
}
