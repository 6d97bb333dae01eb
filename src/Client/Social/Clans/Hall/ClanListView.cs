namespace Ostrel.Client.Social;

/// <summary>
/// The clans of the world, in the hall where their banners hang. The chosen one's banner is unrolled, with what can be done
/// about that clan below it; what concerns the player's own clan stands below the list. It stays as long as the hall.
/// </summary>
public sealed partial class ClanListView : BaseModalDialog<List<ClanMessage>>
{
    private ClanOffices? _offices;

    internal ClanPage Page { get; set; } = null!;
    internal ClanStandingBar Standing { get; set; } = null!;
    internal SceneObject Heads { get; set; } = null!;
    internal SceneObject Empty { get; set; } = null!;

    public Label CaptionText { get; internal set; } = null!;
    public ClansGrid Grid { get; internal set; } = null!;
    public Button MembersButton => Page.Members;
    public Button PoliticsButton => Page.Politics;
    public Button EnterButton => Page.Enter;
    public Button DeclareAttackButton => Page.DeclareAttack.Button;
    public Button AttacksButton => Standing.Attacks;
    public Button AttributesButton => Standing.Attributes.Button;
    public Button CreateButton => Standing.Create;
    public Button LeaveButton => Standing.Leave.Button;

    public event Action? MembersClickEvent, LeaveClanClickEvent, EditClanImageClickEvent, CreateClanClickEvent, AttacksClickEvent, DeclareAttackClickEvent;
    public event Action<int>? EnterClanClickEvent, ClanRelationsClickEvent;

    public ClanMessage? SelectedClan => Grid.SelectedWidget?.Data;

    /// <summary>The player's own clan, as far as he has one.</summary>
    public ClanMessage? OwnClan => _offices?.Clan;

    /// <summary>The player's clan ends when he leaves it.</summary>
    public bool IsLastMember => OwnClan is { PlayerCount: 1 };

    public ClanItemRenderer? FindClan(int clanId) => Grid.FindById(clanId);

    public void SelectItem(ClanMessage clan)
    {
        if (FindClan(clan.Id) is { } row) Grid.SelectedWidget = row;
    }

    /// <summary>Others have founded, changed or left clans. What the player has chosen stays chosen.</summary>
    public void Follow(List<ClanMessage> clans)
    {
        var chosen = SelectedClan;
        while (Grid.Count > clans.Count) Grid.RemoveWidgetById(Grid.Widgets[^1].Id);
        foreach (var clan in clans.Skip(Grid.Count).ToArray()) Grid.Add(clan);
        foreach (var (place, clan) in clans.Index()) Grid.Widgets[place].Data = clan;
        if (chosen is not null) SelectItem(chosen);
        (Heads.Active, Empty.Active) = (clans.Count > 0, clans.Count == 0);
    }

    /// <summary>Marks the player's clan, and gives him the buttons that he may press. The others say whose they are.</summary>
    /// <param name="offices">With the posts and members of his clan, once they are known.</param>
    public void ShowStanding(ClanRightsResponseMessage rights, ClanOffices? offices = null)
    {
        var own = rights.ClanId is { } id ? FindClan(id)?.Data : null;
        _offices = offices ?? (own is null ? null : new(own));
        foreach (var row in Grid.Widgets) row.ShowWhetherOwn(row.Id == rights.ClanId);
        Standing.Show(own, _offices?.PostOf(this.Resolve<IUserData>().UserInfo?.UserId));
        EnableButtons(rights.ClanId is not null, rights.IsLeader, rights.Rights.Contains(ClanConsts.CLANRIGHT_ATTACK_DECLARE));
        ShowSelected();
    }

    public void EnableButtons(bool isInClan, bool isLeader, bool hasAttackRights)
    {
        Standing.Object.Active = true;
        EnterButton.Object.Active = CreateButton.Object.Active = !isInClan;
        AttacksButton.Object.Active = isInClan;
        var isStaying = isLeader && !IsLastMember;
        Standing.Leave.ShowReason(isInClan && !isStaying, isStaying ? this.Text("clans.leave.leader") : null);
        Standing.Attributes.Show(isLeader, isInClan ? _offices?.WhoMay(0) : null);
        Page.DeclareAttack.Show(isLeader || hasAttackRights, isInClan ? _offices?.WhoMay(ClanConsts.CLANRIGHT_ATTACK_DECLARE) : null);
    }

    /// <summary>Shows that a clan has another leader.</summary>
    public void SetLeader(int clanId, ClanMember leader)
    {
        if (FindClan(clanId) is not { Data: { } clan } row) return;
        clan.Leader = new() { UserId = leader.UserId, Login = leader.Login, Level = leader.Level, ClassId = leader.ClassId };
        row.Data = clan;
    }

    /// <summary>Shows a clan's new emblem wherever it hangs.</summary>
    public void SetIconCode(int clanId, int iconCode)
    {
        if (FindClan(clanId) is not { } row) return;
        row.SetIconCode(iconCode);
        if (clanId == OwnClan?.Id) Standing.ShowEmblem(row.Data!);
        if (clanId == SelectedClan?.Id) ShowSelected();
    }

    /// <summary>Does nothing: the window stays as long as its scene.</summary>
    public override void Close() { }

    protected override bool TakesKeys => false;
    protected override void AddCloseDelegateToList() { }
    protected override void RemoveCloseDelegateFromList() { }

    protected override void InitializeDialog(List<ClanMessage> clans)
    {
        Listen();
        Grid.WidgetSelectedEvent += _ => ShowSelected();
        Grid.AddItems(clans);
        HideStanding();
        (Heads.Active, Empty.Active) = (clans.Count > 0, clans.Count == 0);
        ShowSelected();
    }

    private void Listen()
    {
        MembersButton.Clicked += () => MembersClickEvent?.Invoke();
        LeaveButton.Clicked += () => LeaveClanClickEvent?.Invoke();
        AttributesButton.Clicked += () => EditClanImageClickEvent?.Invoke();
        CreateButton.Clicked += () => CreateClanClickEvent?.Invoke();
        AttacksButton.Clicked += () => AttacksClickEvent?.Invoke();
        DeclareAttackButton.Clicked += () => DeclareAttackClickEvent?.Invoke();
        EnterButton.Clicked += () => Tell(EnterClanClickEvent);
        PoliticsButton.Clicked += () => Tell(ClanRelationsClickEvent);
    }

    /// <summary>Hides the buttons that depend on the player's clan, until the server has named it.</summary>
    private void HideStanding()
    {
        Standing.Show(null);
        EnterButton.Object.Active = Standing.Object.Active = false;
        Page.DeclareAttack.Show(false, null);
    }

    private void Tell(Action<int>? listener)
    {
        if (SelectedClan is { } clan) listener?.Invoke(clan.Id);
    }

    private void ShowSelected() => Page.Show(SelectedClan, isOwn: SelectedClan is { } clan && clan.Id == OwnClan?.Id);
}
