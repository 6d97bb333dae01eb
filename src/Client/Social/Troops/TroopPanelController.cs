/*
 * Keeps the panel of companions in step with the shared ITroop. OnStarted finds the view,
 * subscribes to two events and draws once. After that a change of membership rebuilds the widgets,
 * while a change to one member only refreshes his own.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>Shows the hero's companions outside of fights.</summary>
public sealed class TroopPanelController : Controller
{
    private TroopPanelView? _view;

    [Dependency] public ITroop Troop { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    protected override void OnStarted()
    {
        _view = Stage.Find<TroopPanelView>();
        // Without the panel nothing is subscribed, which is why the handlers below can rely on
        // _view.
        if (_view is null) return;
        Troop.MembersChangedEvent += Rebuild;
        Troop.OnTroopMemberUpdate += ShowValues;
        // The troop is registered as a singleton, so handlers left on it would still be called
        // after this controller has ended.
        AtEnd(() =>
        {
            Troop.MembersChangedEvent -= Rebuild;
            Troop.OnTroopMemberUpdate -= ShowValues;
        });
        _view.ExitFromTroopClickEvent += AskToLeave;
        Rebuild(0);
    }

    private void Rebuild(int before)
    {
        _view!.WidgetManager.Clear();
        // The hero is in the list himself, so a count of 1 means no companions and hides the
        // panel. With three members two widgets appear.
        _view.Active = Troop.Members is { Count: > 1 };
        if (_view.Active) _view.WidgetManager.AddItems([.. Troop.Members!.Where(member => member.Id != UserData.UserInfo?.UserId)]);
        foreach (var companion in _view.WidgetManager.Widgets) companion.Clicked += () => ShowMenu(companion);
    }

    /// <summary>Opens the menu of a companion.</summary>
    private void ShowMenu(TroopPanelWidget companion)
    {
        if (Stage.ResolveController<UserContextMenuController>() is { } menus)
            ContextMenu.ShowContextMenu(companion.Object, menus.UserContextMenuResolver, new UserContextMenuData(companion.Id, companion.Login), EContextMenuSide.Left);
    }

    private void ShowValues(TroopMember member) => _view!.WidgetManager.FindById(member.Id)?.Show();

    private void AskToLeave() => Stage.Dialogs().ShowConfirmMessageBox("troop.panel.caption", answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) Send(new ExitTroopRequest());
    }, "troop.exit.confirmation");
}
