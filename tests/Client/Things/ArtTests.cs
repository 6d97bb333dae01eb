/*
 * Lets a visitor of each trade try all kinds of artefacts at all levels in a real world. For each
 * try the world is asked for a plan, which it either refuses with a message box or sends. The
 * plan's points are then spent, the client's own CreateArtRequest is built from it, and the world
 * must accept the result. A refusal is thus allowed before the plan, but not after it.
 */
using Ostrel.Client.Things;
using Ostrel.Protocol;
using Ostrel.Server;
using Transport.Messages.Common;
using Transport.Messages.Responses.Artworkshop;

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
        // With the highest level and crystals for all tries together, neither should be the reason
        // for a refusal.
        visitor.Hero.Level = ArtefactConsts.MAX_ART_LEVEL;
        visitor.Hero.Earn(new(Crystals: 100_000));
        var made = new HashSet<EThingSubType>();
        foreach (var kind in Kinds)
            for (var level = ArtefactConsts.MIN_ART_LEVEL; level <= ArtefactConsts.MAX_ART_LEVEL; level++)
            {
                // The visitor keeps all that was heard, so a refusal shows only as one message box
                // more than before the question.
                var refusals = visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Count();
                visitor.Say(ARTEFACT_INFO_REQUEST, new ThreeIntMessage(ArtefactConsts.OPERATION_CREATE_ART, (int)kind, level));
                if (visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Count() > refusals)
                {
                    // Levels are tried in rising order, so a refusal after a success would mean
                    // that a higher level takes away what a lower one allowed.
                    Assert.DoesNotContain(kind, made); // a higher level is never worse
                    continue;
                }
                var plan = visitor.Heard<ArtefactInfoResponseMessage>(ARTEFACT_INFO_RESPONSE).Last();
                // All points go into Wmp, as many as they can pay for at PROTECTION_COST each.
                plan.Wmp = plan.PointsCount / ArtefactConsts.PROTECTION_COST;
                var answer = visitor.Ask<BooleanStringMessage>(ARTEFACT_CREATE_REQUEST,
                    new CreateArtRequest(ArtefactConsts.OPERATION_CREATE_ART, $"The {kind} {level}", plan, (int)kind).GenerateMessage(), ARTEFACT_CREATE_RESPONSE);
                Assert.True(answer.Success, $"{trade}, {kind}, {level}: {answer.Message}");
                made.Add(kind);
            }
        // Of the 24 kinds each trade must manage at least 13, and at least one must be refused.
        // Otherwise a world that refuses everything, or nothing, would pass.
        Assert.InRange(made.Count, 13, Kinds.Length - 1);
    }
}
