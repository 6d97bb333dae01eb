namespace Ostrel.Server;

/// <summary>How strong a hero is beside the monsters that he scouts. They weigh 100 for each of their levels, and so does he when he is well.</summary>
public static class Danger
{
    private const int RatingOfLevel = 100, LeastRating = 60, FewLevels = 10;
    private const double MostByClothes = 0.3;

    /// <summary>The hero's strength for the client's comparison: his life now, what he wears, and how many fight beside him.</summary>
    /// <param name="own">Who fights on his side, himself included. Local heroes are as strong as he is, players as their level says.</param>
    public static int RatingOf(Hero hero, Guard first, Side own)
    {
        var sheet = hero.Sheet;
        var heroes = own.Locals.Count + own.Heroes.Sum(one => Math.Pow((double)Math.Max(1, one.Level) / Math.Max(1, hero.Level), 2));
        // The client weighs the kinds as its table knows them: an old one makes the hero lighter instead.
        var level = hero.World.Tables["monsters"].Find(first.Race)!.Int("level");
        var age = first.IsOld ? (double)level / (level + Camps.LevelsOfAge) : 1;
        return (int)Math.Round(Math.Max(LeastRating, RatingOfLevel * hero.Level) * hero.Condition.Life / sheet.Most.Life * ByClothes(hero, sheet) * age * Math.Sqrt(heroes));
    }

    /// <summary>From 0.7 to 1.3; 1 for what is usual at the hero's level.</summary>
    private static double ByClothes(Hero hero, HeroSheet sheet)
    {
        var usual = LocalSheets.OutfitOf(hero.World.Tables, hero.Class, hero.Gender == EGender.FEMALE, hero.Level).Sum(thing => thing.Level);
        var worn = sheet.Worn.Sum(one => one.Kind.Level * one.Share);
        return 1 + MostByClothes * Math.Clamp((worn - usual) / Math.Max(usual, FewLevels), -1, 1); // beginners wear things of no level
    }
}
