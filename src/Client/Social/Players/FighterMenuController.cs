using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>In a fight the face of another hero opens what can be done with him. That of a monster tells about its kind.</summary>
public sealed class FighterMenuController : Controller
{
    [Dependency] public IUserData User { get; init; } = null!;

    protected override void OnStarted()
    {
        if (Stage.Find<CombatInterfaceView>()?.SelectedCharacter is not { } panel) return;
        panel.AvatarButton.Clicked += () =>
        {
            if (panel.Character is { IsBot: false } other && other.UserId != User.UserInfo?.UserId && Stage.ResolveController<UserContextMenuController>() is { } menus)
                ContextMenu.ShowContextMenu(panel.AvatarButton.Object, menus.UserContextMenuResolver, new UserContextMenuData(other.UserId, other.Login), EContextMenuSide.Left);
        };
    }
}
