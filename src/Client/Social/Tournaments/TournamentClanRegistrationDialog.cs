/*
 * Moves players between three lists: the clan's candidates, the main team and the reserve.
 * InitializeDialog sets up the teams and their events; the candidates come later, when the owner
 * calls ShowClanMembers with the clan's answer. Take brings the chosen candidate into a team, and
 * a team's removal event brings a player back; after either, ShowWhatCanBeDone sets the buttons
 * again. The owner hears ConfirmEvent and reads MainMembers and ReserveMembers.
 */
namespace Ostrel.Client.Social;

/// <summary>Puts a clan's team together from those of its members who have the right level.</summary>
public sealed class TournamentClanRegistrationDialog : BaseModalDialogWithCloseButton<TournamentInfoMessage>
{
    private const float Width = 760, Height = 560, IndicatorSize = 56;
    private const string Texts = "dialogs.tournament.registration.";

    /// <summary>
    /// Set by InitializeDialog and read by ShowClanMembers for the level range, so the dialog must
    /// be initialized before the clan's answer is handed over.
    /// </summary>
    private TournamentInfoMessage _info = null!;
    private Label _dialogCaptionText = null!;
    private SceneObject _loadingIndicator = null!;

    public SelectablePlayers ClanMembers { get; private set; } = null!;
    public ClanTournamentMembers Main { get; private set; } = null!;
    public ClanTournamentMembers Reserve { get; private set; } = null!;
    public Button OkButton { get; private set; } = null!;

    public List<string> MainMembers => Main.Members;
    public List<string> ReserveMembers => Reserve.Members;

    public event Action? ConfirmEvent;

    public static TournamentClanRegistrationDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<TournamentClanRegistrationDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("");
        frame.Object.Rect().Middle(Width, Height);
        (dialog.CloseButton, dialog._dialogCaptionText) = (frame.Close, frame.Title);
        var sides = frame.Inside.Add("Sides");
        // The lower edge is the height of OkButton, BigButtonHeight - 8, plus one Space to keep
        // them apart.
        sides.Rect().Fill(new Edges(0, 0, 0, skin.BigButtonHeight + skin.Space - 8));
        (sides.Add<Row>().Spacing, sides.Get<Row>()!.StretchesAlong) = (skin.Wide, true);
        dialog.AddCandidates(Side(sides, "Candidates"));
        var teams = Side(sides, "Teams");
        (teams.Add<Column>().Spacing, teams.Get<Column>()!.StretchesAlong) = (skin.Gap, true);
        dialog.Main = Side(teams, "Main").Build("Team", ClanTournamentMembers.Build);
        dialog.Reserve = Side(teams, "Reserve").Build("Team", ClanTournamentMembers.Build);
        foreach (var team in new[] { dialog.Main, dialog.Reserve }) team.Rect().Fill();
        dialog.OkButton = frame.Inside.Button(on.Stage.Text("dialogs.tournamentlist.regbutton.caption"), Role.Primary, name: "OkButton");
        dialog.OkButton.Rect().Lower(0, 280, skin.BigButtonHeight - 8);
        return dialog;
    }

    /// <summary>The clan has answered.</summary>
    public void ShowClanMembers(IEnumerable<ClanMember> members)
    {
        // The first answer destroys the indicator; OrNull lets a later call pass over it.
        _loadingIndicator.OrNull()?.Destroy();
        // Cleared first, so that a new answer replaces the candidates instead of adding to them.
        ClanMembers.Clear();
        // Both ends of the range count: for levels 5 to 8, members of 5 and 8 are listed and one
        // of 9 is not. Only the id, name, level and class are filled in; the other values of the
        // row keep their defaults.
        ClanMembers.AddItems([.. from member in members
                                 where member.Level >= _info.Minlevel && member.Level <= _info.Maxlevel
                                 select new UserRowInfoMessage { UserId = member.UserId, Login = member.Login, Level = member.Level, ClassId = member.ClassId }]);
        ShowWhatCanBeDone();
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => OkButton;

    protected override void InitializeDialog(TournamentInfoMessage dialogParams)
    {
        (_info, _dialogCaptionText.Text) = (dialogParams, dialogParams.Name ?? "");
        Main.Initialize(this.Text(Texts + "main.caption"), dialogParams.Teamsize);
        Reserve.Initialize(this.Text(Texts + "reserve.caption"), dialogParams.Reserveteamsize);
        // The parent is the side that Build put around the team. Without reserve places the whole
        // side is switched off, not just the team in it.
        Reserve.Object.Parent!.Active = dialogParams.Reserveteamsize > 0;
        foreach (var team in new[] { Main, Reserve })
        {
            team.AddMemberEvent += Take;
            // Both teams give players back to the same list. The buttons are set again because
            // there is now a candidate to take and a place to fill.
            team.TournamentMemberRemovedEvent += member =>
            {
                ClanMembers.Add(member);
                ShowWhatCanBeDone();
            };
        }
        OkButton.Clicked += () => ConfirmEvent?.Invoke();
        // Runs before the clan has answered: with no candidates yet, the plus buttons start
        // unusable.
        ShowWhatCanBeDone();
    }

    private void Take(ClanTournamentMembers team)
    {
        // The plus button is usable as soon as there are candidates, even when none is chosen;
        // such a click does nothing.
        if (ClanMembers.SelectedWidget?.Data is not { } member) return;
        ClanMembers.RemoveWidgetById(member.UserId);
        team.Add(member);
        ShowWhatCanBeDone();
    }

    private void ShowWhatCanBeDone()
    {
        // Adding needs both a candidate to take and a free place in that very team.
        foreach (var team in new[] { Main, Reserve }) team.AddMemberButton.Usable = ClanMembers.Count > 0 && !team.IsFull;
        // Only the main team decides, and the reserve may stay short: with 4 of 5 main places
        // taken the button is off and explains why.
        OkButton.Usable = Main.IsFull;
        OkButton.Object.Explain(Main.IsFull ? null : "tournament.team.not_full");
    }

    private void AddCandidates(SceneObject side)
    {
        side.Write(Stage.Text("dialogs.tournament.registration.clan.caption"), this.Skin().Heading, name: "ClanmembersCaptionText").Rect().AlongTop(32, left: 4);
        var room = side.Add("ClanMembers");
        // The list starts at 40, which leaves 8 below the caption's 32.
        room.Rect().Fill(new Edges(0, 40, 0, 0));
        var area = room.Scroll();
        area.Object.Parent!.Rect().Fill();
        area.Content!.Object.Add<Column>().Spacing = 2;
        area.Content.Object.Add<SizeFitter>().Height = Fit.Preferred;
        ClanMembers = area.Content.Object.Add<SelectablePlayers>();
        (ClanMembers.WidgetPrefab, ClanMembers.ParentScrollRect) = (UserRowWidget.Build, area);
        _loadingIndicator = room.LoadingIndicator(IndicatorSize).Object;
    }

    /// <summary>
    /// A preferred size of 0 by 0 keeps the content from claiming room. The Row or Column around
    /// stretches its children, so sides with equal wishes get equal shares.
    /// </summary>
    private static SceneObject Side(SceneObject on, string name)
    {
        var side = on.Add(name);
        var size = side.Add<LayoutItem>();
        (size.PreferredWidth, size.PreferredHeight) = (0, 0);
        return side;
    }
}
