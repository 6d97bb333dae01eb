/*
 * Shows the professions page: section buttons on top, the list of the open group at the left and
 * the detail sheet beside it. The page holds no profession data and works by question and answer.
 * Opening a section raises an event whose listener calls UpdateView, which selects the first row;
 * that raises another event, answered with ShowProfessionDetail. The listeners therefore have to
 * be attached before the first list is shown. Presses on the sheet's buttons are passed on with
 * the profession and the action.
 */
namespace Ostrel.Client.Things;

/// <summary>A group of professions, as the server numbers them.</summary>
public enum EUserMenuProfessionSelectionButton { SURVIVAL = 1, LOOT, CRAFT, OTHER }

/// <summary>
/// The hero's professions in four groups. It asks for the details of the chosen one, and tells which button was pressed for it.
/// </summary>
public sealed class UserMenuProfessionsPanelContent : BaseContentPanel
{
    private const float ListWidth = 430;

    /// <summary>
    /// 0 until a profession has been selected for the first time.
    /// </summary>
    private int _selectedProfession;
    private SectionButtons _sections = null!;
    private SceneObject _rootForProfessions = null!;
    private DetailSheet _sheet = null!;
    private ProfessionListWidgetManager _professionListWidgetManager = null!;
    private ProfessionDetailWidgetManager _professionDetailWidgetManager = null!;

    /// <summary>Another group was opened. A listener shows its list with <see cref="UpdateView"/>.</summary>
    public event Action<EUserMenuProfessionSelectionButton>? OnSelectedGroupSelectorButton;

    /// <summary>Answer with <see cref="ShowProfessionDetail"/>.</summary>
    public event Action<int>? OnProfessionSelected;
    public event Action<EAbility, EProfessionDetailViewButton>? OnProfessionActionButtonClick;

    /// <summary>
    /// Reads as 0 while no section is open, though the enum has no such member. Assigning a number
    /// without a section throws, because the buttons are looked up by key.
    /// </summary>
    public EUserMenuProfessionSelectionButton CurrentButton { get => (EUserMenuProfessionSelectionButton)_sections.Current; set => _sections.Current = (int)value; }

    /// <summary>Choosing one again asks for its details again.</summary>
    public int SelectedProfession
    {
        get => _selectedProfession;
        set
        {
            _selectedProfession = value;
            // Goes over all rows, so the mark leaves the old row in the same pass that sets the
            // new one.
            foreach (var row in _professionListWidgetManager.Widgets) row.IsSelected = row.Id == value;
            OnProfessionSelected?.Invoke(value);
        }
    }

    public static UserMenuProfessionsPanelContent Build(SceneObject on)
    {
        var below = SectionButtons.Height + on.Skin().Space;
        var panel = on.Add<UserMenuProfessionsPanelContent>();
        panel._sections = on.Build("Sections", SectionButtons.Build);
        panel._sections.Rect().AlongTop(SectionButtons.Height);
        // Fills panel._sections, so it can't come before the field is set.
        panel.AddSections();
        // Anchors from (0, 0) to (0, 1) pin the list to the left edge over the full height. The
        // offsets then make it 430 wide and lower its top to leave room for the sections.
        panel._rootForProfessions = on.Surface("well", "RootForProfessions");
        (panel._rootForProfessions.Rect().AnchorMin, panel._rootForProfessions.Rect().AnchorMax) = (Vector2.Zero, new(0, 1));
        (panel._rootForProfessions.Rect().OffsetMin, panel._rootForProfessions.Rect().OffsetMax) = (Vector2.Zero, new(ListWidth, -below));
        var list = panel._rootForProfessions.Add("ProfessionList");
        list.Rect().Fill(10);
        list.Add<Column>().Spacing = 4;
        panel._professionListWidgetManager = list.Add<ProfessionListWidgetManager>();
        // An instance method, unlike the builder of the level rows below, because a click on a row
        // has to reach this panel's selection.
        panel._professionListWidgetManager.WidgetPrefab = panel.BuildRow;
        panel._sheet = on.Build("ProfessionDetailPanel", DetailSheet.Build);
        panel._sheet.Rect().Fill(new Edges(ListWidth + on.Skin().Space, below, 0, 0));
        panel._professionDetailWidgetManager = panel._sheet.List.Add<ProfessionDetailWidgetManager>();
        panel._professionDetailWidgetManager.WidgetPrefab = ProfessionDetailWidgetItem.Build;
        return panel;
    }

    /// <summary>Shows a group, and chooses its first profession.</summary>
    public void UpdateView(IReadOnlyList<ProfessionDescriptionData> items)
    {
        HideLoadingIndicator();
        _professionListWidgetManager.Clear();
        _professionListWidgetManager.AddItems(items);
        // Comes before the selection, whose listener may hide the sheet again by answering with
        // null. The other way round, an empty sheet would be reopened.
        _sheet.Object.Active = items.Count > 0;
        if (items.Count > 0) SelectedProfession = items[0].Id;
    }

    /// <summary>Shows the new data of one profession in the list.</summary>
    public void UpdateProfession(ProfessionDescriptionData data) => _professionListWidgetManager.FindById(data.Id)?.Initialize(data);

    /// <summary>Null hides the sheet: there is nothing to say.</summary>
    public void ShowProfessionDetail(ProfessionDetailViewDTO? detail)
    {
        // Runs for null as well, so the levels of the last profession don't stay behind in the
        // hidden sheet.
        _professionDetailWidgetManager.Clear();
        _sheet.Object.Active = detail is not null;
        if (detail is null) return;
        _sheet.Show(this.Resolve<AtlasUtils>().GetProfessionIcon((int)detail.Ability), this.Resolve<ResourceStrings>().GetProfessionName(detail.Ability),
            this.Text($"professions.id{(int)detail.Ability}.description"));
        _professionDetailWidgetManager.AddItems(detail.Items);
        foreach (var button in detail.Buttons.Reverse()) AddButton(detail.Ability, button); // the main one, which comes first, stands at the right
        _sheet.ShowReason(detail.DisableButtonDescription);
    }

    protected override void OnStarted()
    {
        // The list may have been filled before the start. Nothing would then take the indicator
        // away until the next UpdateView, so it is shown for an empty list alone.
        if (_professionListWidgetManager.Count == 0) ShowLoadingIndicator(_rootForProfessions);
    }

    private void AddSections()
    {
        (string Name, string Picture)[] groups = [("survival", "prof_survival"), ("loot", "prof_loot"), ("craft", "prof_craft"), ("other", "prof_clan")];
        // The index plus one has to match EUserMenuProfessionSelectionButton: "survival" is 0 + 1
        // = SURVIVAL and "other" is 3 + 1 = OTHER. Reorder the array and the enum together.
        foreach (var (i, group) in groups.Index())
            _sections.Add(i + 1, this.Text($"messages.usermenu.professions.categories.{group.Name}"), this.Resolve<AtlasUtils>().GetClassAtlasSprite(group.Picture));
        _sections.Chosen += group => OnSelectedGroupSelectorButton?.Invoke((EUserMenuProfessionSelectionButton)group);
    }

    private InventoryProfessionsIconWithDescriptionAndProgress BuildRow(SceneObject on)
    {
        var row = InventoryProfessionsIconWithDescriptionAndProgress.Build(on);
        // Goes through the property and not the field, so that a click marks the row and asks for
        // the details.
        row.Clicked += id => SelectedProfession = id;
        return row;
    }

    private void AddButton(EAbility ability, EProfessionDetailViewButton action)
    {
        // A disabled button looks up the same text and role as its usable twin. The last arm takes
        // both Upgrade values, and would also take any value added to the enum later.
        var (text, role) = action switch
        {
            EProfessionDetailViewButton.Dissmiss => ("dissmiss", Role.Danger),
            EProfessionDetailViewButton.Learn or EProfessionDetailViewButton.LearnDisable => ("learn", Role.Primary),
            _ => ("upgrade", Role.Primary),
        };
        var button = _sheet.AddAction($"messages.usermenu.professions.actions.{text}", role, $"{action}");
        button.Usable = action is not (EProfessionDetailViewButton.LearnDisable or EProfessionDetailViewButton.UpgradeDisable);
        // Keeps the profession the button was made for, so a press doesn't depend on what is
        // selected by then.
        button.Clicked += () => OnProfessionActionButtonClick?.Invoke(ability, action);
    }
}
