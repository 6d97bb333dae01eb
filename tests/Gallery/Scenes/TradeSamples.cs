/*
 * Builds the offers, prices and purse that the trade scenes show. Offer is the core: it joins the
 * raw row of a thing with its description from ThingSamples, and Shop and Rich start from its
 * result. ListOf wraps offers for the shop panels, while Proposals makes the sellers' list for one
 * thing. FillPurse sets the hero's money, and its sum is tuned to the prices in Proposals.
 * Artefact and Artefacts serve the making and improving of artefacts.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What the houses of Windford show to a mage of level 4 in his first clothes.</summary>
internal static class TradeSamples
{
    public const int HeroLevel = 4, Windford = 2;

    private static readonly Table Things = Tables.Read()["things"];

    /// <summary>What a tab of a shop offers, cheapest first.</summary>
    public static List<IThingTradeItem> Shop(GalleryStage on, EThingTabType tab)
    {
        // Only things with an entry in "sold_at" are for sale. They keep the order of the rows in
        // the table.
        var offered = Things.Rows.Where(thing => thing["sold_at"] != "" && KindsOf(tab, (EThingSubType)thing.Int("subtype")));
        return ListOf(offered.Select(thing => Offer(on, thing.Id)));
    }

    /// <summary>
    /// The spread runs a lazy sequence to its end here, so the offers are made once and not again
    /// at each reading of the list.
    /// </summary>
    public static List<IThingTradeItem> ListOf(IEnumerable<ShopItemMessage> offers) => [.. offers.Select(static offer => new ShopTradeItemDto(offer))];

    /// <summary>
    /// The quantity stays null unless the caller gives one, as Shop does; the market and the
    /// storehouse pass counts.
    /// </summary>
    public static ShopItemMessage Offer(GalleryStage on, int id, int? quantity = null)
    {
        // The row is needed beside the description for what the latter lacks: the price cells and
        // the conditions of use. An empty price cell becomes null, so that currency is absent and
        // not zero.
        var (row, thing) = (ThingSamples.Row(id), ThingSamples.Describe(on, id));
        return new()
        {
            ThingInfo = new()
            {
                ThingId = id, SubType = (int)thing.ThingSubType, Image = thing.Image, Rarity = thing.Rarity, Name = thing.Name, Description = thing.Description,
                Level = thing.Level, PreferableClassMask = thing.PreferableClassMask, Durability = thing.MaxDurability,
                AddedParams = thing.AddedParams is { } gives && GivesAnything(gives) ? gives : null,
            },
            CanUse = ThingSamples.CanUse(row), Quantity = quantity, NotificationIcon = id == 129 ? 1 : null,
            Price = new() { Talls = row["silver"] == "" ? null : row.Int("silver"), Gold = row["gold"] == "" ? null : (float)row.Decimal("gold") },
        };
    }

    /// <summary>An artefact with many qualities and a price of several currencies.</summary>
    public static ShopItemMessage Rich(GalleryStage on, int qualities, int currencies)
    {
        // An ordinary offer is the base; its image, subtype and level stay, the rest below is
        // overwritten. The class mask takes in classes 4 to 6, so the hero's class 6 fits, and
        // CanUse is cleared to agree with it.
        var offer = Offer(on, 162, 1);
        // "thing" is the same object as in the offer, so what is written to it shows in the
        // result.
        var (thing, gives) = (offer.ThingInfo!, new GeneralThingInfoParamsMessage { MinDamage = 20, MaxDamage = 32, Range = 1 });
        thing.Name = on.Say("Last Word of the Tower Librarian", "Последнее слово башенного библиотекаря");
        (thing.PreferableClassMask, thing.Rarity) = (0b111000, 7);
        // The order decides which qualities appear: a count of 5 takes the first five, Strength to
        // Intelligence.
        Action<int>[] set =
        [
            value => gives.Strength = value, value => gives.Reaction = value, value => gives.Constitution = value, value => gives.Dexterity = value,
            value => gives.Intelligence = value, value => gives.Wisdom = value, value => gives.Luck = value, value => gives.AddStamina = value,
            value => gives.Armor = value, value => gives.WhiteMagicProtection = value, value => gives.BlackMagicProtection = value,
            value => gives.AstralMagicProtection = value,
        ];
        // Values grow by two: five qualities get 3, 5, 7, 9 and 11, and the twelfth gets 25. More
        // than twelve would run past the end of the array.
        for (var i = 0; i < qualities; i++) set[i](3 + i * 2);
        (thing.AddedParams, offer.CanUse) = (gives, 0);
        // Talls are always there, gold comes with the second currency and warrior with the third.
        offer.Price = new() { Talls = 12500, Gold = currencies > 1 ? 240.5f : null, Warrior = currencies > 2 ? 36 : null };
        return offer;
    }

    /// <summary>Several players sell the same thing, some of them only all together.</summary>
    public static MarketProposalListDialogParams Proposals(GalleryStage on, int thing, int count)
    {
        // Six names, one for each offer, so count may be 6 at most. The two languages need equally
        // many.
        var sellers = on.Say("Alda,Grom,Pip,Neleya,Burdock of the Long Hill,Rowan", "Алда,Гром,Пип,Нелея,Лопух с Долгого Холма,Рябина").Split(',');
        return MarketProposalListDialogParams.Of(ThingSamples.Describe(on, thing), Enumerable.Range(0, count).Select(Offered));

        ProposalsResponceResponseItemMessage Offered(int i)
        {
            // The second and the fifth offer are lots of five that are sold whole. Others have one
            // piece when i is even and three when it is odd.
            var together = i % 3 == 1;
            // A piece costs 92 + i * 31, and a lot has the price of all five: offer 3 costs 185,
            // offer 4 costs 5 * 216 = 1080. Wear falls from 50 to 5 over six offers.
            return new()
            {
                MarketContentId = i + 1, SellerId = i + 1, SellerLogin = sellers[i], Quantity = together ? 5 : 1 + i % 2 * 2, SingleSlot = together,
                Wear = 50 - i * 9, Price = new() { Talls = (together ? 5 : 1) * (92 + i * 31) },
            };
        }
    }

    /// <summary>
    /// 186 talls pay for exactly one piece at 185, which BuyProposalGallery relies on. Change this
    /// sum and the prices in Proposals together.
    /// </summary>
    public static void FillPurse(GalleryStage on) => on.Get<IUserData>().Cash.Assign(talls: 186, gold: 12, artCrystals: 30, warrior: 0, trophy: 0, relicts: 0);

    /// <summary>What the server would say of the artefact that a dialog has chosen.</summary>
    public static ArtefactInfoResponseMessage Artefact(CreateArtDialog dialog)
    {
        var isNew = dialog.Operation == ArtefactConsts.OPERATION_CREATE_ART;
        // A new artefact has only a chosen subtype, while another operation works on a thing that
        // must already be selected in the dialog.
        var kind = isNew ? (EThingSubType)dialog.ThingSubtypeInventory : dialog.SelectArtPanel.SelectedThing.SubType;
        // A new artefact has no qualities yet, so those are null, and it has more points to give
        // out: 78 against 18.
        return new()
        {
            OperationType = dialog.Operation, ThingSubtype = (int)kind, Level = dialog.SelectedLevel, CurDurability = isNew ? 120 : 84, MaxDurability = 120,
            ArtCrystalCost = isNew ? 24 : 36, PointsCount = isNew ? 78 : 18, MaxPointsByParam = 10, MaxPointsByArmor = 20, MaxPpointsByMagicProtection = 12,
            MaxPointsByEnergy = ArtefactConsts.MAX_ENERGY_BY_ART, IsWeapon = ThingsHelper.IsWeapon(kind), MinDamage = 16, MaxDamage = 25, Range = 1,
            Reaction = isNew ? null : 8, Intelligence = isNew ? null : 10, Wmp = isNew ? null : 6, LeftHandArmor = isNew ? null : 12,
        };
    }

    /// <summary>
    /// Fixed things from the table, all raised to rarity 7 whatever their row says. The cast gives
    /// the bare list a type, so that Select can be called on it.
    /// </summary>
    public static List<InventoryThingTabContentDto> Artefacts(GalleryStage on) =>
        [.. ((int[])[161, 143, 304, 323, 314]).Select(ThingSamples.Row).Select(thing => new InventoryThingTabContentDto(
            new ThingItemMessage
            {
                ThingId = thing.Id, SubType = thing.Int("subtype"), Image = thing.Key, Rarity = 7, Level = thing.Int("level"), Name = ThingSamples.Say(on, thing, "name"),
            },
            new InventoryItemMessage { InventoryId = thing.Id, Quantity = 1 }))];

    /// <summary>
    /// Describe makes a params object even for a thing without qualities. Comparing it with nothing
    /// tells whether there is anything in it to show; if not, Offer passes null.
    /// </summary>
    private static bool GivesAnything(GeneralThingInfoParamsMessage gives) => ThingComparison.IsBetter(ThingComparison.Between(gives, null));

    /// <summary>
    /// Tabs without a line of their own fall to the last case and show optics, lights and teleport
    /// runes.
    /// </summary>
    private static bool KindsOf(EThingTabType tab, EThingSubType kind) => tab switch
    {
        EThingTabType.WEAPON_TAB => ThingsHelper.IsWeapon(kind),
        EThingTabType.ARMOR_TAB => kind is EThingSubType.ARMOR,
        EThingTabType.HELMET_TAB => kind is EThingSubType.HELMET,
        EThingTabType.HANDS_ARMOR_TAB => kind is EThingSubType.GLOVE or EThingSubType.OVERSLEEVE,
        EThingTabType.LEGS_ARMOR_TAB => kind is EThingSubType.BOOT or EThingSubType.KNEECAPS,
        EThingTabType.BELT_TAB => kind is EThingSubType.BELT,
        EThingTabType.AMULETS_TAB => kind is EThingSubType.NECKLACE or EThingSubType.RING or EThingSubType.EARING,
        EThingTabType.RELIQUIAE_TAB => kind is EThingSubType.RELIQUIAE,
        EThingTabType.COMBAT_USED_TAB => kind is EThingSubType.COMBAT_USED_THING,
        _ => kind is EThingSubType.OPTICS or EThingSubType.ILLUMINATING_EQUIPMENT or EThingSubType.TELEPORT_RUNE,
    };
}
