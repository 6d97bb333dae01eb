using Ostrel.Client.World;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Quests;

/// <summary>
/// Finds what the first steps speak about, by the names that other features give their objects, and locks what has to wait. What is
/// not there is null, and can't be locked.
/// </summary>
public static class TutorialInterface
{
    /// <summary>The key of a person or feature. All others in the panel are locked until <see cref="EnableBottomPanelButtons"/>.</summary>
    /// <param name="instead">What whoever presses them is told.</param>
    public static Button? GetBottomPanelButton(this Stage stage, EObjectType bottomType, string instead)
    {
        Button? found = null;
        foreach (var key in stage.BottomPanelButtons())
        {
            Enable(key.Button, key.ObjectType == bottomType, instead);
            if (key.ObjectType == bottomType) found = key.Button;
        }
        return found;
    }

    public static void EnableBottomPanelButtons(this Stage stage, bool enable, string instead = "")
    {
        foreach (var key in stage.BottomPanelButtons()) Enable(key.Button, enable, instead);
    }

    /// <summary>The way out of the place.</summary>
    public static void EnableReturnButton(this Stage stage, bool enable, string instead = "")
    {
        if (stage.GetLocationExitButton()?.Child("Button")?.Get<Button>() is { } key) Enable(key, enable, instead);
    }

    public static SceneObject? GetLocationExitButton(this Stage stage) => stage.Find(BottomPanel.ReturnButton);
    public static Button? GetInventoryMenuButton(this Stage stage) => stage.Location()?.LeftBottomMenuScript?.InventoryMenuButton;

    /// <summary>The face of a quest in the upper corner.</summary>
    public static NpcFaceWidget? GetFace(this Stage stage, int questId) =>
        stage.Find("NpcFacesContainer")?.Children.Select(static face => face.Get<NpcFaceWidget>()).FirstOrDefault(face => face?.Data?.FaceMessage.QuestId == questId);

    /// <summary>The answer with this id, or else the first one.</summary>
    public static Button? GetQuestForwardButton(this QuestDialog dialog, int questId) =>
        dialog.GetActiveQuestForwardWidgetManager() is { Count: > 0 } answers ? (answers.FindById(questId) ?? answers.Widgets[0]).Button : null;

    private static IEnumerable<BottomPanelButton> BottomPanelButtons(this Stage stage) =>
        stage.Find("GeneralButtonsPanel")?.Children.Select(static key => key.Get<BottomPanelButton>()).OfType<BottomPanelButton>() ?? [];

    private static void Enable(Button key, bool enable, string instead)
    {
        if (enable) StepLock.Unlock(key);
        else StepLock.Lock(key, instead);
    }
}
