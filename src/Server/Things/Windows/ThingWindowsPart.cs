namespace Ostrel.Server;

/// <summary>
/// Answers all windows of things: which tabs they have, what is in them, what can be done with it, and what has come of that. What
/// is special about a window only its owner knows, who joins with <see cref="Add"/> or <see cref="AddToPlaces"/>.
/// </summary>
public sealed class ThingWindowsPart(World world) : IWorldPart
{
    /// <summary>All else that can be done with things has to wait until a fight is over.</summary>
    private const EThingActionButton InFights = EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE;

    private readonly Dictionary<int, (IThingWindow Window, string? Offer)> _windows = [];
    private readonly List<(string Offer, IThingWindow Window)> _ofPlaces = [];

    /// <summary>A window in which nothing can be done, for places without one.</summary>
    private readonly IThingWindow _nothing = new Nothing();

    /// <summary>The tab that a player has opened last in each window of the present place.</summary>
    private sealed class Look
    {
        public int Place { get; set; }
        public Dictionary<int, EThingTabType> Tabs { get; } = [];
    }

    /// <param name="at">What a place has to offer for it; null for a window that opens everywhere.</param>
    public void Add(EThingContextWindow id, IThingWindow window, string? at = null) => _windows.Add((int)id, (window, at));

    /// <summary>The window of every place that has this among its offers, such as "shop". No place has two.</summary>
    public void AddToPlaces(string offer, IThingWindow window) => _ofPlaces.Add((offer, window));

    public void Answer(RequestTable requests)
    {
        requests.On<GetThingsTabsByLocationRequestMessage>(GET_THINGS_TABS_REQUEST, (player, asked, reply) =>
        {
            var (window, id) = Find(player.Hero, asked.WindowId);
            reply(THING_TYPE_TABS_RESPONSE, new ThingTypeTabsResponseMessage { WindowId = id, TabIds = [.. window.TabsOf(player.Hero).Select(tab => (int)tab)] });
        });
        requests.On<GetTabContentRequestMessage>(GET_TAB_CONTENT_REQUEST, (player, asked, reply) =>
        {
            var (window, id) = Find(player.Hero, asked.WindowId);
            LookOf(player).Tabs[asked.WindowId ?? (int)EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION] = (EThingTabType)asked.TabNumber;
            window.Show(player, (EThingTabType)asked.TabNumber, id, reply);
        });
        requests.On<SingleIntMessage>(GENERAL_THING_HINT_REQUEST, (player, thing, reply) =>
        {
            var kind = world.Kinds.Find(thing.Value) ?? throw new Refusal("thing_gone");
            if (kind.Recipe is { } recipe)
            {
                var card = ThingCards.DescribeRecipe(player, kind, recipe);
                card.Description += SourcesOf(kind) + SourcesOf(world.Kinds[recipe.Makes.Thing]);
                reply(GENERAL_RECIPE_HINT_RESPONSE, card);
            }
            else
            {
                var card = ThingCards.Describe(kind, player.Language);
                card.Description += ThingCards.RulesOf(world, kind, player.Language) + SourcesOf(kind);
                reply(GENERAL_THING_HINT_RESPONSE, card);
            }

            string SourcesOf(ThingKind wanted) => Sources.Of(player.Hero, wanted) is { } sources ? "\n\n" + sources : "";
        });
        requests.On<ContextHintRequestMessage>(CONTEXT_THING_HINT_REQUEST, (player, asked, reply) =>
        {
            var (hero, kind) = (player.Hero, world.Kinds.Find(asked.Id) ?? throw new Refusal("thing_gone"));
            reply(CONTEXT_THING_HINT_RESPONSE, new ContextThingHintResponseMessage
            {
                ThingId = kind.Id, CanUseMask = (int)Fitness.Lacks(hero, kind), ActionMask = (int)Find(hero, asked.ContextWindow).Window.ActionsWith(hero, kind),
                ParamDeltas = ThingCards.Compare(hero, kind), PrescriptionResultThingCanUse = kind.Recipe is { } recipe ? (int)Fitness.Lacks(hero, world.Kinds[recipe.Makes.Thing]) : null,
            });
        });
        requests.On<ContextHintRequestMessage>(CONTEXT_INVENTORY_THING_HINT_REQUEST, (player, asked, reply) =>
        {
            var isOnlyShown = asked.ContextWindow == (int)EThingContextWindow.WINDOW_WITHOUT_ACTION;
            var card = Find(player.Hero, isOnlyShown ? (int)EThingContextWindow.WINDOW_INVENTORY : asked.ContextWindow).Window.Look(player, asked.Id);
            if (isOnlyShown) card.ActionMask = 0;
            if (player.Hero.Rest == Rest.Fighting) card.ActionMask &= (int)InFights;
            reply(CONTEXT_INVENTORY_THING_HINT_RESPONSE, card);
        });
        requests.On<ThingContextActionRequestMessage>(CONTEXT_ACTION_REQUEST, Act).Refused((_, asked, why, reply) => reply(THING_CONTEXT_ACTION_RESPONSE, AnswerTo(asked, why)));
    }

    /// <summary>Shows a window anew to all players who have it open.</summary>
    /// <param name="onlyTo">Null for all players.</param>
    public void ShowAgain(IThingWindow window, Player? onlyTo = null)
    {
        foreach (var (player, tab, id) in LookingInto(window))
            if (onlyTo is null || player == onlyTo) window.Show(player, tab, id, player.Send);
    }

    /// <summary>All players who have a window open, with its tab and the number by which their client knows it.</summary>
    public IEnumerable<(Player Player, EThingTabType Tab, int Id)> LookingInto(IThingWindow window) =>
        from player in world.Players from look in LookOf(player).Tabs let found = Find(player.Hero, look.Key) where found.Window == window select (player, look.Value, found.Id);

    /// <summary>The owner of a window, and the number by which the client knows it: that of the place, where there is no other.</summary>
    public (IThingWindow Window, int Id) Find(Hero hero, int? window)
    {
        if (window is null or (int)EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION)
            return (_ofPlaces.Find(one => IsHere(one.Offer)).Window ?? _nothing, world.Part<PlacesPart>().PlaceOf(hero).Id);
        return (_windows.TryGetValue(window.Value, out var known) && (known.Offer is null || IsHere(known.Offer)) ? known.Window : _nothing, window.Value);

        bool IsHere(string offer) => world.Part<PlacesPart>().Has(hero, offer);
    }

    private Look LookOf(Player player)
    {
        var (look, place) = (player.Hero.Now<Look>(), world.Part<PlacesPart>().PlaceOf(player.Hero).Id);
        if (look.Place != place) look.Tabs.Clear();
        look.Place = place;
        return look;
    }

    private void Act(Player player, ThingContextActionRequestMessage asked, Reply reply)
    {
        var (hero, window) = (player.Hero, Find(player.Hero, asked.WindowId).Window);
        if (hero.Rest == Rest.Fighting && asked.ButtonId != (int)InFights) throw new Refusal("fight_first");
        if (asked is { Quantity: 0, ButtonId: (int)EThingActionButton.USE }) asked.Quantity = 1; // no number means one
        if (asked.Quantity is <= 0) throw new Refusal("thing_fewer", ("count", 0));
        var (thingsBefore, wornBefore) = (window.ShelfOf(hero)?.Pieces ?? [], hero.Body.All);
        var action = new ThingAction(player, asked);
        window.Act(action);
        var answer = AnswerTo(asked, refusal: null);
        answer.ChangesInTab = [.. ChangesInTab(hero, thingsBefore, window.ShelfOf(hero)?.Pieces ?? [], asked.TabId), .. action.Told];
        answer.ChangesInSlots = [.. ChangesInSlots(wornBefore, hero.Body.All)];
        reply(THING_CONTEXT_ACTION_RESPONSE, answer);
    }

    private static ThingContextActionResponseMessage AnswerTo(ThingContextActionRequestMessage asked, string? refusal) => new()
    {
        Id = asked.Id, ButtonId = asked.ButtonId, WindowId = asked.WindowId, TabId = asked.TabId, Success = refusal is null, ErrorMessage = refusal,
    };

    private IEnumerable<ChangesInTabMessage> ChangesInTab(Hero hero, IReadOnlyList<Piece> before, IReadOnlyList<Piece> after, int tab) =>
        before.Except(after).Select(old => old with { Quantity = 0 }).Where(old => !after.Any(piece => piece.Id == old.Id)).Concat(after.Except(before))
            .Select(piece => (Piece: piece, Kind: world.Kinds[piece.Thing])).Where(one => (int)one.Kind.Tab == tab).Select(one => new ChangesInTabMessage
            {
                Id = one.Piece.Id, ThingId = one.Kind.Id, SubType = (int)one.Kind.Subtype, Image = one.Kind.Key, Rarity = one.Kind.Rarity, Level = one.Kind.Level,
                Quantity = one.Piece.Quantity, CanUseMask = (int)Fitness.Lacks(hero, one.Kind, one.Piece),
            });

    /// <summary>First what came off: something else may lie in the same place now.</summary>
    private IEnumerable<ChangesInSlotsMessage> ChangesInSlots(IReadOnlyList<Piece> before, IReadOnlyList<Piece> after)
    {
        foreach (var gone in before.Where(old => !after.Any(piece => piece.Id == old.Id && piece.Slot == old.Slot)))
            yield return new() { SlotId = gone.Slot, InventoryId = gone.Id, ThingId = gone.Thing };
        foreach (var piece in after.Where(now => !before.Any(old => old.Id == now.Id && old.Slot == now.Slot)))
        {
            var kind = world.Kinds[piece.Thing];
            yield return new()
            {
                SlotId = piece.Slot, IsDressed = true, InventoryId = piece.Id, ThingId = kind.Id, SubType = (int)kind.Subtype, Rarity = kind.Rarity,
                Skin = kind.Skin, Image = kind.Key, Level = kind.Level,
            };
        }
    }

    private sealed class Nothing : IThingWindow
    {
        public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => [];
        public void Show(Player player, EThingTabType tab, int windowId, Reply reply) { }
        public void Act(ThingAction action) => throw new Refusal("shop_not_here");
    }
}
