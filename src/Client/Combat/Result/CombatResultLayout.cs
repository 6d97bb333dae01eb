/*
 * Builds the dialog that ends a fight: a stage with fighters on the left, and on the right a
 * window with the gains, the sides, two lists and the answers. Build adds the dialog component
 * first and then hands it the parts one after another, so the component reaches them through its
 * properties. AddItems and AddWorn prepare the lists but put no rows in them: they give a widget
 * manager the function that builds a row.
 */
namespace Ostrel.Client.Combat;

public static class CombatResultLayout
{
    private const float Width = 488, Right = 52, Item = 62;

    public static CombatResultDialog Build(SceneObject on)
    {
        on.Rect().Fill();
        var dialog = on.Add<CombatResultDialog>();
        DialogGround.AddTo(on);
        // The stage stays hidden after Build; ResultStage.ActOut switches it on.
        dialog.Fighters = on.Build("Fighters", ResultStage.Build);
        // Leaves 488 + 52 = 540 free on the right, so that the fighters stand beside the window
        // and not behind it.
        dialog.Fighters.Rect().Fill(new Edges(0, 0, Width + Right, 0));
        dialog.Fighters.Object.Active = false; // until the ground behind them is there
        var frame = on.Window("", hasCross: false).Grow();
        frame.Object.Rect().At(new(1, 0.5f), new(-Right, 0), Width, 0);
        (dialog.DialogWindow, dialog.HeaderText, dialog.HeaderImage) = (frame.Object, frame.Title, frame.Crown(null));
        frame.Title.Style = on.Skin().Display.At(38);
        dialog.Gain = frame.Inside.Build("Gain", ResultGains.Build);
        dialog.Sides = frame.Inside.Build("Sides", ResultSides.Build);
        AddItems(dialog, frame.Inside);
        AddWorn(dialog, frame.Inside);
        // Has to follow AddItems and AddWorn, because the two panels are null until those have
        // run.
        foreach (var part in new[] { dialog.Gain.Object, dialog.Sides.Object, dialog.GainPanel, dialog.WearedThingsPanel }) part.ComeAfterButtons();
        var buttons = frame.Inside.Answers();
        dialog.CloseButton = buttons.Answer("commons.buttons.close", Role.Secondary, "DownCloseDialogButton");
        dialog.CloseWithRepairButton = buttons.Answer("combat.result.close_with_repair_button", Role.Primary, "CloseWithRepairButton", "anvil");
        return dialog;
    }

    private static void AddItems(CombatResultDialog dialog, SceneObject window)
    {
        dialog.GainPanel = window.Section("GainPanel", "combat.result.give_section");
        var items = dialog.GainPanel.Add("Items");
        var tiles = items.Add<Tiles>();
        (tiles.Tile, tiles.Spacing) = (new(Item), new(10));
        dialog.WidgetManager = items.Add<DialogDescriptionItemWidgetManager>();
        // The function captures nothing, so it can build any number of widgets, each on the object
        // it is given.
        dialog.WidgetManager.WidgetPrefab = static on =>
        {
            var widget = on.Add<DialogDescriptionItemWidget>();
            widget.InteractiveIcon = Cells.FillCell(on);
            return widget;
        };
    }

    private static void AddWorn(CombatResultDialog dialog, SceneObject window)
    {
        dialog.WearedThingsPanel = window.Section("WearedThingsPanel", "combat.result.weared_things");
        var things = dialog.WearedThingsPanel.Add("Things");
        things.Add<Column>().Spacing = 6;
        dialog.WearedThingWidgetManager = things.Add<CombatResultWearedThingWidgetManager>();
        dialog.WearedThingWidgetManager.WidgetPrefab = CombatResultWearedThingWidget.Build;
    }
}
