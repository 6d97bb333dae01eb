using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What can be pressed is heard.</summary>
public sealed class ButtonClickSound : Component, IPressHandler, IClickHandler
{
    private bool _wasUsable;

    void IPressHandler.OnPress(PointerEvent e) => _wasUsable = Object.Get<Control>() is null or { IsUsable: true };

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (_wasUsable && e.Button == PointerButton.Left) this.Resolve<AudioManager>().PlayUISound(nameof(ButtonClickSound));
    }
}
