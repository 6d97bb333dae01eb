/*
 * Shows the dialogs of places: mines, altars, contracts, enchantments and the spyglass, filled
 * with made-up answers of the server. PlaceDialogGallery fixes the course: the hero enters, the
 * place is set, the derived scene opens its dialog, and after a wait Act plays the player's part.
 * Scenes differ in the message they pass to the dialog, and several have a variant that overrides
 * just one member to show the empty or untouched state. Players supplies the same people to the
 * shares, contracts and spyglass.
 */
using Ostrel.Client.Social;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A dialog that talks about the place in which the hero is.</summary>
public abstract class PlaceDialogGallery : DialogGallery
{
    /// <summary>
    /// Sealed, so that derived scenes fill in the steps but can't change their order. The place is
    /// set before the dialog opens, as the dialog may ask for it, and a Place that isn't a key in
    /// the table makes First throw.
    /// </summary>
    protected sealed override IEnumerator<Wait> Open(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        on.Get<IUserData>().CurrentLocationId = Tables.Read()["places"].Rows.First(row => row.Key == Place).Id;
        Open(on, on.Stage.Dialogs());
        // Gives the dialog time to appear, so that the clicks in Act meet it.
        yield return Wait.Seconds(0.8);
        Act(on);
    }

    protected abstract void Open(GalleryStage on, DialogFactory dialogs);

    /// <summary>What the player does in the dialog before the picture is taken.</summary>
    protected virtual void Act(GalleryStage on) { }

    /// <summary>
    /// Only rows with an id above 9000 are used. Names follow the language of the stage, and the
    /// rank comes from the id, so it is the same in each run: 9001 gives 6 and 9002 gives 0. The
    /// rows are read again whenever the result is enumerated.
    /// </summary>
    protected static IEnumerable<UserRowInfoMessage> Players(GalleryStage on) => Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Select(row => new UserRowInfoMessage
    {
        UserId = row.Id, Login = row.Said("name", on.Russian ? "ru" : "en"), Level = row.Int("level"), ClassId = row.Int("class"),
        Race = row.Int("race"), Gender = row.Int("gender"), Avatar = row.Key, Rank = row.Id % 7,
    });
}

/// <summary>The steps of a mine's castle: some buildings stand, one grows, others wait.</summary>
public sealed class MineGallery : PlaceDialogGallery
{
    public override string Name => "mine";
    protected override string Place => "mine_enough";
    public override bool AlsoLarge => true;

    protected override void Open(GalleryStage on, DialogFactory dialogs) =>
        dialogs.Show<BuildingDialog, ResourceBuildingsResponseMessage>(new() { CanBuild = true, Buildings = [.. Buildings(on)] });

    /// <summary>
    /// Also used by MineBuildingGallery, which picks its building by status, so a change to the
    /// statuses here can change that picture too.
    /// </summary>
    public static IEnumerable<Building> Buildings(GalleryStage on)
    {
        (string Clip, string Name, string RussianName, int Slot, int Status)[] all =
        [
            ("building_tent", "Diggers' Tent", "Палатка землекопов", 1, 5), ("building_well", "The Deep Well", "Глубокий колодец", 2, 5),
            ("building_wall", "Outer Wall", "Внешняя стена", 3, 6), ("building_smithy", "Tool Smithy", "Кузница инструментов", 5, 4),
            ("building_mill", "Ore Mill", "Рудная мельница", 6, 4), ("building_storehouse", "Crystal Store", "Хранилище кристаллов", 7, 1),
            ("building_tower", "Watchtower", "Сторожевая башня", 9, 2), ("building_altar", "Miners' Altar", "Алтарь рудокопов", 12, 3),
        ];
        // The index starts at 0, so the ids run from 1 to 8, while DialogOrder takes the slot,
        // which has gaps. Times, costs and workers are alike for the eight; what differs is the
        // status and what follows from it. Status 6 gets no text, and only status 1 names a
        // building that is needed. The clock stands at 62 between 0 and 100.
        foreach (var (i, one) in all.Index())
            yield return new()
            {
                Id = i + 1, Clip = one.Clip, Name = on.Say(one.Name, one.RussianName), Level = 1, DialogOrder = one.Slot, BuildingStatus = one.Status, HasBonus = one.Slot == 2, BuildingType = i,
                StatusText = one.Status switch
                {
                    1 => on.Say("Needs: Ore Mill", "Нужна: рудная мельница"), 2 => on.Say("Not enough crystals", "Не хватает кристаллов"),
                    3 => on.Say("Not enough masons", "Не хватает каменщиков"), 4 => on.Say("Can be built", "Можно строить"), 5 => on.Say("Built", "Построено"), _ => null,
                },
                StartTime = 0, EndTime = 100, CurrentTime = 62, BaseTime = 48, AddTime = 6, Crystal = 350, Cost = 1200, Carpenter = 4, Bricklayer = 2, Digger = 6, ProfessionIncrease = 5,
                NeedBuildingName = one.Status == 1 ? on.Say("Ore Mill", "Рудная мельница") : null,
                Description = on.Say("Mends whatever the diggers break. They break a lot.", "Чинит всё, что ломают землекопы. Ломают они много."),
            };
        // The castle comes after the table with an id of its own, 99, clear of the counted ones.
        yield return new() { Id = 99, Level = 3, DialogOrder = 1, Clip = "building_castle", Name = on.Say("The Castle", "Замок"), BuildingStatus = 1 };
    }
}

/// <summary>One of them from near.</summary>
public sealed class MineBuildingGallery : PlaceDialogGallery
{
    public override string Name => "mine-building";
    protected override string Place => "mine_enough";
    /// <summary>
    /// The first building with status 4 is the fourth in the table, the Tool Smithy. If none had
    /// that status, First would throw.
    /// </summary>
    protected override void Open(GalleryStage on, DialogFactory dialogs) =>
        dialogs.Show<BuildingDetailsDialog, Building>(MineGallery.Buildings(on).First(one => one.BuildingStatus == 4));
}

/// <summary>The members' shares of the mine.</summary>
public class MineSharesGallery : PlaceDialogGallery
{
    public override string Name => "mine-shares";
    protected override string Place => "mine_enough";
    /// <summary>
    /// The largest share, from which the others fall. A derived scene changes the whole list
    /// through this number.
    /// </summary>
    protected virtual int Most => 240;

    /// <summary>
    /// The shares drop by three times the square of the position: 240, 237, 228 and so on. The
    /// ninth is 48, and the tenth would be -3, so Max holds it at 0.
    /// </summary>
    protected override void Open(GalleryStage on, DialogFactory dialogs) =>
        dialogs.Show<ResourceDistributionDialog, ResourceDistributionResponseMessage>(new() { Distr = [.. Players(on).Select((one, i) => new DistributionMessage { Login = one.Login, Count = Math.Max(0, Most - i * i * 3) })] });
}

/// <summary>The mine has just been taken, and has given nothing yet.</summary>
public sealed class MineWithoutSharesGallery : MineSharesGallery
{
    public override string Name => "mine-no-shares";
    /// <summary>
    /// From 0 nothing can be taken away, so the players are all listed with a count of 0.
    /// </summary>
    protected override int Most => 0;
}

/// <summary>
/// Opens the altar for one kind and types a name into it. Place isn't overridden here, so the one
/// of the base class holds.
/// </summary>
public class AltarGallery : PlaceDialogGallery
{
    public override string Name => "altar";
    protected virtual EAltar Altar => EAltar.Life;
    protected override void Open(GalleryStage on, DialogFactory dialogs) => dialogs.Show<AltarDialog, EAltar>(Altar);

    protected override void Act(GalleryStage on)
    {
        on.Hand?.Click(600, 470);
        on.Hand?.Type(on.Say("Neleya", "Нелея"));
    }
}

/// <summary>The other altar, before anything is written.</summary>
public sealed class DarkAltarGallery : AltarGallery
{
    public override string Name => "altar-destruction";
    protected override EAltar Altar => EAltar.Destruction;
    /// <summary>
    /// Empty on purpose: the inherited act would click and write a name.
    /// </summary>
    protected override void Act(GalleryStage on) { }
}

/// <summary>A complaint that only needs to be handed in.</summary>
public sealed class AssassinationGallery : PlaceDialogGallery
{
    public override string Name => "assassination";
    protected override void Open(GalleryStage on, DialogFactory dialogs) => dialogs.Show<CreateAssassinationDialog, object?>(null);

    protected override void Act(GalleryStage on)
    {
        // The name goes to whatever this click has reached, so the two must stay together and in
        // this order.
        on.Hand?.Click(600, 250);
        on.Hand?.Type(on.Say("Grom", "Гром"));
        on.Hand?.Click(440, 370);
        on.Hand?.Click(820, 370);
    }
}

/// <summary>
/// Shows one contract for each of the players, and leaves the choice of contracts to an override.
/// </summary>
public class AssassinationListGallery : PlaceDialogGallery
{
    public override string Name => "assassination-list";

    protected override void Open(GalleryStage on, DialogFactory dialogs) =>
        dialogs.Show<AssassinationsListDialog, AssassinationListResponseMessage>(new() { Assassinations = [.. Contracts(on)] });

    /// <summary>
    /// The cost grows with the square of the position, so the list has sums of different length:
    /// 120, 155, 260, and 1380 for the seventh.
    /// </summary>
    protected virtual IEnumerable<Assassination> Contracts(GalleryStage on) => Players(on).Select((one, i) => new Assassination { Id = i, Cost = 120 + i * i * 35, Victim = one });
}

public sealed class AssassinationNobodyGallery : AssassinationListGallery
{
    public override string Name => "assassination-nobody";
    /// <summary>
    /// The dialog still gets a message, but with an empty list, not null.
    /// </summary>
    protected override IEnumerable<Assassination> Contracts(GalleryStage on) => [];
}

/// <summary>What a curse does, cast twice.</summary>
public sealed class EnchantmentsGallery : PlaceDialogGallery
{
    public override string Name => "enchantments";

    protected override void Open(GalleryStage on, DialogFactory dialogs)
    {
        // The panels are built on the canvas before the enchantments are added, so they are there
        // when the list changes.
        var canvas = on.Stage.Find("Canvas")!;
        TopPanelView.Build(canvas);
        EnchantmentsPanel.Build(canvas);
        foreach (var (id, frame) in new[] { (1, EHighlightingType.Positive), (5, EHighlightingType.Positive), (3, EHighlightingType.Negative) })
            on.Get<IUserData>().GlobalEnchantments.AddItem(new(id, frame));
        // The hint is for id 5, one of the three added above. Its single item has one set of
        // actions but two times, one for each casting. It goes to the hint canvas, apart from the
        // panels.
        dialogs.Show<GlobalEnchantmentHintDialog, EnchantmentHintByGroupResponseMessage>(new()
        {
            Id = 5, Frame = 1,
            Items =
            [
                new() { Actions = [new() { Id = 1, Value = 3 }, new() { Id = 26, Value = 15, Percent = true }, new() { Id = 13, Value = -5, Percent = true }], Times = [93784, 1860] },
            ],
        }, ECanvasType.Hint);
    }
}

/// <summary>The players whom the spyglass shows.</summary>
public class SpyglassGallery : PlaceDialogGallery
{
    public override string Name => "spyglass";

    protected override void Open(GalleryStage on, DialogFactory dialogs) =>
        dialogs.Show<SpyglassDialog, SpyGlassResponseMessage>(new() { Users = [.. Seen(on)] });

    /// <summary>
    /// The two remainders mix the states: the first player has only a team, the second only a
    /// fight, the fourth neither and the fifth both.
    /// </summary>
    protected virtual IEnumerable<SpyGlassInfoMessage> Seen(GalleryStage on) => Players(on).Select((one, i) => new SpyGlassInfoMessage { User = one, InCombat = i % 3 == 1, HasTeam = i % 2 == 0 });
}

public sealed class SpyglassNobodyGallery : SpyglassGallery
{
    public override string Name => "spyglass-nobody";
    /// <summary>
    /// Nobody is seen, so the dialog gets an empty list.
    /// </summary>
    protected override IEnumerable<SpyGlassInfoMessage> Seen(GalleryStage on) => [];
}
