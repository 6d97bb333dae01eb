/*
 * Collects the pictures of a round and turns them into one chat text for each watching player, in
 * his own language. Add gathers animation groups, and Tell writes a line for each of them, adds
 * those who have newly fallen, and then empties the list, so Add has to come before the Tell of
 * the same round. LineOf makes one line from one group.
 */
namespace Ostrel.Server;

/// <summary>
/// Tells a fight in words, round by round, for the chat of those who fight. It follows the pictures, so that it gives nothing away.
/// </summary>
public sealed class FightStory(World world, List<Combatant> combatants)
{
    /// <summary>What the pictures of an action show, by the client's numbers.</summary>
    private const int Evaded = 2, Dodge = 3, Blocked = 4, BlockedByShield = 5, Spell = 8, Drink = 9, Throw = 10, Skill = 11;

    private const string Warded = "warded";

    private readonly List<AnimationGroupMessage> _untold = [];
    /// <summary>
    /// Those whose fall has been told; a fighter stays in it, so his fall is told once.
    /// </summary>
    private readonly HashSet<Combatant> _fallen = [];

    public void Add(AnimationResponseMessage script) => _untold.AddRange(script.Groups);

    public void Tell(int round)
    {
        // Add is true only the first time, so the query changes _fallen as it runs. The array
        // makes it run once; a lazy query would find nobody for the second player.
        Combatant[] fallen = [.. combatants.Where(who => who.Fighter.IsDown && _fallen.Add(who))];
        // A round without pictures and falls gets no heading either.
        if (_untold.Count + fallen.Length == 0) return;
        foreach (var player in combatants.Select(who => who.Watcher).OfType<Player>())
        {
            var language = player.Language;
            ChatPart.TellStory(player, string.Join("<br>", (string[])[
                Mark("ct", world.Words(language, "story_round", ("count", round))),
                .. _untold.Select(group => LineOf(group, language)),
                .. fallen.Select(who => world.Words(language, "story_fallen", ("name", Name(who.Fighter.Id, language)))),
            ]));
        }
        _untold.Clear();
    }

    /// <summary>An action as a line with fighter, target, weapon and result: "Anna » Rat: 12".</summary>
    private string LineOf(AnimationGroupMessage group, string language)
    {
        // The first item names the fighter and the means for the whole group, so a group needs at
        // least one.
        var act = group.Items[0];
        var with = act.VisualEffect switch
        {
            Spell => Named("cs", "spells"),
            Skill => Named("ca", "abilities"),
            Dodge => Named("cd", "dodges"),
            Drink => Mark("ut", world.Words(language, "story_drink")),
            Throw => Mark("ut", world.Words(language, "story_throw")),
            _ => null,
        };
        var who = Name(act.SourceUserId, language) + (with is null ? "" : $" ({with})");
        // A word of the script replaces the whole line, results included. "warded" is left out
        // because it belongs to a target and is told among the results.
        if (group.Items.Select(Script.WordOf).FirstOrDefault(word => word is not null and not Warded) is { } word) return world.Words(language, "story_" + word, ("name", who));
        string[] results = [.. group.Items.SelectMany(All).Select(ResultOf).OfType<string>()];
        if (results.Length > 0) return $"{who} » {string.Join(", ", results)}";
        // Without results, a named means is enough for a line; with neither, the action is told as
        // fizzled.
        return with is not null ? who : world.Words(language, "story_fizzle", ("name", who));

        string Named(string mark, string table) => Mark(mark, world.Tables[table].Find(act.VisualEffectSubId ?? 0)?.Said("name", language) ?? "");

        // The order matters: a change of life is told as a number even if its effect is a block. A
        // Value of 12 gives "+12", -12 gives "-12".
        string? ResultOf(AnimationItemMessage item) => (item.Animation, item.VisualEffect) switch
        {
            ("change_life", _) => $"{Name(item.TargetUserId, language)}: {item.Value:+0;-0}",
            (_, Blocked or BlockedByShield) => $"{Name(item.TargetUserId, language)}: {world.Words(language, "story_blocked")}",
            (_, Evaded) => $"{Name(item.TargetUserId, language)}: {world.Words(language, "story_evaded")}",
            (Warded, _) => $"{Name(item.TargetUserId, language)}: {world.Words(language, "story_warded")}",
            _ => null,
        };
    }

    /// <summary>
    /// Walks nested items to any depth, each before those inside it, so results keep the order of
    /// the script.
    /// </summary>
    private static IEnumerable<AnimationItemMessage> All(AnimationItemMessage item) => item.Items.SelectMany(All).Prepend(item);

    private string Name(int id, string language) =>
        combatants.Find(who => who.Fighter.Id == id) is { } who ? $"<span class='cu' data-id='{id}'>{who.Name.In(language)}</span>" : "";

    private static string Mark(string kind, string text) => $"<span class='{kind}'>{text}</span>";
}
