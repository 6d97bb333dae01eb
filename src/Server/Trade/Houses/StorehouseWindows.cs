/*
 * Moves pieces between a hero's bag and a shelf that StorehouseWindow.Of looks up by name and user
 * id, with no house in the key. StorehouseWindow lists that shelf by tabs and takes things out;
 * IntoStorehouseWindow shares Of and moves the other way.
 */
namespace Ostrel.Server;

/// <summary>What a hero keeps in the storehouse, in the tabs of his bag. All storehouses show the same.</summary>
public sealed class StorehouseWindow(World world) : IThingWindow
{
    public static Shelf Of(Hero hero) => hero.World.Things.Shelf("storehouse", hero.UserId);

    public Shelf? ShelfOf(Hero hero) => Of(hero);

    /// <summary>
    /// Tabs come from the kinds of the pieces present, so an empty storehouse has none. The order
    /// is that of the enum's values.
    /// </summary>
    public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => [.. Of(hero).Pieces.Select(piece => world.Kinds[piece.Thing].Tab).Distinct().Order()];

    /// <summary>
    /// Each row carries its piece's id, which Look and Act take back to find it.
    /// </summary>
    public void Show(Player player, EThingTabType tab, int windowId, Reply reply) => reply(BOX_TAB_RESPONSE, new ShopTabContentResponseMessage
    {
        WindowId = windowId, TabId = (int)tab,
        Items = [.. Of(player.Hero).Pieces.Select(piece => (Piece: piece, Kind: world.Kinds[piece.Thing])).Where(one => one.Kind.Tab == tab)
            .OrderBy(one => Counters.PlaceFor(player.Hero, one.Kind)).Select(one => Counters.Row(player, one.Kind, price: null, one.Piece.Quantity, one.Piece.Id))],
    });

    /// <summary>
    /// The id may be of a piece that has left the shelf since the list was shown, hence the
    /// refusal.
    /// </summary>
    public ContextInventoryThingHintResponseMessage Look(Player player, int id) =>
        ThingCards.Describe(player, Of(player.Hero).Find(id) ?? throw new Refusal("thing_gone"), EThingActionButton.GET_FROM_BOX);

    public void Act(ThingAction action)
    {
        if (action.Button != EThingActionButton.GET_FROM_BOX) throw new Refusal("thing_gone");
        Of(action.Hero).Move(action.Id, action.Hero.Things, action.Quantity);
    }
}

/// <summary>Puts something away there.</summary>
public sealed class IntoStorehouseWindow : OwnThingsWindow
{
    public override void Act(ThingAction action)
    {
        if (action.Button != EThingActionButton.PUT_TO_BOX) throw new Refusal("thing_gone");
        action.Hero.Things.Move(action.Id, StorehouseWindow.Of(action.Hero), action.Quantity);
    }

    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind) => EThingActionButton.PUT_TO_BOX;
}
