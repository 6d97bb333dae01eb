using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>Return gives the chat's line the cursor, as the chat's own key does. In a fight and in a window it has another meaning.</summary>
internal sealed class ReturnToChat : Component, IKeyHandler
{
    /// <summary>The key that leads into the line here, as it is printed; null if the player has given the chat none.</summary>
    public static string? KeyName(Component at) =>
        (at.Resolve<IUserData>().InCombat ? at.Resolve<HotkeyDispatcher>().GetKeyCodeByAction(EHotkeyActions.Chat) : Key.Enter) is { } key ? at.Stage.LabelOf(key) : null;

    bool IKeyHandler.OnKey(InputEvent e) =>
        e is KeyPressed { Repeated: false, Key: Key.Enter or Key.PadEnter } && !this.Resolve<IUserData>().InCombat && this.Resolve<ModalDialogList>().Top is null
            && Stage.Location()?.LeftBottomMenuScript?.ChatMenuButton.Object.Get<HotkeyHandler>()?.MakeAction() == true;
}
