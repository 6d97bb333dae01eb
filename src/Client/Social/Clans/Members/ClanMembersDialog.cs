/*
 * Lists a clan's members and, for the player's own clan, offers what he may do with them. Three
 * answers feed it in turn: the members through InitializeDialog or UpdateDialog, the posts through
 * ShowOffices, and the player's rights through EnableButtons. The last two are kept in _offices
 * and _rights, because new rows and each new selection need them again. The buttons only raise
 * events with the selected member; the caller carries out the change and reports it back through
 * Refresh, RemoveUser or UpdateDialog.
 */
namespace Ostrel.Client.Social;

/// <summary>The members of a clan, with its banner. In the player's own clan there are buttons to invite, appoint and send away.</summary>
public sealed class ClanMembersDialog : ClanDialog<ClanMembersResponseMessage>
{
    private const int RowsInFrame = 24;

    private ClanOffices? _offices;
    private ClanRightsResponseMessage? _rights;
    private ClanMembersResponseMessage? _shown;
    /// <summary>
    /// Kept apart from the grid, whose rows may still be coming in lots when the number is shown.
    /// </summary>
    private int _count;

    internal ClanBanner Banner { get; set; } = null!;
    internal SceneObject Heads { get; set; } = null!;
    internal Label CountText { get; set; } = null!;
    internal GuardedButton Kick { get; set; } = null!;
    internal GuardedButton Post { get; set; } = null!;
    internal GuardedButton Invite { get; set; } = null!;
    internal GuardedButton ChangeLeader { get; set; } = null!;

    public ClanMembersGrid Grid { get; internal set; } = null!;
    public Button KickButton => Kick.Button;
    public Button PostButton => Post.Button;
    public Button InviteButton => Invite.Button;
    public Button CahngeLeaderButton => ChangeLeader.Button;

    /// <summary>Holds the four buttons.</summary>
    public SceneObject ButtonsPanel { get; internal set; } = null!;

    public int ClanId { get; private set; }

    public event Action<ClanMember>? KickClickEvent, ChangeLeaderClickEvent, ClanPostClickEvent;
    public event Action? InviteClickEvent;

    /// <summary>Shows whose clan it is and who may do what. Posts and members may become known later.</summary>
    public void ShowOffices(ClanOffices offices)
    {
        _offices = offices;
        Banner.Show(offices.Clan.Icon, offices.Clan.IconCode);
        Heads.Active = offices.Posts.Count > 0;
        // Completes the rows already there; those added later get the same through RowAdded.
        foreach (var row in Grid.Widgets) ShowOffice(row);
    }

    /// <summary>Shows another list of members. The chosen one stays chosen, and the list stays scrolled.</summary>
    public void UpdateDialog(ClanMembersResponseMessage members)
    {
        if (members == _shown) return; // it has just been opened with them
        _shown = members;
        (CaptionText.Text, ClanId) = (Markup.Escape(members.ClanName ?? ""), members.ClanId);
        // Both must be read before Clear, which takes the rows away. The selection is remembered
        // by id, since the row itself is replaced.
        var (chosen, area) = (Grid.SelectedWidget?.Id, Grid.ParentScrollRect!);
        var scrolled = area.Offset;
        Grid.Clear();
        // With someone selected the lot size is 0 instead of 24, because his row is looked up
        // right after this and must be there by then.
        Grid.AddItems(members.Members, chosen is null ? RowsInFrame : 0);
        if (chosen is { } id && Grid.FindById(id) is { } row) Grid.SelectedWidget = row;
        area.Offset = scrolled;
        ShowCount(members.Members.Count);
    }

    public void EnableButtons(ClanRightsResponseMessage? rights)
    {
        _rights = rights;
        // Needs ClanId, so UpdateDialog has to come first. Without rights this is false, and the
        // whole panel is hidden.
        var isOwn = rights?.ClanId == ClanId;
        ButtonsPanel.Active = isOwn;
        if (!isOwn) return;
        Allow(Kick, ClanConsts.CLANRIGHT_REMOVE_FROM_CLAN);
        Allow(Post, ClanConsts.CLANRIGHT_MODIFY_RIGHTS);
        Allow(Invite, ClanConsts.CLANRIGHT_ADD_CANDIDATE);
        // Only the leader himself may hand over the lead; no entry in Rights is enough.
        ChangeLeader.Show(rights!.IsLeader, _offices?.WhoMay(0));
        // With nobody selected this is false as long as the player's own id is known. The buttons
        // are then usable, but Tell finds no member and raises nothing.
        var isOneself = Grid.SelectedWidget?.Id == this.Resolve<IUserData>().UserInfo?.UserId;
        foreach (var (button, reason) in new[] { (KickButton, "clans.kick.yourself"), (CahngeLeaderButton, "clans.changeleader.yourself") })
        {
            button.Usable = !isOneself;
            button.Object.Explain(isOneself ? reason : null);
        }

        // The leader may do everything, whether or not the right is in his list.
        void Allow(GuardedButton button, int right) => button.Show(rights!.IsLeader || rights.Rights.Contains(right), _offices?.WhoMay(right));
    }

    /// <summary>Shows a member's new data, at the end of the list, and keeps this member selected.</summary>
    public void Refresh(ClanMember member)
    {
        // The old row goes first, so that the member isn't listed twice. The count stays as it is.
        Grid.RemoveWidgetById(member.UserId);
        Grid.SelectedWidget = Grid.Add(member);
    }

    public void RemoveUser(ClanMember member)
    {
        // The number falls only if a row was really removed, so a second report of the same member
        // changes nothing.
        if (Grid.RemoveWidgetById(member.UserId)) ShowCount(_count - 1);
    }

    protected override Button? MainButton => InviteButton;

    protected override void InitializeDialog(ClanMembersResponseMessage members)
    {
        // Set before UpdateDialog, so that the very first rows are completed too.
        Grid.RowAdded = ShowOffice;
        // Whether the selected member is the player himself changes with each selection, so the
        // buttons are judged anew with the last known rights.
        Grid.WidgetSelectedEvent += _ => EnableButtons(_rights); // some are only for others
        UpdateDialog(members);
        KickButton.Clicked += () => Tell(KickClickEvent);
        CahngeLeaderButton.Clicked += () => Tell(ChangeLeaderClickEvent);
        PostButton.Clicked += () => Tell(ClanPostClickEvent);
        InviteButton.Clicked += () => InviteClickEvent?.Invoke();
    }

    private void Tell(Action<ClanMember>? listener)
    {
        if (Grid.SelectedWidget?.Data is { } member) listener?.Invoke(member);
    }

    /// <summary>
    /// Until the posts are known nobody gets a crown, and the rights are null, which means unknown
    /// and not none. The row must have its Data.
    /// </summary>
    private void ShowOffice(ClanMemberItemRenderer row) => row.ShowOffice(_offices?.IsLeader(row.Data!) == true, _offices?.RightsOf(row.Data!));

    private void ShowCount(int count)
    {
        _count = count;
        CountText.Text = $"{this.Text("clan.membercount.label")}: {count}";
    }
}
