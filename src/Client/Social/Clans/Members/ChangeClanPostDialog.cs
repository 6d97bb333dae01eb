/*
 * Lets the player pick another post for one member and shows the rights of the post picked. The
 * list of posts is shared with the caller and may change at any time, so the dialog listens to it
 * from InitializeDialog until OnDestroyed and refills the drop-down on each change. Indexes in the
 * drop-down match those in ClanPosts.Content, which is how ChosenPost finds its post. The result
 * leaves through ChangePostClickEvent; the dialog itself changes nothing about the member.
 */
namespace Ostrel.Client.Social;

/// <param name="ClanPosts">The clan's posts. They may come while the dialog is open.</param>
public sealed record ChangeClanPostDialogData(ClanMember ClanMember, ListWrapper<ClanPost> ClanPosts);

/// <summary>A member gets another post. What comes with it can be seen before.</summary>
public sealed class ChangeClanPostDialog : ClanDialog<ChangeClanPostDialogData>
{
    private const float Width = 520;

    private RightList _rights = null!;
    private Label _name = null!;

    public DropDown Dropdown { get; private set; } = null!;
    public Button ManagePostsButton { get; private set; } = null!;
    public ListWrapper<ClanPost> ClanPosts { get; private set; } = null!;
    public ClanMember Member { get; private set; } = null!;

    public event Action<ClanMember, ClanPost>? ChangePostClickEvent;
    public event Action? ManagePostsClickEvent;

    public static ChangeClanPostDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<ChangeClanPostDialog>();
        var frame = on.ClanWindow(dialog, "clans.changepost.caption", Width);
        dialog._name = frame.Inside.Write("", skin.Strong.At(18), AlignX.Middle, "Login");
        dialog._name.ReadsMarkup = false;
        dialog.Dropdown = frame.Inside.DropDown("Dropdown");
        dialog.Dropdown.Object.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        dialog._rights = frame.Inside.Build("Rights", RightList.Build);
        var buttons = frame.Inside.Answers();
        dialog.ManagePostsButton = buttons.Answer("clans.button.manageposts", Role.Secondary, "ManagePostsButton");
        dialog.OkButton = buttons.Answer("clans.changepost.ok", Role.Primary, "OkButton", "medal");
        return dialog;
    }

    /// <summary>Offers the posts anew, the member's own one first.</summary>
    public void OnClanPostsChanged()
    {
        var posts = ClanPosts.Content;
        // Posts are matched by name. The order of the list stays as it is; the member's post is
        // only preselected.
        var own = posts.FindLastIndex(post => post.Name == Member.Post);
        // Read before Texts is replaced, since the new texts may disturb the choice. The member's
        // own post goes before an earlier pick; the old index is kept only if the own post isn't
        // in the list.
        var chosen = own >= 0 ? own : Dropdown.Chosen;
        Dropdown.Texts = [.. posts.Select(post => post.Name ?? "")];
        // After a change the old index may lie beyond the end: 2 no longer fits when only two
        // posts are left, and is then not set.
        if (chosen >= 0 && chosen < posts.Count) Dropdown.Chosen = chosen;
        OkButton.Usable = posts.Count > 0;
        ShowRights();
    }

    protected override void InitializeDialog(ChangeClanPostDialogData data)
    {
        (Member, ClanPosts, _name.Text) = (data.ClanMember, data.ClanPosts, data.ClanMember.Login ?? "");
        Dropdown.Changed += _ => ShowRights();
        // Fills the dialog from what is already in the list; posts that come later arrive through
        // OnChange.
        OnClanPostsChanged();
        ClanPosts.OnChange += OnClanPostsChanged;
        OkButton.Clicked += Confirm;
        ManagePostsButton.Clicked += () => ManagePostsClickEvent?.Invoke();
    }

    protected override void OnDestroyed()
    {
        // The list is still null if the dialog goes before it was initialized. Otherwise it must
        // be let go, or it would go on calling a destroyed dialog.
        if (ClanPosts is not null) ClanPosts.OnChange -= OnClanPostsChanged;
        base.OnDestroyed();
    }

    /// <summary>
    /// Null for an index outside the list, such as -1 or any index while no posts have come.
    /// </summary>
    private ClanPost? ChosenPost => ClanPosts.Content.ElementAtOrDefault(Dropdown.Chosen);

    private void ShowRights() => _rights.Show(ChosenPost?.Rights ?? []);

    private void Confirm()
    {
        // Without a listener the dialog stays open.
        if (ChangePostClickEvent is null) return;
        // Taken before Close, so the answer doesn't depend on the drop-down afterwards.
        var post = ChosenPost;
        Close();
        if (post is not null) ChangePostClickEvent(Member, post);
    }
}
