namespace Ostrel.Client.Social;

/// <summary>
/// The hall of clans: shows them all, knows where the player stands among them, and turns what he does there into requests.
/// Whatever the server tells of them later is shown, too, whether it was asked or not.
/// </summary>
public sealed partial class ClanListController : Controller
{
    private const string Title = "clans.title";

    private readonly ListWrapper<ClanPost> _clanPosts = new();
    private ClanListView? _view;
    private ClanRightsResponseMessage _clanRights = new();
    private ClanMembersResponseMessage? _ownMembers;
    private int _newIconCode;
    private bool _isNewHere;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Drafts Drafts { get; init; } = null!;

    private bool IsLeader => _clanRights.IsLeader;

    /// <summary>Posts and members of the player's clan, as far as they are known; null without a clan.</summary>
    private ClanOffices? Offices =>
        _clanRights.ClanId is { } id && _view.OrNull()?.FindClan(id)?.Data is { } own ? new(own, _clanPosts.Content, _ownMembers?.ClanId == id ? _ownMembers.Members : []) : null;

    protected override void OnStarted()
    {
        On<ClanListResponseMessage>(CLAN_LIST_RESPONCE, ShowList);
        On<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE, ShowRights);
        On<BooleanStringMessage>(CLAN_RESPONCE, answer =>
        {
            if (answer.Success) return;
            Stage.Dialogs().ShowMessageBox(Title, null, null, answer.Message ?? ""); // shown as a message, not as an error: "The clan wants to invite you first" comes this way, too
            AskForMembers();
        });
        On<BooleanStringMessage>(CREATE_CLAN_RESPONCE, answer =>
        {
            if (!Hear(answer)) return;
            Drafts[CreateClanDialog.Name] = Drafts[CreateClanDialog.Emblem] = "";
            Send(new ClanRightsRequest());
            Send(new ClanListRequest());
        });
        On<BooleanStringMessage>(CHANGE_CLAN_ICON_RESPONSE, answer =>
        {
            if (!Hear(answer)) return;
            Drafts[EditClanImageDialog.Emblem] = "";
            if (_clanRights.ClanId is { } own) _view.OrNull()?.SetIconCode(own, _newIconCode);
        });
        ListenToMembers();
        ListenToPolitics();
        Send(new ClanListRequest());
    }

    /// <summary>A refusal says why, and shows again how things are.</summary>
    private bool Hear(BooleanStringMessage answer, Action? showAgain = null)
    {
        if (answer.Success) return true;
        Stage.Dialogs().ShowErrorMessageBox(answer.Message ?? "");
        showAgain?.Invoke();
        return false;
    }

    private void Confirm(string caption, string text, Action action, params object?[] arguments) => Stage.Dialogs().ShowConfirmMessageBox(caption, answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) action();
    }, text, arguments);

    private void ShowList(ClanListResponseMessage list)
    {
        if (_view.IsAlive())
        {
            _view.Follow(list.Clans);
            ShowStanding();
        }
        else Open(list.Clans);
        Send(new ClanRightsRequest());
    }

    private void Open(List<ClanMessage> clans)
    {
        _view = Stage.Prefabs().Make<ClanListView>();
        _view.ShowDialog(clans, ECanvasType.Shop);
        _view.MembersClickEvent += () => ShowMembers(_view.SelectedClan);
        _view.EnterClanClickEvent += clan => SendAndLook(new EnterClanRequest(clan));
        _view.LeaveClanClickEvent += () => Confirm(Title, _view.IsLastMember ? "clan.leave.last" : "clan.leave.text", () => SendAndLook(new LeaveClanRequest()));
        _view.EditClanImageClickEvent += EditEmblem;
        _view.CreateClanClickEvent += Create;
        _view.ClanRelationsClickEvent += ShowRelations;
        _view.AttacksClickEvent += () => Ask(new ClanAttackListRequest(), attacks => _view.ShowClanAttacksDialog(attacks));
        _view.DeclareAttackClickEvent += DeclareAttack;
    }

    /// <summary>Sends a request that may change the player's standing, which has no answer of its own, and asks what it is now.</summary>
    private void SendAndLook(BaseRequest request)
    {
        Send(request);
        Send(new ClanRightsRequest());
    }

    /// <summary>Takes the player's standing. In another clan there are other people and roles: they are asked for.</summary>
    private void ShowRights(ClanRightsResponseMessage rights)
    {
        var isOther = rights.ClanId != _clanRights.ClanId;
        _clanRights = rights;
        if (isOther)
        {
            (_ownMembers, _membersDialog, _isNewHere) = (null, CloseMembers(), true);
            _clanPosts.Clear();
            if (rights.ClanId is not null)
            {
                AskForMembers();
                Send(new ClanPostsRequest());
            }
        }
        ShowStanding();
    }

    /// <summary>Shows what the player may do. A clan that is new to him is chosen as soon as it is on the list.</summary>
    private void ShowStanding()
    {
        if (_isNewHere && _clanRights.ClanId is { } id && _view.OrNull()?.FindClan(id)?.Data is { } own)
        {
            _view!.SelectItem(own);
            _isNewHere = false;
        }
        _view.OrNull()?.ShowStanding(_clanRights, Offices);
        ShowOfficesOfMembers();
    }

    private void Create() => _view!.ShowCreateClanDialog().OkButtonClickEvent += (name, emblem) =>
        Confirm("clans.create.caption", "clan.createclan.text", () => Send(new CreateClanRequest(name, emblem)));

    private void EditEmblem()
    {
        if (_view!.OwnClan is { } own) _view.ShowEditClanImageDialog(own).OkButtonClickEvent += emblem => Send(new ChangeClanIconRequest(_newIconCode = emblem));
    }
}
