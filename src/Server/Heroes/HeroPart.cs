/*
 * Keeps each client's picture of its own hero up to date by comparing values, so code that changes
 * a hero needn't report it. Arrived sends who the hero is and then the first full state; TurnEnds
 * goes through the players in the world and sends only what differs. Both use Tell, which keeps
 * the last sent values in Told, a note of the present that hangs on the hero and isn't saved.
 */
namespace Ostrel.Server;

/// <summary>
/// Tells players how their heroes are: who they are when they arrive, before anything else, and what they have, whenever that has
/// changed. No other part has to think of it.
/// </summary>
public sealed class HeroPart(World world, Accounts accounts) : IWorldPart
{
    /// <summary>What a player was told last.</summary>
    private sealed class Told
    {
        public (int Level, long Experience, Price Money, string Avatar)? Panel { get; set; }
        public (Condition Most, Condition Then, DateTimeOffset At, TimeSpan Regeneration)? Vitals { get; set; }
    }

    public void Arrived(Player player)
    {
        var hero = player.Hero;
        // Notes made with Now survive a lost line. If this one stayed, a returning player whose
        // hero hasn't changed would get neither panel nor indicators.
        hero.Forget<Told>();
        // NeedAddLinkToAccounts is true only without an Email and with no way but ANDROID_DEVICE;
        // an empty list of ways passes as well.
        player.Send(USER_INFO_RESPONCE, new UserInfoResponceMessage
        {
            UserId = hero.UserId, Login = hero.Login, Level = hero.Level, Image = hero.Avatar,
            RaceId = (int)hero.Race, Gender = (int)hero.Gender, ClassId = (int)hero.Class,
            ShowClanMsg = true, ShowCommonMsg = true, ShowHint = true, ShowInfoMsg = true, ShowPrivateMsg = true, ShowSysMsg = true,
            DisableTutorial = FirstSteps.AreSkippedBy(hero),
            InClan = world.Get<Clans>().Of(hero.UserId) is not null,
            NeedAddLinkToAccounts = accounts.Of(player) is { Email: null } account && account.Ways.TrueForAll(way => way.Network == ESocialNetwork.ANDROID_DEVICE),
        });
        Tell(player);
    }

    public void TurnEnds()
    {
        foreach (var player in world.Players) Tell(player);
    }

    private static void Tell(Player player)
    {
        var (hero, told) = (player.Hero, player.Hero.Now<Told>());
        // All is a value taken from the wallet at this moment. The wallet itself stays the same
        // object, so a note of it would never differ.
        var panel = (hero.Level, hero.Experience, hero.Money.All, hero.Avatar);
        if (told.Panel != panel) TellPanel(player);
        told.Panel = panel;

        // Takes the stored numbers and their moment, not hero.Condition: that grows with the clock
        // and would cause a message nearly every turn. Growth alone changes nothing here.
        var (most, vitals) = (hero.Most, hero.Vitals);
        var condition = (most, new Condition(vitals.Life, vitals.Mana, vitals.Energy), vitals.At, hero.Regeneration);
        if (told.Vitals != condition) TellVitals(player, most);
        told.Vitals = condition;
    }

    /// <summary>Level, experience and money.</summary>
    private static void TellPanel(Player player)
    {
        var (hero, money) = (player.Hero, player.Hero.Money);
        player.Send(USER_PANEL_RESPONSE, new UserPanelResponceMessage
        {
            Login = hero.Login, Avatar = hero.Avatar, Level = hero.Level, Exp = hero.Experience,
            NextLevelExp = hero.Level < Traits.HighestLevel ? Traits.ExperienceFor(hero.Level + 1) : hero.Experience,
            Cash = new()
            {
                Talls = (float)money.Talls, Gold = (float)money.Gold, ArtCrystals = money.ArtCrystals,
                Warrior = (float)money.Warrior, Trophy = money.Trophy, Relicts = money.Relicts,
            },
        });
    }

    /// <summary>Life, mana, energy, and how quickly they grow.</summary>
    private static void TellVitals(Player player, Condition most)
    {
        // Here the grown values count: with 10 life stored, 100 at most and half of Regeneration
        // gone by, 10 + 50 = 60 is sent. RegenerationTime is the time from nothing to full, not
        // what is left.
        var now = player.Hero.Condition.ToWhole();
        player.Send(UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage
        {
            Indicators = new()
            {
                CurrentLife = (int)now.Life, MaxLife = (int)most.Life, CurrentMana = (int)now.Mana, MaxMana = (int)most.Mana,
                CurrentEnergy = (int)now.Energy, MaxEnergy = (int)most.Energy, MaxCharges = Fighter.MostPluck,
            },
            RegenerationTime = (long)player.Hero.Regeneration.TotalMilliseconds,
        });
    }
}
