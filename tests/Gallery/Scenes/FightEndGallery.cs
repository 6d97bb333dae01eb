/*
 * Shows what follows a fight: the result dialog for a victory, a defeat and an onlooker, and the
 * dialog that calls fighters by the horn. FightWonGallery.Open makes the fighters, enters the hero
 * as the player, builds the dialog from the virtual members and waits until its figures are ready.
 * Its subclasses change the winner, the cast or the things, and leave Open as it is.
 * FightSummonGallery works in the same manner, with Users as the part that changes.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A victory, with all that it has brought.</summary>
public class FightWonGallery : DialogGallery
{
    public override string Name => "fight-won";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;
    public override double? FrameSeconds => 0.1;
    protected override string Place => "ruined_court";
    /// <summary>
    /// Also decides the hero's reward in Participants, where he is always in team 1. A value of 2
    /// therefore makes the same dialog a defeat.
    /// </summary>
    protected virtual int WinnerTeam => 1;
    protected virtual double SecondsToLook => 1.4;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var fighters = new Fighters(on);
        // The player's data are set before the dialog is made, with the same HeroId that
        // Participants uses for the hero's row.
        Fighters.EnterAsHero(on);
        var dialog = on.Stage.Dialogs().GetCombatResultDialog(new()
        {
            WinnerTeam = WinnerTeam,
            Participants = Participants(on), Items = Won(), WearWarningInventory = Worn(),
        }, Cast(fighters));
        dialog.Show(ECanvasType.ModalWindow);
        // The figures load on their own time, so the time to look is counted from when they are
        // ready.
        yield return Wait.Until(() => dialog.Fighters.IsReady);
        yield return Wait.Seconds(SecondsToLook);
    }

    /// <summary>
    /// One row, for the hero. Team 1 winning gives him 75 experience and 28 cash; with WinnerTeam
    /// at 2 he gets 15 and 0.
    /// </summary>
    protected virtual List<CombatParticipantResultMessage> Participants(GalleryStage on) =>
        [new() { Id = Fighters.HeroId, Team = 1, Exp = WinnerTeam == 1 ? 75 : 15, Cash = WinnerTeam == 1 ? 28 : 0 }];

    /// <summary>
    /// The hero stands first, and whoever Winners gives follows him. In a defeat these are the two
    /// monsters.
    /// </summary>
    protected virtual IReadOnlyList<AbstractCharacter> Cast(Fighters fighters) => [fighters.Hero, .. Winners(fighters)];

    protected virtual IEnumerable<AbstractCharacter> Winners(Fighters fighters) =>
        [fighters.Known("hazard", (1, 1), (1, 1)), fighters.Known("doggerel", (1, 1), (1, 1)), fighters.Known("willow", (1, 1), (1, 1))];

    /// <summary>
    /// The last item is made directly, because Fighters.Thing makes things alone and takes a whole
    /// number, while this value is 0.25.
    /// </summary>
    protected virtual List<DialogDescriptionItemMessage> Won() =>
        [Fighters.Thing(1101, 3), Fighters.Thing(1105, 1), Fighters.Thing(162, 1), new(1, (int)EDialogDescriptionItemType.ITEM_TYPE_KARMA, 0.25, null)];

    protected virtual List<DialogDescriptionItemMessage> Worn() => [Fighters.Thing(206, 12)];
}

/// <summary>The victory of a party of four and a fighter called by the horn.</summary>
public sealed class FightWonTogetherGallery : FightWonGallery
{
    public override string Name => "fight-won-together";
    public override bool AlsoLarge => false;
    protected override IEnumerable<AbstractCharacter> Winners(Fighters fighters) => base.Winners(fighters).Append(fighters.Known("fanfare", (1, 1), (1, 1)));
}

/// <summary>A defeat: a little experience, and two things that need a smith.</summary>
public sealed class FightLostGallery : FightWonGallery
{
    public override string Name => "fight-lost";
    public override bool AlsoLarge => false;
    protected override int WinnerTeam => 2;
    protected override double SecondsToLook => 2;
    protected override IEnumerable<AbstractCharacter> Winners(Fighters fighters) => [fighters.Monster("corporal", (41, 57)), fighters.Monster("sentry", (20, 33))];
    protected override List<DialogDescriptionItemMessage> Won() => [];

    protected override List<DialogDescriptionItemMessage> Worn() => [Fighters.Thing(125, 8), Fighters.Thing(241, 34)];
}

/// <summary>The hero only looked on.</summary>
public sealed class FightSeenGallery : FightWonGallery
{
    public override string Name => "fight-seen";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Leaves out the hero, whom the base puts first.
    /// </summary>
    protected override IReadOnlyList<AbstractCharacter> Cast(Fighters fighters) =>
        [.. Winners(fighters)];

    /// <summary>
    /// Makes the winners a second time, just to read their names, so these are not the same objects
    /// as in Cast. They form team 1, and three names without figures form team 2.
    /// </summary>
    protected override List<CombatParticipantResultMessage> Participants(GalleryStage on) =>
    [
        .. Winners(new(on)).Select(static winner => Fighter(1, winner.Login)),
        Fighter(2, on.Say("Alda", "Алда")), Fighter(2, on.Say("Burdock", "Лопух")), Fighter(2, on.Say("Steadfast", "Стойкий")),
    ];

    protected override List<DialogDescriptionItemMessage> Won() => [];
    protected override List<DialogDescriptionItemMessage> Worn() => [];

    /// <summary>
    /// The rows share the number 900, which differs from HeroId, so none of them is the player's
    /// own.
    /// </summary>
    private static CombatParticipantResultMessage Fighter(int team, string name) => new() { Id = 900, Team = team, Login = name };
}

/// <summary>The fighters whom the horn can call.</summary>
public class FightSummonGallery : DialogGallery
{
    public override string Name => "fight-summon";
    protected override string Place => "ruined_court";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The dialog is shown before it has content, and the list is filled in afterwards.
        var dialog = on.Stage.Dialogs().Show<SummonPlayerDialog, object?>(null);
        yield return Wait.Seconds(0.3);
        dialog.FillContent(new() { Users = [.. Users(on)] });
        yield return Wait.Seconds(0.2);
        on.Hand?.Click(600, 290);
    }

    /// <summary>
    /// Takes people numbered above 9000, so 9001 is in and 9000 is not. The row's key serves as the
    /// avatar, as it does for the face in Fighters.Known.
    /// </summary>
    protected virtual IEnumerable<UserRowInfoMessage> Users(GalleryStage on) => Ostrel.Server.Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Select(row => new UserRowInfoMessage
    {
        UserId = row.Id, Login = row.Said("name", on.Russian ? "ru" : "en"), Level = row.Int("level"), ClassId = row.Int("class"), Race = row.Int("race"), Avatar = row.Key,
    });
}

/// <summary>The horn finds no fighter.</summary>
public sealed class FightSummonNobodyGallery : FightSummonGallery
{
    public override string Name => "fight-summon-nobody";
    /// <summary>
    /// An empty list still goes through FillContent, and the hand still clicks at the same point.
    /// </summary>
    protected override IEnumerable<UserRowInfoMessage> Users(GalleryStage on) => [];
}
