namespace Ostrel.Server;

/// <summary>A hero whom players meet: another player's, or a local hero whom the world plays. To players there is no difference.</summary>
public sealed class Person
{
    public Person(Hero hero)
    {
        Hero = hero;
        (Id, Name, Race, Gender, Class) = (hero.UserId, hero.Login, hero.Race, hero.Gender, hero.Class);
    }

    /// <param name="local">The local hero's row in the table of people.</param>
    public Person(TableRow local)
    {
        Local = local;
        (Id, Name) = (local.Id, local.Said("name"));
        (Race, Gender, Class) = ((ERaces)local.Int("race"), (EGender)local.Int("gender"), (ERPGClass)local.Int("class"));
    }

    /// <summary>Local heroes have the numbers of their table, which no player gets.</summary>
    public static bool IsLocal(int id) => id is > 9000 and < 10000;

    public int Id { get; }
    public Wording Name { get; }
    public ERaces Race { get; }
    public EGender Gender { get; }
    public ERPGClass Class { get; }
    public int Level => Hero?.Level ?? Local!.Int("level");
    public string Avatar => Hero?.Avatar ?? Local!.Key;

    /// <summary>Null for a local hero.</summary>
    public Hero? Hero { get; }

    /// <summary>Null for a player's hero.</summary>
    public TableRow? Local { get; }
}
