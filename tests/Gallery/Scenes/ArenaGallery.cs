/*
 * Shows the arena before a fight: the lists of announced fights, a call for help with a quest, and
 * the waiting room. ArenaGallery and ArenaWaitGallery each run a fixed course in Steps, and the
 * scenes derived from them replace single parts of it, such as the layout, the announces or the
 * last click. Build adds only the place. The views follow in Steps, which the stage begins once
 * texts and tables are there. The announces are made here and handed straight to the view.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.ContentBuilder.Places;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Fights that were announced in the Heap. The last one is not for the hero's level.</summary>
public class ArenaGallery : GalleryScene
{
    public override string Name => "arena";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;

    /// <summary>The number of the place whose name stands above.</summary>
    protected virtual int Arena => 14;
    /// <summary>
    /// Null until Steps has opened it, so Look may use it, but Build and Open may not.
    /// </summary>
    protected BaseEnterfightView View { get; private set; } = null!;

    public override void Build(GalleryStage on) => on.AddPlace("heap_bench");

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        // A ground would cover the place behind.
        var canvas = on.AddCanvas(hasGround: false);
        TopPanelView.Build(canvas);
        BottomPanel.Build(canvas).AddButton(EBottomPanelButtonType.Return, on.Drawing("back"), on.Say("Back", "Назад"), default, null);
        View = Open(canvas);
        View.SetCaption(on.Stage.Text($"location.caption.{Arena}"));
        // Each announce is handed over by itself, with an Id that no other in the list has.
        foreach (var announce in Announces(on)) View.Update(announce);
        // The first pause lets the list appear before Look presses anything, the second lets
        // appear what Look has opened. Without the second, a dialog could be caught half open.
        yield return Wait.Seconds(0.3);
        Look(on);
        yield return Wait.Seconds(0.3);
    }

    /// <summary>
    /// Decides which kind of view the whole scene works with; the announces have to suit it.
    /// </summary>
    protected virtual BaseEnterfightView Open(SceneObject canvas) => ArenaLayout.BuildChaotic(canvas);
    /// <summary>
    /// Called when the view is filled, for what a player would press then. Does nothing here.
    /// </summary>
    protected virtual void Look(GalleryStage on) { }

    protected virtual FightAnnounce[] Announces(GalleryStage on) =>
    [
        Announce(1, on.Say("Grom", "Гром"), EClaimType.Chaotic, 10, 4, 8, seconds: 24, phase: 30),
        Announce(2, on.Say("Alda", "Алда"), EClaimType.Chaotic, 8, 5, 7, seconds: 155, phase: 30),
        Announce(3, on.Say("The Clan of the Wide Road and the Narrow Bridge", "Клан Широкой Дороги и Узкого Моста"), EClaimType.Dozen, 12, 1, 25, seconds: 412, phase: 60),
        Announce(4, on.Say("Neleya", "Нелея"), EClaimType.Festival, 6, 3, 9, seconds: 745, phase: 15),
        Announce(5, on.Say("Burdock", "Лопух"), EClaimType.EliteChaotic, 10, 18, 25, seconds: 1180, phase: 30),
    ];

    /// <summary>
    /// Timeout is in milliseconds: 24 seconds become 24900. The extra 900 outlast the 0.6 seconds
    /// of pauses in Steps, so a countdown that drops fractions would still say 24. The length of a
    /// round is passed on as it is.
    /// </summary>
    protected static FightAnnounce Announce(int id, string leader, EClaimType type, int fighters, int from, int to, int seconds, int phase) => new()
    {
        Id = id, Type = 1, LeaderLogin = leader, ClaimType = (int)type, MaxCount = fighters, MinLevel = from, MaxLevel = to, Timeout = seconds * 1000 + 900, RoundTimeout = phase,
    };
}

public sealed class ArenaEmptyGallery : ArenaGallery
{
    public override string Name => "arena-empty";
    public override bool AlsoLarge => false;
    /// <summary>
    /// The loop in Steps has nothing to hand over, so the view stays as it was built.
    /// </summary>
    protected override FightAnnounce[] Announces(GalleryStage on) => [];
}

/// <summary>The player announces a fight.</summary>
public sealed class ArenaCreateGallery : ArenaGallery
{
    public override string Name => "arena-create";
    public override bool AlsoLarge => false;
    /// <summary>
    /// Relies on the view from BuildChaotic having this button; a scene with another layout has to
    /// check that first.
    /// </summary>
    protected override void Look(GalleryStage on) => View.CreateButton!.Click();
}

/// <summary>Two fights between teams, with two sides each to choose from. The second one is not for the hero's level.</summary>
public sealed class ArenaTeamGallery : ArenaGallery
{
    public override string Name => "arena-team";
    protected override int Arena => 19;
    public override bool AlsoLarge => false;

    protected override BaseEnterfightView Open(SceneObject canvas) => ArenaLayout.BuildTeam(canvas);

    /// <summary>
    /// Four announces make two fights. Sides 1 and 2 share levels 4 to 8 and 95 seconds, sides 3
    /// and 4 share levels 12 to 18 and 640 seconds; change both sides of a pair together.
    /// </summary>
    protected override FightAnnounce[] Announces(GalleryStage on) =>
    [
        Side(1, on.Say("Grom", "Гром"), "avatar_9_h", 4, 8, 95), Side(2, on.Say("Neleya", "Нелея"), "avatar_12_w", 4, 8, 95),
        Side(3, on.Say("Burdock", "Лопух"), "burdock", 12, 18, 640), Side(4, on.Say("Alda", "Алда"), "alda", 12, 18, 640),
    ];

    /// <summary>
    /// Announce knows no portrait, so it is added afterwards. Each side has room for three
    /// fighters.
    /// </summary>
    private static FightAnnounce Side(int id, string leader, string face, int from, int to, int seconds)
    {
        var side = Announce(id, leader, EClaimType.Team, 3, from, to, seconds, phase: 30);
        side.LeaderAvatar = face;
        return side;
    }
}

/// <summary>A call for help with a quest.</summary>
public sealed class ArenaQuestGallery : GalleryScene
{
    public override string Name => "arena-quest";
    public override bool HasWorld => true;
    public override void Build(GalleryStage on) => on.AddPlace("heap_bench");

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        var view = ArenaLayout.BuildQuest(on.AddCanvas(hasGround: false));
        view.SetCaption(on.Stage.Text("location.caption.130"));
        // Made without Announce: the kind of claim, the number of fighters and the timeout keep
        // their default values.
        view.Update(new() { Id = 1, Type = 1, LeaderLogin = on.Say("Alda", "Алда"), LeaderAvatar = "alda", MinLevel = 5, MaxLevel = 8, RoundTimeout = 30 });
        view.Update(new() { Id = 2, Type = 1, LeaderLogin = on.Say("Burdock", "Лопух"), LeaderAvatar = "burdock", MinLevel = 9, MaxLevel = 12, RoundTimeout = 30 });
        yield return Wait.Seconds(0.4);
        // The position is meant for 1280x720, the only size in which this scene is taken. In a
        // window there is no hand, and the person points instead.
        on.Hand?.Point(916, 240);
        yield return Wait.Seconds(0.8);
    }
}

/// <summary>Fighters wait on their places.</summary>
public class ArenaWaitGallery : GalleryScene
{
    public override string Name => "arena-wait";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;

    public override void Build(GalleryStage on) => on.AddPlace("heap_bench");

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // The stage has waited for texts and tables already; this also waits until the place has
        // settled, before anyone is put into it.
        yield return on.IsReady;
        var fighters = new Fighters(on);
        PlayerCharacter[] here =
        [
            fighters.Hero, fighters.Player(on.Say("Pip", "Пип"), ERaces.RACE_DWARF, EGender.MALE, ERPGClass.MAGE, 4, (1, 1), (1, 1)),
            fighters.Player(on.Say("Neleya", "Нелея"), ERaces.RACE_ELF, EGender.FEMALE, ERPGClass.PRIEST, 6, (1, 1), (1, 1)),
            fighters.Player(on.Say("Grom", "Гром"), ERaces.RACE_TROLL, EGender.MALE, ERPGClass.JUGGERNAUT, 9, (1, 1), (1, 1)),
            fighters.Player(on.Say("Alda", "Алда"), ERaces.RACE_HUMAN, EGender.FEMALE, ERPGClass.RANGER, 7, (1, 1), (1, 1)),
        ];
        // Numbers of stands: 3 and 4 stay free between the fighters. Zip stops at the shorter
        // list, so another fighter needs a number here too, or is never placed.
        foreach (var (fighter, place) in here.Zip((int[])[0, 1, 2, 5, 6]))
        {
            var at = BenchScene.Stands[place];
            Fighters.Stand(on, fighter, at.X, at.Z, 0, BenchScene.StoneHeight);
        }
        // The labels below read the height of each fighter's collider, so all have to be
        // initialized first.
        yield return Wait.Until(() => here.All(fighter => fighter.Initialized));
        foreach (var fighter in here)
            WaitCombatCharacterLabel.Attach(on.Stage, fighter.position, fighter.CharacterCollider!.Height, fighter.Login, fighter.Rank);
        // Five fighters are here, so the room shows 5 of 8.
        ShowRoom(on, here.Length);
        yield return Wait.Seconds(0.5);
    }

    /// <summary>
    /// Called when the fighters stand and have their labels; a derived scene replaces the whole
    /// interface here, including the canvas.
    /// </summary>
    protected virtual void ShowRoom(GalleryStage on, int count)
    {
        var canvas = on.AddCanvas(hasGround: false);
        var view = WaitingRoomView.Build(canvas);
        view.Countdown.SetTime(125_900);
        view.ShowCount(count, 8);
        BottomPanel.Build(canvas).AddButton(EBottomPanelButtonType.Return, on.Drawing("back"), on.Say("Back", "Назад"), default, null);
    }
}

/// <summary>The hero has called the others together, and says when it begins.</summary>
public sealed class ArenaStartGallery : ArenaWaitGallery
{
    public override string Name => "arena-start";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Doesn't call the base, so there is neither a countdown nor a way back. The view is first set
    /// to wait for the sign, and the means to start are enabled last, when the count is shown.
    /// </summary>
    protected override void ShowRoom(GalleryStage on, int count)
    {
        var view = WaitingRoomView.Build(on.AddCanvas(hasGround: false));
        view.WaitForSign();
        view.ShowCount(count, 8);
        view.EnableStartCombatInterface();
    }
}
