/*
 * Holds one team while it is put together: chosen players as rows, and below them an empty cell
 * for each free place. Initialize, Add and the minus button change the team, and each ends up in
 * ShowPlaces, which brings the caption, the minus button and the cells in line with the count.
 * Players aren't picked here: the plus button only raises AddMemberEvent, and the owner answers
 * with Add.
 */
namespace Ostrel.Client.Social;

/// <summary>Players of whom one is chosen.</summary>
public sealed class SelectablePlayers : SelectableWidgetManager<UserRowWidget, UserRowInfoMessage>;

/// <summary>A team that is being put together: who is in it, and the places that are still free.</summary>
public sealed class ClanTournamentMembers : Component
{
    private const float HeadHeight = 32, ButtonSize = 30;

    private SceneObject _places = null!;
    private Label _captionText = null!;
    private string _caption = "";
    /// <summary>
    /// Stays 0 until Initialize, so that the team counts as full before then.
    /// </summary>
    private int _maxMemberCount;

    public SelectablePlayers MembersScrollRect { get; private set; } = null!;
    public Button AddMemberButton { get; private set; } = null!;
    public Button RemoveMemberButton { get; private set; } = null!;

    public event Action<ClanTournamentMembers>? AddMemberEvent;
    public event Action<UserRowInfoMessage>? TournamentMemberRemovedEvent;

    public int MemberCount => MembersScrollRect.Count;
    public bool IsFull => MemberCount >= _maxMemberCount;
    /// <summary>
    /// A player without a name gives an empty string, so the list is as long as MemberCount.
    /// </summary>
    public List<string> Members => [.. MembersScrollRect.Widgets.Select(static member => member.Data!.Login ?? "")];

    public static ClanTournamentMembers Build(SceneObject on)
    {
        var skin = on.Skin();
        var team = on.Add<ClanTournamentMembers>();
        var head = on.Add("Head");
        head.Rect().AlongTop(HeadHeight, right: 18);
        team._captionText = head.Write("", skin.Heading, name: "CaptionText");
        // Leaves 2 × 30 + 16 = 76 free on the right for the two buttons.
        team._captionText.Rect().Fill(new Edges(4, 0, ButtonSize * 2 + 16, 0));
        team.RemoveMemberButton = team.AddButton(head, "minus", 0, "tournament.team.remove");
        team.AddMemberButton = team.AddButton(head, "plus", ButtonSize + 8, "tournament.team.add");
        var room = on.Add("Members");
        room.Rect().Fill(new Edges(0, HeadHeight + 8, 0, 0));
        var area = room.Scroll();
        area.Object.Parent!.Rect().Fill();
        var content = area.Content!.Object;
        content.Add<Column>().Spacing = 2;
        content.Add<SizeFitter>().Height = Fit.Preferred;
        // Chosen rows and free places have a container each, so that ShowPlaces can empty the
        // second without touching the first.
        var members = content.Add("Chosen");
        members.Add<Column>().Spacing = 2;
        team.MembersScrollRect = members.Add<SelectablePlayers>();
        team.MembersScrollRect.WidgetPrefab = UserRowWidget.Build;
        team._places = content.Add("Free");
        team._places.Add<Column>().Spacing = 2;
        return team;
    }

    /// <summary>
    /// The size is held between 0 and Limits.TeamPlaces; a negative one gives a team without
    /// places.
    /// </summary>
    public void Initialize(string caption, int maxMemberCount)
    {
        (_caption, _maxMemberCount) = (caption, Math.Clamp(maxMemberCount, 0, Limits.TeamPlaces));
        ShowPlaces();
    }

    /// <summary>
    /// Takes the player whatever IsFull says: keeping to the limit is up to the caller.
    /// </summary>
    public void Add(UserRowInfoMessage member)
    {
        MembersScrollRect.Add(member);
        ShowPlaces();
    }

    protected override void OnCreated()
    {
        AddMemberButton.Clicked += () => AddMemberEvent?.Invoke(this);
        RemoveMemberButton.Clicked += () =>
        {
            // With no row chosen a click does nothing. The member is read before the row goes, as
            // the event still needs it.
            if (MembersScrollRect.SelectedWidget?.Data is not { } member) return;
            MembersScrollRect.RemoveWidgetById(member.UserId);
            ShowPlaces();
            // Raised last, so that listeners find the row gone and the count already lower.
            TournamentMemberRemovedEvent?.Invoke(member);
        };
    }

    private void ShowPlaces()
    {
        _captionText.Text = $"{_caption} {MemberCount}/{_maxMemberCount}";
        RemoveMemberButton.Usable = MemberCount > 0;
        _places.Empty();
        // With 2 of 5 places taken, the numbers 3, 4 and 5 give three cells; a full team gives
        // none.
        for (var number = MemberCount + 1; number <= _maxMemberCount; number++)
        {
            var place = _places.Add("Place");
            place.SurfaceOf("cell-empty");
            place.Add<LayoutItem>().PreferredHeight = UserRowWidget.Height;
            place.Write(this.Text("tournament.team.free"), this.Skin().Body.At(14).In(this.Skin().Muted.Fade(0.7f))).Rect().Fill(new Edges(14, 0));
        }
    }

    /// <summary>
    /// The distance is counted from the right edge: 0 for the minus, 30 + 8 = 38 for the plus.
    /// </summary>
    private Button AddButton(SceneObject head, string icon, float right, string hint)
    {
        var button = head.PictureButton(this.Skin().Icon(icon), 7, icon);
        button.Rect().At(new(1, 0.5f), new(-right, 0), ButtonSize, ButtonSize);
        button.Object.Explain(hint);
        return button;
    }
}
