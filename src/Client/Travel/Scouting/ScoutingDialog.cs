namespace Ostrel.Client.Travel;

/// <summary>
/// Who waits at a place, how strong they are beside the hero, and what there is to win: all that the player should know before he
/// attacks. Without an attack it only tells who lives there.
/// </summary>
public sealed class ScoutingDialog : BaseModalDialogWithCloseButton<ScoutingDialogParams>
{
    /// <summary>Others find it by this name.</summary>
    public const string ObjectName = "ScoutingdialogPrefab(Clone)";

    /// <summary>The grounds of the word about danger.</summary>
    private static readonly Colour Red = new(84 / 255f, 0, 0), Yellow = new(189 / 255f, 114 / 255f, 0), Green = new(0, 77 / 255f, 7 / 255f);

    /// <summary>Up to this danger nobody should attack.</summary>
    private const int Foolish = 2;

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
    public Label RewardCaption { get; internal set; } = null!;
    public DialogPrice Exp { get; internal set; } = null!;
    public DialogPrice Cash { get; internal set; } = null!;
    public SceneObject LootPanel { get; internal set; } = null!;
    public Label LootCaption { get; internal set; } = null!;
    public LootWidgetManager Items { get; internal set; } = null!;
    public Label HeaderCaptionText { get; internal set; } = null!;
    public Picture CaptionImage { get; internal set; } = null!;
    public Button AttackButton { get; internal set; } = null!;

    /// <summary>The player stands there and may attack. Else he only reads who lives there.</summary>
    public bool IsOnTheSpot => Danger.Object.Active;

    /// <summary>Somebody's face was clicked: whether he is a player, and his number or that of his race.</summary>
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
        if (who.Friends.Count > 0) RewardCaption.Text = this.Text("gui.scoutingdialog.rewardscaption.friends"); // they may win without him
        LootCaption.Text = this.Text(who.Friends.Count > 0 ? "gui.scoutingdialog.lootcaption.share"
            : who.Monsters is [{ Count: > 1 }] ? "gui.scoutingdialog.lootcaption.each" : "gui.scoutingdialog.lootcaption");
        LootPanel.Active = _loot.Count > 0;
        RewardPanel.Active = Danger.Object.Active = Hero.Object.Active = Between.Active = !isView;
        if (isView) return;
        if (this.Resolve<IUserData>() is { UserInfo: { } user } player)
        {
            Hero.Initialize(new UserRowInfoMessage { UserId = user.UserId, Login = user.Login, Level = user.Level, Race = (int)user.Race, Avatar = user.Image });
            Hero.ShowLife(player.Indicators);
        }
        foreach (var friend in who.Friends) AddFriend(friend);
        var odds = Odds.Against(who.Monsters, who.Rating, race => this.Resolve<RaceDatabase>().GetData(race)?.Rating ?? 0);
        Danger.Show(odds, ColourOf);
        if (who.Friends.Find(static friend => friend.IsAway == true) is { } fighting) Danger.Say(this.Text("gui.scoutingdialog.fighting", Markup.Escape(fighting.Login ?? "")));
        else if (Missing(who) is { Length: > 0 } missing) Danger.Say(this.Text("gui.scoutingdialog.apart", missing));
        if (odds.Danger <= Foolish) WarnOnKey();
        Exp.InitializeAsExperience(who.Exp);
        Cash.Initialize(ECurrencyType.Talls, who.Cash, addHint: true);
        Cash.Object.Active = who.Cash > 0;
    }

    /// <summary>Its ground is a picture of what was there before, so the figures come a moment later.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas) => Figures.Act();

    private static Colour ColourOf(int danger) => danger <= 2 ? Red : danger <= 4 ? Yellow : Green;

    /// <summary>Companions who stand elsewhere: they won't fight along.</summary>
    private string Missing(ScoutingDialogParams who)
    {
        var (own, party) = (this.Resolve<IUserData>().UserInfo?.UserId, this.Resolve<ITroop>().Members ?? []);
        return string.Join(", ", party.Where(member => member.Id != own && !who.Friends.Exists(friend => friend.UserId == member.Id)).Select(static member => Markup.Escape(member.Login ?? "")));
    }

    /// <summary>The player may still try.</summary>
    private void WarnOnKey()
    {
        var (looks, words) = (this.Skin().Looks, AttackButton.Caption());
        AttackButton.Wear(AttackButton.Object.Get<Picture>()!, looks.Button(Role.Danger));
        AttackButton.Wear(words, looks.ButtonLetters(Role.Danger, words.Style));
    }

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
    /// <param name="attack">Null when there is nobody to attack now.</param>
    public static ScoutingDialog ShowScoutingDialog(this DialogFactory dialogs, ScoutingDialogParams who, Action<bool, int>? showFace, Action? attack)
    {
        var dialog = dialogs.Get<ScoutingDialog>(ScoutingDialog.ObjectName);
        dialog.OnFaceClick += showFace;
        dialog.AttackEvent += attack;
        dialog.ShowDialog(who, ECanvasType.ModalWindowHigh);
        return dialog;
    }
}
