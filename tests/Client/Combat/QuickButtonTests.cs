/*
 * Covers the buttons of a fight: moves that rest after use, quick slots updated by partial lists,
 * the horn that depends on level, and spells changed for one fight. Buttons are filled through
 * Take or Initialize as if the server had sent them, then read back after rounds or later lists.
 * The constructor starts a test client first, because the buttons and the spellbook take their
 * texts from it.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;

namespace Ostrel.Tests.Combat;

public sealed class QuickButtonTests : IDisposable
{
    /// <summary>
    /// Bits of RefreshType that tell which fields of a list count. They combine: Count | Enabled is
    /// 18, and All sets all 31 bits below the sign.
    /// </summary>
    private const int All = int.MaxValue, Count = 2, Enabled = 16;

    private readonly TestClient _client = new();
    private readonly ButtonManager _buttons;
    private readonly Spellbook _spells;

    public QuickButtonTests()
    {
        _client.Start();
        _buttons = new(_client.Get<ResourceStrings>());
        _spells = new() { Texts = _client.Get<ResourceStrings>() };
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_move_that_was_used_rests_for_so_many_rounds_and_phases_announced_twice_count_once()
    {
        _buttons.StartNewRound(1, RoundType.WALK_ROUND);
        // Used in round 1 with a recharge of 2, the move still rests in round 3, at the repeated
        // announcement of it, and in the combat phase of round 4. It is ready in round 5. The
        // repeat is there to show that it does not shorten the rest.
        _buttons.Dodges.Take([new() { Id = 2, RefreshType = All, Phase = 2, Recharge = 2, CanActivate = true, Enabled = true }]);
        var move = (QuickButton)_buttons.Dodges.GetButton(2)!;
        move.Activate();
        List<bool> ready = [];
        foreach (var (round, type) in new[] { (3, RoundType.WALK_ROUND), (3, RoundType.WALK_ROUND), (4, RoundType.COMBAT_ROUND), (5, RoundType.WALK_ROUND) })
        {
            _buttons.StartNewRound(round, type);
            ready.Add(move.CanActivate);
        }
        Assert.Equal([false, false, false, true], ready);
    }

    [Fact]
    public void Later_lists_change_only_what_they_name_and_bring_whatever_is_new()
    {
        _buttons.QuickSlots.Take([new() { Id = 401, RefreshType = All, Phase = 3, Count = 5, Enabled = true, Name = "Tonic" }]);
        // The flags for 401 name only the count and the enabled state, so its name and phase stay
        // as they were, while the cause comes along with the disabling. Slot 406 is new and takes
        // its name although its flags name just the count.
        _buttons.QuickSlots.Take([new() { Id = 401, RefreshType = Count | Enabled, Count = 4, Enabled = false, DisableCause = "One is enough" }, new() { Id = 406, RefreshType = Count, Count = 1, Name = "Pepper" }]);
        var tonic = _buttons.QuickSlots.GetButton(401)!;
        Assert.Equal(("Tonic", 4, false, "One is enough", 3), (tonic.Name, tonic.Count, tonic.Enabled, tonic.DisableCause, tonic.Phase));
        Assert.Equal("Pepper", _buttons.QuickSlots.GetButton(406)!.Name);
    }

    /// <summary>
    /// The two levels lie on either side of the limit: 12 is the first with a horn.
    /// </summary>
    [Theory]
    [InlineData(11, false), InlineData(12, true)]
    public void The_horn_is_for_experienced_heroes(int level, bool hasHorn)
    {
        _buttons.QuickSlots.SetSummonState(level, ESummonState.ENABLE);
        Assert.Equal(hasHorn, _buttons.QuickSlots.GetButtonsByRoundType(RoundType.WALK_ROUND).Any());
    }

    [Fact]
    public void A_fight_changes_spells_for_itself_only()
    {
        _spells.Initialize([new() { Id = 16, Phase = 2, ManaCost = 20, Probability = 90 }, new() { Id = 18, Phase = 3, ManaCost = 10, Probability = 100, CombatPanelButtonPlace = 0 }]);
        // Only 16 is both known and named here, so its cost drops from 20 to 10 and its chance
        // from 90 to 45. Neither 18 nor the unknown 99 appears among the combat buttons.
        _spells.Refresh([new() { Id = 16, ManaCost = 10, Probability = 45, CanCastByMovementPoints = true }, new() { Id = 99 }]);
        var now = (Spell)Assert.Single(_spells.GetButtonsByRoundType(RoundType.COMBAT_ROUND));
        Assert.Equal((10, 45, true), (now.ManaCost, now.Probability, now.CanCastByMovementPoints));
        Assert.NotNull(_spells.GetButton(18)); // hidden from the fan, not forgotten

        // The spellbook has to keep the values from Initialize beside those of the fight, or the
        // cost could not return to 20.
        _spells.ClearAfterCombat();
        Assert.Equal(20, _spells.GetButton(16)!.ManaCost);
    }
}
