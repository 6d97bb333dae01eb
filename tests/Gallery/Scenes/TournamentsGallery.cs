/*
 * Shows the tournament list and the registration dialogs that follow from it, filled with four
 * made-up tournaments. The base scene opens the list, and the derived ones replace Open to go
 * further or to show another dialog. They share Tournaments and pick from it by position, so its
 * order matters. Steps are iterators: each yielded Wait lets the stage run on before the next
 * input.
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Tournaments of all kinds; the player may not sign up his clan.</summary>
public class TournamentsGallery : DialogGallery
{
    public override string Name => "tournaments";
    /// <summary>
    /// Derived scenes inherit this, so those that need no large picture set it back to false.
    /// </summary>
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().Show<TournamentListDialog, TournamentListResponseMessage>(new() { Tournaments = Tournaments(on) });
        yield return Wait.Seconds(0.3);
    }

    /// <summary>
    /// The registration scenes take entry 0 as the plain team cup and entry 1 as the clan battle.
    /// Put new tournaments at the end, or change those scenes too.
    /// </summary>
    internal static List<TournamentInfoMessage> Tournaments(GalleryStage on) =>
    [
        One(1, on.Say("The Pretzel Cup", "Кубок кренделя"), ETournamentType.SINGLE_ELIMINATION, 4, 0, 5, 13, fee: 2.5f),
        One(2, on.Say("Battle of the Clans", "Битва кланов"), ETournamentType.SWISS_SYSTEM_CLAN_TEAM, 4, 2, 10, 16, fee: 0),
        One(3, on.Say("Whoever Comes", "Кто придёт"), ETournamentType.SWISS_SYSTEM_TEAM_RANDOMIZE, 3, 0, 12, 18, fee: 1, isQuick: true),
        One(4, on.Say("The King's Last Chair", "Последний стул короля"), ETournamentType.SINGLE_ELIMINATION, 5, 1, 17, 40, fee: 25, elite: 1),
    ];

    /// <summary>
    /// The id also drives other values: the bonus is 15 + id * 5, so 20 to 35 for ids 1 to 4, only
    /// id 2 allows summoning, and only id 1 has a Ratingkoef. A new id changes the picture in these
    /// places as well.
    /// </summary>
    private static TournamentInfoMessage One(
        int id, string name, ETournamentType type, int team, int reserve, int from, int to, float fee, bool isQuick = false, int elite = 0) => new()
    {
        Id = id, Name = name, Type = (int)type, Teamsize = team, Reserveteamsize = reserve, Minlevel = from, Maxlevel = to, Regprice = fee,
        Quick = isQuick, Elite = elite, Regbdate = Day(11, 18), Regedate = Day(14, 18), Startdate = Day(14, 20),
        Usearts = elite, Useenchantments = 1, Bonuspercent = 15 + id * 5, TournamentRewardCurrency = (int)ECurrencyType.Warrior,
        Summonallowed = id == 2, Ratingkoef = id == 1 ? 120 : null,
    };

    /// <summary>
    /// Milliseconds since the Unix epoch, counted in UTC, so the value doesn't depend on the time
    /// zone of the machine.
    /// </summary>
    private static long Day(int day, int hour) => new DateTimeOffset(2026, 5, day, hour, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
}

/// <summary>Only some may sign up a clan: the button says so.</summary>
public sealed class RefusedTournamentGallery : TournamentsGallery
{
    public override string Name => "tournaments-refused";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // An iterator can't yield another one whole, so the base steps are passed on one by one.
        // The list has to be open before the click.
        for (var open = base.Open(on); open.MoveNext();) yield return open.Current;
        // These are fixed points of the screen and go with the dialog's layout. Without a Hand the
        // input is left out, but the waits stay.
        on.Hand?.Click(370, 230);
        yield return Wait.Seconds(0.3);
        on.Hand?.Point(900, 607);
        yield return Wait.Seconds(1);
    }
}

/// <summary>The clan's team is half ready.</summary>
public sealed class ClanTeamGallery : TournamentsGallery
{
    public override string Name => "tournaments-clan";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The dialog is kept, as the steps below work on its own buttons instead of screen points.
        var dialog = on.Stage.Dialogs().Show<TournamentClanRegistrationDialog, TournamentInfoMessage>(Tournaments(on)[1]);
        yield return Wait.Seconds(0.3);
        // The remainder keeps the levels within 10 to 16, which are just the limits of this
        // tournament.
        dialog.ShowClanMembers(on.Crowd().Select(static one => new ClanMember { UserId = one.UserId, Login = one.Login, Level = 10 + one.Level % 7, ClassId = one.ClassId }));
        // Three of the four places in the team get filled, and below one of the two in the
        // reserve. The members have to be handed over first.
        for (var i = 0; i < 3; i++) dialog.Main.AddMemberButton.Click();
        dialog.Reserve.AddMemberButton.Click();
    }
}

/// <summary>The clan has not answered yet.</summary>
public sealed class ClanWaitGallery : TournamentsGallery
{
    public override string Name => "tournaments-wait";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // ShowClanMembers is not called here, which leaves the dialog in its waiting state.
        on.Stage.Dialogs().Show<TournamentClanRegistrationDialog, TournamentInfoMessage>(Tournaments(on)[1]);
        yield return Wait.Seconds(0.3);
    }
}

/// <summary>A team of friends, by their names.</summary>
public sealed class NamedTeamGallery : TournamentsGallery
{
    public override string Name => "tournaments-team";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.BeSomebody();
        on.Stage.Dialogs().Show<SingleEliminationRegistrationDialog, TournamentInfoMessage>(Tournaments(on)[0]);
        yield return Wait.Seconds(0.4);
        // No click goes before the typing, so the text goes to whatever has the focus once the
        // dialog is open.
        on.Hand?.Type(on.Say("Alda", "Алда"));
    }
}
