namespace Ostrel.Server;

/// <summary>
/// Lets players take what their new levels bring, one after the other. A level counts from the moment of its experience; only the
/// choice of a skill waits, for as long as the player likes.
/// </summary>
public sealed class LevelsPart(World world) : IWorldPart
{
    private const int ToBeConfirmed = 2, EvenLevelsAnew = 25;

    /// <summary>The highest level that a player has heard of.</summary>
    private sealed class Told
    {
        public int? Level { get; set; }
    }

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(USER_LEVEL_UP_GET_DIALOG, (player, _, reply) =>
        {
            if (WaitingOf(player.Hero).FirstOrDefault() is > 0 and var level) reply(USER_LEVEL_UP_GET_DIALOG_RESPONSE, Describe(player.Hero, level));
        });
        requests.Do<SingleIntMessage>(USER_LEVEL_UP_DEFAULT_LEVELUP, USER_LEVEL_UP_DEFAULT_LEVELUP_RESPONSE, (player, choice) => Take(player.Hero, choice.Value));
        requests.On<RepartitionRequestMessage>(REPARTITION_REQUEST, (player, _, reply) =>
        {
            if (!player.Hero.Get<Learned>().Taken.Keys.Any(OffersChoice)) throw new Refusal("nothing_chosen");
            player.Hero.Pay(world.Part<PricesPart>().PriceOf(EvenLevelsAnew));
            ChooseAnew(player.Hero);
            reply(REPARTITION_RESPONCE, new BooleanStringMessage { Success = true });
        });
    }

    public void Arrived(Player player) => player.Hero.Forget<Told>();

    public void TurnEnds()
    {
        foreach (var player in world.Players)
        {
            var (level, told) = (player.Hero.Level, player.Hero.Now<Told>());
            if (told.Level != level && WaitingOf(player.Hero).Any()) player.Send(LEVELUP_MESSAGE);
            if (told.Level is { } before && before != level)
            {
                world.Part<PlacesPart>().Renew(player);
                world.Part<ChatPart>().TellListsWith(new(player.Hero));
            }
            told.Level = level;
        }
    }

    /// <summary>The levels at which the player has yet to choose a skill or close the window.</summary>
    private static IEnumerable<int> WaitingOf(Hero hero) => Enumerable.Range(1, hero.Level).Where(level => !hero.Get<Learned>().Taken.ContainsKey(level));

    /// <summary>Puts the choices of all even levels again. The last dialog is always about the present level: there the client ends.</summary>
    private static void ChooseAnew(Hero hero)
    {
        var taken = hero.Get<Learned>().Taken;
        foreach (var level in taken.Keys.Where(level => OffersChoice(level) || level == hero.Level).ToArray()) taken.Remove(level);
        hero.Forget<Told>();
    }

    private static bool OffersChoice(int level) => level % 2 == 0;

    private void Take(Hero hero, int choice)
    {
        var level = WaitingOf(hero).FirstOrDefault();
        if (level == 0) return; // it was taken already
        var choices = ChoicesAt(hero, level);
        if (choices.Count > 0 && !choices.Exists(skill => skill.MasteryId == choice)) throw new Refusal("gui.levelup.optionalskill.notselected");
        hero.Get<Learned>().Taken[level] = choices.Count > 0 ? choice : 0;
    }

    private UserLevelUpGetDialogResponseMessage Describe(Hero hero, int level)
    {
        var (before, now) = (SheetAt(level - 1), SheetAt(level));
        return new()
        {
            Level = level, DialogType = ToBeConfirmed, SelectedClass = (int)hero.Class,
            DStrength = Gain("strength"), DDexterity = Gain("dexterity"), DConstitution = Gain("constitution"), DIntelligence = Gain("intelligence"),
            DWisdom = Gain("wisdom"), DLuck = Gain("luck"), DReaction = Gain("reaction"),
            ForceMasteries = Learned.RaceLevel(level) == Learned.RaceLevel(level - 1) ? [] : [SkillsPart.Mastery(Learned.RaceSkill(hero), Learned.RaceLevel(level))],
            SelectableMasteries = ChoicesAt(hero, level),
        };

        HeroSheet SheetAt(int of) => new(world.Tables, hero.Race, hero.Class, of);
        int? Gain(string trait) => now.Own(trait) - before.Own(trait) is var more and > 0 ? more : null;
    }

    private List<UserMasteryMessage> ChoicesAt(Hero hero, int level) => level % 2 != 0 ? [] :
        [.. world.Tables["abilities"].Rows.Where(row => row["kind"] == "general" && hero.Skills.GetValueOrDefault(row.Id) < SkillTree.Best)
            .Select(row => SkillsPart.Mastery(row.Id, hero.Skills.GetValueOrDefault(row.Id) + 1))];
}
