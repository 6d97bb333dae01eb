/*
 * Builds one entry of a fight board and fills it from an announcement. Build adds the parts that
 * the kinds of fight share and calls Arrange last. Initialize then puts the data in, and runs
 * again on the same widget when the view gets news of a fight it already shows. The subclasses
 * extend it with the number of fighters, the clock and the picture. The stored announcement
 * supplies Id, which the view reports when the button is clicked.
 */
namespace Ostrel.Client.Combat;

/// <summary>An announced fight: who calls, for whom it is, when it begins, and the button to join.</summary>
public abstract class BaseEnterfightWidget : Component, IWidget<FightAnnounce>
{
    public const float Height = 84;
    protected const float Button = 128;
    private const float Medal = 64, Clock = 92;

    public Button EnterButton { get; private set; } = null!;
    public int Id => Announce.Id;

    protected FightAnnounce Announce { get; private set; } = new();
    protected Picture EnterImage { get; private set; } = null!;
    protected Label HeaderText { get; private set; } = null!;
    protected Row Terms { get; private set; } = null!;
    protected Label LevelsText { get; private set; } = null!;
    protected Label PlayersText { get; private set; } = null!;
    protected Label PhaseText { get; private set; } = null!;
    protected CountdownTimer Timer { get; private set; } = null!;

    /// <summary>
    /// The component comes first, because AddTerms and AddClock fill its properties. Arrange comes
    /// last, because it places parts that must exist by then.
    /// </summary>
    public static T Build<T>(SceneObject on) where T : BaseEnterfightWidget, new()
    {
        var widget = on.Add<T>();
        on.Add<Picture>().Sprite = on.Skin()["row"];
        widget.EnterImage = on.Show(null, "EnterImage");
        widget.EnterImage.KeepsShape = true;
        widget.HeaderText = on.Write("", on.Skin().Strong.At(18), name: "HeaderText");
        widget.HeaderText.ReadsMarkup = false;
        widget.AddTerms(on);
        widget.AddClock(on);
        widget.EnterButton = on.Button(on.Stage.Text("combat.announce.join"), Role.Primary, name: "EnterButton");
        widget.Arrange();
        return widget;
    }

    /// <summary>
    /// With id -1 the terms are hidden and the method returns early, so levels, phase and the
    /// button's hint keep what they had. An override carries on after that return and must check
    /// the id itself where it matters.
    /// </summary>
    public virtual void Initialize(FightAnnounce data)
    {
        (Announce, HeaderText.Text) = (data, data.LeaderLogin ?? "");
        var isKnown = data.Id != -1;
        // Climbs from the text to its term and on to the row Terms, so the three terms go at once.
        // It depends on the nesting made in AddTerms.
        LevelsText.Object.Parent!.Parent!.Active = isKnown;
        if (!isKnown) return;
        LevelsText.Text = data.MinLevel == data.MaxLevel ? $"{data.MinLevel}" : $"{data.MinLevel}–{data.MaxLevel}";
        PhaseText.Text = this.Text("combat.announce.seconds", data.RoundTimeout);
        ShowWhetherHeMayJoin(data);
    }

    /// <summary>Puts everything in its place.</summary>
    protected virtual void Arrange()
    {
        Object.Add<LayoutItem>().PreferredHeight = Height;
        EnterImage.Rect().At(new(0, 0.5f), new(10, 0), Medal, Medal);
        // From the right edge the button takes 12 to 140 and the clock 152 to 244, so name and
        // terms stop at 248. On the left the medal ends at 74 and they begin at 88.
        HeaderText.Rect().AlongTop(26, 12, Medal + 24, Button + Clock + 28);
        Terms.Rect().AlongBottom(26, 12, Medal + 24, Button + Clock + 28);
        Timer.TimerText.Rect().At(new(1, 0.5f), new(-Button - 24, 0), Clock, 52);
        EnterButton.Rect().At(new(1, 0.5f), new(-12, 0), Button, this.Skin().ButtonHeight);
    }

    /// <summary>Levels that don't fit the hero's are red, and a hint says why. The server still decides.</summary>
    private void ShowWhetherHeMayJoin(FightAnnounce data)
    {
        // While the hero's data is missing, the lowest level stands in for his, so the fight isn't
        // marked as out of reach. A hero of level 7 gets the hint for a fight of 8–10, but the
        // button isn't switched off here.
        var level = this.Resolve<IUserData>().UserInfo?.Level ?? data.MinLevel;
        var fits = level >= data.MinLevel && level <= data.MaxLevel;
        EnterButton.Object.Explain(fits ? null : "combat.announce.wrong_level");
        LevelsText.Style = LevelsText.Style.In(fits ? this.Skin().Ivory : this.Skin().Bad);
    }

    private void AddTerms(SceneObject on)
    {
        Terms = on.Add("Terms").Add<Row>();
        (Terms.Spacing, Terms.AlignY) = (18, AlignY.Middle);
        LevelsText = Add("LevelsImage", "chaoticCombatLevelsImage", "levels");
        PlayersText = Add("PlayersImage", "chaoticPlayersImage", "players");
        PhaseText = Add("PhaseImage", "chaoticPhaseDelayImage", "phase");

        Label Add(string name, string picture, string hint)
        {
            var term = Terms.Object.Add(name);
            term.Add<Row>().Spacing = 6;
            term.Show(this.Resolve<AtlasUtils>().GetFightCreateAtlasSprite(picture), "Image").Object.Add<LayoutItem>().PreferredWidth = 22;
            term.Explain($"combat.announce.{hint}_hint");
            return term.Write("", this.Skin().Letters("number").At(15), name: "Text");
        }
    }

    private void AddClock(SceneObject on)
    {
        Timer = on.Add<CountdownTimer>();
        Timer.TimerText = on.Write("", on.Skin().Letters("number").At(25), AlignX.Right, "TimerText");
    }
}

/// <summary>A fight of all against all.</summary>
public sealed class ChaoticEnterfightButtonView : BaseEnterfightWidget
{
    public override void Initialize(FightAnnounce data)
    {
        base.Initialize(data);
        EnterImage.Sprite = this.Resolve<AtlasUtils>().GetFightCreateAtlasSprite(((EClaimType)data.ClaimType).GetImage(data.MaxCount));
        EnterImage.TakesInput = true; // it explains itself
        EnterImage.Object.Explain($"combat.announce.type{data.ClaimType}");
        PlayersText.Text = $"{data.MaxCount}";
        Timer.SetTime(data.Id == -1 ? 0 : data.Timeout);
    }
}

/// <summary>A fight for a quest, with the face of the hero who needs help.</summary>
public sealed class QuestCombatButtonView : BaseEnterfightWidget
{
    private const int FightersOfQuest = 4;

    private SingleImageLoader? _face;

    /// <summary>
    /// The number of fighters is fixed and not taken from MaxCount, and a time of 0 hides the
    /// clock.
    /// </summary>
    public override void Initialize(FightAnnounce data)
    {
        base.Initialize(data);
        PlayersText.Text = $"{FightersOfQuest}";
        Timer.SetTime(0);
        // Made once and kept for later calls; OnDestroyed disposes of it, if there is one.
        _face ??= new(EnterImage);
        if (data.LeaderAvatar is { } avatar) _face.LoadAvatarImage(0, avatar, null, roundAvatar: true);
    }

    protected override void OnDestroyed() => _face?.Dispose();
}
