/*
 * Checks which slots a kind of thing may go into, asked from both sides, and where its card is
 * drawn in a window of 1280 by 720.
 */
using Ostrel.Client.Interface;
using Ostrel.Client.Things;

namespace Ostrel.Tests.Things;

public sealed class ThingModelTests
{
    [Fact]
    public void Each_kind_of_thing_has_its_places_and_weapons_look_for_the_right_hand_first()
    {
        // Lists are compared in order, so this also fixes that the right hand is tried before the
        // left.
        Assert.Equal([SlotType.RIGHTHANDSLOT, SlotType.ADDITIONALRIGHTHANDSLOT, SlotType.LEFTHANDSLOT, SlotType.ADDITIONALLEFTHANDSLOT], ESlots.GetSlotsByThingSubtype(EThingSubType.DAGGER));
        Assert.Equal([SlotType.RIGHTHANDSLOT, SlotType.ADDITIONALRIGHTHANDSLOT], ESlots.GetSlotsByThingSubtype(EThingSubType.SWORD_TWO_HAND));
        Assert.Equal(8, ESlots.GetSlotsByThingSubtype(EThingSubType.RELIQUIAE).Count);
        Assert.Empty(ESlots.GetSlotsByThingSubtype(EThingSubType.PRESENT));
        Assert.Equal(16, ESlots.GetThingSubtypesBySlot(SlotType.RIGHTHANDSLOT).Count);
        Assert.True(ThingsHelper.IsWeapon(EThingSubType.SHIELD));
        Assert.False(ThingsHelper.IsWeapon(EThingSubType.RELIQUIAE));
        Assert.True(ThingsHelper.CanThingBeWorn(EThingSubType.EARING));
        Assert.False(ThingsHelper.CanThingBeWorn(EThingSubType.CHANGE_LIFE_THING));
    }

    [Theory]
    [InlineData(366, 500, 426)]  // to the right of the thing
    [InlineData(1180, 500, 748)] // no room there
    [InlineData(366, 40, 426)]   // at the lower edge it moves up
    public void A_card_stands_beside_the_thing_and_inside_the_window(float left, float bottom, float expectedLeft)
    {
        var (low, size) = (new Vector2(left, bottom), new Vector2(420, 460));
        var place = BesideClick.PlaceFor(low, low + new Vector2(48), size, new(1280, 720), scale: 1);
        // The thing is 48 wide and 12 stay free: 366 + 48 + 12 = 426. From 1180 the card would end
        // beyond 1280, so it goes to the left, 1180 - 12 - 420 = 748.
        Assert.Equal(expectedLeft, place.X);
        // place.Y is the upper edge and y counts upwards, so below 460 the card would hang out of
        // the window.
        Assert.InRange(place.Y, size.Y, 720);
        Assert.True(place.X >= left + 48 || place.X + size.X <= left, "The thing is covered.");
    }
}
