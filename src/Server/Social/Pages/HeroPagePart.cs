/*
 * Puts together what a player sees of any person in the crowd: the page itself and the list of
 * awards. Strength comes from Measure, the clan from Clans and the tally from Deeds. Local heroes
 * have no Deeds, so their wins, tournament rank and awards are derived from their level, and their
 * page has the same fields as a player's.
 */
namespace Ostrel.Server;

/// <summary>The public page of a hero: name and clan, protection, and awards.</summary>
public sealed class HeroPagePart(World world) : IWorldPart
{
    /// <summary>
    /// Used for local heroes: one of level 7 shows 70 wins and a tournament rank of 35.
    /// </summary>
    private const int WinsPerLevel = 10, RankPerLevel = 5;

    private readonly Measure _measure = new(world);

    private CrowdPart Crowd => world.Part<CrowdPart>();

    public void Answer(RequestTable requests)
    {
        // An id of 0 means that the person is asked for by name, in Message.
        requests.On<IntegerStringMessage>(TARVO3D_USER_INFO_REQUEST, (player, who, reply) =>
            reply(TARVO3D_USER_INFO_RESPONSE, Describe(who.Value != 0 ? Crowd.Need(who.Value) : Crowd.Need(who.Message), player)));
        requests.On<SingleIntMessage>(TARVO3D_USER_INFO_REWARDS_REQUEST, (player, who, reply) =>
            reply(TARVO3D_REWARDS_RESPONSE, new Tarvo3dUserInfoRewardsResponseMessage { Items = [.. AwardsOf(Crowd.Need(who.Value), player.Language)] }));
    }

    private Tarvo3DUserInfoResponseMessage Describe(Person who, Player reader)
    {
        var (sheet, fighter, clans, deeds) = (_measure.SheetOf(who), _measure.FighterOf(who), world.Get<Clans>(), who.Hero?.Get<Deeds>());
        // The relation needs both clans: it stays null when either the person or the reader has
        // none.
        var (clan, own) = (clans.Of(who.Id), clans.Of(reader.UserId));
        return new()
        {
            UserId = who.Id, Login = who.Name.In(reader.Language), Level = who.Level, Avatar = who.Avatar, Race = (int)who.Race, Gender = (int)who.Gender, ClassId = (int)who.Class,
            Rank = sheet.Rank, Wins = deeds?.Wins ?? who.Level * WinsPerLevel, TournamentRank = (int?)deeds?.TournamentValour ?? who.Level * RankPerLevel,
            ClanName = clan?.Name.In(reader.Language), ClanIconCode = clan?.Emblem, ClanRelation = clan is null || own is null ? null : (int)clans.Between(clan.Id, own.Id),
            HeadArmor = Armour(1), BodyArmor = Armour(2), LeftHandArmor = Armour(3), RightHandArmor = Armour(4), LagsArmor = Armour(5),
            BlackMagicProtection = fighter.Ward(ESpellSide.SPELL_SCHOOL_BLACK), WhiteMagicProtection = fighter.Ward(ESpellSide.SPELL_SCHOOL_WHITE),
            AstralMagicProtection = fighter.Ward(ESpellSide.SPELL_SCHOOL_ASTRAL),
        };

        // Math.Round takes a half to the even number: 2.5 becomes 2 and 3.5 becomes 4.
        int Armour(int part) => (int)Math.Round(fighter.Armour[part]);
    }

    /// <summary>The awards that a hero has earned, each with how often.</summary>
    private IEnumerable<Tarvo3dUserInfoRewardsResponseItem> AwardsOf(Person who, string language) =>
        from award in world.Tables["awards"].Rows
        let times = TimesEarned(award, who)
        where times > 0
        select new Tarvo3dUserInfoRewardsResponseItem
        {
            Id = award.Id, Name = award.Said("name", language), Description = award.Said("about", language), Image = award["look"], Quantity = times,
        };

    /// <summary>Local heroes have done all quests up to their level.</summary>
    private int TimesEarned(TableRow award, Person who)
    {
        // Only quest awards count here, once each: for a quest of level 4, a local hero of level 5
        // gets 1 and one of level 3 gets 0. The target must be in the table of quests, or the
        // lookup fails.
        if (who.Hero is not { } hero) return award["for"] == "quest" && world.Tables["quests"].Find(award.Int("target"))!.Int("level") <= who.Level ? 1 : 0;
        var deeds = hero.Get<Deeds>();
        return award["for"] switch
        {
            "quest" => hero.Get<QuestLog>().Done.Count(quest => quest == award.Int("target")),
            "heap" => deeds.Heaps,
            "tournament" => deeds.Tournaments,
            "mine" => deeds.Mornings,
            _ => 0,
        };
    }
}
