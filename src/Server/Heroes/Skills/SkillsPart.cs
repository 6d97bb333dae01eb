/*
 * Answers a player's questions about skills and changes what the hero has learned. Learning and
 * giving back go through a SkillTree made for the one request, which reads and writes the hero's
 * own Learned record, so this class holds only the table of abilities. Both signal a no by
 * throwing a Refusal. Lists give bare ids and levels, while hints go through Describe, which reads
 * the numbers of one level from the ability's row.
 */
namespace Ostrel.Server;

/// <summary>Tells what a hero has learned, and teaches the skills of the hero's class.</summary>
public sealed class SkillsPart(World world) : IWorldPart
{
    private const int SkillHint = 1, PlainEffect = 2, ClassAnew = 2;

    private readonly Table _abilities = world.Tables["abilities"];

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(USER_MASTERY_REQUEST, (player, _, reply) => reply(USER_MASTERY_RESPONCE, Tell(player.Hero)));
        requests.Do<SingleIntMessage>(UPDATE_SKILLS_REQUEST, STANDARD_RESPONCE, (player, skill) => new SkillTree(player.Hero).Learn(skill.Value));
        requests.Do<EmptyMessage>(CLASSABILITY_REPARTITION_REQUEST, STANDARD_RESPONCE, (player, _) =>
        {
            var tree = new SkillTree(player.Hero);
            // Asked before anything is paid: a hero with no class skills, or only those earned
            // with trophies, would get nothing back for the price.
            if (!tree.HasSpentPoints) throw new Refusal("nothing_learned");
            // Paid before Forget, so that an exception from Pay leaves the skills as they were.
            player.Hero.Pay(world.Part<PricesPart>().PriceOf(ClassAnew));
            tree.Forget();
        });
        // For guests, too: the skill of a race is described while a new hero is made.
        requests.OnGuest<DynamicHintRequestMessage>(DYNAMIC_HINT_REQUEST, (player, asked, reply) =>
        {
            // A missing SubId counts as level 1 and others are pulled into 1 to 5, so 9 describes
            // level 5. An unknown ability or another type of hint gets no reply from this handler.
            if (asked.HintType == SkillHint && _abilities.Find(asked.Id) is { } ability) reply(DYNAMIC_HINT_RESPONSE, Describe(ability, asked, Math.Clamp(asked.SubId ?? 1, 1, SkillTree.Best)));
        });
        requests.On<DynamicHintRequestMessage>(DYNAMIC_HINT_LIST_REQUEST, (player, asked, reply) =>
        {
            var ability = asked.HintType == SkillHint ? _abilities.Find(asked.Id) : null;
            var known = player.Hero.Skills.GetValueOrDefault(asked.Id);
            // The list starts at the level the hero has: known 3 gives levels 3, 4 and 5, and a
            // skill not yet learned gives all five.
            var first = Math.Max(1, known);
            reply(DYNAMIC_HINT_LIST_RESPONSE, new DynamicHintListResponseMessage
            {
                Hints = ability is null ? [] : [.. Enumerable.Range(first, SkillTree.Best - first + 1).Select(level => Describe(ability, new(asked.HintType, asked.Id), level))],
            });
        });
    }

    /// <summary>
    /// Skills that stand in Learned.OfClass are left out of Masteries, so none is listed twice
    /// there. One that can be raised is both in ClassMasteries and in AvailableClassMasteries, with
    /// its present level; one that can be newly learned has level 0.
    /// </summary>
    private static UserAvailableMasteryResponseMessage Tell(Hero hero)
    {
        var (ofClass, tree) = (hero.Get<Learned>().OfClass, new SkillTree(hero));
        return new()
        {
            FreeClassSkills = tree.FreePoints,
            Masteries = [.. hero.Skills.Where(skill => !ofClass.ContainsKey(skill.Key)).Select(skill => Mastery(skill.Key, skill.Value))],
            ClassMasteries = [.. ofClass.Select(skill => Mastery(skill.Key, skill.Value))],
            AvailableClassMasteries = [.. tree.Open.Select(skill => Mastery(skill, ofClass.GetValueOrDefault(skill)))],
        };
    }

    internal static UserMasteryMessage Mastery(int skill, int level) => new() { MasteryId = skill, SkillId = skill, SkillLevel = level };

    /// <summary>
    /// Levels count from 1 and the list from 0, so a row needs a number for each level that is
    /// asked for.
    /// </summary>
    private static int ValueOf(TableRow ability, int level) => ability.Numbers("values")[level - 1];

    /// <summary>What one level brings.</summary>
    private static DynamicHintResponseMessage Describe(TableRow ability, DynamicHintRequestMessage asked, int level)
    {
        var value = ValueOf(ability, level);
        return new()
        {
            Request = asked, Level = level, Staminacost = Only("stamina"), Recharge = Only("recharge"),
            ActionEffectMessage = new() { ActionEffectItems = [Plain(value)] },
        };

        static ActionEffectDescriptionMessageItem Plain(int value) => new() { EffectType = PlainEffect, MinEffect = value, MaxEffect = value };

        // An empty cell means that there is no such cost, and is sent as null instead of being
        // read as a number.
        int? Only(string column) => ability[column] == "" ? null : ability.Int(column);
    }
}
