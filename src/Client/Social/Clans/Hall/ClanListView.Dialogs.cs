/*
 * Each method opens a dialog through Open, gives it the clans it should show and returns it.
 * Nothing is sent from here: ClanListController subscribes to the events of the returned dialog
 * and makes the requests.
 */
namespace Ostrel.Client.Social;

/// <summary>Opens the dialogs of the hall. They learn from the list whose emblems and names belong to them.</summary>
public sealed partial class ClanListView
{
    public ClanMembersDialog ShowClanMembersDialog(ClanMembersResponseMessage members)
    {
        var dialog = Open<ClanMembersDialog, ClanMembersResponseMessage>(members);
        // OwnClan comes from _offices, so a match proves that _offices isn't null. Another clan
        // gets offices made from its list entry alone, and one that isn't on the list gets none.
        if (members.ClanId == OwnClan?.Id) dialog.ShowOffices(_offices!);
        else if (FindClan(members.ClanId)?.Data is { } clan) dialog.ShowOffices(new(clan));
        return dialog;
    }

    public InviteToClanDialog ShowInviteToClanDialog()
    {
        var dialog = Open<InviteToClanDialog, object?>(null);
        if (OwnClan is { } own) dialog.ShowClan(own);
        return dialog;
    }

    public ChangeClanPostDialog ShowchangeClanPostDialog(ChangeClanPostDialogData data) => Open<ChangeClanPostDialog, ChangeClanPostDialogData>(data);
    public ManageClanPostsDialog ShowManageClanPostsDialog(ListWrapper<ClanPost> posts) => Open<ManageClanPostsDialog, ListWrapper<ClanPost>>(posts);
    public EditClanPostDialog ShowEditClanPostDialog(ClanPost? post) => Open<EditClanPostDialog, ClanPost?>(post);
    public EditClanImageDialog ShowEditClanImageDialog(ClanMessage clan) => Open<EditClanImageDialog, ClanMessage>(clan);
    public CreateClanDialog ShowCreateClanDialog() => Open<CreateClanDialog, object?>(null);
    public ClanAttacksDialog ShowClanAttacksDialog(ClanAttackListResponseMessage attacks) => Open<ClanAttacksDialog, ClanAttackListResponseMessage?>(attacks);

    public ClanRelationsDialog ShowClanRelationsDialog(ListWrapper<ClanRelation> relations)
    {
        var dialog = Open<ClanRelationsDialog, ListWrapper<ClanRelation>>(relations);
        // Takes the clan chosen in the list, as the relations themselves don't say whose they are.
        if (SelectedClan is { } clan) dialog.ShowClan(clan);
        return dialog;
    }

    /// <param name="other">The clan that is offered something.</param>
    public ChangeRelationDialog ShowChangeRelationDialog(ClanRelation? other = null)
    {
        var dialog = Open<ChangeRelationDialog, object?>(null);
        dialog.Clans.ShowOwn(OwnClan);
        // Builds a clan from the four values the relation carries, so the other side needn't be on
        // the list. Its remaining values stay unset.
        dialog.Clans.ShowOther(other is null ? null : new() { Id = other.ClanId, Name = other.ClanName, Icon = other.Icon, IconCode = other.IconCode });
        return dialog;
    }

    public DeclareAttackDialog ShowDeclareAttackDialog(string clanName)
    {
        var dialog = Open<DeclareAttackDialog, string>(clanName);
        dialog.Clans.ShowOwn(OwnClan);
        dialog.Clans.ShowOther(SelectedClan);
        return dialog;
    }

    /// <summary>
    /// The constraint ties each dialog to the type of its parameter; dialogs that need none use
    /// object? and get null.
    /// </summary>
    private TDialog Open<TDialog, TParams>(TParams from) where TDialog : BaseModalDialog<TParams> => Stage.Dialogs().Show<TDialog, TParams>(from);
}
