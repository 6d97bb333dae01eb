/*
 * Runs the two steps of the wizard and leaves talking to the server to its opener.
 * InitializeDialog picks the first panel by operation; the second is the same for all. Going on
 * from the first step only raises RequestArtInfoEvent: the opener then sets ArtefactInfo, which
 * moves the index, and calls ShowCurrentPanel, which changes the screen. Going on from the second
 * raises WizardCompletedEvent with the buttons disabled. SetInventory, needed for artefacts that
 * exist already, must come after initialization because it passes on the operation.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// Leads to an artefact in two steps: what it is, and what it can do. Its parameter is the operation, a number of
/// <see cref="ArtefactConsts"/>. Its opener asks the server and sends the order.
/// </summary>
public sealed class CreateArtDialog : BaseModalDialogWithCloseButton<int>
{
    private const float Width = 1092, Height = 622, Buttons = 50, ButtonWidth = 190;

    private int _panelIndex;

    /// <summary>The first step is done: <see cref="ArtefactInfo"/> is needed, then <see cref="ShowCurrentPanel"/>. Without it the step stays.</summary>
    public event Action? RequestArtInfoEvent;

    /// <summary>All is chosen. The buttons wait for <see cref="EnableButtons"/> or the end of the dialog.</summary>
    public event Action? WizardCompletedEvent;

    public SelectThingSubtypePanel SelectThingSubtypePanel { get; private set; } = null!;
    public SelectArtPanel SelectArtPanel { get; private set; } = null!;
    public ChangeArtParamsPanel ChangeArtParamsPanel { get; private set; } = null!;
    public Button NextStepButton { get; private set; } = null!;
    public Button PreviousStepButton { get; private set; } = null!;
    public Label CaptionText { get; private set; } = null!;
    /// <summary>
    /// Empty until InitializeDialog fills it: the first step at 0, the qualities at 1.
    /// </summary>
    public BaseArtWizardPanel[] Panels { get; } = new BaseArtWizardPanel[2];

    public int Operation { get; private set; }
    public string ArtName => ChangeArtParamsPanel.ArtName;

    /// <summary>With it the second step begins.</summary>
    public ArtefactInfoResponseMessage? ArtefactInfo
    {
        get => ChangeArtParamsPanel.ArtefactInfo;
        set
        {
            ChangeArtParamsPanel.ArtefactInfo = value;
            // Only the index moves here. The first panel stays on screen until ShowCurrentPanel
            // hides it.
            _panelIndex = 1;
        }
    }

    /// <summary>
    /// Comes from whichever panel serves as the first step, and is 0 while that panel has no level
    /// to offer.
    /// </summary>
    public int SelectedLevel => IsNew ? SelectThingSubtypePanel.SelectedLevel : SelectArtPanel.SelectedLevel;

    /// <summary>What is to be made, or the number of the artefact that is to be changed.</summary>
    public int ThingSubtypeInventory => IsNew ? (int)SelectThingSubtypePanel.SelectedThingSubtype : SelectArtPanel.SelectedThing.InventoryId;

    private bool IsNew => Operation == ArtefactConsts.OPERATION_CREATE_ART;

    public static CreateArtDialog Build(SceneObject on)
    {
        var dialog = on.Add<CreateArtDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("");
        window.Object.Rect().Middle(Width, Height);
        (dialog.CloseButton, dialog.CaptionText) = (window.Close, window.Title);
        dialog.SelectThingSubtypePanel = Add(SelectThingSubtypePanel.Build);
        dialog.SelectArtPanel = Add(SelectArtPanel.Build);
        dialog.ChangeArtParamsPanel = Add(ChangeArtParamsPanel.Build);
        const string texts = "gui.create_new_character.navigate_buttons.";
        dialog.PreviousStepButton = window.Inside.Button(on.Stage.Text(texts + "back"), letters: on.Skin().Letters("big-button"), name: "PreviousStepButton");
        dialog.PreviousStepButton.Rect().LowerLeft(0, 0, ButtonWidth, Buttons);
        dialog.NextStepButton = window.Inside.Button(on.Stage.Text(texts + "forward.next"), Role.Primary, name: "NextStepButton");
        dialog.NextStepButton.Rect().LowerRight(0, 0, ButtonWidth, Buttons);
        return dialog;

        T Add<T>(Func<SceneObject, T> build) where T : BaseArtWizardPanel
        {
            var panel = window.Inside.Build(typeof(T).Name, build);
            panel.Rect().Fill(new Edges(0, 0, 0, Buttons + 14));
            // All three panels are built, but an operation uses two; the third just stays hidden.
            panel.Hide();
            return panel;
        }
    }

    public void SetInventory(IReadOnlyList<InventoryThingTabContentDto> list) => SelectArtPanel.Init(list, Operation);

    public void ShowCurrentPanel()
    {
        PreviousStepButton.Object.Active = _panelIndex != 0;
        if (_panelIndex != 0)
        {
            Panels[_panelIndex - 1].Hide();
            // Has to follow the setting of ArtefactInfo, which puts the general picture of the
            // kind on the card; here the artefact's own picture replaces it and its name is fixed.
            if (!IsNew) (ChangeArtParamsPanel.ArtName, ChangeArtParamsPanel.Picture) = (SelectArtPanel.SelectedName ?? "", this.Resolve<AtlasUtils>().GetThingSprite(SelectArtPanel.SelectedThing.Image));
        }
        PreviousStepButton.Usable = true;
        Panels[_panelIndex].Show();
        // The panel may have reported its state before it was shown, so the button is set from the
        // stored value.
        OnPanelReady(Panels[_panelIndex].IsReady);
        UpdateCaption();
    }

    /// <summary>Enables the buttons again after the question about the price.</summary>
    public void EnableButtons() => NextStepButton.Usable = PreviousStepButton.Usable = true;

    public void Finish() => WizardCompletedEvent?.Invoke();

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(int operation)
    {
        // Comes first because IsNew, which picks the panel below, reads it.
        Operation = operation;
        (Panels[0], Panels[1]) = (IsNew ? SelectThingSubtypePanel : SelectArtPanel, ChangeArtParamsPanel);
        foreach (var panel in Panels) panel.PanelReadyEvent += OnPanelReady;
        NextStepButton.Clicked += OnNextButtonClick;
        PreviousStepButton.Clicked += OnPreviousButtonClick;
    }

    protected override Button? MainButton => NextStepButton;

    private void OnPanelReady(bool ready)
    {
        NextStepButton.Usable = ready;
        // Clicking another artefact reports ready again, and this brings its name into the
        // caption. For a new artefact the first caption names nothing, so it needs no update.
        if (ready && _panelIndex == 0 && !IsNew) UpdateCaption();
    }

    private void OnNextButtonClick()
    {
        // The index stays at 0 here, so if no answer comes the player can simply press again.
        if (_panelIndex == 0) RequestArtInfoEvent?.Invoke();
        else if (IsNew && ArtName.Length < TextLimits.ShortestArtefactName) Stage.ShowErrorNotification("dialogs.artworkshop.wrongname");
        else
        {
            // Disabled before the event is raised; the other way round, an EnableButtons called
            // from a handler would be undone at once.
            NextStepButton.Usable = PreviousStepButton.Usable = false;
            Finish();
        }
    }

    private void OnPreviousButtonClick()
    {
        // Hides the current panel, then steps back. The index can't fall below 0, because the
        // button is hidden on the first step.
        Panels[_panelIndex--].Hide();
        ShowCurrentPanel();
        NextStepButton.Usable = true;
    }

    private void UpdateCaption()
    {
        const string texts = "dialogs.artworkshop.";
        // The same crossing as in the texts of the price question: reforging reads "update",
        // upgrading reads "upgrade".
        var change = Operation == ArtefactConsts.OPERATION_RESHOE_ART ? "update" : "upgrade";
        // An artefact that exists keeps the caption of the first step, which already names it.
        if (_panelIndex != 0 && !IsNew) return;
        // The last case is left to the second step of a new artefact: the name of its kind, its
        // level, such as 10, and the word for level.
        CaptionText.Text = (_panelIndex, IsNew, SelectArtPanel.SelectedName) switch
        {
            (0, true, _) => this.Text(texts + "create.caption"),
            (0, false, null) => this.Text($"{texts}{change}.caption"),
            (0, false, var name) => $"{this.Text($"{texts}{change}_selected.caption")} {Markup.Escape(name!)}",
            _ => $"{this.Text($"thingsubtypes.thingsubtype{ThingSubtypeInventory}.name")} {SelectedLevel} {this.Text("declination.level._1")}",
        };
    }
}
