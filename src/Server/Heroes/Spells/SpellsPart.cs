/*
 * Lists and describes a hero's spells and moves on request, and sends the whole spellbook unasked
 * when the known spells have changed. Lacks and ManaOf are shared by these answers, so a list and
 * a hint judge a spell alike. TurnEnds finds changes by comparing the hero's spells with those in
 * Told, which is kept with the hero and dropped when the player arrives. Ids of known spells must
 * have a row in the table of spells, as the lookups count on it.
 */
namespace Ostrel.Server;

/// <summary>Tells what a hero can cast and do in a fight, and how strong that is.</summary>
public sealed class SpellsPart(World world) : IWorldPart
{
    /// <summary>
    /// Moves is compared with the section of a list request, MoveHint with the type of a hint
    /// request: 4 and 8 both lead to moves, but in different messages.
    /// </summary>
    private const int Moves = 4, SpellHint = 2, MoveHint = 8, Plain = 2, Varies = 3, Common = 1;

    private readonly Table _spells = world.Tables["spells"], _moves = world.Tables["dodges"];

    /// <summary>What a player was told last.</summary>
    private sealed class Told
    {
        /// <summary>
        /// Empty at first, so that a hero who knows any spell differs from it and is told at the
        /// next end of a turn.
        /// </summary>
        public IReadOnlyList<int> Spells { get; set; } = [];
    }

    public void Answer(RequestTable requests)
    {
        // Each section but Moves is taken as a side of spells; one that no known spell has gives
        // an empty list.
        requests.On<SingleIntMessage>(USER_SPELLBOOK_DODGES_LIST_REQUEST, (player, section, reply) => reply(USER_SPELLBOOK_DODGES_LIST_RESPONSE,
            new UserSpellbookDodgesListResponseMessage { Selector = section.Value, Items = [.. section.Value == Moves ? ListMoves(player.Hero) : ListSpells(player.Hero, section.Value)] }));
        requests.On<ContextHintRequestMessage>(CONTEXT_QUICK_BUTTON_HINT_REQUEST, (player, asked, reply) =>
        {
            var (hero, window) = (player.Hero, world.Part<ThingWindowsPart>().Find(player.Hero, asked.ContextWindow).Window);
            // The window matters only for the actions offered with a spell. A move is looked up by
            // SubId, and by Id only when SubId is missing.
            if (asked.HintType == SpellHint && _spells.Find(asked.Id) is { } spell) reply(CONTEXT_QUICK_BUTTON_HINT_RESPONSE, Describe(hero, spell, window.ActionsWithSpell(hero, spell.Id)));
            else if (asked.HintType == MoveHint && _moves.Find(asked.SubId ?? asked.Id) is { } move) reply(CONTEXT_QUICK_BUTTON_HINT_RESPONSE, DescribeMove(move));
        });
    }

    /// <summary>
    /// Without this a player who comes back with the same spells would compare equal to the old
    /// list and get no spellbook.
    /// </summary>
    public void Arrived(Player player) => player.Hero.Forget<Told>();

    /// <summary>Tells a player whose hero knows other spells than before.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players)
        {
            var (hero, told) = (player.Hero, player.Hero.Now<Told>());
            // Ids and their order are compared, nothing else: a change of mana cost or of Hidden
            // alone sends nothing from here.
            if (hero.Spells.SequenceEqual(told.Spells)) continue;
            // Spells builds a new list at each reading, so a spell learned later doesn't slip into
            // the one remembered here.
            told.Spells = hero.Spells;
            player.Send(SPELLBOOK_RESPONCE, new SpellbookResponseMessage { Spells = [.. hero.Spells.Select(_spells.Find).Select(spell => new SpellbookResponseItemMessage
            {
                Id = spell!.Id, Side = spell.Int("side"), Phase = spell.Int("phase"), Target = spell.Int("target"), TargetCondition = spell.Int("condition"),
                ManaCost = ManaOf(hero, spell), Probability = spell.Int("chance"), CombatPanelButtonPlace = hero.SpellBook.Hidden.Contains(spell.Id) ? 0 : 1,
            })] });
        }
    }

    /// <summary>What a hero lacks to learn a spell or to cast it. A known spell can be cast at any level.</summary>
    public static ERequiredUseThingConditions Lacks(Hero hero, TableRow spell) =>
        (spell.Int("level") > hero.Level && !hero.Spells.Contains(spell.Id) ? ERequiredUseThingConditions.LEVEL_REQUIRED : 0)
        | (ManaOf(hero, spell) > hero.Most.Mana ? ERequiredUseThingConditions.MANA_REQUIRED : 0);

    /// <summary>
    /// The skill lowers the cost by so many in 100: 40 mana with "cheap" at 25 is 30. Halves go to
    /// the even number, so 5 mana at 50 is 2.5 and costs 2.
    /// </summary>
    public static int ManaOf(Hero hero, TableRow spell) => (int)Math.Round(spell.Int("mana") * (1 - hero.Sheet.Skill("cheap") / 100f));

    /// <summary>What it does when this hero casts it. What isn't in 100 is a fifth more or less.</summary>
    public static ActionEffectDescriptionMessage EffectOf(Hero hero, TableRow spell)
    {
        var sheet = hero.Sheet;
        // The trait is added before the skill multiplies: power 20, a trait of 30 and a skill of
        // 10 make 50 * 1.1 = 55, shown as 44 to 66. A spell with an empty "grows" shows its bare
        // power at both ends, untouched by the skill.
        var strength = (spell.Int("power") + (spell["grows"] == "" ? 0 : sheet.Trait(spell["grows"]))) * (1 + sheet.Skill(spell["does"] == "heal" ? "heal" : "spell") / 100f);
        return new()
        {
            Duration = spell.Int("turns") is > 0 and var turns ? turns : null,
            ActionEffectItems = [spell["grows"] == "" ? Effect(Plain, spell.Int("power"), spell.Int("power")) : Effect(Varies, (int)Math.Round(strength * 0.8), (int)Math.Round(strength * 1.2))],
        };
    }

    /// <summary>
    /// The third number holds the flags from Lacks, 0 when nothing is lacking.
    /// </summary>
    private IEnumerable<ThreeIntMessage> ListSpells(Hero hero, int side) =>
        hero.Spells.Select(_spells.Find).Where(spell => spell!.Int("side") == side).Select(spell => new ThreeIntMessage(spell!.Id, Common, (int)Lacks(hero, spell)));

    /// <summary>
    /// Here the third number is the move's id again, not flags as for spells. Moves above the
    /// hero's level are already left out by Hero.Moves.
    /// </summary>
    private static IEnumerable<ThreeIntMessage> ListMoves(Hero hero) => hero.Moves.Select(move => new ThreeIntMessage(move, Common, move));

    private static ContextQuickButtonHintResponseMessage Describe(Hero hero, TableRow spell, EThingActionButton actions) => new()
    {
        HintType = SpellHint, Id = spell.Id, Phase = spell.Int("phase"), Side = spell.Int("side"), Probability = spell.Int("chance"), Manacost = ManaOf(hero, spell),
        CanUseMask = (int)Lacks(hero, spell), ActionsMask = (int)actions, ActionEffectMessage = EffectOf(hero, spell),
        CombatPanelButtonPlace = hero.SpellBook.Hidden.Contains(spell.Id) ? 0 : 1,
    };

    /// <summary>
    /// Zero turns are sent as no duration at all, and least and most are equal, since a move's
    /// power doesn't depend on the hero.
    /// </summary>
    private static ContextQuickButtonHintResponseMessage DescribeMove(TableRow move) => new()
    {
        HintType = MoveHint, Id = move.Id, SubId = move.Id, Phase = move.Int("phase"), Staminacost = move.Int("stamina"), Expowercost = move.Int("pluck"),
        Recharge = move.Int("recharge"), ActionEffectMessage = new()
        {
            Duration = move.Int("turns") is > 0 and var turns ? turns : null, ActionEffectItems = [Effect(Plain, move.Int("power"), move.Int("power"))],
        },
    };

    private static ActionEffectDescriptionMessageItem Effect(int type, int least, int most) => new() { EffectType = type, MinEffect = least, MaxEffect = most };
}
