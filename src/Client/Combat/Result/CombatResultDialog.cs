using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// How a fight has ended: at the left those who fought act it out, at the right stands what was won and what has worn out. Its owner
/// closes it, and repairs first if the player wants that.
/// </summary>
public sealed class CombatResultDialog : BaseModalDialogWithCloseButton<CombatResultResponseMessage>
{
    private bool _isFeast;

    public ResultStage Fighters { get; internal set; } = null!;
    public Picture HeaderImage { get; internal set; } = null!;
    public Label HeaderText { get; internal set; } = null!;
    public ResultGains Gain { get; internal set; } = null!;
    public ResultSides Sides { get; internal set; } = null!;
    public SceneObject GainPanel { get; internal set; } = null!;
    public DialogDescriptionItemWidgetManager WidgetManager { get; internal set; } = null!;
    public SceneObject WearedThingsPanel { get; internal set; } = null!;
    public CombatResultWearedThingWidgetManager WearedThingWidgetManager { get; internal set; } = null!;
    public Button CloseWithRepairButton { get; internal set; } = null!;

    /// <summary>Where the hero stood before the fight; without it, where he stands now.</summary>
    public HeroProgress? Before { get; set; }

    /// <summary>True if the hero has fallen, and his friends still stand.</summary>
    public bool FriendsFightOn { get; set; }

    /// <summary>The hero still stands, but the fight has lasted too long.</summary>
    public bool HasNoWinner { get; set; }

    /// <summary>True if there were other heroes on the other side.</summary>
    public bool IsAgainstHeroes { get; set; }

    /// <summary>The hero's side has won.</summary>
    public bool Winner { get; private set; }

    public event Action? CloseWithRepairClicked;

    /// <summary>Hides the list of worn things when all are whole again: only the way out is left.</summary>
    public void HideWearedThings() => WearedThingsPanel.Active = CloseWithRepairButton.Object.Active = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWithRepairButton.Clicked += () => CloseWithRepairClicked?.Invoke();
    }

    /// <summary>For an onlooker the dialog shows no gains, but who has won.</summary>
    protected override void InitializeDialog(CombatResultResponseMessage message)
    {
        var user = this.Resolve<IUserData>().UserInfo;
        var own = message.Participants.Find(participant => participant.Id == user?.UserId);
        Winner = own is not null && own.Team == message.WinnerTeam;
        _isFeast = Winner || own is null;
        HeaderImage.Sprite = this.Resolve<AtlasUtils>().GetDialogHeader(_isFeast ? EDialogHeaderType.WinHeader : EDialogHeaderType.LooseHeader);
        HeaderText.Text = this.Text(own is null ? "combat.result.caption" : Winner ? "combat.result.header.win" : FriendsFightOn ? "combat.result.header.fallen" : "combat.result.header.lose");
        HeaderText.Style = HeaderText.Style.In(_isFeast ? this.Skin().Gold : this.Skin().Soft);
        Gain.Object.Active = own is not null;
        Sides.Object.Active = own is null;
        if (own is not null) Gain.Show(own, Before ?? HeroProgress.Of(user!), Comfort);
        else Sides.Show(message);
        GainPanel.Active = message.Items.Count > 0;
        WidgetManager.AddItems(message.Items);
        WearedThingsPanel.Active = CloseWithRepairButton.Object.Active = message.WearWarningInventory.Count > 0;
        WearedThingWidgetManager.AddItems(message.WearWarningInventory);
    }

    /// <summary>What is said instead of experience.</summary>
    private string Comfort => Winner ? "combat.result.honour"
        : FriendsFightOn ? "combat.result.comfort.friends"
        : HasNoWinner ? "combat.result.comfort.nobody"
        : IsAgainstHeroes ? "combat.result.comfort.heroes" : "combat.result.comfort";

    protected override void DoBeforeShowDialogModification(Canvas canvas) => Fighters.ActOut(_isFeast);

    protected override bool IsAutoCloseDialog() => false;

    /// <summary>What a repair costs is asked first.</summary>
    protected override Button? MainButton => CloseWithRepairButton.Object.Active ? CloseWithRepairButton : CloseButton;

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(Sound());
    }

    private IEnumerator<Wait> Sound()
    {
        yield return Wait.EndOfFrame;
        this.Resolve<AudioManager>().PlayUISound(_isFeast ? "WinSound" : "LoseSound");
    }
}

public static class CombatResultDialogAccess
{
    /// <param name="fighters">The hero first, if he has fought, then up to four of those who have won.</param>
    public static CombatResultDialog GetCombatResultDialog(
        this DialogFactory dialogs, CombatResultResponseMessage message, IReadOnlyList<AbstractCharacter> fighters, HeroProgress? before = null, CombatData? fight = null)
    {
        var dialog = dialogs.Get<CombatResultDialog>();
        (dialog.Fighters.Cast, dialog.Before) = (fighters, before);
        if (fight?.MyCharacter is { } hero)
        {
            dialog.FriendsFightOn = hero.Dead && fight.Characters.Any(other => other.Team == hero.Team && !other.Dead);
            dialog.HasNoWinner = !hero.Dead && message.Participants.TrueForAll(one => one.Team != message.WinnerTeam);
            dialog.IsAgainstHeroes = fight.Characters.Any(other => other.Team != hero.Team && !other.IsBot);
        }
        dialog.InitializeDialogWithoutShow(message);
        return dialog;
    }
}
