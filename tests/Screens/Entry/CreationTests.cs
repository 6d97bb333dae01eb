/*
 * Plays the creation of a hero on its real screens, with keys, clicks and typed text. Every test
 * goes through Begin, which starts the game, opens an account and waits for the model on the
 * stone. From there Enter leads from race and gender to class, from class to name, and from name
 * into the world. The properties look things up anew at each read, because Start closes the old
 * stage and makes another.
 */
using Ostrel.Client;
using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>Three steps from an empty account to a hero in the world, and what can go wrong on the way.</summary>
public sealed class CreationTests : IDisposable
{
    private const string Errors = "messages.errors.create_new_character.";

    /// <summary>
    /// MakesHeroes has to be on here: without it Playthrough puts an empty scene in place of the
    /// one under test. Agree writes the consent before the first Start, so no window of terms
    /// stands in the way.
    /// </summary>
    private readonly Playthrough _game = new Playthrough { MakesHeroes = true }.Agree();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Null until the creation scene is there, which is why waits across a change of scene write
    /// View?. and not View.
    /// </summary>
    private CreateCharacterView View => _game.Stage.Find<CreateCharacterView>()!;
    private string Login => View.LoginPanel.LoginText.Text;
    private bool IsInWorld => _game.Get<IUserData>().UserInfo is not null;

    /// <summary>All heroes who can be seen on the pedestal.</summary>
    private PlayerCharacter[] Heroes => [.. _game.Stage.Find<Portrait>()!.Stand.Children.SelectMany(holder => holder.Children)
        .Where(model => model.ActiveInTree).Select(model => model.Get<CharacterMover>()?.Owner).OfType<PlayerCharacter>()];

    [Fact]
    public void A_newcomer_needs_three_keys()
    {
        Begin().Until(() => Login != "", "a name is suggested");
        var name = Login;
        for (var step = 1; step <= 3; step++) _game.Push(Key.Enter);
        _game.Until(() => IsInWorld, "the hero is in the world");
        Assert.Equal(name, _game.Get<IUserData>().UserInfo!.Login);
    }

    [Fact]
    public void The_stone_always_holds_one_hero_however_quickly_the_player_chooses()
    {
        Begin();
        foreach (var key in (Key[])[Key.Right, Key.Down, Key.Down, Key.Left, Key.Up])
        {
            _game.Push(key);
            Assert.Single(Heroes);
        }
        _game.Click("female");
        // Goes frame by frame while the new model loads: 0.03 is less than a frame of 1/30 second,
        // so Pass turns just once. A moment with no hero or with two would be caught here.
        for (var frame = 0; !View.Preview.IsReady; frame++)
        {
            Assert.Single(Heroes);
            _game.Until(() => true, "").Pass(0.03);
        }
        Assert.Equal(((int)ERaces.RACE_DWARF, EGender.FEMALE), (Assert.Single(Heroes).Race, Heroes[0].Gender));
        Assert.Equal("things/armors/armor_0042_woman.assetbundle", Heroes[0].GetBodyPart(SlotType.ARMORSLOT));

        var (hero, heading) = (Heroes[0], Heroes[0].rotation);
        // Enter goes on to the classes and Right picks another one. The wait names the new armour
        // because IsReady alone does not tell which clothes are on.
        _game.Push(Key.Enter).Push(Key.Right).Until(() => View.Preview.IsReady && Heroes[0].GetBodyPart(SlotType.ARMORSLOT)!.Contains("0041", StringComparison.Ordinal), "he changes his clothes");
        Assert.Equal((hero, heading), (Assert.Single(Heroes), Heroes[0].rotation));
    }

    /// <summary>Arrows go where they point, and Return on a choice that is made leads the frame back to the way forward.</summary>
    [Fact]
    public void Whoever_comes_to_the_genders_by_Tab_chooses_there_by_arrows()
    {
        Begin();
        var keys = _game.Stage.Service<PointerSystem>().Keys;
        while (keys.Focused != View.Genders[0].Object) _game.Push(Key.Tab);
        // Remembered to show that Right moves among the genders here and leaves the race as it is.
        var race = View.Tiles.Single(tile => tile.Toggle.IsOn).Id;
        _game.Push(Key.Right);
        Assert.Equal((true, View.Genders[1].Object, race), (View.Genders[1].IsOn, keys.Focused, View.Tiles.Single(tile => tile.Toggle.IsOn).Id));
        // The gender is chosen already, so this Enter only moves the focus to the forward button;
        // the next one goes on, and the selector disappears.
        _game.Push(Key.Enter);
        Assert.Equal((true, View.ForwardButton.Object), (View.GenderSelector.Active, keys.Focused));
        _game.Push(Key.Enter);
        Assert.False(View.GenderSelector.Active);
    }

    [Fact]
    public void A_race_offers_its_own_classes_and_begins_with_the_best()
    {
        Begin().Push(Key.Down).Push(Key.Down).Push(Key.Enter);
        Assert.Equal([ERPGClass.SHIELD_MASTER, ERPGClass.JUGGERNAUT], View.Tiles.Where(tile => !tile.Toggle.IsUsable).Select(tile => (ERPGClass)tile.Id));
        Assert.Equal(ERPGClass.PRIEST, Chosen());
        _game.Push(Key.Up); // over the two that are closed
        Assert.Equal(ERPGClass.RANGER, Chosen());
        // One step forward and back keeps the class. Going back as far as the races and forward
        // again, below, starts over with the preset one.
        _game.Push(Key.Enter).Push(Key.Escape);
        Assert.Equal(ERPGClass.RANGER, Chosen());
        _game.Push(Key.Escape).Push(Key.Enter);
        Assert.Equal(ERPGClass.PRIEST, Chosen());

        // Good only on the class step, since the same Tiles hold the races on the step before.
        // Single fails the test unless exactly one tile is on.
        ERPGClass Chosen() => (ERPGClass)View.Tiles.Single(tile => tile.Toggle.IsOn).Id;
    }

    [Fact]
    public void Names_are_suggested_until_the_player_writes_one()
    {
        Begin().Until(() => Login != "", "a man's name is suggested");
        var man = Login;
        _game.Click("female").Until(() => Login != man, "a woman's name is suggested").Push(Key.Enter).Push(Key.Enter);
        var woman = Login;
        _game.Click("RandomLoginButton").Until(() => Login != woman, "the dice bring another");
        _game.Type("Ida").Push(Key.Enter);
        Assert.True(_game.Says(Errors + "login_too_short"));
        // End puts the caret behind Ida, so the letters are added: 3 + 23 = 26 is one too many.
        // Backspace then leaves 25, which is accepted, so the limit is tested from both sides.
        _game.Click("LoginText").Push(Key.End).Type(new string('a', 23)).Push(Key.Enter);
        Assert.True(_game.Says(Errors + "login_too_long"));
        _game.Push(Key.Backspace).Push(Key.Enter).Until(() => IsInWorld, "25 letters are accepted");
        Assert.Equal("Ida" + new string('a', 22), _game.Get<IUserData>().UserInfo!.Login);
    }

    [Fact]
    public void A_name_that_is_taken_can_be_changed()
    {
        Begin().Push(Key.Enter).Push(Key.Enter).Type("Elrik").Push(Key.Enter).Until(() => IsInWorld, "the first one gets it");
        // Start closes the stage but keeps the data folder and the world, so the account with the
        // first Elrik is still there.
        _game.Start().Click("NewCharacterButton").Until(() => View?.Preview.IsReady == true, "another hero can be made");
        _game.Push(Key.Enter).Push(Key.Enter).Type("Elrik").Push(Key.Enter).Until(() => _game.Says(Errors + "login_taken"), "the name is refused");
        _game.Click("BackButton").Push(Key.Enter).Type("Alrik").Push(Key.Enter).Until(() => IsInWorld, "the other name is free");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_is_silent_or_gone_is_told_and_the_hero_is_found_afterwards(bool gone)
    {
        Begin().Push(Key.Enter).Push(Key.Enter).Type("Elrik");
        // Only the login is hit. The request that makes the hero gets through, so he exists
        // although the player has not reached the world.
        if (gone) _game.Beside.World.Trouble.Cut(LOGIN_REQUEST);
        else _game.Beside.World.Trouble.Ignore(LOGIN_REQUEST);
        _game.Push(Key.Enter).Until(() => _game.Says("initialize_game.fatal_error_scene.disconnected.caption"), "the player is told");
        _game.Beside.World.Trouble.End();
        _game.Click("FixButton").Until(() => _game.Says("Elrik"), "the hero is on offer");
    }

    [Fact]
    public void A_hero_who_is_not_let_in_is_not_made_twice()
    {
        Begin().Push(Key.Enter).Push(Key.Enter).Type("Elrik");
        _game.Beside.World.Trouble.Refuse(LOGIN_REQUEST, LOGIN_RESPONCE, new BooleanStringMessage { Message = "The town is full" });
        _game.Push(Key.Enter).Until(() => _game.Says("The town is full"), "the reason is told");
        // The hero exists by now; with the button off, the player cannot ask for him a second
        // time.
        Assert.False(View.ForwardButton.Usable);
        _game.Pass(0.5).Push(Key.Escape).Until(() => _game.Says("Elrik"), "the hero is on offer");
    }

    [Fact]
    public void The_way_back_leads_to_another_account_or_to_the_heroes_of_this_one()
    {
        // Without a hero Escape leads back to the first screen; once Elrik is on the account, the
        // same key leads to the choice of heroes.
        Begin().Push(Key.Escape).Click("DeviceIdentificatorButton").Until(() => View?.Preview.IsReady == true, "the game begins anew");
        _game.Create("Elrik");
        _game.Start().Click("NewCharacterButton").Until(() => View?.Preview.IsReady == true, "another hero can be made");
        _game.Push(Key.Escape).Until(() => _game.Says("Elrik"), "the heroes are offered again");
    }

    private Playthrough Begin() => _game.Start().Click("DeviceIdentificatorButton").Until(() => View?.Preview.IsReady == true, "a hero stands on the stone");
}
