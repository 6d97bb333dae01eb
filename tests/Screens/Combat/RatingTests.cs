/*
 * Begins a fight in the world, then sends the client a result made up by the test, so nobody has
 * to strike a blow. After the result is closed, the test looks whether RateDialog has come. The
 * settings and the hero's level are put in place before the fight begins, and the client must know
 * that level before the result arrives.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Engine.Input;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Combat;

/// <summary>When a player is asked whether he likes the game: after a good fight, and not too often.</summary>
public sealed class RatingTests : IDisposable
{
    private const int Ground = 9002, Alda = 9001, Sentry = 31;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    [Theory]
    [InlineData(true, 8, Alda, true)]
    [InlineData(false, 7, Alda, true)]
    [InlineData(false, 8, Sentry, true)]
    [InlineData(false, 8, Alda, false)]
    [InlineData(false, 8, Alda, true, 5, 14)] // "later", ten fights ago
    [InlineData(true, 8, Alda, true, 5, 15)]
    [InlineData(false, 8, Alda, true, 0, 99, true)] // the player has answered for good
    public void The_question_comes_after_a_victory_over_a_hero(bool comes, int level, int against, bool wins, int later = 0, int fights = 0, bool isAnswered = false)
    {
        var (world, hero, settings) = (_journey.Beside.World, _journey.Hero.Hero, _journey.Get<GameSettings>());
        (settings.RateLater, settings.PvpCount, settings.Rated) = (later, fights, isAnswered);
        hero.Level = level;
        world.Part<FightsPart>().Begin(new(Ground, [Side.Of(hero), against == Alda
            ? new() { Locals = [world.Tables["people"].Find(Alda)!] } : Side.Of(new MonsterKind(world.Tables["monsters"].Find(against)!))]));
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !_journey.IsLoading && _journey.Get<IUserData>().UserInfo!.Level == level);

        var team = _journey.Get<IUserData>().Combat()!.MyCharacter!.Team;
        // A winner other than the hero's team is made by adding 1, which is a defeat for him
        // whatever his team number is.
        _journey.Hero.Send(NEW_COMBAT_RESULT_RESPONCE, new CombatResultResponseMessage
        {
            WinnerTeam = wins ? team : team + 1, Participants = [new() { Id = hero.UserId, Login = hero.Login, Team = team }],
        });
        _journey.Until(() => _journey.Stage.Find<CombatResultDialog>()?.CloseButton is { Object.ActiveInTree: true }).Turn(60);
        _journey.Stage.Find<CombatResultDialog>()!.CloseButton!.Click();
        _journey.Turn(10);
        Assert.Equal(comes, _journey.Stage.Find<RateDialog>() is not null);
        if (!comes) return;
        _journey.Push(Key.Escape).Turn(10);
        // Escape counts as "later": the date kept is the number of fights with this one included,
        // so 0 becomes 1 and 15 becomes 16. The latter is eleven after 5, while 14 would make only
        // ten, and no question comes.
        Assert.Equal((fights + 1, false), (settings.RateLater, settings.Rated));
    }
}
