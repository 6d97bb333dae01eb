namespace Ostrel.Server;

/// <summary>
/// A window full of things: the bag, a shop, a treasury. It says what is in its tabs and what can be done with that, and does it.
/// Windows that show the hero's own bag derive from <see cref="OwnThingsWindow"/>.
/// </summary>
public interface IThingWindow
{
    IReadOnlyList<EThingTabType> TabsOf(Hero hero);

    /// <summary>Sends what is in a tab, in the message that the client's window waits for.</summary>
    /// <param name="windowId">The number that this message has to carry.</param>
    void Show(Player player, EThingTabType tab, int windowId, Reply reply);

    /// <summary>What can be done with a kind of thing that isn't the hero's own, such as a ware.</summary>
    EThingActionButton ActionsWith(Hero hero, ThingKind kind) => EThingActionButton.NONE;

    /// <summary>What can be done with a spell or a move.</summary>
    EThingActionButton ActionsWithSpell(Hero hero, int spell) => EThingActionButton.NONE;

    /// <summary>What is to be told of an entry that has a number of its own. <see cref="ThingCards.Describe(Player, Piece, EThingActionButton)"/> knows most of it.</summary>
    ContextInventoryThingHintResponseMessage Look(Player player, int id) => throw new Refusal("thing_gone");

    /// <summary>Does what was chosen on a card, or refuses it. Pieces that come, go or change are told by themselves; for other entries there is <see cref="ThingAction.Tell"/>.</summary>
    void Act(ThingAction action);

    /// <summary>The shelf with the things of its tabs; null for things without an owner, such as wares.</summary>
    Shelf? ShelfOf(Hero hero) => null;
}

/// <summary>What a player has chosen on a card.</summary>
public sealed record ThingAction(Player Player, ThingContextActionRequestMessage Message)
{
    public Hero Hero => Player.Hero;

    /// <summary>What it is about: the number of a piece or of an offer, or that of a kind of thing or spell.</summary>
    public int Id => Message.Id;
    public EThingActionButton Button => (EThingActionButton)Message.ButtonId;

    /// <summary>How many; never less than one.</summary>
    public int Quantity => Message.Quantity ?? 1;

    internal List<ChangesInTabMessage> Told { get; } = [];

    /// <summary>Says how many there are now of an entry that is no piece: of an offer, of a spell that is taught.</summary>
    /// <param name="quantity">0 takes it out of the list.</param>
    public void Tell(int id, ThingKind? kind, int quantity) => Told.Add(new()
    {
        Id = id, ThingId = kind?.Id ?? id, SubType = (int)(kind?.Subtype ?? 0), Image = kind?.Key, Rarity = kind?.Rarity ?? 1, Level = kind?.Level ?? 0, Quantity = quantity,
        CanUseMask = kind is null ? 0 : (int)Fitness.Lacks(Hero, kind),
    });
}
