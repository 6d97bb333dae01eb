/*
 * Draws one cell of a list of friends and, for an open offer, two buttons that answer it. Build
 * makes the parts once, while Show sets each of them anew for the data it gets. A click goes
 * through the menu that Answers returns, so it takes the same path as a choice in the context
 * menu.
 */
namespace Ostrel.Client.Social;

/// <summary>A friend, or an offer of friendship with a button for yes and one for no.</summary>
public sealed class FriendItemRenderer : ItemRenderer<FriendMessage>
{
    public const float Height = PlayerRow.Height;

    private const float ButtonSize = 34;

    private PlayerRow _player = null!;
    private Button _yes = null!, _no = null!;

    /// <summary>Gives the menu that answers an offer of friendship; null in another hero's list.</summary>
    internal Func<UserContextMenuResolver?> Answers { get; set; } = () => null;

    public static FriendItemRenderer Build(SceneObject on)
    {
        var cell = on.Add<FriendItemRenderer>();
        on.Add<Button>().Wear(on.Add<Picture>(), on.Skin().Looks.Row);
        cell._player = on.Build("Player", PlayerRow.Build);
        cell._player.Rect().Fill();
        cell._yes = cell.AddButton("yes", EUserContextMenuAction.ConfirmFriend, "gui.contextmenu.usercontextmenu.confirmfriend");
        // Declining is RemoveFriend as well: the offer's id, which Convert takes along, tells it
        // from the end of a friendship.
        cell._no = cell.AddButton("no", EUserContextMenuAction.RemoveFriend, "userinfo.friends.decline");
        return cell;
    }

    protected override void Show(FriendMessage? data)
    {
        Object.Active = data is not null;
        if (data is null) return;
        var isCandidate = data.PromptId is not null;
        _player.Show(new() { UserId = data.UserId, Login = data.Login, Level = data.Level, Avatar = data.Avatar });
        _player.Note = isCandidate ? this.Text("userinfo.friends.candidate") : "";
        // A menu offers the answer only while something listens to its ConfirmFriendEvent; without
        // such a menu both buttons stay hidden.
        _yes.Object.Active = _no.Object.Active = isCandidate && Answers() is { IsconfirmFriendActive: true };
    }

    private Button AddButton(string icon, EUserContextMenuAction action, string hint)
    {
        var button = _player.Right.PictureButton(this.Skin().Icon(icon), 8, icon);
        button.Object.Fix(ButtonSize);
        button.Object.Explain(hint);
        button.Clicked += () =>
        {
            // The menu is asked for at the click, not when the cell is built. The callback looks
            // only at the action's number, so the item's text can be empty.
            if (Answers() is { } menu) menu.DoContextMenuActionCallback(menu.Convert(Data!), new((int)action, ""));
        };
        return button;
    }
}
