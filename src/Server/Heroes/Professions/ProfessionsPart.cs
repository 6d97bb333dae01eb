/*
 * Answers requests to list, study and give up professions, and notes the places where players are
 * at the end of each turn. Levels and points live in the hero's Professions, while steps, groups
 * and prices in silver come from the table. Teach and the giving up check everything first, then
 * take the money, and only then change levels, so a refusal leaves the professions as they were.
 */
namespace Ostrel.Server;

/// <summary>Teaches professions, for money and after practice.</summary>
public sealed class ProfessionsPart(World world) : IWorldPart
{
    /// <summary>
    /// GiveUp and Lesson are keys for PricesPart; Untaught is a group in the table, not the id of a
    /// profession.
    /// </summary>
    private const int GiveUp = 7, Lesson = 27, Untaught = 4;

    private readonly Table _professions = world.Tables["professions"];

    public void Answer(RequestTable requests)
    {
        // Other ids than a known profession and a level give the empty price.
        world.Part<PricesPart>().Add(Lesson, (_, ids) => ids is [var profession, var level] && _professions.Find(profession) is { } row ? PriceOf(row, level) : default);
        requests.On<EmptyMessage>(USER_PROFESSION_LIST_REQUEST, (player, _, reply) =>
            reply(USER_PROFESSION_LIST_RESPONSE, new UserProfessionListResponseMessage { Items = [.. _professions.Rows.Select(row => Describe(player.Hero, row))] }));
        requests.On<SingleIntMessage>(STUDY_ABILITY_REQUEST, (player, profession, reply) =>
        {
            var level = Teach(player.Hero, profession.Value, player.Language);
            reply(STUDY_PROFESSION_RESPONSE, new UserStudyProfessionResponseMessage { AbilityId = profession.Value, Success = true, NewLevel = level });
        }).Refused(Refuse);
        requests.On<SingleIntMessage>(CANCEL_ABILITY_REQUEST, (player, profession, reply) =>
        {
            var known = player.Hero.Professions;
            // An unknown profession has no row, so its group is null and it is refused too.
            if (known.LevelOf(profession.Value) == 0 || _professions.Find(profession.Value)?.Int("group") is null or Untaught)
                throw new Refusal("world_stumbled");
            player.Hero.Pay(world.Part<PricesPart>().PriceOf(GiveUp));
            known.Levels.Remove(profession.Value);
            known.Points.Remove(profession.Value);
            // Recovery is stored with the hero, so it is set anew after the level has changed. Its
            // setter first settles what has grown at the old pace.
            player.Hero.Recovery = Effects.On(player.Hero, "recovery");
            reply(STUDY_PROFESSION_RESPONSE, new UserStudyProfessionResponseMessage { AbilityId = profession.Value, Success = true, NewLevel = 0 });
        }).Refused(Refuse);
    }

    /// <summary>Every place makes a wanderer.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players) player.Hero.Professions.See(world, world.Part<PlacesPart>().PlaceOf(player.Hero).Id);
    }

    private int Teach(Hero hero, int profession, string language)
    {
        var row = _professions.Find(profession);
        if (row is null || row.Int("group") == Untaught) throw new Refusal("world_stumbled");
        // Who has never learned it has level 0, so the first lesson leads to level 1.
        var (known, next) = (hero.Professions, hero.Professions.LevelOf(profession) + 1);
        if (row.Numbers("only_one_of").FirstOrDefault(other => known.LevelOf(other) > 0) is > 0 and var other)
            throw new Refusal("profession_other", ("profession", _professions.Find(other)!.Said("name", language)));
        // Must come before the next check, which would otherwise read past the last step.
        if (next > row.Numbers("steps").Length) throw new Refusal("skill_full");
        // Steps are totals, and a lesson uses up no points: with steps 0, 50, 200 and 30 points,
        // level 2 still lacks 20.
        if (row.Numbers("steps")[next - 1] - known.Points.GetValueOrDefault(profession) is > 0 and var missing) throw new Refusal("profession_practice", ("count", missing));
        hero.Pay(PriceOf(row, next));
        known.Levels[profession] = next;
        hero.Recovery = Effects.On(hero, "recovery");
        return next;
    }

    /// <summary>
    /// A level outside the list, 0 included, costs nothing.
    /// </summary>
    private static Price PriceOf(TableRow row, int level) => new(Silver: row.Numbers("silver").ElementAtOrDefault(level - 1));

    private static UserProfessionListResponseMessageItem Describe(Hero hero, TableRow row)
    {
        // Each range holds a level, its own step and the next one: steps 0, 50, 200 give (1, 0,
        // 50) and (2, 50, 200). Numbering comes before the filter, so dropping a range doesn't
        // shift the levels of the others.
        var (steps, level) = (row.Numbers("steps"), hero.Professions.LevelOf(row.Id));
        return new()
        {
            SelectorButton = row.Int("group"), ProfessionId = row.Id, ProfessionGroup = row.Int("group"), CurrentLevel = level, MaxLevel = steps.Length,
            CurrentValue = (double)hero.Professions.Points.GetValueOrDefault(row.Id),
            // Paid lessons need no points, and the last level has nothing above it.
            LevelRanges = [.. steps.Zip(steps.Skip(1)).Index().Where(step => step.Item.Second > 0).Select(step => new ThreeIntMessage(step.Index + 1, step.Item.First, step.Item.Second))],
        };
    }

    /// <summary>
    /// Serves both studying and giving up, and sends the level that the hero still has.
    /// </summary>
    private static void Refuse(Player player, SingleIntMessage profession, string why, Reply reply) => reply(STUDY_PROFESSION_RESPONSE,
        new UserStudyProfessionResponseMessage { AbilityId = profession.Value, Message = why, NewLevel = player.Hero.Professions.LevelOf(profession.Value) });
}
