/*
 * Makes, reforges and raises artefacts for crystals, each of them a kind of its own with one
 * piece. Answer registers the requests: Describe tells what an operation would cost and allow,
 * while Make and Change carry it out. All of them check the level with RefuseLevel and take the
 * best shop thing from ModelOf, and an ArtPlan for that model sets the limits. Make and Change get
 * the new kind from Shape, pay, and then put the piece; Work stores the kind they return in the
 * shared Artefacts, where its id is the key.
 */
namespace Ostrel.Server;

/// <summary>
/// The fine workshop. An artefact looks like the best thing of its kind that shops have for its owner, hits and protects like it, and
/// has qualities and a name of its own besides. There is one of each.
/// </summary>
public sealed class WorkshopPart(World world) : IWorldPart
{
    /// <summary>
    /// Create, Reforge and Raise are the operation numbers that the client sends too; Artefact is
    /// the rarity that Shape sets.
    /// </summary>
    private const int Create = 1, Reforge = 2, Raise = 3, LowestLevel = 6, HighestLevel = 24, Artefact = 4;

    /// <summary>Far from the ids of the table.</summary>
    private const int FirstId = 1_000_000;

    /// <summary>The bits of the buttons.</summary>
    private const int CanCreate = 1, CanReforge = 2, CanRaise = 4;

    public void Answer(RequestTable requests)
    {
        // Those that were sold are gone for good: their kinds can be forgotten.
        var owned = world.Things.All.Select(static piece => piece.Thing).ToHashSet();
        // This runs when Answer is called, not at each sale. ToArray finishes the walk over the
        // keys before the first one is removed.
        foreach (var sold in world.Get<Artefacts>().Kinds.Keys.Where(kind => !owned.Contains(kind)).ToArray()) world.Get<Artefacts>().Kinds.Remove(sold);
        // A hero of level 6 without an artefact gets 1, with one 7; below level 6 an artefact
        // still gives 2 + 4 = 6.
        requests.On<EmptyMessage>(ARTEFACT_AVIABLE_BUTTONS_REQUEST, (player, _, reply) => reply(ARTEFACT_AVIABLE_BUTTONS_RESPONSE, new SingleIntMessage(
            (player.Hero.Level >= LowestLevel ? CanCreate : 0) | (ArtefactsOf(player.Hero).Any() ? CanReforge | CanRaise : 0))));
        // The list is the same for every operation, whose number only goes back as the tab.
        // Whether an artefact can be raised is decided later, by RefuseLevel.
        requests.On<SingleIntMessage>(ARTEFACT_LIST_FOR_OPERATION_REQUEST, (player, operation, reply) => reply(ARTEFACT_LIST_FOR_OPERATION_RESPONSE, new ThingTabInventoryResponseMessage
        {
            TabNumber = operation.Value,
            Things = [.. ArtefactsOf(player.Hero).Select(one => new ThingItemMessage
            {
                ThingId = one.Kind.Id, SubType = (int)one.Kind.Subtype, Image = one.Kind.Key, Rarity = one.Kind.Rarity, Level = one.Kind.Level, Name = one.Kind.Name(player.Language),
                Inventories = [new() { InventoryId = one.Piece.Id, Quantity = 1 }],
            })],
        }));
        requests.On<ThreeIntMessage>(ARTEFACT_INFO_REQUEST, (player, asked, reply) => reply(ARTEFACT_INFO_RESPONSE, Describe(player.Hero, asked.Value1, asked.Value2, asked.Value3)));
        Work(ARTEFACT_CREATE_REQUEST, ARTEFACT_CREATE_RESPONSE, Create, "artefact_created");
        Work(ARTEFACT_RESHOE_REQUEST, ARTEFACT_RESHOE_RESPONSE, Reforge, "artefact_reforged");
        Work(ARTEFACT_UPDATE_REQUEST, ARTEFACT_UPDATE_RESPONSE, Raise, "artefact_raised");

        void Work(short request, short response, int operation, string done) => requests.On<ArtefactCreateRequestMessage>(request, (player, asked, reply) =>
        {
            var made = operation == Create ? Make(player.Hero, asked) : Change(player.Hero, asked, operation);
            reply(response, new BooleanStringMessage { Success = true, Message = world.Words(player.Language, done, ("thing", made.Name(player.Language))) });
            // Create adds an entry here; the other two replace the old one, as Change keeps the
            // id. The piece refers to its kind by this id.
            world.Get<Artefacts>().Kinds[made.Id] = made;
            if (operation == Create) world.Part<TalkPart>().Note(player.Hero, "artefact", made.Id);
        }).At("workshop").RefusedBy(response);
    }

    /// <summary>
    /// When creating, "what" is the subtype wanted; otherwise it is the id of a piece the hero has,
    /// and the subtype comes from the artefact.
    /// </summary>
    private ArtefactInfoResponseMessage Describe(Hero hero, int operation, int what, int level)
    {
        var (piece, artefact) = operation == Create ? (null, null) : Find(hero, what);
        RefuseLevel(hero, artefact, operation, level);
        var model = ModelOf(hero, artefact?.Subtype ?? (EThingSubType)what, level);
        var plan = new ArtPlan(model, level);
        // PointsCount is what is still free. An artefact of level 10 has spent 20 points, so
        // raising it to 12 leaves 24 - 20 = 4, and reforging it at its own level leaves 0.
        var info = new ArtefactInfoResponseMessage
        {
            OperationType = operation, ThingSubtype = (int)model.Subtype, Level = level, CurDurability = piece?.Wear ?? model.Wear, MaxDurability = model.Wear,
            ArtCrystalCost = PriceOf(operation, artefact, level).Crystals, PointsCount = plan.Points - (artefact is null ? 0 : ArtPlan.Spent(artefact)),
            MaxPointsByParam = plan.MostOfTrait, MaxPointsByArmor = plan.MostOfArmour, MaxPpointsByMagicProtection = plan.MostOfWard, MaxPointsByEnergy = plan.MostOfEnergy,
            IsWeapon = model.HitMax > 0, MinDamage = model.HitMin, MaxDamage = model.HitMax, Range = model.Reach,
        };
        if (artefact is not null) ArtPlan.Tell(artefact, info);
        return info;
    }

    private ThingKind Make(Hero hero, ArtefactCreateRequestMessage asked)
    {
        RefuseLevel(hero, null, Create, asked.Level);
        // The length is measured on what NameFrom returns, not on what was typed.
        var name = Wording.NameFrom(asked.Name);
        if (name.Length < TextLimits.ShortestArtefactName) throw new Refusal("dialogs.artworkshop.wrongname");
        if (name.Length > TextLimits.ArtefactName) throw new Refusal("text_too_long", ("count", TextLimits.ArtefactName));
        var made = Shape(hero, (EThingSubType)asked.ThingSubtype, asked) with { Id = FirstId + world.Saves.NewId(), Names = new() { ["en"] = name, ["ru"] = name } };
        // Level, name, model and points have been checked by now, so a refusal for any of these
        // costs no crystals.
        hero.Pay(PriceOf(Create, null, asked.Level));
        world.Things.Put(new() { Id = world.Saves.NewId(), Thing = made.Id, Wear = made.Wear, Shelf = "bag", Owner = hero.UserId });
        return made;
    }

    /// <summary>Changes an artefact, which stays the same piece, wherever it lies or is worn.</summary>
    private ThingKind Change(Hero hero, ArtefactCreateRequestMessage asked, int operation)
    {
        // A missing id is looked up as 0, and ends as "thing_gone" unless the hero has an artefact
        // with that number.
        var (piece, artefact) = Find(hero, asked.InventoryId ?? 0);
        RefuseLevel(hero, artefact, operation, asked.Level);
        var made = Shape(hero, artefact.Subtype, asked) with { Id = artefact.Id, Names = artefact.Names };
        // With equal counts and no new pair of word and value, both hold the same qualities.
        // Raising needs no such check, since its level always differs.
        if (operation == Reforge && made.Gives.Count == artefact.Gives.Count && !made.Gives.Except(artefact.Gives).Any()) throw new Refusal("artefact_same");
        // The old artefact goes in, because raising is paid by the levels gained: from 10 to 12
        // costs 4 crystals. Reforging at level 7 costs 3, as the half is rounded down.
        hero.Pay(PriceOf(operation, artefact, asked.Level));
        // The wear is set to that of the new kind, so either operation also makes a worn artefact
        // whole again.
        world.Things.Put(piece with { Wear = made.Wear });
        return made;
    }

    /// <summary>
    /// Copies the model, so harm and armour come from it, but the level is the one asked for, even
    /// if the model's is lower. Gives replaces the model's own qualities instead of adding to them,
    /// and SoldAt is emptied so that the copy doesn't count as sold in the model's shops.
    /// </summary>
    private ThingKind Shape(Hero hero, EThingSubType subtype, ArtefactCreateRequestMessage asked)
    {
        var model = ModelOf(hero, subtype, asked.Level);
        return model with { Level = asked.Level, Rarity = Artefact, Gives = new ArtPlan(model, asked.Level).Read(asked), SoldAt = [] };
    }

    /// <summary>Crystals: one for each level, half of it for other qualities, two for a level more.</summary>
    private static Price PriceOf(int operation, ThingKind? artefact, int level) => new(Crystals: operation switch
    {
        Create => level, Reforge => level / 2, _ => 2 * (level - artefact!.Level),
    });

    /// <summary>
    /// Reforging accepts only the present level, whatever the hero's is. Raising starts one above
    /// it: for an artefact of level 10, a hero of level 10 who asks for 11 is refused, and so is a
    /// request for 8, which is told 11.
    /// </summary>
    private static void RefuseLevel(Hero hero, ThingKind? artefact, int operation, int level)
    {
        var (least, most) = operation == Reforge ? (artefact!.Level, artefact.Level) : (operation == Raise ? artefact!.Level + 1 : LowestLevel, Math.Min(hero.Level, HighestLevel));
        if (level < least || level > most) throw new Refusal("thing_level", ("level", Math.Max(level, least)));
    }

    /// <summary>The best of its kind that shops have for the hero's class. Without one it is refused, with the level from which on there is one.</summary>
    private ThingKind ModelOf(Hero hero, EThingSubType subtype, int level)
    {
        var models = world.Kinds.Written.Where(kind => kind.Subtype == subtype && ThingsHelper.CanThingBeWorn(subtype) && kind.SoldAt.Length > 0 && kind.IsFor(hero.Class)).ToArray();
        if (models.Length == 0) throw new Refusal("artefact_class");
        // With shop things of levels 9 and 12, level 11 takes the one of 9, and level 8 is refused
        // with 9 as the level to reach. MaxBy gives null when none is low enough.
        return models.Where(kind => kind.Level <= level).MaxBy(static kind => kind.Level) ?? throw new Refusal("artefact_level", ("level", models.Min(static kind => kind.Level)));
    }

    /// <summary>
    /// Looks in the bag and in all that is worn or in reserve. Artefacts are told from other things
    /// by their id alone, so Make must number them from FirstId on.
    /// </summary>
    private IEnumerable<(Piece Piece, ThingKind Kind)> ArtefactsOf(Hero hero) =>
        hero.Things.Pieces.Concat(hero.Body.All).Select(piece => (Piece: piece, Kind: world.Kinds[piece.Thing])).Where(static one => one.Kind.Id >= FirstId);

    /// <summary>
    /// Without a match the tuple is empty and its Piece null, so an id that is no artefact of this
    /// hero is refused like a missing one.
    /// </summary>
    private (Piece Piece, ThingKind Kind) Find(Hero hero, int id) =>
        ArtefactsOf(hero).FirstOrDefault(one => one.Piece.Id == id) is { Piece: not null } found ? found : throw new Refusal("thing_gone");
}
