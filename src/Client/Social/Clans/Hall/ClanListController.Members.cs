/*
 * Keeps the members and posts of the player's clan up to date and turns what he does in their
 * dialogs into requests. ListenToMembers registers the answers, and OnStarted calls it before the
 * first request goes out. Several changes are shown at once and sent afterwards; a refusal then
 * asks for the true list again. The handlers share _clanRights, _clanPosts and _ownMembers with
 * the rest of the controller, and ShowStanding spreads what has changed.
 */
namespace Ostrel.Client.Social;

/// <summary>Members of clans, and their roles.</summary>
public sealed partial class ClanListController
{
    private ClanMembersDialog? _membersDialog;
    /// <summary>
    /// The member last proposed as leader, kept because the handler of the answer learns only
    /// whether it succeeded.
    /// </summary>
    private ClanMember? _successor;

    private void ListenToMembers()
    {
        On<ClanMembersResponseMessage>(CLAN_MEMBERS_RESPONCE, RefreshMembers);
        On<ClanPostsResponseMessage>(CLAN_POSTS_RESPONCE, posts =>
        {
            // Replaced in place, because the dialogs for posts are given this same wrapper.
            _clanPosts.Replace(posts.Posts);
            ShowStanding();
        });
        On<ClanPostsResponseMessage>(CREATE_CLAN_POST_RESPONCE, created =>
        {
            if (created.Posts.Count > 0) Drafts[EditClanPostDialog.RoleName] = "";
            // ManagePosts asks for the whole list right after creating a post, so the post may be
            // known already; comparing ids keeps it from appearing twice.
            if (created.Posts is [var post, ..] && !_clanPosts.Content.Exists(known => known.Id == post.Id)) _clanPosts.AddItem(post);
        });
        On<BooleanStringMessage>(ADD_CANDIDATE_RESPONCE, answer =>
        {
            // After a refusal the draft stays, so the login needn't be typed again.
            if (!Hear(answer)) return;
            Drafts[InviteToClanDialog.Guest] = "";
            Stage.ShowSuccessNotification("clans.invite.sent");
        });
        // ChangePost has already shown the new post, so a refusal fetches the members again to
        // undo it.
        On<BooleanStringMessage>(CHANGE_USER_POST_RESPONCE, answer => Hear(answer, AskForMembers));
        On<BooleanStringMessage>(CHANGE_CLAN_LEADER_RESPONSE, answer =>
        {
            if (Hear(answer) && _clanRights.ClanId is { } own && _successor is not null) _view.OrNull()?.SetLeader(own, _successor);
            ShowStanding();
        });
        // The post has already gone from the list; asking for the posts again brings it back if
        // the server refuses.
        On<BooleanStringMessage>(REMOVE_CLAN_POST_RESPONCE, answer => Hear(answer, () => Send(new ClanPostsRequest())));
        On<BooleanStringMessage>(CHANGE_POST_RIGHTS_RESPONCE, answer => Hear(answer, () => Send(new ClanPostsRequest())));
    }

    private void AskForMembers()
    {
        if (_clanRights.ClanId is { } own) Send(new ClanMembersRequest(own));
    }

    private void ShowMembers(ClanMessage? clan)
    {
        if (clan is not null) Ask(new ClanMembersRequest(clan.Id), OpenMembers, clan.Id);
    }

    private void OpenMembers(ClanMembersResponseMessage members)
    {
        _membersDialog.OrNull()?.Close();
        _membersDialog = _view!.ShowClanMembersDialog(members);
        ShowOfficesOfMembers();
        // Only the dialog about the player's own clan gets handlers that change something. Without
        // a clan, ClanId is null and equals no id, so this returns as well.
        if (members.ClanId != _clanRights.ClanId) return;
        _membersDialog.KickClickEvent += member => Confirm(Title, "clan.kick.confirm.text", () =>
        {
            // The dialog may have been closed while the question was open, so it is checked again.
            _membersDialog.OrNull()?.RemoveUser(member);
            Send(new LeaveClanRequest(member.UserId));
        }, Markup.Escape(member.Login ?? ""));
        _membersDialog.ChangeLeaderClickEvent += member => Confirm(Title, "clan.changeleader.text", () =>
        {
            // Set before sending, since the handler of the answer reads it.
            _successor = member;
            SendAndLook(new ChangeClanLeaderRequest(member.UserId));
            AskForMembers();
        }, Markup.Escape(member.Login ?? ""));
        _membersDialog.InviteClickEvent += Invite;
        _membersDialog.ClanPostClickEvent += ChangePost;
    }

    /// <summary>
    /// Returns null so that ShowRights can close the dialog and clear the field in one assignment.
    /// </summary>
    private ClanMembersDialog? CloseMembers()
    {
        _membersDialog.OrNull()?.Close();
        return null;
    }

    /// <summary>Takes a list of members, whether it was asked for or not: an open dialog about that clan shows it.</summary>
    private void RefreshMembers(ClanMembersResponseMessage members)
    {
        if (members.ClanId == _clanRights.ClanId) _ownMembers = members;
        if (_view.OrNull()?.FindClan(members.ClanId) is { Data: { } clan } row)
        {
            clan.PlayerCount = members.Members.Count;
            // Assigning the same message again makes the row write its texts anew, now with the
            // new count.
            row.Data = clan;
        }
        if (_membersDialog.IsAlive() && _membersDialog.ClanId == members.ClanId) _membersDialog.UpdateDialog(members);
        ShowStanding();
    }

    private void ShowOfficesOfMembers()
    {
        if (!_membersDialog.IsAlive()) return;
        // Offices is null until the player's clan is on the list. A dialog about another clan
        // keeps the offices it was opened with.
        if (_membersDialog.ClanId == _clanRights.ClanId && Offices is { } offices) _membersDialog.ShowOffices(offices);
        _membersDialog.EnableButtons(_clanRights);
    }

    private void Invite()
    {
        var dialog = _view!.ShowInviteToClanDialog();
        dialog.LoginEnteredEvent += login => Send(new AddClanCandidateRequest(login));
        dialog.LoginInfoEvent += login => Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(0, login);
    }

    private void ChangePost(ClanMember member)
    {
        var dialog = _view!.ShowchangeClanPostDialog(new(member, _clanPosts));
        dialog.ChangePostClickEvent += (who, post) =>
        {
            who.Post = post.Name;
            _membersDialog.OrNull()?.Refresh(who);
            Send(new ChangeUserPostRequest(who.UserId, post.Id));
        };
        dialog.ManagePostsClickEvent += ManagePosts;
    }

    private void ManagePosts()
    {
        var dialog = _view!.ShowManageClanPostsDialog(_clanPosts);
        dialog.AddClanPostClickEvent += () =>
        {
            var editor = _view.ShowEditClanPostDialog(null);
            editor.OkButtonClickEvent += () =>
            {
                Send(new CreateClanPostRequest(editor.GetName(), editor.GetPrestige(), editor.GetRights()));
                Send(new ClanPostsRequest());
            };
        };
        dialog.DeleteClanPostClickEvent += post =>
        {
            _clanPosts.RemoveItem(post);
            Send(new RemoveClanPostRequest(post.Id));
        };
        dialog.EditClanPostClickEvent += post =>
        {
            var editor = _view.ShowEditClanPostDialog(post);
            editor.OkButtonClickEvent += () =>
            {
                post.Rights = editor.GetRights();
                // The post was changed inside the list, so the list is told to show it again.
                // ShowStanding follows because the offices are built from these posts.
                _clanPosts.Refresh();
                ShowStanding();
                Send(new ChangePostRightsRequest(post));
            };
        };
    }
}
