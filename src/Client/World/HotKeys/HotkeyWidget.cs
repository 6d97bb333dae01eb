/*
 * Draws one row of the hotkeys dialog, with the action's name on the left and its key on the
 * right. Setting Entry or Selected stores the value and calls Show, which redraws the row from
 * both fields, so the setters may come in either order. The row does not decide what a click does:
 * HotkeysDialog sets that on Button and keeps track of the chosen row.
 */
namespace Ostrel.Client.World;

/// <summary>An action and its key, in worn brass; a black hole while it waits for another one.</summary>
public sealed class HotkeyWidget : Component
{
    private const float CapWidth = 152;

    private Label _labelText = null!, _keyText = null!;
    private Picture _keyBackground = null!, _frame = null!;
    private HotkeyEntry _entry;
    private bool _selected;

    public Button Button { get; private set; } = null!;

    public HotkeyEntry Entry { get => _entry; set { _entry = value; Show(); } }
    public bool Selected { get => _selected; set { _selected = value; Show(); } }

    public static HotkeyWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Surface("row", nameof(HotkeyWidget));
        var widget = row.Add<HotkeyWidget>();
        widget.Button = row.Add<Button>();
        row.Add<ButtonClickSound>();
        widget._labelText = row.Write("", skin.Strong, name: "LabelText");
        // Keeps 158 free for the cap: its width of 152 and 6 between.
        widget._labelText.Rect().Fill(new Edges(12, 0, CapWidth + 6, 0));
        widget._keyBackground = row.Show(skin["key-cap"], "KeyBackground");
        // Both anchors lie on the right edge, so the cap keeps its width of 152 however wide the
        // row is, and takes its full height.
        var cap = widget._keyBackground.Rect();
        (cap.AnchorMin, cap.AnchorMax, cap.OffsetMin, cap.OffsetMax) = (new(1, 0), Vector2.One, new(-CapWidth, 0), Vector2.Zero);
        widget._frame = widget._keyBackground.Object.Show(skin["focus"], "Frame");
        widget._frame.Rect().Fill();
        widget._keyText = widget._keyBackground.Object.Write("", skin.Letters("key-cap"), AlignX.Middle, "KeyText");
        widget._keyText.Rect().Fill(new Edges(6, 0));
        return widget;
    }

    private void Show()
    {
        var (skin, brass) = (this.Skin(), this.Skin().Tone("brass"));
        // The text is found by the number of the action, so Chat reads "hotkey.action.1".
        // Renumbering the enum would mix up the names.
        _labelText.Text = this.Text($"hotkey.action.{(int)_entry.ActionType}");
        _labelText.Style = skin.Strong.In(_selected ? skin.Gold : skin.Ivory);
        _frame.Object.Active = _selected;
        _keyBackground.Sprite = skin[_selected ? "key-cap-waiting" : "key-cap"];
        _keyBackground.Colour = _selected ? Colour.White : brass;
        // The prompt merely covers the key: _entry keeps it, and it shows again when the waiting
        // ends.
        _keyText.Text = _selected ? this.Text("initialize_game.hotkeys_dialog.press_key") : Stage.LabelOf(_entry.KeyCode);
        _keyText.Style = _selected ? skin.Strong.At(18).In(brass) : skin.Letters("key-cap");
    }
}
