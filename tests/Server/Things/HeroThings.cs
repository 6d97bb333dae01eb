using Ostrel.Server;

namespace Ostrel.Tests.Things;

/// <summary>A hero with his bag in the whole world, who does what a click on a card does.</summary>
public sealed class HeroThings : IDisposable
{
    public HeroThings(ERPGClass trade = ERPGClass.JUGGERNAUT, ERaces race = ERaces.RACE_ORK, int level = 0)
    {
        World = new(new HandClock(), _ => { }, File, Dice);
        World.AddAll();
        Visitor = new(World, trade: trade, race: race);
        Hero.Level = level;
    }

    public string File { get; } = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
    public LoadedDice Dice { get; } = new();
    public World World { get; }
    public Visitor Visitor { get; set; }
    public Hero Hero => Visitor.Hero;

    public static ThingContextActionRequestMessage Action(int id, EThingActionButton button, int? quantity = null, EThingTabType tab = EThingTabType.EQUIPMENT_TAB) =>
        new() { Id = id, ButtonId = (int)button, WindowId = (int)EThingContextWindow.WINDOW_INVENTORY, TabId = (int)tab, Quantity = quantity };

    public ThingContextActionResponseMessage Do(int id, EThingActionButton button, int? quantity = null, EThingTabType tab = EThingTabType.EQUIPMENT_TAB) =>
        Visitor.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, Action(id, button, quantity, tab), THING_CONTEXT_ACTION_RESPONSE);

    /// <summary>The card of one of the hero's pieces: what can be done with it, and how it compares with what he wears.</summary>
    public ContextInventoryThingHintResponseMessage Card(Piece piece) => Visitor.Ask<ContextInventoryThingHintResponseMessage>(
        CONTEXT_INVENTORY_THING_HINT_REQUEST, new ContextHintRequestMessage(0, piece.Id, (int)EThingContextWindow.WINDOW_INVENTORY), CONTEXT_INVENTORY_THING_HINT_RESPONSE);

    /// <summary>The kinds of things that the hero wears, by their places.</summary>
    public Dictionary<SlotType, int> Worn => Hero.Body.All.ToDictionary(piece => (SlotType)piece.Slot, piece => piece.Thing);

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(File)!, recursive: true);
}
