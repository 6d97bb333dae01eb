namespace Ostrel.Client.Travel;

/// <summary>
/// Shows who waits at a place, how strong they are beside the hero, and what there is to win: all that the player should know before he
/// attacks. Without an attack it only tells who lives there.
/// </summary>
public sealed class ScoutingDialog : BaseModalDialogWithCloseButton<ScoutingDialogParams>
{
    /// <summary>Others find it by this name.</summary>
    public const string ObjectName = "ScoutingdialogPrefab(Clone)";

    /// <summary>The grounds of the word about danger.</summary>
    private static readonly Colour Red = new(84 / 255f, 0, 0), Yellow = new(189 / 255f, 114 / 255f, 0), Green = new(0, 77 / 255f, 7 / 255f);

    private readonly List<LootData> _loot = [];

    [ThreadStatic] private static ScoutingDialog? _currentInstance; // several games may run side by side, each on its thread

    /// <summary>The open one, if there is one.</summary>
    public static ScoutingDialog? CurrentInstance => _currentInstance;

    public ScoutingStage Figures { get; internal set; } = null!;
    public ScoutingWidget Hero { get; internal set; } = null!;
    public SceneObject Friends { get; internal set; } = null!;
    public SceneObject Between { get; internal set; } = null!;
    public ScoutingWidgetManager ScoutingWidgetManager { get; internal set; } = null!;
    public DangerPanel Danger { get; internal set; } = null!;
    public SceneObject RewardPanel { get; internal set; } = null!;
    public DialogPrice Exp { get; internal set; } = null!;
    public DialogPrice Cash { get; internal set; } = null!;
    public SceneObject LootPanel { get; internal set; } = null!;
    public LootWidgetManager Items { get; internal set; } = null!;
    public Label HeaderCaptionText { get; internal set; } = null!;
    public Picture CaptionImage { get; internal set; } = null!;
    public Button AttackButton { get; internal set; } = null!;

    /// <summary>True if the player stands there and may attack. Else he only reads who lives there.</summary>
    public bool IsOnTheSpot => Danger.Object.Active;

    /// <summary>Raised by a click on a face. Told whether it is a player's, and the id of the player or of the monster's race.</summary>
    public event Action<bool, int>? OnFaceClick;

    /// <summary>The player attacks. The dialog stays until the place changes.</summary>
    public event Action? AttackEvent;

    protected override bool IsAutoCloseDialog() => true;

    protected override Button? MainButton => AttackButton;

    protected override bool ConfirmByKey()
    {
        OnAttackButtonClick();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _currentInstance = this;
        AttackButton.Clicked += OnAttackButtonClick;
    }

    protected override void OnDestroyed()
    {
        if (_currentInstance == this) _currentInstance = null;
        base.OnDestroyed();
    }

    protected override void InitializeDialog(ScoutingDialogParams who)
    {
        var isView = who.ShowType == ScoutingDialogParams.ShowDialogType.View;
        CaptionImage.Sprite = this.Resolve<AtlasUtils>().GetDialogHeader(EDialogHeaderType.Scouting);
        HeaderCaptionText.Text = this.Text(isView ? "gui.scoutingdialog.headercaption.view" : "gui.scoutingdialog.headercaption.attack");
        AttackButton.Caption().Text = this.Text(isView ? "commons.buttons.close" : "gui.scoutingdialog.attackbutton.attack");
        AddWidgets(who);
        foreach (var group in who.Monsters) AddLoot(group.Race);
        LootPanel.Active = _loot.Count > 0;
        RewardPanel.Active = Danger.Object.Active = Hero.Object.Active = Between.Active = !isView;
        if (isView) return;
        if (this.Resolve<IUserData>() is { UserInfo: { } user } player)
        {
            Hero.Initialize(new UserRowInfoMessage { UserId = user.UserId, Login = user.Login, Level = user.Level, Race = (int)user.Race, Avatar = user.Image });
            Hero.ShowLife(player.Indicators);
        }
        foreach (var friend in who.Friends) AddFriend(friend);
        Danger.Show(Odds.Against(who.Monsters, who.Rating, race => this.Resolve<RaceDatabase>().GetData(race)?.Rating ?? 0), ColourOf);
        if (who.Friends.Find(static friend => friend.IsAway == true) is { } fighting) Danger.Say(this.Text("gui.scoutingdialog.fighting", Markup.Escape(fighting.Login ?? "")));
        Exp.InitializeAsExperience(who.Exp);
        Cash.Initialize(ECurrencyType.Talls, who.Cash, addHint: true);
        Cash.Object.Active = who.Cash > 0;
    }

    /// <summary>Lets the figures enter now: their ground is a picture of what was there before the dialog.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas) => Figures.Act();

    private static Colour ColourOf(int danger) => danger <= 2 ? Red : danger <= 4 ? Yellow : Green;

    private void OnAttackButtonClick()
    {
        if (IsOnTheSpot) AttackEvent?.Invoke();
        else Close();
    }

    private void AddWidgets(ScoutingDialogParams who)
    {
        Figures.Who = who;
        List<object> rows = [.. who.Teammates, .. who.Monsters];
        if (who.Opponent is { } opponent) rows.Insert(0, opponent);
        foreach (var row in rows) ScoutingWidgetManager.Add(row).OnFaceClick += (isPlayer, id) => OnFaceClick?.Invoke(isPlayer, id);
    }

    private void AddFriend(UserRowInfoMessage friend)
    {
        var face = RoundFace.Build(Friends, ScoutingLayout.FriendSize);
        face.Show(null, friend.Avatar);
        face.AvatarImage.TakesInput = true;
        face.Object.Explain(this.Text("gui.scoutingdialog.friend", friend.Login));
    }

    /// <summary>What several of them leave behind is shown once.</summary>
    private void AddLoot(int race)
    {
        foreach (var loot in this.Resolve<LootDatabase>().GetData(race) ?? [])
        {
            if (_loot.Exists(known => known.ThingId == loot.ThingId && known.Ability == loot.Ability)) continue;
            _loot.Add(loot);
            Items.Add(loot);
        }
    }
}

public static class ScoutingDialogAccess
{
    /// <param name="attack">Null when nothing can be attacked now.</param>
    public static ScoutingDialog ShowScoutingDialog(this DialogFactory dialogs, ScoutingDialogParams who, Action<bool, int>? showFace, Action? attack)
    {
        var dialog = dialogs.Get<ScoutingDialog>(ScoutingDialog.ObjectName);
        dialog.OnFaceClick += showFace;
        dialog.AttackEvent += attack;
        dialog.ShowDialog(who, ECanvasType.ModalWindowHigh);
        return dialog;
    }
}
