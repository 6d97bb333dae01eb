/*
 * Shows the clan dialogs about relations, attacks and war, each opened from the clan list in an
 * override of Open. The relation scenes share the sample list from Relations, where clans are
 * named by their index in on.Clans().
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Friends, enemies and what is still to be agreed upon, for a member who does not speak for the clan.</summary>
public class ClanRelationsGallery : ClanGallery
{
    public override string Name => "clans-relations";

    protected override void Open(GalleryStage on, ClanListView hall) =>
        hall.ShowClanRelationsDialog(new(Relations(on))).EnableButtons(false, on.Offices().WhoMay(ClanConsts.CLANRIGHT_DIPLOMACY));

    protected static List<ClanRelation> Relations(GalleryStage on)
    {
        var clans = on.Clans();
        // The entries with nothing but IsConfirmed stand between the groups of kinds 1, 3 and 5.
        // They count as entries, so index 6 is Of(2, 5, 7). Scenes pick by index, so a new entry
        // shifts their choice.
        return [Of(1, 1, 1), Of(3, 1, 5), Of(5, 1, 3), new() { IsConfirmed = 2 }, Of(4, 3, 4), new() { IsConfirmed = 4 }, Of(2, 5, 7), Of(6, 5, 1)];

        // The first number is an index into the clans, not an id. The highest in use is 6, so at
        // least seven clans are needed.
        ClanRelation Of(int clan, int kind, int relation) => new()
        {
            Id = clan, ClanId = clans[clan].Id, ClanName = clans[clan].Name, IconCode = clans[clan].IconCode, IsConfirmed = kind, RelationId = relation,
        };
    }
}

/// <summary>The leader looks at an offer.</summary>
public sealed class ClanOffersGallery : ClanRelationsGallery
{
    public override string Name => "clans-offers";
    public override bool AlsoLarge => false;

    protected override void Open(GalleryStage on, ClanListView hall)
    {
        // Relations makes new objects on each call, so the list is kept and the selected entry is
        // taken from the very list the dialog shows.
        var relations = new ListWrapper<ClanRelation>(Relations(on));
        var dialog = hall.ShowClanRelationsDialog(relations);
        dialog.Grid.SelectedItem = relations.Content[6];
        dialog.ChangeButtonsVisibility(relations.Content[6]);
    }
}

/// <summary>
/// The dialog for changing a relation, opened on the first entry: clan 1, kind 1, relation 1.
/// </summary>
public sealed class ClanOfferGallery : ClanRelationsGallery
{
    public override string Name => "clans-offer";
    public override bool AlsoLarge => false;
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowChangeRelationDialog(Relations(on)[0]);
}

public sealed class ClanAttacksGallery : ClanGallery
{
    public override string Name => "clans-attacks";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Takes the clans at index 2, 3 and 4 and sets each attack a day and two hours after the one
    /// before, at 17, 19 and 21 o'clock. A fifth would fall at 25 o'clock, so the hours allow four
    /// at most.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowClanAttacksDialog(new()
    {
        Attacks = [.. on.Clans().Skip(2).Take(3).Select((clan, i) => new ClanAttackMessage { ClanName = clan.Name, IconCode = clan.IconCode, Date = $"{i + 24}.12.2026 {i * 2 + 17}:00" })],
    });
}

/// <summary>
/// The same dialog with a message in which no attacks are set.
/// </summary>
public sealed class NoClanAttacksGallery : ClanGallery
{
    public override string Name => "clans-peace";
    public override bool AlsoLarge => false;
    protected override void Open(GalleryStage on, ClanListView hall) => hall.ShowClanAttacksDialog(new());
}

public sealed class ClanWarGallery : ClanGallery
{
    public override string Name => "clans-war";
    public override bool AlsoLarge => false;

    /// <summary>
    /// The clan is selected in the list first, so the list behind the dialog agrees with the name
    /// the dialog is given.
    /// </summary>
    protected override void Open(GalleryStage on, ClanListView hall)
    {
        hall.SelectItem(on.Clans()[1]);
        hall.ShowDeclareAttackDialog(on.Clans()[1].Name!);
    }
}
