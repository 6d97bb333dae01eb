using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What can be pressed is heard.</summary>
public sealed class ButtonClickSound : Component, IPressHandler, IClickHandler
{
    /// <summary>When the press began: a row hears only of the click when its picture was pressed.</summary>
    private bool _wasOff;

    void IPressHandler.OnPress(PointerEvent e) => _wasOff = Object.Get<Control>() is { IsUsable: false };

    /// <summary>False, because the click is meant for the button: the sound only goes with it.</summary>
    bool IClickHandler.WantsClick => false;

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (!_wasOff && e.Button == PointerButton.Left) this.Resolve<AudioManager>().PlayUISound(nameof(ButtonClickSound));
    }
}
