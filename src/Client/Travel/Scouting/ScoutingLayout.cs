/*
 * Builds the scouting dialog and hands its parts to the properties that the dialog works with
 * later. Build stacks the figures, the two sides, the danger panel, the gains and the button in
 * one column. Texts, pictures and rows stay empty here: InitializeDialog fills them, and hides
 * what a mere look at a place doesn't need.
 */
namespace Ostrel.Client.Travel;

public static class ScoutingLayout
{
    private const float Width = 840, Medal = 100, StageHeight = 262, ButtonWidth = 300, ButtonHeight = 54, LootHeight = 76;
    internal const float FriendSize = 38;

    public static ScoutingDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<ScoutingDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window("").Grow();
        frame.Object.Rect().Middle(Width, 0);
        (dialog.DialogWindow, dialog.CloseButton, dialog.HeaderCaptionText) = (frame.Object, frame.Close, frame.Title);
        // Has no picture yet; InitializeDialog sets the sprite of the header.
        dialog.CaptionImage = frame.Crown(null, Medal, "CaptionImage");
        var window = frame.Inside;
        window.Get<Column>()!.Spacing = 11;
        dialog.Figures = window.Build("Figures", ScoutingStage.Build);
        dialog.Figures.Object.Add<LayoutItem>().PreferredHeight = StageHeight;
        var sides = window.Add("Sides");
        sides.Add<Row>().AlignX = AlignX.Middle;
        sides.ComeAfterButtons();
        dialog.Hero = sides.Build("Hero", ScoutingWidget.Build);
        dialog.Friends = sides.Add("Friends");
        (dialog.Friends.Add<Row>().AlignY, dialog.Friends.Get<Row>()!.Padding) = (AlignY.Middle, new(4, 0));
        dialog.Between = sides.Add("Between");
        // Takes the width that is left over, which pushes the hero and his friends to one side and
        // the foes to the other. When the dialog is only for viewing, this gap is hidden along
        // with the hero, and the row's middle alignment centres those who live there.
        dialog.Between.Add<LayoutItem>().ShareOfWidth = 1;
        var rows = sides.Add("Widgets");
        rows.Add<Row>().Spacing = skin.Gap;
        dialog.ScoutingWidgetManager = rows.Add<ScoutingWidgetManager>();
        // The manager builds its widgets with the same method as the hero's, so both sides look
        // alike. It has to be set before InitializeDialog adds the rows.
        dialog.ScoutingWidgetManager.WidgetPrefab = ScoutingWidget.Build;
        dialog.Danger = window.Build("DangerPanel", DangerPanel.Build);
        AddGains(dialog, window);
        AddButton(dialog, window);
        return dialog;
    }

    private static void AddGains(ScoutingDialog dialog, SceneObject window)
    {
        const float rewards = 190;
        var skin = window.Skin();
        var gains = window.Add("Gains");
        gains.Add<Row>().Spacing = skin.Wide;
        gains.ComeAfterButtons();
        dialog.RewardPanel = gains.Section("RewardPanel", "gui.scoutingdialog.rewardscaption");
        dialog.RewardPanel.Add<LayoutItem>().PreferredWidth = rewards;
        var letters = skin.Letters("number").At(21);
        dialog.Exp = dialog.RewardPanel.Build("Exp", one => one.Amount<DialogPrice>(letters.In(skin.Gold)));
        dialog.Cash = dialog.RewardPanel.Build("Cash", one => one.Amount<DialogPrice>(letters.In(skin.Ivory)));
        dialog.LootPanel = gains.Section("LootRewardPanel", "gui.scoutingdialog.lootcaption");
        // The rewards keep their fixed width and the loot gets the rest. The two panels are
        // switched separately: loot also shows without an attack, but not when there is none.
        dialog.LootPanel.Add<LayoutItem>().ShareOfWidth = 1;
        var items = dialog.LootPanel.Add("Items");
        items.Add<LayoutItem>().PreferredHeight = LootHeight;
        items.Add<Row>().Spacing = skin.Gap;
        dialog.Items = items.Add<LootWidgetManager>();
        dialog.Items.WidgetPrefab = LootWidget.Build;
    }

    private static void AddButton(ScoutingDialog dialog, SceneObject window)
    {
        var line = window.Add("Buttons");
        line.Add<LayoutItem>().PreferredHeight = ButtonHeight;
        // The caption depends on the purpose, attack or close, and is written by InitializeDialog.
        dialog.AttackButton = line.BigButton("", name: "AttackButton");
        dialog.AttackButton.Rect().Middle(ButtonWidth, ButtonHeight);
    }
}
