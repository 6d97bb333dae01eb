/*
 * Shows the skills as a list or tree at the left and the levels of the chosen one at the right.
 * Init stores the server's answer and FillPage draws it. Choosing a section or an icon ends in
 * Select, which raises SkillDetailsRequestEvent; the reply comes back through SetSkillDetails,
 * which offers an upgrade or gives the reason against it. The panel sends nothing itself, it only
 * raises events. Init has to come before the first details, because they are judged by _message.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// The hero's skills: those of all classes, the two ways of his class, and the elite ones. It asks for what each level
/// of the chosen skill brings, and tells when one is to be learned.
/// </summary>
public sealed class UserMenuSkillPanelContent : BaseContentPanel
{
    private const float ListWidth = 430, ResetWidth = 150;

    private readonly List<SkillIconWithDescription> _icons = [];
    private SectionButtons _sections = null!;
    private Button _reset = null!;
    private SceneObject _list = null!;
    private DetailSheet _sheet = null!;
    private SkillDetailWidgetManager _details = null!;
    /// <summary>
    /// Null until the first Init. FillPage does nothing before that, and OnStarted takes it as the
    /// sign to show the loading indicator.
    /// </summary>
    private UserAvailableMasteryResponseMessage? _message;
    /// <summary>
    /// Null on the general page, which is a plain list without links; set on the other three.
    /// </summary>
    private SkillTree? _tree;
    /// <summary>
    /// The tab for which the list was last built, so that FillPage can tell a change of tab from a
    /// mere change of data.
    /// </summary>
    private ESkillTab _shown;
    private int? _selectedSkillId;

    public event Action<int>? SkillDetailsRequestEvent, UpgradeSkillEvent;
    public event Action? ResetSkillsEvent;

    public ESkillTab SelectedTab { get => (ESkillTab)_sections.Current; set => _sections.Current = (int)value; }

    private IUserData User => this.Resolve<IUserData>();
    private ERPGClass Class => User.UserInfo!.RpgClass;

    public static UserMenuSkillPanelContent Build(SceneObject on)
    {
        var panel = on.Add<UserMenuSkillPanelContent>();
        panel._sections = on.Build("Sections", SectionButtons.Build);
        panel._sections.Rect().AlongTop(SectionButtons.Height, right: ResetWidth + on.Skin().Space);
        // Needs _sections, and reads the hero's class for texts and icons, so the user info must
        // be known before the panel is built.
        panel.AddSections();
        var reset = on.Button(on.Stage.Text("messages.usermenu.skills.reset"), Role.Danger, name: "ResetButton");
        reset.Rect().UpperRight(0, (SectionButtons.Height - on.Skin().ButtonHeight) / 2, ResetWidth, on.Skin().ButtonHeight);
        reset.Clicked += () => panel.ResetSkillsEvent?.Invoke();
        panel._reset = reset;
        var below = SectionButtons.Height + on.Skin().Space;
        panel._list = on.Surface("well", "List");
        // Pinned to the lower left corner with its width first; the next assignment stretches it
        // upwards until just below the section buttons.
        panel._list.Rect().At(new(0, 0), Vector2.Zero, ListWidth, 0);
        (panel._list.Rect().AnchorMax, panel._list.Rect().OffsetMax) = (new(0, 1), new(ListWidth, -below));
        panel._sheet = on.Build("Details", DetailSheet.Build);
        panel._sheet.Rect().Fill(new Edges(ListWidth + on.Skin().Space, below, 0, 0));
        panel._details = panel._sheet.List.Add<SkillDetailWidgetManager>();
        panel._details.WidgetPrefab = SkillDetailWidget.Build;
        return panel;
    }

    /// <summary>The hero's skills, at first and after each change. The chosen one stays chosen.</summary>
    public void Init(UserAvailableMasteryResponseMessage message)
    {
        _message = message;
        HideLoadingIndicator();
        // Elite skills do not count here: a mage who has learned only skill 91 finds the button
        // disabled, with a hint that says why.
        _reset.Usable = message.ClassMasteries.Exists(one => !SkillTrees.Of(Class, ESkillTab.Elite).Contains(one.SkillId));
        _reset.Object.Explain(_reset.Usable ? null : "messages.usermenu.skills.nothing_learned");
        // Setting the tab is relied on to raise Chosen, whose handler fills the page, so only the
        // other branch calls FillPage itself.
        if (SelectedTab == ESkillTab.Unselected) SelectedTab = ESkillTab.General;
        else FillPage();
    }

    /// <summary>What the levels of the chosen skill bring, beginning with the one that he has.</summary>
    public void SetSkillDetails(DynamicHintListResponseMessage list)
    {
        // An empty list passes this check, as it holds no hint for another skill.
        if (list.Hints.Exists(hint => hint.Request?.Id != _selectedSkillId)) return; // another one was chosen meanwhile
        _details.Clear();
        _details.AddItems(list.Hints);
        var studied = _message!.Masteries.Concat(_message.ClassMasteries).FirstOrDefault(one => one.SkillId == _selectedSkillId);
        // The hints begin with the hero's own level if he has the skill, so only the first widget
        // can be marked, and none for a skill not yet learned.
        foreach (var (i, widget) in _details.Widgets.Index()) widget.IsReached = i == 0 && studied is not null;
        _sheet.ClearActions();
        if (SelectedTab == ESkillTab.General) return;
        // A single hint for a learned skill is his present level with no next one after it, which
        // means mastered.
        if (studied is not null && list.Hints.Count == 1) _sheet.ShowReason(this.Text("messages.usermenu.skills.mastered"), isRefusal: false);
        else if (_message.AvailableClassMasteries.Exists(one => one.SkillId == _selectedSkillId)) AddUpgradeButton(studied);
        else _sheet.ShowReason(WhyLocked());
    }

    protected override void OnStarted()
    {
        // The answer may come before the start. An indicator shown then would stay until the next
        // Init.
        if (_message is null) ShowLoadingIndicator(_list);
    }

    private void AddSections()
    {
        // The text keys go in pairs, two for each class in the numeric order of ERPGClass: a class
        // with the value 1 gets 45 for its left way and 46 for its right one.
        const int firstPathHint = 43;
        var (atlases, paths) = (this.Resolve<AtlasUtils>(), this.Resolve<AtlasUtils>().GetSubclassIcons(Class));
        _sections.Add((int)ESkillTab.General, this.Text("messages.usermenu.skills.general"), atlases.GetGenericSkillsIcon());
        foreach (var (way, tab) in ((ESkillTab[])[ESkillTab.LeftClass, ESkillTab.RightClass]).Index())
            _sections.Add((int)tab, this.Text($"tooltip.buttons.{firstPathHint + 2 * (int)Class + way}"), paths[way], this.Text("messages.usermenu.skills.class"));
        _sections.Add((int)ESkillTab.Elite, this.Text("messages.usermenu.skills.elite"), atlases.GetBigClassIcon(Class, enabled: true));
        _sections.Chosen += _ =>
        {
            // The old choice belongs to the page being left. With null, FillPage chooses the first
            // icon of the new page.
            _selectedSkillId = null;
            FillPage();
        };
    }

    private void FillPage()
    {
        if (_message is null) return;
        // The nodes of a tree stay the same, so new data only refills them. The general list is
        // built anew each time, since its rows come from the message.
        if (_shown != SelectedTab || SelectedTab == ESkillTab.General) RebuildList();
        _shown = SelectedTab;
        if (_tree is not null) FillTree(_tree);
        // Comes after FillTree, which gives the nodes their skills. It runs even if the choice is
        // unchanged, so that each new message also asks for fresh details and renews the upgrade
        // button.
        Select(_selectedSkillId ?? _icons.FirstOrDefault()?.Id);
    }

    private void RebuildList()
    {
        // Objects, icons and tree go together; otherwise Select and FillPage would still work on
        // nodes that have been removed.
        _list.Empty();
        _icons.Clear();
        _tree = null;
        var page = _list.Add("Page");
        page.Rect().Fill(10);
        if (SelectedTab == ESkillTab.General) FillGeneral(page);
        else
        {
            _tree = SelectedTab == ESkillTab.Elite ? page.Build("Tree", SkillTree.BuildElite) : page.Build("Tree", SkillTree.BuildClass);
            _tree.Rect().Fill();
            foreach (var node in _tree.Nodes) Register(node);
        }
    }

    private void FillGeneral(SceneObject page)
    {
        const float rowHeight = 60; // seven fit into the list, which is the most that a hero can have
        page.Add<Column>().Spacing = 3;
        foreach (var mastery in _message!.Masteries)
        {
            var row = page.Build("Skill", SkillIconWithDescription.BuildRow);
            row.Initialize(DataOf(mastery.SkillId, mastery.SkillLevel, withLevel: true));
            row.Object.Need<LayoutItem>().PreferredHeight = rowHeight;
            Register(row);
        }
    }

    private void FillTree(SkillTree tree)
    {
        // The index i joins skill and node. Link i - 1 ends at node i, so node 0 has none.
        foreach (var (i, skill) in SkillTrees.Of(Class, SelectedTab).Index())
        {
            var studied = _message!.ClassMasteries.Find(one => one.SkillId == skill);
            var isOpen = studied is not null || _message.AvailableClassMasteries.Exists(one => one.SkillId == skill);
            tree.Nodes[i].Initialize(DataOf(skill, studied?.SkillLevel ?? 0, withLevel: false));
            tree.Nodes[i].SetReachable(isOpen);
            if (i > 0) tree.Links[i - 1].Colour = studied is not null ? Colour.White : new(0.25f, 0.28f, 0.34f);
        }
        // Elite skills are paid for with trophies, so this caption follows the purse; the class
        // trees show the free points from the message.
        if (SelectedTab == ESkillTab.Elite) PurseWatch.Follow(tree.FreeSkillsCaption.Object, purse => tree.FreeSkillsCaption.Text = $"{this.Text("messages.usermenu.skills.trophy")} {purse.Trophy}");
        else tree.FreeSkillsCaption.Text = $"{this.Text("messages.usermenu.skills.freeskills")} {_message!.FreeClassSkills}";
    }

    private IconWithDescriptionData DataOf(int skill, int level, bool withLevel)
    {
        var texts = this.Resolve<ResourceStrings>();
        var name = texts.GetSkillName(skill);
        if (withLevel) name += $" ({texts.GetMasteryLevelName(level)})";
        return new(skill, this.Resolve<AtlasUtils>().GetSquareSkillIcon(skill), level, ForceShowCounter: true, name);
    }

    private void Register(SkillIconWithDescription icon)
    {
        icon.Clicked += id => Select(id);
        _icons.Add(icon);
    }

    private void Select(int? skillId)
    {
        _selectedSkillId = skillId;
        foreach (var icon in _icons) icon.IsSelected = icon.Id == skillId;
        // Emptied at once, so that the levels of the previous skill do not stand under the new
        // name while the answer is on its way.
        _details.Clear();
        if (skillId is not { } skill) return;
        _sheet.Show(this.Resolve<AtlasUtils>().GetSquareSkillIcon(skill), this.Resolve<ResourceStrings>().GetSkillName(skill));
        SkillDetailsRequestEvent?.Invoke(skill);
    }

    /// <summary>Either another skill comes first, or the whole tree is still closed. Null when only the server knows the reason.</summary>
    private string? WhyLocked()
    {
        var skills = SkillTrees.Of(Class, SelectedTab);
        // One skill of this tree that is learned or can be learned is enough to count the tree as
        // open.
        var isTreeOpen = _message!.AvailableClassMasteries.Concat(_message.ClassMasteries).Any(one => skills.Contains(one.SkillId));
        if (!isTreeOpen) return this.Text("messages.usermenu.skills.too_early");
        // Goes from the chosen skill to its index, to the index of the node before it, and back to
        // a skill. For a mage's left way, skill 43 is at index 4, the node before it is 1, and
        // that is skill 40.
        var first = skills[_tree!.Before(skills.Index().First(one => one.Item == _selectedSkillId).Index)];
        // The top node names itself as the one before it, so it is treated as known rather than as
        // waiting for itself.
        var isKnown = first == _selectedSkillId || _message.ClassMasteries.Exists(one => one.SkillId == first);
        return isKnown ? null : this.Text("messages.usermenu.skills.closed", this.Resolve<ResourceStrings>().GetSkillName(first));
    }

    private void AddUpgradeButton(UserMasteryMessage? studied)
    {
        // The level to be reached is also the number of free points needed: 1 for a new class
        // skill, 3 for one at level 2. Elite skills need a trophy at any level.
        var (isElite, needed) = (SelectedTab == ESkillTab.Elite, (studied?.SkillLevel ?? 0) + 1);
        var button = _sheet.AddAction(studied is null ? "messages.usermenu.skills.learn" : "messages.usermenu.skills.upgrade", Role.Primary, "UpgradeButton");
        button.Usable = isElite ? User.Cash.Trophy > 0 : _message!.FreeClassSkills >= needed;
        _sheet.ShowReason(isElite ? this.Text("messages.usermenu.skills.no_trophies") : this.Text("messages.usermenu.skills.few_points", needed), isRefusal: !button.Usable);
        button.Clicked += () =>
        {
            button.Usable = false; // until the world has told what has been learned
            UpgradeSkillEvent?.Invoke(_selectedSkillId!.Value);
        };
    }
}
