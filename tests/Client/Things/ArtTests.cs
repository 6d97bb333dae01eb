using Ostrel.Client.Things;
using Ostrel.Protocol;
using Ostrel.Server;
using Transport.Messages.Common;
using Transport.Messages.Requests.Artworkshop;
using Transport.Messages.Responses.Artworkshop;
using Transport.Messages.Responses.Things.Thingtabs;

namespace Ostrel.Tests.Things;

/// <summary>The way to an artefact leads through client and world: one hands out the points, the other takes them.</summary>
public sealed class ArtTests
{
    private const int Workshop = 461;

    private static readonly EThingSubType[] Kinds =
    [
        EThingSubType.HELMET, EThingSubType.ARMOR, EThingSubType.GLOVE, EThingSubType.OVERSLEEVE, EThingSubType.KNEECAPS, EThingSubType.BOOT,
        EThingSubType.BELT, EThingSubType.NECKLACE, EThingSubType.RING, EThingSubType.EARING, EThingSubType.RELIQUIAE, EThingSubType.SHIELD,
        EThingSubType.SWORD_ONE_HAND_CUT, EThingSubType.AXE_ONE_HAND, EThingSubType.HAMMER_ONE_HAND, EThingSubType.KNUCKLEDUSTER, EThingSubType.THROW_DAGGER,
        EThingSubType.WAND, EThingSubType.SWORD_TWO_HAND, EThingSubType.AXE_TWO_HAND, EThingSubType.HAMMER_TWO_HAND, EThingSubType.SPEAR_TWO_HAND_SPLIT,
        EThingSubType.BOW, EThingSubType.STAFF,
    ];

    [Theory]
    [InlineData(ERPGClass.RANGER, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.BARBARIAN, ERaces.RACE_ORK)]
    [InlineData(ERPGClass.SHIELD_MASTER, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.JUGGERNAUT, ERaces.RACE_ORK)]
    [InlineData(ERPGClass.PRIEST, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.MAGE, ERaces.RACE_HUMAN)]
    public void Every_kind_of_artefact_comes_out_or_is_refused_beforehand(ERPGClass trade, ERaces race)
    {
        var world = new World(new HandClock(), _ => { }, dice: new LoadedDice());
        world.AddAll();
        var visitor = new Visitor(world, "Ratibor", trade, race);
        world.Part<PlacesPart>().Enter(visitor.Hero, Workshop);
        visitor.Hero.Level = ArtefactConsts.MAX_ART_LEVEL;
        visitor.Hero.Earn(new(Crystals: 100_000));
        var offered = visitor.Ask<ThingTabInventoryResponseMessage>(ARTEFACT_LIST_FOR_OPERATION_REQUEST, new SingleIntMessage(ArtefactConsts.OPERATION_CREATE_ART),
            ARTEFACT_LIST_FOR_OPERATION_RESPONSE).Things.ToDictionary(static thing => (EThingSubType)thing.SubType, static thing => thing.Level);
        Assert.InRange(Kinds.Count(offered.ContainsKey), 13, Kinds.Length - 1);
        foreach (var kind in Kinds)
            for (var level = ArtefactConsts.MIN_ART_LEVEL; level <= ArtefactConsts.MAX_ART_LEVEL; level++)
            {
                var asked = new ThreeIntMessage(ArtefactConsts.OPERATION_CREATE_ART, (int)kind, level);
                if (!offered.TryGetValue(kind, out var lowest) || level < lowest)
                    Assert.Throws<InvalidOperationException>(() => visitor.Ask<ArtefactInfoResponseMessage>(ARTEFACT_INFO_REQUEST, asked, ARTEFACT_INFO_RESPONSE));
                else
                {
                    var plan = visitor.Ask<ArtefactInfoResponseMessage>(ARTEFACT_INFO_REQUEST, asked, ARTEFACT_INFO_RESPONSE);
                    Spend(plan, trade);
                    var made = visitor.Ask<BooleanStringMessage>(ARTEFACT_CREATE_REQUEST,
                        new CreateArtRequest(ArtefactConsts.OPERATION_CREATE_ART, $"The {kind} {level}", plan, (int)kind).GenerateMessage(), ARTEFACT_CREATE_RESPONSE);
                    Assert.True(made.Success, $"{trade}, {kind}, {level}: {made.Message}");
                }
            }
    }

    /// <summary>Whoever has left a single point by hand gets help, too.</summary>
    [Fact]
    public void A_point_that_nothing_takes_is_joined_with_others()
    {
        var plan = new ArtefactInfoResponseMessage { PointsCount = 1, MaxPointsByParam = 4, MaxPpointsByMagicProtection = 8, Strength = 4, Dexterity = 1 };
        Spend(plan, ERPGClass.BARBARIAN);
        Assert.Equal((0, 16), (plan.PointsCount, ArtQuality.SpentOn(plan)));
    }

    /// <summary>As the button does it, point by point.</summary>
    private static void Spend(ArtefactInfoResponseMessage plan, ERPGClass trade)
    {
        for (var steps = 0; plan.PointsCount > 0 && steps < 1000; steps++)
        {
            var (quality, by) = ArtAdvice.Next(plan, trade) is { } more ? (more, 1) : (ArtAdvice.ToGiveBack(plan)!, -1);
            quality.Set(plan, (quality.Get(plan) ?? 0) + by);
            plan.PointsCount -= by * quality.Cost;
        }
    }
}
