/*
 * Makes a hero enter twice, with ten hours between, and compares the reminders written to a file
 * each time.
 */
using System.Globalization;
using Ostrel.Client;
using Ostrel.Client.Reminders;

namespace Ostrel.Tests.Reminders;

public sealed class ReminderTests
{
    [Fact]
    public void Each_time_a_hero_enters_the_player_is_reminded_anew()
    {
        using var client = new TestClient(features: [new SessionFeature(), new RemindersFeature(), new TestLine()]);
        client.Start();
        client.Get<SessionController>().MakeOnline();
        var first = Reminders();
        // Ten turns of 3600 seconds make the ten hours by which each reminder has to move.
        client.Turn(10, seconds: 3600).Get<SessionController>().MakeOnline();
        var second = Reminders();

        // Still four lines: new reminders replace the old ones.
        Assert.Equal((4, 4), (first.Length, second.Length));
        Assert.All(first.Zip(second), pair => Assert.Equal(10, (DueAt(pair.Second) - DueAt(pair.First)).TotalHours, 0.1));
        // Hours from the first line's time, which is not the earliest.
        Assert.Equal([-12, 36, 84], second.Skip(1).Select(line => (int)Math.Round((DueAt(line) - DueAt(second[0])).TotalHours)));
        // The time takes 16 characters, and the text compared here starts at 18.
        Assert.Equal(4, second.Select(line => line[18..]).Distinct().Count());

        string[] Reminders() => File.ReadAllLines(Path.Combine(client.Settings.DataFolder, "reminders.txt"));
        static DateTime DueAt(string line) => DateTime.Parse(line[..16], CultureInfo.InvariantCulture);
    }
}
