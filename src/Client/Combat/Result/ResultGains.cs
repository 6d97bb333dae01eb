/*
 * Shows what a fight has brought: experience or a text of comfort, money, and a bar for the way to
 * the next level. HeroProgress holds the state before the fight, and the experience won is added
 * to it here. Show sets the starting picture and then starts a count, which calls ShowWay again
 * and again with a growing share of the gain.
 */
namespace Ostrel.Client.Combat;

/// <summary>How far a hero has come.</summary>
public sealed record HeroProgress(int Level, long Experience, long Next)
{
    /// <summary>
    /// Copies the numbers out, so the record keeps the old state when the user's data changes
    /// later. It has to be taken before the fight's experience is added there.
    /// </summary>
    public static HeroProgress Of(GeneralUserInfo user) => new(user.Level, user.Experience, user.NextLevelExperience);
}

/// <summary>What a fight has brought the hero: experience, with the way to the next level, and money. The numbers run up.</summary>
public sealed class ResultGains : Component
{
    private const float Height = 82, SecondsToCount = 0.9f, Wait = 0.35f;

    private ProgressBar _level = null!;
    private Picture _before = null!;
    private Label _levelText = null!, _comfort = null!;

    public DialogPrice Experience { get; private set; } = null!;
    public DialogPrice Cash { get; private set; } = null!;

    public static ResultGains Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("well");
        on.Add<LayoutItem>().PreferredHeight = Height;
        var gains = on.Add<ResultGains>();
        var letters = skin.Letters("number").At(22).In(skin.Gold);
        gains.Experience = on.Build("Experience", one => one.Amount<DialogPrice>(letters));
        gains.Experience.Rect().UpperLeft(16, 10, 260, 30);
        gains.Experience.Object.Write(on.Stage.Text("combat.result.experience"), skin.Body.At(16).In(skin.Soft), name: "Words");
        gains._comfort = on.Write(on.Stage.Text("combat.result.comfort"), skin.Body.At(16).In(skin.Soft), name: "Comfort");
        // Stands in the same place as the experience; Show makes one of the two active, depending
        // on whether there was any.
        gains._comfort.Rect().UpperLeft(16, 10, 400, 30);
        gains.Cash = on.Build("Cash", one => one.Amount<DialogPrice>(letters.In(skin.Ivory)));
        gains.Cash.Rect().UpperRight(16, 10, 150, 30);
        gains.Cash.Object.Get<Row>()!.AlignX = AlignX.Right;
        gains._levelText = on.Write("", skin.Body.At(14).In(skin.Soft), name: "Level");
        gains._levelText.Rect().LowerLeft(16, 13, 92, 20);
        gains._level = on.Bar(Liquid.Amber, name: "Progress");
        gains._level.Rect().AlongBottom(18, 14, 112, 16);
        // Put beside the bar's own part under the same parent, so that its right anchor is a share
        // of the same width.
        gains._before = gains._level.Part.Object.Parent!.Spread("bar-green-part", "Before");
        gains._before.Rect().Fill();
        return gains;
    }

    /// <param name="before">Where the hero stood when the fight began: by now the server has told what he has learnt in it.</param>
    /// <param name="comfort">The text that stands there when it has brought no experience.</param>
    public void Show(CombatParticipantResultMessage own, HeroProgress before, string comfort)
    {
        _comfort.Text = this.Text(comfort);
        Experience.InitializeAsExperience(own.Exp);
        (Experience.Object.Active, _comfort.Object.Active) = (own.Exp > 0, own.Exp == 0);
        Cash.Initialize(ECurrencyType.Talls, (float)own.Cash, addHint: true);
        Cash.Object.Active = own.Cash > 0;
        // ShowWay divides by this, so a next level of 0 is raised to 1.
        var next = Math.Max(1f, before.Next);
        // Puts the bar at its old state at once, or it would be unset during the wait before the
        // count.
        ShowWay(before, 0, next);
        // The share runs from 0 to 1. With 250 experience won, a share of 0.5 reads "+125" and
        // moves the bar by 125.
        Object.Count(0, 1, SecondsToCount, share =>
        {
            Experience.Text.Text = $"+{MathF.Round(own.Exp * share)}";
            ShowWay(before, own.Exp * share, next);
        }).After(Wait);
    }

    /// <summary>
    /// Draws one moment of the count. With 900 of 1000 before and 150 won, now is 1050: the level
    /// shown goes up by one and the caption replaces the numbers. However much was won, it goes up
    /// by one at most. At the highest level there is no next one to reach, so the number stands
    /// alone.
    /// </summary>
    private void ShowWay(HeroProgress before, float won, float next)
    {
        var (now, isHighest) = (before.Experience + won, before.Level >= UserConst.MAX_USER_LEVEL);
        var isNewLevel = now >= next && !isHighest;
        _levelText.Text = this.Text("gui.levelup.leveltext", before.Level + (isNewLevel ? 1 : 0));
        _level.Show(now, next, isNewLevel ? this.Text("gui.levelup.caption") : isHighest ? $"{MathF.Round(now)}" : $"{MathF.Round(now)} / {next}");
        // Depends on the old experience alone, so this part stands still while the bar grows past
        // it: 900 of 1000 ends it at 0.9.
        _before.Rect().AnchorMax = new(Math.Min(1, before.Experience / next), 1);
    }
}
