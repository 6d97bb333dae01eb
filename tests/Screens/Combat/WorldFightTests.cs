/*
 * Lets a client and a real world fight: tests begin a fight with Begin, walk up with ComeNear and
 * end phases with EndPhase. Fight is what the client knows; what is changed there, such as a
 * teleport or an indicator, isn't told to the world. FightsPart.In changes the fight in the world,
 * and the client learns of it by messages. Push waits until the fight listens and then clicks the
 * button itself, while the clicks and keys of the Journey go through at once, which matters where
 * a test presses too early or presses something disabled.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Cell = Ostrel.Client.Combat.Cell;

namespace Ostrel.Tests.Screens.Combat;

/// <summary>Client and world fight with each other, without a person and on a clock of their own.</summary>
public sealed class WorldFightTests : IDisposable
{
    private const int WarmBroth = 14, KnockKnock = 9, PepperFlask = 406, Vault = 9002, Sentry = 31, Clerk = 34, Hound = 42;

    private readonly Journey _journey = new();

    /// <summary>
    /// Read anew from the user data at each use and null outside a fight, so it mustn't be touched
    /// after the result has been closed.
    /// </summary>
    private CombatData Fight => _journey.Get<IUserData>().Combat()!;
    private CombatInterfaceView Panels => _journey.Stage.Find<CombatInterfaceView>()!;
    private CombatResultDialog? Result => _journey.Stage.Find<CombatResultDialog>();

    public void Dispose() => _journey.Dispose();

    /// <summary>
    /// At level 8 the hero beats one sentry, and at level 0 he loses to three hounds. Both ways
    /// must lead through the result back to a place.
    /// </summary>
    [Theory]
    [InlineData(8, true, Sentry)]
    [InlineData(0, false, Hound, Hound, Hound)]
    public void A_fight_is_fought_to_its_end_and_leads_back_into_the_world(int level, bool wins, params int[] monsters)
    {
        Begin(level, monsters);
        while (Result is null)
        {
            // The round is noted before anything is done in it, because a walk may end by itself
            // and EndPhase must then know that the phase is over.
            var (number, phase) = (Fight.RoundNum, Fight.RoundType);
            // A bound for a fight in which nobody falls, which would otherwise keep the loop
            // going.
            Assert.True(number < 60);
            if (phase == RoundType.WALK_ROUND) Approach();
            else Push(Panels.CombatCommandPanel.AttackButton.Button);
            EndPhase(number);
        }
        Assert.Equal(wins, Result.Winner);
        // Read before the click, since closing the result is what sends the hero to the next
        // place.
        var places = _journey.Arrivals;
        Result.CloseButton!.Click();
        _journey.Until(() => _journey.Arrivals > places);
        Assert.Null(_journey.Get<IUserData>().Combat());
    }

    [Fact]
    public void What_helps_is_for_the_friend_whom_the_player_chooses()
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        hero.SpellBook.Learned.Add(WarmBroth);
        var spells = _journey.Get<IUserData>().Get<Spellbook>();
        // The spell is learned in the world, and the client's book has it only after a message.
        // Without the wait the card could be opened for a spell that the client doesn't know.
        _journey.Until(() => spells.GetButton(WarmBroth) is not null);
        world.Part<FightsPart>().Begin(new(Vault, [
            new() { Heroes = [hero], Locals = [world.Part<CrowdPart>().Locals[0].Local!] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!)),
        ]));
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading);
        // The friend is a local on the hero's side: neither a bot nor the player's own fighter.
        // Single fails if there were more than one such.
        var (enemy, friend) = (Fight.SelectedCharacter!, Fight.Characters.Single(fighter => !fighter.IsBot && fighter != Fight.MyCharacter));
        _journey.Stage.ResolveController<ConfirmActionDialogController>()!.OpenDialog(spells, WarmBroth);
        // Opening the card doesn't change who is selected, and with an enemy selected a helping
        // spell can't be confirmed.
        Assert.Equal((enemy, false), (Fight.SelectedCharacter, Panels.ConfirmActionDialog.ConfirmButton.IsUsable));
        Fight.SelectedCharacter = friend;
        Assert.True(Panels.ConfirmActionDialog.ConfirmButton.IsUsable);
        Panels.ConfirmActionDialog.ConfirmButton.Click();
        Assert.Equal(friend, Fight.SelectedCharacter);
    }

    /// <summary>It comes by itself, in the middle of a talk.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_Return_for_the_chat_never_takes_away_the_result(bool isChatOpen)
    {
        Begin(0, [Sentry]);
        if (isChatOpen) _journey.Push(Key.C).Turn(30).Push(Key.Escape).Turn(5);
        // The monster's life is taken in the world, which ends the fight only as the phases go on:
        // one push is for the walk and one for the blows.
        FightsPart.In(_journey.Hero, static (fight, _) => fight.Rules.Fighters.Single(static fighter => fighter.Monster is not null).Life = 0);
        Push(Panels.EndPhaseButton.EndButton);
        Push(Panels.EndPhaseButton.EndButton);
        // Return is pushed in the first frame in which the result is on a canvas, which is when it
        // could most easily be taken for the result's own key.
        _journey.Until(() => Result?.Canvas is not null, seconds: 0.1).Push(Key.Enter).Turn(5);
        Assert.NotNull(Result);
        // Letters and a Return, as somebody writing a line would push them, must not close it
        // later either.
        foreach (var key in (Key[])[Key.H, Key.A, Key.Enter]) _journey.Push(key).Turn(2);
        Assert.NotNull(Result);
    }

    [Fact]
    public void Whoever_writes_as_the_result_comes_sends_his_line_and_closes_it_with_the_next_Return()
    {
        Begin(0, [Sentry]);
        _journey.Push(Key.C).Turn(30);
        FightsPart.In(_journey.Hero, static (fight, _) => fight.Rules.Fighters.Single(static fighter => fighter.Monster is not null).Life = 0);
        Push(Panels.EndPhaseButton.EndButton);
        Push(Panels.EndPhaseButton.EndButton);
        _journey.Click(_journey.Stage.Find<ChatWindow>()!.ChatInputField);
        // The line is begun before the result comes and finished after it. "Well done" can be
        // found in the chat only if the field has kept both its text and its focus in between.
        _journey.Client.Hand!.Type("Well do");
        _journey.Until(() => Result?.Canvas is not null, seconds: 0.1).Turn(90);
        _journey.Client.Hand!.Type("ne");
        _journey.Turn(2).Push(Key.Enter).Turn(30);
        Assert.Contains(_journey.Get<IChat>().GetChatContent(_journey.Stage.Find<ChatWindow>()!.Tabs.SelectedTab).Content, static line => line.Message.Text == "Well done");
        Assert.NotNull(Result);
        // The Return before this one went to the chat. Now that the line is sent, the same key
        // belongs to the result.
        _journey.Push(Key.Enter).Turn(2);
        Assert.Null(Result);
    }

    /// <summary>The picture of a defeat tells how the others fare.</summary>
    [Theory]
    [InlineData(false, false, "Defeat", "combat.result.comfort")]
    [InlineData(true, false, "You fell", "combat.result.comfort.friends")]
    [InlineData(false, true, "Defeat", "combat.result.comfort.heroes")]
    [InlineData(false, true, "Defeat", "combat.result.comfort.nobody", true)]
    public void A_defeat_has_words_that_fit(bool hasFriend, bool isAgainstHeroes, string caption, string comfort, bool lastsTooLong = false)
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        var locals = world.Part<CrowdPart>().Locals.Select(local => local.Local!).ToArray();
        // The slice [..1] brings one friend and [..0] none, while [1..2] sets the second local
        // against the hero, so a friend and an enemy are never the same person.
        world.Part<FightsPart>().Begin(new(Vault, [
            new() { Heroes = [hero], Locals = locals[..(hasFriend ? 1 : 0)] },
            isAgainstHeroes ? new() { Locals = locals[1..2] } : Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!)),
        ]));
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading);
        // Either rounds are begun in the world until its rules call the fight over, with nobody
        // struck, or the hero falls at once. The second way needs both the life of 0 and the entry
        // in Fallen.
        FightsPart.In(_journey.Hero, (fight, who) =>
        {
            while (lastsTooLong && !fight.Rules.IsOver) fight.Rules.BeginRound();
            if (lastsTooLong) return;
            who.Fighter.Life = 0;
            fight.Rules.Fallen.Add(who.Fighter);
        });
        // The client still has to play the phases until the world tells the result, so they are
        // ended one after another.
        while (Result is null)
        {
            EndPhase(Fight.RoundNum);
        }
        _journey.Turn(60);
        Assert.True(_journey.Stage.Says(caption) && _journey.Stage.Says(comfort));
    }

    /// <summary>The walk ends by itself after the last step, and what was meant for it may come a moment too late.</summary>
    [Fact]
    public void The_first_half_second_of_a_phase_commands_nothing_and_then_one_press_ends_it()
    {
        Begin(8, [Sentry]);
        ComeNear();
        var (blows, commands) = (Fight.RoundNum, Panels.CombatCommandPanel);
        // ComeNear comes back just as the phase of blows begins. These go through the Journey and
        // not through Push, which would wait for the fight to listen and so miss the moment that
        // is tested.
        _journey.Click(Panels.EndPhaseButton).Click(commands.DodgesButton).Push(Key.A).Turn(10);
        // Still the same round, no fan open and no request sent, although the end button looks
        // usable all the while.
        Assert.Equal((blows, false, 0, true), (Fight.RoundNum, commands.DodgesButton.Activated, _journey.Asked("COMBAT_REQUEST"), Panels.EndPhaseButton.EndButton.IsUsable));
        _journey.Turn(30).Click(Panels.EndPhaseButton).Until(() => Fight.RoundNum > blows);
        var own = Fight.MyCharacter!.HexGridPosition;
        // Cast makes the field's cells a sequence for LINQ, and OfType leaves out the places
        // without a cell. The goal is lit and free, so a click there would make the hero walk if
        // it were heard.
        var goal = Fight.Cells.Cast<Cell?>().OfType<Cell>().First(cell => Fight.IsCellInActionSelection(cell.Coord) && cell.occupiedBy is null);
        ClickOn(goal.Middle);
        Assert.Equal(own, Fight.MyCharacter.HexGridPosition);
    }

    [Fact]
    public void Whoever_stands_before_the_hero_is_meant_unless_he_has_chosen_another()
    {
        Begin(8, [Sentry, Hound]);
        var first = Fight.SelectedCharacter!;
        // The enemy chosen first is held where he stands, in the world, so that the other one
        // comes near while he stays out of reach.
        FightsPart.In(_journey.Hero, (fight, _) => fight.Rules.Find(first.UserId)!.Lay(new(ELasting.Rooted, 1, 20, 1, EStateType.ActiveDodge, 18, 0)));
        WaitForBlows();
        Assert.True(Fight.SelectedCharacter != first && Fight.CanStrike(Fight.SelectedCharacter));
        // From here on the choice is the player's own, and the client must leave it alone even
        // though the other enemy stands nearer.
        Fight.SelectedCharacter = first;
        WaitForBlows();
        Assert.Equal(first, Fight.SelectedCharacter);

        // The loop ends at least one phase before it looks, so a second call goes on to a later
        // round of blows and doesn't stop at the present one.
        void WaitForBlows()
        {
            do
            {
                EndPhase(Fight.RoundNum);
            }
            while (Fight.RoundType != RoundType.COMBAT_ROUND || !Fight.Characters.Any(Fight.CanStrike));
        }
    }

    [Fact]
    public void The_next_blow_is_for_somebody_who_still_stands()
    {
        _journey.Hero.Hero.Things.Give(PepperFlask);
        // With a life of 10 one flask is enough to fell a sentry, and a second sentry is left to
        // be chosen.
        Begin(8, [Sentry, Sentry], life: 10);
        ComeNear();
        var first = Fight.SelectedCharacter!;
        Push(Panels.CombatCommandPanel.UsedThingsButton.Button);
        _journey.Turn(40);
        Push(_journey.Stage.Find($"{PepperFlask}")!.Get<SubMenuButton>()!.ActionButton);
        Push(Panels.ConfirmActionDialog.ConfirmButton);
        _journey.Until(() => first.HasFallen && !Fight.AnimationProcessor.Active);
        // The thing took effect within the phase of blows, and the choice has passed to somebody
        // who stands without waiting for the next round.
        Assert.Equal((RoundType.COMBAT_ROUND, false), (Fight.RoundType, Fight.SelectedCharacter!.IsDown));
        Assert.Equal((true, true), (Panels.CombatCommandPanel.UsedThingsButton.Object.Active, Panels.CombatCommandPanel.UsedThingsButton.Disabled)); // it was the hero's only thing

        // His own cell is kept, as he is put on the fallen one's cell and then back again. Both
        // moves happen in the client alone.
        var (second, own) = (Fight.SelectedCharacter, Fight.SelectedCharacter.HexGridPosition!);
        Fight.CharacterTeleported(second.UserId, first.HexGridPosition!);
        Assert.False(first.GameObject!.Active); // a click there means the one who stands on him
        Fight.CharacterTeleported(second.UserId, own);
        Assert.True(first.GameObject.Active);
    }

    /// <summary>The hero has no pluck for the trick, and has used his three things.</summary>
    [Fact]
    public void What_cant_be_done_says_so_at_once_and_keeps_nobody_from_the_rest()
    {
        _journey.Hero.Hero.Things.Give(PepperFlask);
        Begin(8, [Clerk]);
        // Set in the world while the walk still runs; the client hears of it by the time blows can
        // be struck.
        FightsPart.In(_journey.Hero, static (_, who) => who.Fighter.ThingsUsed = 3);
        ComeNear();
        _journey.Turn(40);
        var (commands, now) = (Panels.CombatCommandPanel, Fight.MyCharacter!.Indicators);
        Assert.Equal((true, true), (commands.UsedThingsButton.Disabled, commands.UsedThingsButton.Refusal?.StartsWith("Three things", StringComparison.Ordinal)));
        // Emptied in the client's figures alone, while the other three values are handed back as
        // they are.
        now.UpdateCurrentValues(now.CurrentLife, now.CurrentMana, now.CurrentStamina, currentExpower: 0);
        _journey.Click(commands.DodgesButton).Turn(40).Click(_journey.Stage.Find($"{KnockKnock}")!.Get<SubMenuButton>()!).Turn(2);
        // The card opens even though the trick can't be paid for, but it can't be confirmed.
        Assert.Equal((true, false), (Panels.ConfirmActionDialog.Object.Active, Panels.ConfirmActionDialog.ConfirmButton.IsUsable));
        // The card that can't be used must give way to the next fan at once.
        _journey.Click(commands.SpellsButton).Turn(2);
        Assert.Equal((true, false), (commands.SpellsButton.Activated, Panels.ConfirmActionDialog.Object.Active));
    }

    /// <summary>Even while the fan still springs open.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void A_trick_is_chosen_and_used_by_keys(int frames)
    {
        Begin(8, [Clerk]);
        ComeNear();
        // Q opens the fan of tricks, two steps to the right reach the one that is expected, and
        // Return takes it. With 1 frame the keys arrive while the buttons are still moving.
        _journey.Turn(40).Push(Key.Q).Turn(frames).Push(Key.Right).Push(Key.Right).Push(Key.Enter);
        Assert.Equal(KnockKnock, _journey.Stage.ResolveController<ConfirmActionDialogController>()!.Asked?.Id);
        // The second Return confirms the card, and exactly one request must go out.
        _journey.Push(Key.Enter).Until(() => _journey.Asked("USE_DODGE_REQUEST") == 1);
    }

    [Fact]
    public void Attack_is_grey_where_no_weapon_reaches_and_still_leads_to_the_blocks()
    {
        _journey.Get<GameSettings>().ShowAttackDialog = true;
        BeginFarAway();
        Push(Panels.EndPhaseButton.EndButton);
        _journey.Until(() => Fight.RoundType == RoundType.COMBAT_ROUND).Turn(60);
        var attack = Panels.CombatCommandPanel.AttackButton;
        Assert.Equal((ControlState.Disabled, true), (attack.Button.State, attack.Refusal?.Contains("only cover yourself")));
        // Clicked through the Journey, because Push leaves a disabled button alone. The button is
        // grey and still opens the card, where the blocks can be chosen.
        _journey.Click(attack);
        Assert.True(Panels.ConfirmActionDialog.IsAttackDialog);
    }

    [Fact]
    public void Whoever_thinks_better_of_it_at_once_breaks_nothing()
    {
        _journey.Get<GameSettings>().ShowAttackDialog = true;
        Begin(8, [Sentry]);
        ComeNear();
        // Cancels after 0 to 11 frames, to meet the card at different moments of its opening.
        // Nothing is asserted: the test holds if none of this throws.
        for (var frames = 0; frames < 12; frames++)
        {
            Push(Panels.CombatCommandPanel.AttackButton.Button);
            _journey.Turn(frames);
            Panels.ConfirmActionDialog.CancelButton.Click();
            _journey.Turn(8);
        }
    }

    /// <summary>The clock of the phase runs, so the figures are kept and not loaded again.</summary>
    [Fact]
    public void Whoever_chooses_his_blows_again_finds_both_fighters_there_at_once()
    {
        PlanBlows();
        // A head in both pictures shows that the figures have been loaded once, and only then is
        // it fair to count what is loaded again.
        _journey.Until(() => Spots().All(static spot => spot.Active)).Turn(2);
        Panels.ConfirmActionDialog.CancelButton.Click();
        _journey.Turn(8);
        // Counted from here, after the first loading, so that any figure made for the second
        // opening shows up as more than 0.
        var made = 0;
        _journey.Get<CharacterWearEngine>().OnCharacterLoaded += _ => made++;
        Push(Panels.CombatCommandPanel.AttackButton.Button);
        _journey.Turn(30);
        Assert.Equal((true, 0), (Panels.ConfirmActionDialog.IsAttackDialog, made));

        IEnumerable<Engine.SceneObject> Spots() => new[] { "Kicks", "Blocks" }.Select(map => _journey.Stage.Find(map)!.FindInTree("Head")!);
    }

    [Fact]
    public void Whoever_plans_his_blows_sees_the_weapon_that_he_holds()
    {
        PlanBlows();
        // The client gives the id of what the right hand holds, the world's table turns it into a
        // key, and the key leads to the picture.
        var held = _journey.Beside.World.Tables["things"].Find(Fight.MyCharacter!.GetThingId(SlotType.RIGHTHANDSLOT))!;
        var picture = _journey.Get<AtlasUtils>().GetThingSprite(held.Key);
        // Asked first, since two missing pictures would count as equal in the next line.
        Assert.NotNull(picture);
        Assert.Equal(picture, Panels.ConfirmActionDialog.Object.FindInTree("Weapon")!.Get<Picture>()!.Sprite);
    }

    [Fact]
    public void Blows_are_planned_anew_for_another_enemy_and_a_face_tells_who_he_is()
    {
        Begin(8, [Sentry, Sentry]);
        ComeNear();
        _journey.Get<GameSettings>().ShowAttackDialog = true;
        Push(Panels.CombatCommandPanel.AttackButton.Button);
        Assert.True(Panels.ConfirmActionDialog.IsAttackDialog);
        // The choice changes while the card is open, and the card must stay a card of blows for
        // the new enemy and not close.
        Fight.SelectedCharacter = Fight.Characters.First(fighter => fighter.IsBot && fighter != Fight.SelectedCharacter);
        _journey.Turn(5);
        Assert.True(Panels.ConfirmActionDialog.IsAttackDialog);
        Panels.SelectedCharacter.AvatarButton.Click();
        _journey.Until(() => _journey.Asked("TARVO3D_MONSTER_INFO_REQUEST") == 1);
    }

    /// <summary>The hint of a name explains the rank behind it, and monsters have none.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void A_name_explains_a_rank_only_if_there_is_one(int rank, bool explains)
    {
        Begin(8, [Sentry, Hound]);
        var chosen = Fight.Characters.First(fighter => fighter.IsBot && fighter != Fight.SelectedCharacter);
        chosen.Rank = rank;
        // The rank is set before the fighter is chosen, so that the panel is filled with it. For 0
        // the choice stays where it was.
        if (rank > 0) Fight.SelectedCharacter = chosen;
        var (name, hand) = (Panels.SelectedCharacter.Object.FindInTree("LoginText")!.Rect(), _journey.Client.Hand!);
        var at = name.ToWorld(name.Size / 2);
        hand.Point(at.X, hand.Size.Y - at.Y);
        // The hand only rests on the name and doesn't click, and the hint needs some time before
        // it shows.
        _journey.Turn(120);
        Assert.Equal(explains, _journey.All<SimpleHintDialog>().Length > 0);
    }

    [Fact]
    public void A_staff_throws_a_spark_and_stays_in_the_hand()
    {
        Begin(8, [Clerk]);
        // The time is taken once the fight has begun, for the bound of 8 seconds on walk and blows
        // at the end.
        var (clerk, began) = (Fight.Characters.Single(fighter => fighter.IsBot), _journey.Stage.Time.Now);
        Push(Panels.EndPhaseButton.EndButton);
        _journey.Until(() => Fight.RoundType == RoundType.COMBAT_ROUND);
        Push(Panels.EndPhaseButton.EndButton);
        // First waits until the animations have begun, or the second wait would be over before
        // anything had happened. The second one checks the staff at each look, so it may not
        // vanish even for a while.
        _journey.Until(() => Fight.AnimationProcessor.Active).Until(() =>
        {
            Assert.True(clerk.RightWeaponGameObject![0].Active);
            return !Fight.AnimationProcessor.Active;
        });
        Assert.InRange(_journey.Stage.Time.Now - began, 0, 8);
    }

    [Fact]
    public void A_click_on_the_ground_closes_a_fan()
    {
        Begin(8, [Clerk]);
        ComeNear();
        Push(Panels.CombatCommandPanel.DodgesButton.Button);
        _journey.Turn(30);
        Assert.NotNull(_journey.Stage.Find<SubMenuButton>());
        // The cell with the greatest Z is picked as bare ground to click on, and the click goes
        // through the window like a player's.
        ClickOn(Fight.Cells.Cast<Cell?>().OfType<Cell>().MaxBy(static cell => cell.Middle.Z)!.Middle);
        Assert.Null(_journey.Stage.Find<SubMenuButton>());
    }

    /// <summary>
    /// The first click on the sentry chooses him and leaves the hero where he is. Once he is
    /// chosen, a click passes through him to what lies behind: to the hound if he stands there,
    /// otherwise to the ground, and the hero walks.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_chooses_a_fighter_and_goes_through_the_chosen_one(bool isSomebodyBehind)
    {
        var (own, sentry) = BeginBeside(Sentry);
        var hound = Fight.Characters.First(fighter => fighter.Race == Hound);
        // Four columns away the hound is out of the picture until PutBehind needs him.
        Fight.CharacterTeleported(hound.UserId, new(own.clientX + 4, own.clientY));
        // With the hero himself chosen, the first click has a change to show.
        Fight.SelectedCharacter = Fight.MyCharacter;
        var at = isSomebodyBehind ? PutBehind() : Screen(sentry.position + Vector3.UnitY);
        ClickAt(at);
        Assert.Equal((sentry, own), (Fight.SelectedCharacter, Fight.MyCharacter!.HexGridPosition));
        // Without somebody behind, some heights may hit no cell to walk to. So the clicks go down
        // from 1.6 in steps of 0.1 until the choice or the hero's cell changes.
        for (var height = 1.6f; height > 0.2f && Fight.SelectedCharacter == sentry && own.Equals(Fight.MyCharacter.HexGridPosition); height -= 0.1f)
        {
            _journey.Turn(60); // or it would be a double click
            ClickAt(isSomebodyBehind ? at : Screen(sentry.position + new Vector3(0, height, 0)));
        }
        // With the hound behind, he is chosen and the hero hasn't moved. Without him the sentry
        // stays chosen and the hero has walked.
        Assert.Equal((isSomebodyBehind ? hound : sentry, isSomebodyBehind), (Fight.SelectedCharacter, own.Equals(Fight.MyCharacter.HexGridPosition)));

        Vector2 Screen(Vector3 point) => Engine.Space.Camera.Main(_journey.Stage)!.ToScreen(point) is var there ? new(there.X, there.Y) : default;

        // The hound stands behind the sentry; gives a point of the window where both are.
        Vector2 PutBehind()
        {
            // Tries the six cells around the sentry. A neighbour outside the field isn't found and
            // fails the pattern just as an occupied one does, so both are passed over.
            for (var direction = 0; direction < 6; direction++)
            {
                var cell = HexUtils.getNeighbor(sentry.HexGridPosition!, direction);
                if (CellUtils.Find(Fight.Cells, cell) is not { occupiedBy: null }) continue;
                Fight.CharacterTeleported(hound.UserId, cell);
                _journey.Turn(5);
                // Goes up the sentry's body until a ray meets the sentry and then the hound and no
                // other fighter; hits that belong to no fighter are left out of the comparison.
                for (var height = 0.2f; height < 1.8f; height += 0.1f)
                    if (_journey.Stage.Location<CombatLocationView>()!.MakePhisycsRaycast(Screen(sentry.position + new Vector3(0, height, 0)))
                        .Select(hit => hit.Object.Get<CharacterMover>()?.Owner).OfType<AbstractCharacter>().SequenceEqual([sentry, hound])) return Screen(sentry.position + new Vector3(0, height, 0));
            }
            // Fails loudly when no such point exists, as a click elsewhere would prove nothing
            // about the fighter behind.
            throw new InvalidOperationException("Nobody can stand behind the sentry.");
        }
    }

    /// <summary>The tea works while the card of the spell is open.</summary>
    [Fact]
    public void A_card_knows_when_the_mana_is_back()
    {
        const int sharpRemark = 10;
        Begin(8, [Sentry]);
        Push(Panels.EndPhaseButton.EndButton);
        _journey.Until(() => Fight.RoundType == RoundType.COMBAT_ROUND).Turn(5);
        var (now, spells) = (Fight.MyCharacter!.Indicators, _journey.Get<IUserData>().Get<Spellbook>());
        Assert.Contains(spells.Spells, static spell => spell.Id == sharpRemark);
        var mana = now.CurrentMana;
        // The order matters: the card is opened with a mana of 0 and can't be confirmed. Then the
        // old mana comes back while the same card is still open, and it must notice by itself.
        foreach (var (there, isPossible) in new[] { (0, false), (mana, true) })
        {
            now.UpdateCurrentValues(now.CurrentLife, there, now.CurrentStamina, now.CurrentExpower);
            if (!isPossible) _journey.Stage.ResolveController<ConfirmActionDialogController>()!.OpenDialog(spells, sharpRemark);
            _journey.Turn(5);
            Assert.Equal(isPossible, Panels.ConfirmActionDialog.ConfirmButton.IsUsable);
        }
    }

    /// <summary>
    /// Run with the two monsters in both places, so that the result can't come from their order in
    /// the fight or from their size.
    /// </summary>
    [Theory]
    [InlineData(Sentry, Hound)]
    [InlineData(Hound, Sentry)]
    public void The_name_of_whoever_stands_behind_makes_room(int before, int behind)
    {
        Begin(8, [Sentry, Hound]);
        var own = Fight.MyCharacter!.HexGridPosition!;
        var (near, far) = (Fight.Characters.First(fighter => fighter.Race == before), Fight.Characters.First(fighter => fighter.Race == behind));
        Fight.CharacterTeleported(near.UserId, new(own.clientX + 3, own.clientY));
        // One row further from the camera than the other and in the same column, so the two names
        // would meet if neither gave way.
        Fight.CharacterTeleported(far.UserId, new(own.clientX + 3, own.clientY + 1));
        _journey.Turn(5);
        // Heights grow upwards here: the name of the one in front must lie lower than the name of
        // the one behind.
        Assert.True(NameOf(near).Y < NameOf(far).Y, $"{NameOf(near)} lies over {NameOf(far)}");

        Vector3 NameOf(AbstractCharacter fighter) => Panels.Captions.Children.Single(one => one.Get<LifeManaEnergyDisplay>()!.Character == fighter).Transform.Position;
    }

    [Fact]
    public void Whoever_has_fallen_is_in_nobodys_way()
    {
        var (own, sentry) = BeginBeside(Sentry);
        // He dies in the client alone, so the cells to walk to must be worked out again by hand
        // for his cell to become free.
        sentry.Indicators.IsDead = true;
        Fight.RefreshActionSelection();
        Fight.SelectedCharacter = Fight.MyCharacter;
        _journey.Turn(90);
        ClickOn(sentry.position + new Vector3(0, 0.1f, 0)); // chooses the body
        Assert.Equal((sentry, own), (Fight.SelectedCharacter, Fight.MyCharacter!.HexGridPosition));
        // A pause between the two clicks, which would otherwise count as a double click.
        _journey.Turn(60);
        ClickOn(sentry.position + new Vector3(0, 0.1f, 0));
        _journey.Until(() => !own.Equals(Fight.MyCharacter!.HexGridPosition));
        // The second click has gone through the chosen body to the ground, and the hero ends on
        // the very cell where it lies.
        Assert.Equal(sentry.HexGridPosition, Fight.MyCharacter!.HexGridPosition);
    }

    [Fact]
    public void A_number_over_a_fighter_never_stands_on_its_head_however_slow_the_frames()
    {
        BeginBeside(Sentry);
        _journey.Stage.Find<FieldSigns>()!.ShowChange(Fight.MyCharacter!, AnimationItem.CHANGE_LIFE_ANIMATION, -35);
        var number = _journey.Stage.Find<LifeChangeDisplay>()!;
        while (!number.IsDestroyed)
        {
            // Steps of 0.31 seconds jump far along the growing and shrinking of the number. If the
            // scale ran past its end it would fall below 0, and the number would be drawn turned
            // over.
            _journey.Turn(seconds: 0.31);
            Assert.True(number.Transform.LocalScale.X >= 0);
        }
    }

    /// <summary>The buttons take the lowest 0.14 of the window.</summary>
    [Fact]
    public void Whoever_walks_below_the_buttons_step_by_step_is_followed()
    {
        // All fighters go down one row at a time, four times. The camera has to keep them above
        // the buttons and below 0.8 of the height after each step, not just at the end.
        Begin(8, [Sentry]);
        var (field, camera) = (_journey.Stage.Find<FightField>()!, Engine.Space.Camera.Main(_journey.Stage)!);
        for (var step = 0; step < 4; step++)
        {
            foreach (var fighter in Fight.Characters)
            {
                fighter.HexGridPosition = new(fighter.HexGridPosition!.clientX, fighter.HexGridPosition.clientY - 1);
                // The cell alone doesn't move the figure, so its position is worked out from the
                // grid and set as well, before the camera is told to follow.
                fighter.position = HexUtils.offsetToPixelInWordSpace(field.Grid.Transform, fighter.HexGridPosition);
            }
            field.Follow(Fight.Characters);
            _journey.Turn(60);
            Assert.All(Fight.Characters, fighter => Assert.InRange(camera.ToScreen(fighter.position).Y / camera.Size.Y, 0.14f, 0.8f));
        }
    }

    /// <summary>Brings the hero to a sentry, and opens the choice of blows.</summary>
    private void PlanBlows()
    {
        // Set before the button is pushed, so that the attack opens the choice of blows.
        _journey.Get<GameSettings>().ShowAttackDialog = true;
        Begin(8, [Sentry]);
        ComeNear();
        Push(Panels.CombatCommandPanel.AttackButton.Button);
    }

    /// <summary>Until it is time for blows, and one would land.</summary>
    private void ComeNear()
    {
        // Both must hold: in a round of blows with nobody in reach the phase is ended without a
        // blow, and the hero walks on in the next one.
        while (!(Fight.RoundType == RoundType.COMBAT_ROUND && Fight.Characters.Any(Fight.CanStrike)))
        {
            // Kept before the walk, which may end its phase by itself; EndPhase then sees a new
            // number and doesn't push the button for the wrong phase.
            var number = Fight.RoundNum;
            if (Fight.RoundType == RoundType.WALK_ROUND) Approach();
            EndPhase(number);
        }
    }

    /// <summary>
    /// Comes back when the first round has begun and nothing loads any more. The level is set
    /// before the fight begins, and a life, if given, is put on the monsters in the world
    /// afterwards.
    /// </summary>
    private void Begin(int level, int[] monsters, int? life = null)
    {
        var (world, hero) = (_journey.Beside.World, _journey.Hero.Hero);
        hero.Level = level;
        // A phase lasts an hour, so that its clock doesn't end it and the tests decide when it is
        // over.
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of([.. monsters.Select(id => new MonsterKind(world.Tables["monsters"].Find(id)!))])]) { Phase = TimeSpan.FromHours(1) });
        if (life is { } little)
            FightsPart.In(_journey.Hero, (fight, _) =>
            {
                foreach (var monster in fight.Rules.Fighters.Where(fighter => fighter.Monster is not null)) monster.Life = little;
            });
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading);
    }

    /// <summary>No weapon reaches the enemy, and he doesn't come.</summary>
    private void BeginFarAway()
    {
        Begin(8, [Sentry]);
        // The sentry is held in the world while the hero is still far off, so neither comes to the
        // other unless the hero walks.
        FightsPart.In(_journey.Hero, (fight, _) => fight.Rules.Fighters.Single(fighter => fighter.Monster is not null).Lay(new(ELasting.Rooted, 1, 9, 1, EStateType.ActiveDodge, 18, 0)));
    }

    /// <summary>To the lit cell from which the enemy is nearest.</summary>
    private void Approach()
    {
        Listen();
        // Nothing to do when nobody is chosen or the enemy is on a neighbouring cell, which is a
        // range of 1. The caller then just ends the phase.
        if (Fight is not { SelectedCharacter.HexGridPosition: { } enemy, MyCharacter.HexGridPosition: { } own } || HexUtils.range(own, enemy) == 1) return;
        // Of cells at ranges 3, 2 and 2 the first with 2 is taken, and clicking it sends the hero
        // there.
        if (Fight.Cells.Cast<Cell?>().OfType<Cell>().Where(cell => Fight.IsCellInActionSelection(cell.Coord)).MinBy(cell => HexUtils.range(cell.Coord, enemy)) is not { } goal) return;
        ClickOn(goal.Middle);
    }

    /// <summary>The hero may walk, and this monster stands right beside him.</summary>
    private (OffsetCoord Own, AbstractCharacter Monster) BeginBeside(int monster)
    {
        Begin(8, [monster, Hound]);
        // Gives the fight time to settle before the figures are moved and clicks are made.
        _journey.Turn(90);
        var (own, beside) = (Fight.MyCharacter!.HexGridPosition!, Fight.Characters.First(fighter => fighter.Race == monster));
        // Moved in the client only: one column further in the same row is a neighbouring cell, and
        // the world still has him where he was.
        Fight.CharacterTeleported(beside.UserId, new(own.clientX + 1, own.clientY));
        return (own, beside);
    }

    private void ClickOn(Vector3 point)
    {
        var at = Engine.Space.Camera.Main(_journey.Stage)!.ToScreen(point);
        ClickAt(new(at.X, at.Y));
    }

    private void ClickAt(Vector2 at)
    {
        // The point comes with its height counted from the bottom, as the camera gives it, and is
        // turned round here for the hand.
        _journey.Client.Hand!.Click(at.X, _journey.Client.Hand.Size.Y - at.Y);
        _journey.Turn(10);
    }

    /// <summary>Says that the hero is done, if this phase isn't over yet, and waits for the next one or the result.</summary>
    private void EndPhase(int number)
    {
        Listen();
        // The phase may have ended while Listen waited. Pushing then would end the next phase,
        // which the caller hasn't seen yet, so the number is compared first.
        if (Fight.RoundNum == number) Push(Panels.EndPhaseButton.EndButton);
        _journey.Until(() => Fight.RoundNum != number || Result is not null);
    }

    /// <summary>Until the fight hears clicks and keys.</summary>
    private void Listen() => _journey.Until(() => _journey.Stage.Find<PhaseTimerScript>() is not { Listens: false });

    private void Push(Button button)
    {
        Listen();
        // A button that can't be used is passed over in silence. A loop may thus push the attack
        // in a round in which nobody is in reach, and then simply end the phase.
        if (button.IsUsable) button.Click();
        _journey.Turn(2);
    }
}
