/*
 * Sells the spells of a table to a hero, with a tab for each school. Show lists what he doesn't
 * know yet, and Act checks the request anew before it takes the silver and adds the spell to those
 * he has learned. Both get the price from PriceFor, so he pays what he was shown unless his trade
 * skill or the table changed meanwhile.
 */
namespace Ostrel.Server;

/// <summary>Teaches spells. What a hero knows already isn't on the list.</summary>
public sealed class SpellsWindow(World world) : IThingWindow
{
    private const int Common = 1;

    /// <summary>
    /// The order counts: the index plus one is compared with "side" in the table, so white is 1,
    /// black 2 and astral 3.
    /// </summary>
    private static readonly EThingTabType[] Schools = [EThingTabType.WHITE_SPELLS_TAB, EThingTabType.BLACK_SPELLS_TAB, EThingTabType.ASTRAL_SPELLS_TAB];

    private readonly Table _spells = world.Tables["spells"];

    public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => Schools;

    public void Show(Player player, EThingTabType tab, int windowId, Reply reply)
    {
        // A tab that isn't a school gives -1 + 1 = 0 and so matches just spells of side 0.
        var (hero, school) = (player.Hero, Array.IndexOf(Schools, tab) + 1);
        reply(MAGIC_CONTENT_RESPONCE, new ShopMagicContentResponseMessage
        {
            TabNumber = (int)tab, WindowId = windowId,
            Items = [.. TaughtTo(hero).Where(spell => spell.Int("side") == school).OrderBy(spell => spell.Int("level")).Select(spell => new ShopMagicContentResponseItem
            {
                SpellId = spell.Id, ManaCost = SpellsPart.ManaOf(hero, spell), CanUse = (int)SpellsPart.Lacks(hero, spell), Price = new() { Talls = (float)PriceFor(hero, spell) },
                Rarity = Common, Phase = spell.Int("phase"), Side = school, ActionEffect = SpellsPart.EffectOf(hero, spell),
            })],
        });
    }

    public EThingActionButton ActionsWithSpell(Hero hero, int spell) =>
        TaughtTo(hero).Any(taught => taught.Id == spell) ? EThingActionButton.LEARN_MAGIC : EThingActionButton.NONE;

    public void Act(ThingAction action)
    {
        var (hero, spell) = (action.Hero, _spells.Find(action.Id));
        if (action.Button != EThingActionButton.LEARN_MAGIC || spell is null) throw new Refusal("shop_not_here");
        if (hero.Spells.Contains(spell.Id)) throw new Refusal("spell_known");
        // The list also shows spells above the hero's level, so at level 4 a spell of level 5 is
        // refused here, before he pays.
        if (spell.Int("level") > hero.Level) throw new Refusal("spell_level", ("level", spell.Int("level")));
        hero.Pay(new(Silver: PriceFor(hero, spell)));
        action.Tell(spell.Id, null, 0);
        hero.SpellBook.Learned.Add(spell.Id);
    }

    /// <summary>
    /// With a trade skill of 7, 33 silver become 30.69, rounded to 30.7.
    /// </summary>
    private static decimal PriceFor(Hero hero, TableRow spell) => ShopWindow.SilverFor(hero, spell.Int("silver"));

    private IEnumerable<TableRow> TaughtTo(Hero hero)
    {
        var known = hero.Spells;
        return _spells.Rows.Where(spell => !known.Contains(spell.Id));
    }
}
