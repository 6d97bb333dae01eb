/*
 * Turns the Attack command into one CombatRequest for the current round. Begin checks phase, hero
 * and target, then either strikes at once with Strike or opens the dialog with Choose, as the
 * setting says. Both ways share the reach rule of IsWeaponInRange and end with UseHands, which
 * closes the attack for this phase. HandsFor answers, without changing anything, which hands could
 * strike a given fighter.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// A blow at the chosen enemy: with all hands that reach him, at once. With the setting for it, the player first chooses where each hand
/// strikes, and what it covers.
/// </summary>
public sealed class HeroAttack(CombatData combat, INetworkConnection connection, Stage stage, ConfirmActionDialogController confirm)
{
    private const string Causes = "combat.gui.combatbutton.disablecause.";

    private TimeUnitsManager Units => combat.TimeUnitsManager;

    /// <summary>Gives the key of a text that says why not, or null.</summary>
    public string? Begin()
    {
        // Outside the phase of blows, or with a hero who has no cell, nothing happens and no
        // reason is given.
        if (combat is not { RoundType: RoundType.COMBAT_ROUND, MyCharacter: { HexGridPosition: { } own } hero }) return null;
        // A target without a cell counts as not chosen, because no distance could be measured.
        if (combat.SelectedCharacter is not { HexGridPosition: { } there } target) return Causes + "target_not_selected";
        if (target.Team == hero.Team) return Causes + "target_must_be_enemy";
        if (target.IsDown) return Causes + "target_must_be_alive";
        var distance = HexUtils.range(own, there);
        if (!stage.Resolve<GameSettings>().ShowAttackDialog) return Strike(hero, target, distance);
        Choose(hero, target, distance);
        return null;
    }

    /// <summary>The hands that can still strike this fighter from where the hero stands; none for null.</summary>
    public static IEnumerable<Hand> HandsFor(CombatData combat, AbstractCharacter? target)
    {
        // The next line takes for granted that both fighters stand on a cell, so this check has to
        // come first.
        if (!combat.CanStrike(target) || combat.MyCharacter is not { } hero) yield break;
        var (units, right, distance) = (combat.TimeUnitsManager, hero.RightHandWeapon, HexUtils.range(hero.HexGridPosition!, target!.HexGridPosition!));
        if (units.CanRightHandKick(right) && IsWeaponInRange(right, distance)) yield return Hand.Right;
        if (units.CanLeftHandKick(right) && IsWeaponInRange(hero.LeftHandWeapon, distance)) yield return Hand.Left;
    }

    /// <summary>
    /// An empty hand reaches 1 cell. A weapon with range 3 strikes at distance 3, but not at 4.
    /// </summary>
    private static bool IsWeaponInRange(Weapon? weapon, int distance) => (weapon?.Range ?? 1) >= distance;

    private string? Strike(PlayerCharacter hero, AbstractCharacter target, int distance)
    {
        var (request, left, right, canStrike) = (new CombatRequest(combat.RoundNum), hero.LeftHandWeapon, hero.RightHandWeapon, false);
        // The right hand goes first and pays at once, so the left one is checked against what
        // remains.
        if (Units.CanRightHandKick(right)) Add(Hand.Right, right, () => Units.RightHandKick(right));
        if (Units.CanLeftHandKick(right)) Add(Hand.Left, left, () => Units.LeftHandKick(right));
        // Without any blow there are three outcomes. If no hand was able to strike, the result is
        // null and nothing is shown. If a hand was ready but this target is out of its reach, the
        // text depends on whether some other fighter could be struck.
        if (request.IsEmpty) return !canStrike ? null : combat.Characters.Any(combat.CanStrike) ? "combat.error.invalid.enemy" : "combat.error.invalid.distance";
        connection.SendRequest(request);
        Units.UseHands(); // there is one attack in a phase, also with one hand
        return null;

        void Add(Hand hand, Weapon? weapon, Action pay)
        {
            // Set before the reach is checked, so that a hand that is merely too far away can be
            // told from one that can't strike at all. Only a blow that is really added is paid
            // for.
            canStrike = true;
            if (!IsWeaponInRange(weapon, distance)) return;
            request.AddKick(hand, target.UserId, TargetBody.Head);
            pay();
        }
    }

    private void Choose(PlayerCharacter hero, AbstractCharacter target, int distance)
    {
        var (left, right) = (hero.LeftHandWeapon, hero.RightHandWeapon);
        var (leftShield, rightShield) = (TimeUnitsManager.IsShiledMaster(left), TimeUnitsManager.IsShiledMaster(right));
        // A shield in either hand sets the cost of a block to that of a shield. The left hand gets
        // no blow beside a two-handed weapon in the right, even if the target is near enough.
        var terms = new HandTerms(Units.ActionTimeUnits, TimeUnitsManager.KickCost(right),
            leftShield || rightShield ? TimeUnitConsts.ACTION_TIMEUNITS_SHIELD_BLOCK : TimeUnitConsts.ACTION_TIMEUNITS_ONE_HAND_BLOCK,
            LeftKicks: TimeUnitsManager.GetHandType(right) != EHandType.TWO_HAND_WEAPON && IsWeaponInRange(left, distance),
            RightKicks: IsWeaponInRange(right, distance), leftShield, rightShield) { IsTooFar = !combat.CanStrike(target) };
        // Nothing is sent or used up until the dialog calls back, so closing it costs nothing. The
        // target stays the one chosen at opening, while the round number is read when the request
        // is made.
        var attack = confirm.OpenAttackDialog(terms, (blocks, leftKick, rightKick) =>
        {
            var request = new CombatRequest(combat.RoundNum);
            request.SetBlocks(blocks);
            request.AddKick(leftKick, target.UserId);
            request.AddKick(rightKick, target.UserId);
            connection.SendRequest(request);
            Units.UseHands();
        });
        attack.ShowFighters(hero, target);
        // The picture of the worn thing goes first; the drawing of its kind steps in where there
        // is none.
        attack.ShowWeapons(PictureOf(SlotType.LEFTHANDSLOT) ?? SignOf(left), PictureOf(SlotType.RIGHTHANDSLOT) ?? SignOf(right));

        Sprite? PictureOf(SlotType slot) => stage.Resolve<AtlasUtils>().GetThingSprite(hero.GetThingId(slot));
    }

    /// <summary>A drawing of its kind; null for an empty hand.</summary>
    private Sprite? SignOf(Weapon? weapon) => weapon?.ThingSubType switch
    {
        EThingSubType.SWORD_ONE_HAND_CUT or EThingSubType.SWORD_ONE_HAND_SPLIT => "sword",
        EThingSubType.SWORD_TWO_HAND => "long sword",
        EThingSubType.AXE_ONE_HAND => "axe",
        EThingSubType.AXE_TWO_HAND => "double axe",
        EThingSubType.HAMMER_ONE_HAND => "hammer",
        EThingSubType.HAMMER_TWO_HAND => "great hammer",
        EThingSubType.SPEAR_TWO_HAND_CUT or EThingSubType.SPEAR_TWO_HAND_SPLIT => "spear",
        EThingSubType.DAGGER => "dagger",
        EThingSubType.THROW_DAGGER => "throwing knife",
        EThingSubType.BOW => "bow",
        EThingSubType.STAFF => "staff",
        EThingSubType.WAND => "wand",
        EThingSubType.SHIELD => "shield",
        _ => null,
    } is { } drawing ? stage.Service<Skin>().Icon(drawing) : null;
}
