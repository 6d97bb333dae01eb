using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// On the main button of a window that has opened by itself, or beside which the player writes: "Tab, Enter" while the first leads there, and
/// "Enter" when it has. Else whoever presses Return would wonder.
/// </summary>
internal sealed class KeyThatLeads : Component
{
    private const float Wide = 88, Narrow = 48;

    private Component _window = null!;
    private Button _button = null!;
    private Label _words = null!;
    private (bool HasLed, SceneObject? Selected)? _shown;

    public static void ShowOn(Button button, Component window)
    {
        const float low = 36;
        var skin = button.Skin();
        var isLow = button.Rect().Height is > 0 and < low;
        var cap = button.Object.Show(skin["key-cap"], nameof(KeyThatLeads));
        (cap.KeepsShape, cap.TakesInput) = (false, false);
        cap.Rect().At(new(0, isLow ? 0.5f : 1), isLow ? new(-4, 0) : new(-12, -4), Narrow, 24).Pivot = new(isLow ? 1 : 0, 0.5f); // beside a low one, or it would lie on its words
        cap.Object.Add<LayoutItem>().LeftOut = true;
        cap.Object.Add<Canvas>().TakesInput = false; // above the frame that the keyboard lays around the button
        var key = cap.Object.Add<KeyThatLeads>();
        (key._window, key._button) = (window, button);
        key._words = cap.Object.Write("", skin.Letters("key-cap").At(13), AlignX.Middle);
        key._words.Rect().Fill();
    }

    protected override void OnUpdate()
    {
        if (Stage.Optional<PointerSystem>()?.Keys is not { } keys) return;
        var (hasLed, selected) = (keys.Hears(_window), keys.Selected);
        if (_shown == (hasLed, selected)) return; // where Tab leads takes a look at all that is open
        _shown = (hasLed, selected);
        var leads = hasLed ? keys.LeadsTo(_button.Object) : keys.LeadsOut;
        var isFarther = !hasLed || leads;
        _words.Text = (isFarther ? $"{Stage.Text("hotkey.key.Tab")}, " : "") + Stage.Text("hotkey.key.Enter");
        Object.Rect().ExtraSize = Object.Rect().ExtraSize with { X = isFarther ? Wide : Narrow };
        Object.Need<Group>().Opacity = leads || hasLed && keys.Focused == _button.Object ? 1 : 0;
    }
}
