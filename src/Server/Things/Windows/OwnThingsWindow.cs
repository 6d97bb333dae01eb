/*
 * Shows the hero's bag tab by tab and describes single pieces of it, leaving to derived windows
 * what can be done with them. Show filters and sorts the bag for one tab and sends the list; Look
 * later takes a piece's number from such a list and builds its card with the buttons that
 * ActionsWith allows. The button chosen there comes back through Act. Nothing is remembered
 * between these calls: each reads the bag anew.
 */
namespace Ostrel.Server;

/// <summary>A window in which a player chooses among the things in his bag: to use them, to sell them, to put them away.</summary>
public abstract class OwnThingsWindow : IThingWindow
{
    /// <summary>Always the same ones, so that nothing moves when a tab is empty.</summary>
    private static readonly EThingTabType[] Tabs =
    [
        EThingTabType.EQUIPMENT_TAB, EThingTabType.NON_COMBAT_USED_TAB, EThingTabType.COMBAT_USED_TAB, EThingTabType.RECIPE_TAB, EThingTabType.COMPONENTS_TAB,
    ];

    public virtual IReadOnlyList<EThingTabType> TabsOf(Hero hero) => Tabs;

    public Shelf? ShelfOf(Hero hero) => hero.Things;

    public void Show(Player player, EThingTabType tab, int windowId, Reply reply)
    {
        var hero = player.Hero;
        // False sorts before true, so what the hero can use comes first: a usable sword of level 5
        // stands before one of level 9 that he lacks something for. The sort is stable, so equal
        // entries of one kind stay oldest first, as Pieces gives them.
        var shown = hero.Things.Pieces.Select(piece => (Piece: piece, Kind: hero.World.Kinds[piece.Thing]))
            .Where(one => one.Kind.Tab == tab && Shows(hero, one.Piece, one.Kind))
            .Select(one => (one.Piece, one.Kind, Lacks: (int)Fitness.Lacks(hero, one.Kind, one.Piece)))
            .OrderBy(one => one.Lacks != 0).ThenBy(one => RankOf(one.Kind.Subtype)).ThenBy(one => one.Kind.Subtype).ThenByDescending(one => one.Kind.Level).ThenBy(one => one.Kind.Id);
        reply(THING_TAB_INVENTORY_RESPONSE, new ThingTabInventoryResponseMessage
        {
            TabNumber = (int)tab, WindowId = windowId,
            Things = [.. shown.Select(one => new ThingItemMessage
            {
                ThingId = one.Kind.Id, SubType = (int)one.Kind.Subtype, Image = one.Kind.Key, Rarity = one.Kind.Rarity, Level = one.Kind.Level, Name = one.Kind.Name(player.Language),
                Inventories = [new() { InventoryId = one.Piece.Id, Quantity = one.Piece.Quantity, CanUse = one.Lacks }],
            })],
        });
    }

    /// <summary>
    /// Searches the bag alone, so the number of a piece on another shelf is refused like one that
    /// is gone.
    /// </summary>
    public virtual ContextInventoryThingHintResponseMessage Look(Player player, int id)
    {
        var piece = player.Hero.Things.Find(id) ?? throw new Refusal("thing_gone");
        return ThingCards.Describe(player, piece, ActionsWith(player.Hero, piece, player.World.Kinds[piece.Thing]));
    }

    /// <summary>
    /// Repeats the interface's default as a virtual method, which lets derived windows override it.
    /// </summary>
    public virtual EThingActionButton ActionsWithSpell(Hero hero, int spell) => EThingActionButton.NONE;

    public abstract void Act(ThingAction action);

    protected abstract EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind);

    /// <summary>
    /// Asked after the tab has matched, so an override can only narrow the list. Look doesn't ask
    /// it.
    /// </summary>
    protected virtual bool Shows(Hero hero, Piece piece, ThingKind kind) => true;

    /// <summary>Weapons come first, then relics and what else can be worn.</summary>
    private static int RankOf(EThingSubType subtype) =>
        ThingsHelper.IsWeapon(subtype) ? 0 : subtype == EThingSubType.RELIQUIAE ? 1 : ThingsHelper.CanThingBeWorn(subtype) ? 2 : 3;
}
