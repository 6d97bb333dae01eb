/*
 * Shows the tournaments and raises MakeRegistrationEvent for the chosen one. TournamentListLayout
 * builds the parts and sets the internal properties; InitializeDialog then hooks the events and
 * fills the list. A selection comes as an id and leads to Show, which keeps the tournament, fills
 * the page beside the list and lets WhyNot decide about RegButton. Signing up itself is left to
 * the listener.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>Tournaments that one can join: the list on the left, and all about the chosen one beside it.</summary>
public sealed class TournamentListDialog : BaseModalDialogWithCloseButton<TournamentListResponseMessage>
{
    private const string Texts = "dialogs.tournamentlist.";

    private List<TournamentInfoMessage> _tournaments = [];
    /// <summary>
    /// Replaced by Show at each selection; RegButton passes on what is here at the moment of the
    /// click.
    /// </summary>
    private TournamentInfoMessage _selectedTournament = null!;
    /// <summary>
    /// Only a clear true in the answer sets this: null compared with true gives false.
    /// </summary>
    private bool _canRegisterClan;

    public Button RegButton { get; internal set; } = null!;

    internal TournamentListWidgetManager TournamentList { get; set; } = null!;
    internal Picture Medal { get; set; } = null!;
    internal Label TournamentNameText { get; set; } = null!;
    internal Label TournamentDescription { get; set; } = null!;
    internal Label BegindateText { get; set; } = null!;
    internal Picture RewardImage { get; set; } = null!;
    internal Label RewardValueText { get; set; } = null!;
    internal Label BonusValueText { get; set; } = null!;
    internal DialogPrice RegPrice { get; set; } = null!;

    /// <summary>Rows that are filled anew for each tournament.</summary>
    internal SceneObject Facts { get; set; } = null!;

    public event Action<TournamentInfoMessage>? MakeRegistrationEvent;

    public static TournamentListDialog Build(SceneObject on) => TournamentListLayout.Build(on);

    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => RegButton;

    protected override void InitializeDialog(TournamentListResponseMessage dialogParams)
    {
        (_tournaments, _canRegisterClan) = (dialogParams.Tournaments, dialogParams.CanRegisterForClan == true);
        RegButton.Clicked += () => MakeRegistrationEvent?.Invoke(_selectedTournament);
        // First finds a match because the rows come from this same list; if two shared an id, the
        // earlier one would be shown.
        TournamentList.WidgetSelectedEvent += id => Show(_tournaments.First(tournament => tournament.Id == id));
        // Comes after the hooks, so that a selection made while the rows are added already finds
        // its handler.
        TournamentList.AddItems(_tournaments);
    }

    private void Show(TournamentInfoMessage info)
    {
        _selectedTournament = info;
        (Medal.Sprite, TournamentNameText.Text) = (TournamentListWidget.MedalOf(this, info), info.Name ?? "");
        TournamentDescription.Text = $"{this.Text($"tournament.elite_{info.Elite}")} {this.Text($"tournament.quick_{(info.Quick ? 1 : 0)}")} {this.Text($"tournament.type_{info.Type}")}";
        // A start of 0 means that no date is set, and a text takes its place.
        BegindateText.Text = info.Startdate == 0 ? this.Text($"{Texts}begindate.open") : Date(info.Startdate, "dd.MM.yyyy HH:mm");
        RewardImage.Sprite = this.Resolve<AtlasUtils>().GetCurrency((ECurrencyType)info.TournamentRewardCurrency);
        RewardValueText.Text = this.Text($"dialogs.currency_{info.TournamentRewardCurrency}");
        BonusValueText.Text = $"+{info.Bonuspercent}%";
        // The parent is the whole tile, so a bonus of 0 takes away the icon and the caption too.
        BonusValueText.Object.Parent!.Active = info.Bonuspercent != 0;
        RegPrice.Initialize(ECurrencyType.Gold, info.Regprice, addHint: false);
        ShowFacts(info);
        // One value drives both lines below: null makes the button usable and leaves nothing to
        // explain. At level 9, a range of 10 to 20 gives a reason only for
        // SWISS_SYSTEM_TEAM_RANDOMIZE, and none while the player's level is unknown.
        var reason = WhyNot(info);
        RegButton.Usable = reason is null;
        RegButton.Object.Explain(reason);
    }

    /// <summary>What keeps the player from signing up, as far as that is certain; else null. A team may have members of other levels.</summary>
    private string? WhyNot(TournamentInfoMessage info) => (ETournamentType)info.Type switch
    {
        ETournamentType.SWISS_SYSTEM_CLAN_TEAM when !_canRegisterClan => "tournament.no_right",
        ETournamentType.SWISS_SYSTEM_TEAM_RANDOMIZE when this.Resolve<IUserData>().UserInfo?.Level is { } level && (level < info.Minlevel || level > info.Maxlevel) =>
            this.Text("tournament.no_level", info.Minlevel, info.Maxlevel),
        _ => null,
    };

    private void ShowFacts(TournamentInfoMessage info)
    {
        Facts.Empty();
        // The end alone decides: when it is 0 the period counts as open, whatever the beginning
        // holds.
        Add("regdate", info.Regedate == 0 ? this.Text($"{Texts}regdate.open") : $"{Date(info.Regbdate, "dd.MM HH:mm")} – {Date(info.Regedate, "dd.MM HH:mm")}");
        Add("levels", $"{info.Minlevel}–{info.Maxlevel}");
        Add("teamsize", $"{info.Teamsize}");
        if (info.Reserveteamsize > 0) Add("reserve", $"{info.Reserveteamsize}");
        Add("summon", YesNo(info.Summonallowed));
        // These flags are numbers, and only 1 counts as yes.
        Add("art", YesNo(info.Usearts == 1));
        Add("enchantments", YesNo(info.Useenchantments == 1));
        // A missing value leaves the row out, while 0 is still shown as 0%.
        if (info.Ratingkoef is { } gain) Add("ratingcoef", $"{gain}%");
        if (info.Category != 0) Add("category", $"{info.Category}");

        // Rows are numbered by those present, so one left out makes no gap: without a reserve,
        // summon is number 4 instead of 5.
        void Add(string name, string value) => Facts.Quality(Facts.Children.Count(static row => row.Active) + 1, this.Text(Texts + name).TrimEnd(':'), value);
    }

    private string YesNo(bool value) => this.Text(value ? "dialogs.yes" : "dialogs.no");

    /// <summary>In the player's own time.</summary>
    private static string Date(long milliseconds, string format)
    {
        // Held within what FromUnixTimeSeconds accepts, since it throws beyond its range. 90500
        // gives 90 seconds, and -5000 gives 0.
        var seconds = Math.Clamp(milliseconds / 1000, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds());
        return DateTimeOffset.FromUnixTimeSeconds(seconds).ToLocalTime().ToString(format, CultureInfo.InvariantCulture);
    }
}
