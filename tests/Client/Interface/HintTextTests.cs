/*
 * Checks what a hint says and where it hangs, without drawing one: DynamicHintHelper fills in
 * descriptions and words the rounds, HintPositioner finds the place.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;

namespace Ostrel.Tests.Interface;

public sealed class HintTextTests
{
    /// <summary>
    /// The 9 of the last item turns up in no expected text, so an effect of type 1 is never written
    /// out.
    /// </summary>
    private static readonly ActionEffectDescriptionMessage Effects = new()
    {
        ActionEffectItems = [new() { EffectType = 2, MinEffect = 15 }, new() { EffectType = 3, MinEffect = 10, MaxEffect = 20 }, new() { EffectType = 1, MinEffect = 9 }],
        TextItems = ["fire", "ice"],
    };

    /// <summary>
    /// A percent sign after a range goes to both ends. Placeholders without a value vanish, even
    /// when there are no effects at all.
    /// </summary>
    [Theory]
    [InlineData("Hits for $effect damage", "Hits for 15 damage")]
    [InlineData("$effect2% or $effect%", "10% – 20% or 15%")]
    [InlineData("$effect3,$effect4,$effect1,$effect5,$textvalue9.", ",,,,.")]
    [InlineData("$textvalue and $textvalue2%", "fire and ice%")]
    [InlineData("$5 is no number", "$5 is no number")]
    public void A_description_gets_the_numbers_of_the_world(string template, string text)
    {
        var helper = new DynamicHintHelper { Texts = new ResourceStrings() };
        Assert.Equal(text, helper.PrepareActionDescription(template, Effects));
        Assert.DoesNotContain("$effect", helper.PrepareActionDescription(template, null));
    }

    /// <summary>
    /// Recharge is one round less than duration, and nothing when none is left. From int.MaxValue -
    /// 100, which is 2147483547, both are endless.
    /// </summary>
    [Theory]
    [InlineData(null, null, null)]
    [InlineData(0, null, null)]
    [InlineData(1, "1", null)]
    [InlineData(2, "2", "1")]
    [InlineData(2147483546, "2147483546", "2147483545")]
    [InlineData(2147483547, "∞", "∞")]
    public void Rounds_are_counted_from_the_next_one(int? rounds, string? duration, string? recharge) =>
        Assert.Equal((duration, recharge), (DynamicHintHelper.DurationToString(rounds), DynamicHintHelper.RechargeToString(rounds)));

    /// <summary>
    /// Heights count upwards. A hint hangs 20 to the right of its point; at 1270 it would leave the
    /// screen, so it goes 10 to the left: 1270 - 10 - 300 = 960. Its top stays at least 202 high,
    /// which keeps 2 below it.
    /// </summary>
    [Theory]
    [InlineData(1270, 600, 300, 200, 960, 600)]
    [InlineData(100, 150, 300, 200, 120, 202)]
    [InlineData(100, 250, 300, 200, 120, 250)]
    public void A_hint_hangs_beside_its_point_and_moves_only_to_stay_on_the_screen(float x, float y, float width, float height, float left, float top) =>
        Assert.Equal(new(left, top), HintPositioner.PlaceFor(new(x, y), new(width, height), new(1280, 720), scale: 1));
}
