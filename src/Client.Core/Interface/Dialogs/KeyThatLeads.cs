using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// On the main button of a window that has opened by itself: "Tab", while that key leads there. Else whoever presses Return would wonder.
/// </summary>
internal sealed class KeyThatLeads : Component
{
    private Component _window = null!;
    private SceneObject? _from;

    public static void ShowOn(Button button, Component window)
    {
        const float low = 36;
        var skin = button.Skin();
        var isLow = button.Rect().Height is > 0 and < low;
        var cap = button.Object.Show(skin["key-cap"], nameof(KeyThatLeads));
        (cap.KeepsShape, cap.TakesInput) = (false, false);
        cap.Rect().Around(new(0, isLow ? 0.5f : 1), isLow ? new(-26, 0) : new(10, -4), 40, 24); // beside a low one, or it would lie on its words
        cap.Object.Add<LayoutItem>().LeftOut = true;
        cap.Object.Write(button.Stage.Text("hotkey.key.Tab"), skin.Letters("key-cap").At(13), AlignX.Middle).Rect().Fill();
        cap.Object.Add<KeyThatLeads>()._window = window;
    }

    protected override void OnUpdate()
    {
        if (Stage.Optional<PointerSystem>()?.Keys is not { } keys || keys.Hears(_window)) Object.Destroy();
        else if (keys.Focused != _from)
        {
            _from = keys.Focused;
            Object.Need<Group>().Opacity = keys.LeadsOut ? 1 : 0;
        }
    }
}
