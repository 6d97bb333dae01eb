/*
 * Checks that a request's changes, its answers and the save on disk go together. Tonics is a small
 * shop added to the world, which pays, gives, replies and may then refuse, so that there is
 * something to take back at each stage. Open starts a world on the same file, and a test calls it
 * a second time to see what a restart would find. The later tests damage the file before reopening
 * it, or move things between shelves.
 */
using System.Text.Json.Nodes;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A request happens whole or not at all, and what a player has read is true after a crash.</summary>
public sealed class TurnTests : IDisposable
{
    private const int Tonic = 401, Bow = 101;

    private readonly string _file = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
    private readonly Together _game;
    private readonly Visitor _visitor;

    public TurnTests()
    {
        _game = Open();
        _visitor = new(_game.World);
    }

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);
    }

    [Saved("test stall")]
    private sealed class Stall
    {
        public List<string> Customers { get; init; } = [];
    }

    /// <summary>Sells tonic. A purchase of more than three is paid, gets one, and then fails.</summary>
    private sealed class Tonics : IWorldPart
    {
        public void Answer(RequestTable requests)
        {
            requests.On<SingleIntMessage>(FIGHT_JOIN_REQUEST, (player, count, reply) =>
            {
                // Each unit is paid singly at 5 silver, so a large order can run out of money
                // halfway. The refusal for more than three comes after payment, gift and reply,
                // all of which must be undone, while the customer is noted at the very end.
                for (var i = 0; i < count.Value; i++) player.Hero.Pay(new(Silver: 5));
                player.Hero.Things.Give(Tonic);
                reply(FIGHT_JOIN_RESPONCE, new TextMessage(""));
                if (count.Value > 3) throw new Refusal("offer_fewer", ("count", 3));
                player.World.Get<Stall>().Customers.Add(player.Hero.Login);
            }).Refused((_, _, why, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage(why)));
        }
    }

    private Together Open()
    {
        var game = new Together(_file);
        game.World.AddEntry();
        game.World.Add(new Tonics());
        return game;
    }

    private (decimal Silver, int Tonics) Owned(Hero hero) => (hero.Money.Talls, hero.Things.Count(Tonic));

    [Fact]
    public void What_fails_has_never_happened_and_says_why()
    {
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(2));
        // Two payments of 5 leave 20 of the 30 silver the hero starts with, and one tonic is given
        // whatever the count.
        Assert.Equal((20m, 1), Owned(_visitor.Hero));
        Assert.Equal(20, _visitor.Heard<UserPanelResponceMessage>(USER_PANEL_RESPONSE).Last().Cash!.Talls);

        _visitor.Told.Clear();
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(4));
        Assert.Equal("Only 3 left. Choose again.", ((TextMessage)Assert.Single(_visitor.Told).Message!).Value);
        // With 20 silver four payments succeed and the fifth lacks 5, which is the amount
        // reported. The money is still 20 afterwards, so the four were taken back.
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(5));
        var lack = Assert.Single(_visitor.Heard<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE));
        Assert.Equal(((int)ECurrencyType.Talls, 5f), (lack.Currency, lack.InsufficientCash));
        Assert.Equal((20m, 1), Owned(_visitor.Hero));
        Assert.Equal(["Ratibor"], _game.World.Get<Stall>().Customers);
    }

    [Fact]
    public void Whatever_was_told_is_on_the_disk()
    {
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(1));
        using var again = Open(); // while the first world has neither ended nor saved on purpose
        Assert.Equal((25m, 1), Owned(again.World.HeroOf(_visitor.Hero.UserId)!));
        Assert.Equal(["Ratibor"], again.World.Get<Stall>().Customers);
    }

    [Fact]
    public void What_cannot_be_saved_is_told_only_when_it_is()
    {
        var other = new Visitor(_game.World, "Marigold");
        // A directory of this name keeps the save from being written. The purchase is then held
        // back and its buyer gets a message box naming the folder, while the keep-alive, which
        // changes nothing, is answered.
        var barrier = Directory.CreateDirectory(_file + ".new"); // where the next save would be written
        _visitor.Told.Clear();
        other.Told.Clear();
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(1));
        _visitor.Say(KEEP_ALIVE_REQUEST);
        var why = Assert.Single(_visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
        Assert.Contains(Path.GetDirectoryName(_file)!, why.Message, StringComparison.Ordinal);
        Assert.DoesNotContain(_visitor.Told, said => said.Id is FIGHT_JOIN_RESPONCE or USER_PANEL_RESPONSE);
        Assert.Contains(_visitor.Told, said => said.Id == KEEP_ALIVE_RESPONSE);

        // The world's time stands still, and who asks meanwhile waits, too.
        var rang = false;
        // Due after 5 seconds, yet three minutes pass without it ringing, because the world's time
        // doesn't run while a save is outstanding.
        _game.World.Post(() => _game.World.Later(TimeSpan.FromSeconds(5), () => rang = true));
        _game.Pass(TimeSpan.FromMinutes(3));
        other.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(1));
        Assert.Single(other.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
        Assert.Empty(other.Heard<TextMessage>(FIGHT_JOIN_RESPONCE));

        // Once the way is free, both held purchases are answered. The appointment needs 5 more
        // seconds from here, so the blocked minutes don't count.
        barrier.Delete();
        _game.Run();
        Assert.Single(_visitor.Heard<TextMessage>(FIGHT_JOIN_RESPONCE));
        Assert.Single(other.Heard<TextMessage>(FIGHT_JOIN_RESPONCE));
        Assert.False(rang);
        _game.Pass(TimeSpan.FromSeconds(5));
        Assert.True(rang);
        using var again = Open();
        Assert.Equal((25m, 1), Owned(again.World.HeroOf(_visitor.Hero.UserId)!));
    }

    [Theory]
    [InlineData(false, "saves_older")]
    [InlineData(true, "saves_lost")]
    public void Whoever_comes_reads_that_a_save_was_damaged_until_he_plays(bool alsoTheOlder, string key)
    {
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(1));
        File.WriteAllText(_file, "{ \"Accounts\": [");
        if (alsoTheOlder) File.WriteAllText(_file + ".old", "");
        using var again = Open();
        // With the newest save cut short the older one still has the hero. With both spoiled the
        // world opens empty.
        Assert.Equal(alsoTheOlder ? 0 : 1, again.World.Heroes.Count);
        var guest = Visitor.Guest(again.World);
        guest.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage("ru"));
        var told = Assert.Single(guest.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
        Assert.Equal(again.World.Words("ru", key, ("folder", Path.GetDirectoryName(_file)!)), told.Message);
        // A hero enters and the warning ends: the second request adds no message box, so the guest
        // still has the single one from before.
        _ = new Visitor(again.World, "Marigold");
        guest.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage("ru"));
        Assert.Single(guest.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
    }

    /// <summary>Whoever changes a save by hand may copy something, or leave a hole.</summary>
    [Theory]
    [InlineData("Things", false, "saves_older")]
    [InlineData("Things", true, "saves_older")]
    [InlineData("Characters", true, "saves_older")]
    [InlineData("Characters", false, null)]
    [InlineData("Accounts", true, null)]
    [InlineData("Accounts", false, null)]
    public void What_keeps_the_world_from_opening_counts_as_damage_and_nothing_else(string list, bool isHole, string? damage)
    {
        _visitor.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(1));
        var save = JsonNode.Parse(File.ReadAllText(_file))!;
        // Adds either a null or a second copy of the first entry. A doubled thing, or a hole among
        // things or characters, makes the world fall back on the older save; a doubled character
        // and both changes to the accounts are put up with. The first hero is there in each case.
        save[list]!.AsArray().Add(isHole ? null : save[list]![0]!.DeepClone());
        File.WriteAllText(_file, save.ToJsonString());
        using var again = Open();
        Assert.Equal(damage, again.World.Saves.Damage);
        Assert.Equal("Ratibor", again.World.Heroes[0].Login);
    }

    [Fact]
    public void A_thing_lies_in_one_place_and_never_twice()
    {
        var (bag, box) = (_visitor.Hero.Things, _game.World.Things.Shelf("storehouse", _visitor.Hero.UserId));
        var heap = bag.Give(Tonic, 5);
        // Of 5 tonics 2 and then 1 go to the box, where they join in one piece of 3. Moving the
        // last 2 empties the bag, so the heap can't be taken from there any more, and asking the
        // box for 6 of its 5 is refused.
        bag.Move(heap.Id, box, 2);
        bag.Move(heap.Id, box, 1);
        Assert.Equal((2, 3, 1), (bag.Count(Tonic), box.Count(Tonic), box.Pieces.Count));
        bag.Move(heap.Id, box, 2);
        Assert.Empty(bag.Pieces);
        Assert.Equal(5, Assert.Single(box.Pieces).Quantity);
        Assert.Throws<Refusal>(() => bag.Take(heap.Id));
        Assert.Throws<Refusal>(() => box.TakeKind(Tonic, 6));

        bag.Give(Bow, 2); // worn out one by one, so they lie one by one
        Assert.Equal([(1, 50), (1, 50)], bag.Pieces.Select(bow => (bow.Quantity, bow.Wear)));
    }
}
