using Ostrel.Client.Combat;
using Ostrel.Client.Things;
using Ostrel.Client.Travel;
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>
/// Finds what the first steps speak about, by the names that other features give their objects, and locks what has to wait. What is
/// not there is null, and can't be locked.
/// </summary>
public static class TutorialInterface
{
    private const int BreakDodge = 9;

    /// <summary>What an arrow of this kind points at. The cell of the first fight is no object.</summary>
    public static SceneObject? GetArrowTarget(this Stage stage, EHelperArrowType type) => type switch
    {
        EHelperArrowType.TargetFighter => stage.Fight()?.GetTargetCharacter()?.GameObject,
        EHelperArrowType.AttackButton => stage.FightView()?.CombatCommandPanel.AttackButton.Object,
        EHelperArrowType.EndPhaseButton => stage.FightView()?.EndPhaseButton.EndButton.Object,
        EHelperArrowType.DodgesButton => stage.FightView()?.CombatCommandPanel.DodgesButton.Object,
        EHelperArrowType.BreakDodge => stage.GetBreakDodgeButton()?.Object,
        EHelperArrowType.ConfirmDialogButtonConfirm => stage.FightView()?.ConfirmActionDialog.ConfirmButton.Object,
        EHelperArrowType.BlackSmith_3D => stage.Find("blacksmith"),
        EHelperArrowType.MagicTower_3D => stage.Find("magic_tower"),
        EHelperArrowType.UndergroundGate_3D => stage.Find("undergroundGate_l"),
        EHelperArrowType.Sergeant_3D => stage.Find("ribb"),
        EHelperArrowType.UndergroundSkeleton_3D => stage.GetUndergroundVertex(TutorialManager.SkeletonVertexId),
        EHelperArrowType.UndergroundExit_3D => stage.GetUndergroundVertex(TutorialManager.UndergroundExitVertexId),
        EHelperArrowType.ScoutingDialogAttackButton => stage.Find<ScoutingDialog>()?.AttackButton.Object,
        EHelperArrowType.Npc => stage.FindBottomPanelButton(EObjectType.Npc)?.Object,
        EHelperArrowType.RepairAllThings => stage.FindBottomPanelButton(EObjectType.RepairAllThings)?.Object,
        EHelperArrowType.LocationExitButton => stage.GetLocationExitButton()?.Child("Button"),
        EHelperArrowType.LoveArrowsForwardButton => stage.ResolveController<QuestController>()?.QuestDialog?.GetQuestForwardButton()?.Object,
        EHelperArrowType.ZairaFace => stage.GetFace(TutorialManager.LoveArrowsQuestId)?.Object,
        EHelperArrowType.TorvaldFace => stage.GetFace(TutorialManager.BoneFlour)?.Object,
        EHelperArrowType.Inventory => stage.GetInventoryMenuButton()?.Object,
        EHelperArrowType.Amulet => stage.GetAmulet(),
        EHelperArrowType.PutOnThingButton => stage.Find(nameof(EThingActionButton.DRESS)),
        EHelperArrowType.SkillsTabButton => UserMenuPanelContentWindow.Instance?.Object.GetInTree<TabPanel>()?.GetTab((int)EUserMenuTabs.Skills),
        EHelperArrowType.ClassSkills => stage.Find<UserMenuSkillPanelContent>()?.Object.Child("Sections")?.Child($"Section{(int)ESkillTab.LeftClass}"),
        _ => null,
    };

    /// <summary>The fight in which the player stands, or null.</summary>
    public static CombatData? Fight(this Stage stage) => stage.Resolve<IUserData>().Combat();
    public static CombatInterfaceView? FightView(this Stage stage) => (stage.Location() as CombatLocationView)?.Interface;

    /// <summary>The cell to which the first fight leads the hero.</summary>
    public static Cell? GetTargetCell(this Stage stage) => stage.Fight()?.GetTargetCell(stage.Resolve<IUserData>().UserInfo!);

    /// <summary>The button of a person or feature. All others in the panel are locked until <see cref="EnableBottomPanelButtons"/>.</summary>
    /// <param name="instead">The text that a click on a locked button shows.</param>
    public static Button? GetBottomPanelButton(this Stage stage, EObjectType bottomType, string instead)
    {
        foreach (var button in stage.BottomPanelButtons()) Enable(button.Button, button.ObjectType == bottomType, instead);
        return stage.FindBottomPanelButton(bottomType);
    }

    public static void EnableBottomPanelButtons(this Stage stage, bool enable, string instead = "")
    {
        foreach (var button in stage.BottomPanelButtons()) Enable(button.Button, enable, instead);
    }

    /// <summary>The way out of the place.</summary>
    public static void EnableReturnButton(this Stage stage, bool enable, string instead = "")
    {
        if (stage.GetLocationExitButton()?.Child("Button")?.Get<Button>() is { } button) Enable(button, enable, instead);
    }

    public static SceneObject? GetLocationExitButton(this Stage stage) => stage.Find(BottomPanel.ReturnButton);
    public static Button? GetInventoryMenuButton(this Stage stage) => stage.Location()?.LeftBottomMenuScript?.InventoryMenuButton;

    /// <summary>The face of a quest in the upper corner.</summary>
    public static NpcFaceWidget? GetFace(this Stage stage, int questId) =>
        stage.Find("NpcFacesContainer")?.Children.Select(static face => face.Get<NpcFaceWidget>()).FirstOrDefault(face => face?.Data?.FaceMessage.QuestId == questId);

    /// <summary>The answer that takes a quest or hands it in; it comes first.</summary>
    public static Button? GetQuestForwardButton(this QuestDialog dialog) =>
        dialog.GetActiveQuestForwardWidgetManager()?.Widgets.FirstOrDefault(static answer => answer.Data.ForwardType == (int)EForwardType.FORWARD_QUEST)?.Button;

    public static Grid<InventoryThingTabContentDto>? GetInventoryGrid(this Stage stage) =>
        UserMenuPanelContentWindow.Instance?.Object.GetInTree<InventoryPanelContent>()?.Object.GetInTree<Grid<InventoryThingTabContentDto>>();

    public static bool IsNecklace(InventoryThingTabContentDto thing) => thing.SubType == EThingSubType.NECKLACE;

    private static SceneObject? GetAmulet(this Stage stage)
    {
        if (stage.GetInventoryGrid() is not { DataProvider: { } things } grid || things.Content.Find(IsNecklace) is not { } amulet) return null;
        grid.Reveal(amulet);
        return grid.ItemRenderers.FirstOrDefault(cell => cell.Data == amulet)?.Object;
    }

    private static SubMenuButton? GetBreakDodgeButton(this Stage stage)
    {
        List<SubMenuButton> moves = [];
        stage.Find<SectorSelector>()?.Object.GetAllInTree(moves);
        return moves.Find(static move => move.View.Id == BreakDodge);
    }

    /// <summary>Whether the taught trick waits for a yes, and not something else.</summary>
    public static bool IsBreakDodgeAsked(this Stage stage) =>
        stage.ResolveController<ConfirmActionDialogController>()?.Asked is { QuickButtonType: EQuickButtonType.DODGE, Id: BreakDodge };

    private static SceneObject? GetUndergroundVertex(this Stage stage, int vertex) =>
        stage.ResolveController<GlobalMapController>()?.Vertices.FirstOrDefault(place => place?.Id == vertex && place.State != EGlobalMapVertexState.Closed)?.VertexGameObject;

    public static Button? FindBottomPanelButton(this Stage stage, EObjectType type) => stage.BottomPanelButtons().LastOrDefault(button => button.ObjectType == type)?.Button;

    private static IEnumerable<BottomPanelButton> BottomPanelButtons(this Stage stage) =>
        stage.Find("GeneralButtonsPanel")?.Children.Select(static button => button.Get<BottomPanelButton>()).OfType<BottomPanelButton>() ?? [];

    private static void Enable(Button button, bool enable, string instead)
    {
        if (enable) StepLock.Unlock(button);
        else StepLock.Lock(button, instead);
    }
}
