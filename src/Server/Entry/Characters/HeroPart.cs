namespace Ostrel.Server;

/// <summary>
/// Tells players how their heroes are: who they are and what they have when they arrive, before anything else, and each change
/// later. Parts that change a hero call <see cref="TellPanel"/> or <see cref="TellVitals"/>.
/// </summary>
public sealed class HeroPart(Accounts accounts, Traits traits) : IWorldPart
{
    private const int MostPluck = 20;

    public void Arrived(Player player)
    {
        var hero = player.Character;
        player.Send(USER_INFO_RESPONCE, new UserInfoResponceMessage
        {
            UserId = hero.UserId, Login = hero.Login, Level = hero.Level, Image = hero.Avatar,
            RaceId = (int)hero.Race, Gender = (int)hero.Gender, ClassId = (int)hero.Class,
            ShowClanMsg = true, ShowCommonMsg = true, ShowHint = true, ShowInfoMsg = true, ShowPrivateMsg = true, ShowSysMsg = true,
            NeedAddLinkToAccounts = accounts.Of(player) is { Email: null } account && account.Ways.TrueForAll(way => way.Network == ESocialNetwork.ANDROID_DEVICE),
        });
        TellPanel(player);
        TellVitals(player);
    }

    /// <summary>Level, experience and money.</summary>
    public void TellPanel(Player player)
    {
        var (hero, money) = (player.Character, player.Character.Money);
        player.Send(USER_PANEL_RESPONSE, new UserPanelResponceMessage
        {
            Login = hero.Login, Avatar = hero.Avatar, Level = hero.Level, Exp = hero.Experience, NextLevelExp = Traits.ExperienceFor(hero.Level + 1),
            Cash = new()
            {
                Talls = money.Talls, Gold = money.Gold, ArtCrystals = money.ArtCrystals, Warrior = money.Warrior, Trophy = money.Trophy, Relicts = money.Relicts,
            },
        });
    }

    /// <summary>Life, mana, energy, and how quickly they grow.</summary>
    public void TellVitals(Player player)
    {
        var (hero, vitals) = (player.Character, player.Character.Vitals);
        var most = traits.MostOf(hero);
        vitals.Regenerate(most, Traits.RegenerationOf(hero), player.World.Now);
        player.Send(UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage
        {
            Indicators = new()
            {
                CurrentLife = (int)vitals.Life, MaxLife = most.Life, CurrentMana = (int)vitals.Mana, MaxMana = most.Mana,
                CurrentEnergy = (int)vitals.Energy, MaxEnergy = most.Energy, MaxCharges = MostPluck,
            },
            RegenerationTime = (long)Traits.RegenerationOf(hero).TotalMilliseconds,
        });
    }
}
