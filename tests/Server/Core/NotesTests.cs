/*
 * Checks how Notes keeps saved objects under the names in their Saved attributes. Two private
 * classes share one name but differ in the type of Count, so that what one has written can't be
 * read as the other.
 */
using System.Text.Json;
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class NotesTests
{
    [Saved("test hats")]
    private sealed class Hats
    {
        public int Count { get; set; }
    }

    [Saved("test hats")]
    private sealed class HatsOfAnotherPart
    {
        public List<string> Count { get; init; } = [];
    }

    [Fact]
    public void Two_notes_of_one_name_are_refused() =>
        Assert.Throws<InvalidOperationException>(() => SavedAttribute.RefuseDoubles([typeof(Hats), typeof(NotesTests), typeof(HatsOfAnotherPart)]));

    [Fact]
    public void What_cannot_be_read_is_set_aside_and_kept()
    {
        var log = new List<string>();
        var notes = Reopened("""{ "test hats": { "Count": 3 }, "of a later version": [1] }""", log);
        Assert.Equal(3, notes.Get<Hats>().Count);

        // The number 3 is now asked for as a list: the caller gets an empty note, the log one
        // line, and the old value moves to "test hats.unread". The entry nobody asked for is
        // written back unchanged.
        notes = Reopened(JsonSerializer.Serialize(notes), log);
        Assert.Empty(notes.Get<HatsOfAnotherPart>().Count);
        Assert.Contains("test hats", Assert.Single(log));
        var file = JsonSerializer.Serialize(notes);
        Assert.Equal("""{"of a later version":[1],"test hats.unread":{"Count":3},"test hats":{"Count":[]}}""", file);
    }

    private static Notes Reopened(string file, List<string> log)
    {
        var notes = JsonSerializer.Deserialize<Notes>(file)!;
        notes.Log = log.Add;
        return notes;
    }
}
