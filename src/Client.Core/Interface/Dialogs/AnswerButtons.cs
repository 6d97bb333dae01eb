using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Lets Esc and Return press the answers of a panel that is no dialog, while it is seen and no dialog lies over it.</summary>
public sealed class AnswerButtons : Component, IKeyHandler
{
    private Button _no = null!, _yes = null!;

    public static void AddTo(SceneObject panel, Button no, Button yes)
    {
        var buttons = panel.Add<AnswerButtons>();
        (buttons._no, buttons._yes) = (no, yes);
    }

    protected override void OnEnabled() => Stage.Optional<PointerSystem>()?.Keys.Listen(this);

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: Key.Escape or Key.Enter or Key.PadEnter } pressed || !this.HasKeyboard()) return false;
        (pressed.Key == Key.Escape ? _no : _yes).Click();
        return true;
    }
}
