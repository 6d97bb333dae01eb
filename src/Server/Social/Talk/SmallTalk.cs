/*
 * Plays scripted talks between local heroes, with one timer pending per place. Expect sets the
 * timer, Begin picks an opening line that fits the place and those present, and Continue says it
 * and schedules the answer. The timer renews itself until it finds no player there.
 */
namespace Ostrel.Server;

/// <summary>Lets two local heroes talk with each other: every six minutes in each place, as long as a player is there.</summary>
internal sealed class SmallTalk(World world, CrowdPart crowd, ChatPart chat, Phrasebook phrases)
{
    private static readonly TimeSpan BetweenScenes = TimeSpan.FromMinutes(6), FirstScene = TimeSpan.FromSeconds(12), TryAgain = TimeSpan.FromMinutes(1);

    private readonly Dictionary<int, DateTimeOffset> _lastScenes = [];
    private readonly HashSet<int> _expected = [];

    /// <summary>Called when a player has come to a place.</summary>
    public void Expect(int place) => Expect(place, FirstScene);

    private void Expect(int place, TimeSpan soonest)
    {
        if (!_expected.Add(place)) return;
        // Two minutes after a scene this gives four minutes, which outlasts the 12 seconds; after
        // six or more it is zero or less, and the shortest wait counts.
        var next = _lastScenes.TryGetValue(place, out var last) ? last + BetweenScenes - world.Now : TimeSpan.Zero;
        world.Later(next > soonest ? next : soonest, () =>
        {
            // Must come before the Expect below, which would otherwise return at once and end the
            // timer.
            _expected.Remove(place);
            Player[] players = [.. crowd.PlayersIn(place)];
            if (players.Length == 0) return;
            // A failed start leaves the time unchanged, so the next try comes in a minute.
            if (players.All(TalkPart.IsListening) && Begin(place, players[0].Hero)) _lastScenes[place] = world.Now;
            Expect(place, TryAgain);
        });
    }

    private bool Begin(int place, Hero hero)
    {
        var here = crowd.LocalsIn(place).ToDictionary(local => local.Local!.Key, StringComparer.Ordinal);
        var topic = new Topic(hero, Place: place);
        TableRow[] possible = [.. phrases.Beginnings.Where(line => phrases.IsFresh(line) && phrases.Fits(line, topic)
            && here.ContainsKey(line["who"]) && (phrases.After(line) is not { } answer || here.ContainsKey(answer["who"])))];
        if (possible.Length == 0) return false;
        Continue(possible[world.Dice.Next(possible.Length)], topic, here);
        return true;
    }

    private void Continue(TableRow line, Topic topic, Dictionary<string, Person> here)
    {
        // Checked again for each line, since a speaker may have left during the pause; the talk
        // then ends.
        if (!here.TryGetValue(line["who"], out var speaker) || crowd.PlaceOf(speaker) != topic.Place) return;
        phrases.Use(line);
        chat.Say(EChatMessageType.MSG_COMMON, speaker, phrases.Say(speaker, line, topic), crowd.In(topic.Place));
        if (phrases.After(line) is { } answer) world.Later(phrases.TimeFor(answer.Said("says", "en")), () => Continue(answer, topic, here));
    }
}
