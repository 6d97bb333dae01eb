/*
 * Lets the player rearrange his keys on copies held by the rows. InitializeDialog fills them from
 * the dispatcher, a click chooses a row through Select, and KeyCatcher passes the next key to
 * Bind. OK hands all rows to UpdateHotkeys; closing in another way drops the changes. Rows,
 * defaults and the dispatcher's keys are matched by index, so they must keep the order of
 * HotkeyMapping.Hotkeys.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>
/// Thirteen actions and their keys. The one that the player has chosen waits for a key; a key that is taken changes places. Nothing counts before OK.
/// </summary>
public sealed class HotkeysDialog : BaseModalDialogWithCloseButton<object?>
{
    private const float Width = 770, Height = 470, RowHeight = 38, Pitch = 44, ColumnGap = 32, ButtonHeight = 52, ButtonGap = 12;

    private HotkeyWidget[] _widgets = [];
    /// <summary>
    /// The row that waits for a key, or null. Change it through Select, which keeps the row's look
    /// and the keyboard focus in step.
    /// </summary>
    private HotkeyWidget? _selected;

    private HotkeyDispatcher Dispatcher => this.Resolve<HotkeyDispatcher>();

    public static HotkeysDialog Build(SceneObject on)
    {
        var (skin, stage, dialog) = (on.Skin(), on.Stage, on.Add<HotkeysDialog>());
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window(stage.Text("initialize_game.setup_dialog.hotkeys.caption"));
        window.Object.Rect().Middle(Width, Height);
        (dialog.DialogWindow, dialog.CloseButton) = (window.Object, window.Close);

        // Rounds up, so that an odd number fits into two columns: 13 actions give 7 rows, with 7
        // on the left and 6 on the right.
        var rows = (HotkeyMapping.Hotkeys.Count + 1) / 2;
        dialog._widgets = [.. HotkeyMapping.Hotkeys.Select((_, i) =>
        {
            var widget = HotkeyWidget.Build(window.Inside);
            // Fills the left column first: index 6 is its last row, index 7 the top row on the
            // right.
            var side = i / rows;
            var transform = widget.Rect();
            (transform.AnchorMin, transform.AnchorMax) = (new(side * 0.5f, 1), new(0.5f + side * 0.5f, 1));
            // Measured downwards from the upper edge: row 2 reaches from -88 to -126. Each column
            // also gives up half of the gap, so the left one ends 16 before the middle and the
            // right one begins 16 after it.
            var top = -Pitch * (i % rows);
            (transform.OffsetMin, transform.OffsetMax) = (new(side * ColumnGap / 2, top - RowHeight), new((side - 1) * ColumnGap / 2, top));
            widget.Button.Clicked = () => dialog.Select(widget);
            return widget;
        })];
        dialog.AddAnswers(window.Inside, skin.Letters("big-button"));
        return dialog;
    }

    protected override void InitializeDialog(object? dialogParams) => FillDialog(Dispatcher.HotKeys);
    protected override bool IsAutoCloseDialog() => true;

    /// <summary>
    /// The catcher sits on the dialog's own object, because it finds the dialog there with
    /// Object.Get.
    /// </summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas) => Stage.Optional<PointerSystem>()?.Keys.Listen(Object.Add<KeyCatcher>());

    protected override bool ConfirmByKey()
    {
        OnOkButtonClick();
        return true;
    }

    private void AddAnswers(SceneObject inside, TextStyle letters)
    {
        var answers = inside.Add("Answers").Add<Row>();
        answers.Rect().AlongBottom(ButtonHeight);
        (answers.Spacing, answers.StretchesAlong) = (ButtonGap, true);
        var reset = answers.Object.Button(Stage.Text("initialize_game.hotkeys_dialog.reset"), letters: letters, name: "ResetToDefaultButton");
        // Changes the rows alone; the defaults are stored when OK follows.
        reset.Clicked += () => FillDialog(HotkeyMapping.Hotkeys);
        var ok = answers.Object.Button(Stage.Text("dialog.button.ok"), Role.Primary, letters: letters, name: "OkButton");
        ok.Clicked += OnOkButtonClick;
        foreach (var button in (Button[])[reset, ok]) button.Object.Add<LayoutItem>().PreferredWidth = 0;
    }

    /// <summary>
    /// Needs an entry for each row, in the same order; a shorter list would throw. Ending the
    /// choice last keeps a row that was waiting during a reset from taking the next key.
    /// </summary>
    private void FillDialog(IReadOnlyList<HotkeyEntry> entries)
    {
        for (var i = 0; i < _widgets.Length; i++) _widgets[i].Entry = entries[i];
        Select(null);
    }

    /// <summary>While a row waits, the keyboard stands on nothing: Space and Return would press it once more. Then it comes back to that row.</summary>
    private void Select(HotkeyWidget? widget)
    {
        var (before, keys) = (_selected, Stage.Optional<PointerSystem>()?.Keys);
        before?.Selected = false;
        _selected = widget;
        // Marked after the former row is unmarked: if the same row is chosen twice, the other
        // order would leave it waiting without showing it.
        _selected?.Selected = true;
        if (widget is not null) keys?.Select(null);
        else if (before is not null && keys is { LastUsedByKeys: true, Selected: null }) keys.Focus(before.Object);
    }

    /// <summary>
    /// Needs a chosen row, which KeyCatcher checks. Swapping keeps the keys distinct: with the
    /// defaults, B pressed for Chat gives Inventory the C. If the row's own key is pressed, the row
    /// found is the chosen one, and nothing changes.
    /// </summary>
    private void Bind(Key key)
    {
        var before = _selected!.Entry.KeyCode;
        if (Array.Find(_widgets, widget => widget.Entry.KeyCode == key) is { } other) other.Entry = other.Entry with { KeyCode = before };
        _selected.Entry = _selected.Entry with { KeyCode = key };
        Select(null);
    }

    private void OnOkButtonClick()
    {
        // Passes every row, changed or not; UpdateHotkeys compares them by position and saves
        // those that differ.
        Dispatcher.UpdateHotkeys([.. _widgets.Select(widget => widget.Entry)]);
        Close();
    }

    /// <summary>Takes the next key for the chosen row before the dialog does. Esc only ends the waiting.</summary>
    private sealed class KeyCatcher : Component, IKeyHandler
    {
        public bool OnKey(InputEvent e)
        {
            var dialog = Object.Get<HotkeysDialog>()!;
            // Without a waiting row the key is left to other listeners. Repeats are refused too,
            // so a key that is held down does not bind itself to a row chosen meanwhile.
            if (dialog._selected is null || e is not KeyPressed { Repeated: false, Key: not Key.None } pressed) return false;
            if (pressed.Key == Key.Escape) dialog.Select(null);
            else dialog.Bind(pressed.Key);
            return true;
        }
    }
}

public static class HotkeysDialogAccess
{
    /// <summary>
    /// There is nothing to pass: the dialog reads the present keys from the dispatcher.
    /// </summary>
    public static HotkeysDialog ShowHotkeysDialog(this DialogFactory dialogs) => dialogs.Show<HotkeysDialog, object?>(null);
}
