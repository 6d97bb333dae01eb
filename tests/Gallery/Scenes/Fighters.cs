/*
 * Makes characters, things and buttons for the scenes out of the world's tables, in the language
 * of the stage. Known and Monster read a row; Known passes its values on to Player, which dresses
 * the character and sets his indicators, while Monster builds its own. Views turns the rows of a
 * table into buttons for a fan. One instance numbers the characters it makes, so those of one
 * picture should come from the same instance.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The fighters of the gallery's pictures, and what they can do: all from the world's tables.</summary>
public sealed class Fighters(GalleryStage on)
{
    /// <summary>The hero's number.</summary>
    public const int HeroId = 101;

    /// <summary>
    /// Read once and shared by all instances.
    /// </summary>
    private static readonly Tables World = Tables.Read();
    /// <summary>
    /// Counts players and monsters together, and grows only when no number is given. Two players
    /// and then a monster get 1, 2 and -3.
    /// </summary>
    private int _count;

    private string Language => on.Russian ? "ru" : "en";

    /// <summary>
    /// Each read makes a new character with the same number, so keep the result where one and the
    /// same hero is needed.
    /// </summary>
    public PlayerCharacter Hero => Player(on.Say("Ratibor", "Ратибор"), ERaces.RACE_HUMAN, EGender.MALE, ERPGClass.SHIELD_MASTER, 6, (58, 74), (14, 40), HeroId);

    /// <summary>
    /// Puts the character in team 1. Without a face, its name is put together from the race's
    /// number and h for a man or w for a woman.
    /// </summary>
    public PlayerCharacter Player(string name, ERaces race, EGender gender, ERPGClass trade, int level, (int Now, int Most) life, (int Now, int Most) mana, int? id = null, string? face = null)
    {
        face ??= $"avatar_{(int)race}_{(gender == EGender.MALE ? "h" : "w")}";
        var hero = new PlayerCharacter(on.Stage, id ?? ++_count, name, 1, gender, race, level, face) { Rank = 3 };
        hero.Wear(CreateCharacterWearSelector.GetWear(new(gender, trade)));
        hero.Indicators.Assign(Indicators(hero, life, mana, expower: 9));
        return hero;
    }

    /// <summary>A hero from the table of people, with his own face and figure.</summary>
    public PlayerCharacter Known(string key, (int Now, int Most) life, (int Now, int Most) mana, int? id = null)
    {
        // The key must occur exactly once in the table: Single throws both when it is missing and
        // when it is there twice.
        var row = World["people"].Rows.Single(row => row.Key == key);
        var (gender, trade) = ((EGender)row.Int("gender"), (ERPGClass)row.Int("class"));
        return Player(row.Said("name", Language), (ERaces)row.Int("race"), gender, trade, row.Int("level"), life, mana, id, key);
    }

    /// <param name="key">In the table of monsters.</param>
    public BotCharacter Monster(string key, (int Now, int Most) life, int? id = null)
    {
        var row = World["monsters"].Rows.Single(row => row.Key == key);
        // The row's number serves as the race, and the model is looked up by it, so the race
        // database must know that number. Monsters are in team 2, against the players' team 1.
        var monster = new BotCharacter(on.Stage, id ?? -++_count, 2, EGender.MALE, row.Id, $"bots/{on.Get<RaceDatabase>().GetData(row.Id)!.Model}.assetbundle", row.Int("level"));
        monster.Indicators.Assign(Indicators(monster, life, (0, 10), expower: 0));
        return monster;
    }

    /// <summary>Puts a fighter on the ground of the place behind the canvas.</summary>
    public static T Stand<T>(GalleryStage on, T fighter, float x, float z, float degrees, float above = 0) where T : AbstractCharacter
    {
        (fighter.position, fighter.rotation) = (new(x, above, z), Angles.FromDegrees(new(0, degrees, 0)));
        // The place is set before the engine gets the character. The clothes are those he already
        // wears, so he must be dressed by then.
        on.Get<CharacterWearEngine>().AddCharacter(fighter, EPriority.NORMAL, fighter.Wear());
        return fighter;
    }

    /// <summary>Lets the client know who the player is.</summary>
    public static void EnterAsHero(GalleryStage on)
    {
        // The name, level, life and mana repeat those of Hero, and the energy and charges repeat
        // the stamina and expower from Indicators. Change them together, or the player's data and
        // his figure will disagree.
        var (data, user) = (on.Get<IUserData>(), new GeneralUserInfo { UserId = HeroId, Level = 6, Login = on.Say("Ratibor", "Ратибор"), Race = ERaces.RACE_HUMAN, Image = "avatar_13_h" });
        user.SetExperience(640, 1000);
        data.UserInfo = user;
        data.Indicators.Assign(new() { CurrentLife = 58, MaxLife = 74, CurrentMana = 14, MaxMana = 40, CurrentEnergy = 12, MaxEnergy = 16, CurrentCharges = 9, MaxCharges = 20 });
    }

    /// <summary>A thing as a dialog tells of it.</summary>
    /// <param name="value">How many there are, or how whole it still is.</param>
    public static DialogDescriptionItemMessage Thing(int id, int value)
    {
        var row = World["things"].Find(id)!;
        // The same number serves as the thing's and the inventory's, so two calls with one id give
        // two entries that share it.
        return new(id, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, value, row.Key) { Frame = row.Int("rarity"), Thingsubtype = row.Int("subtype"), InventoryId = id };
    }

    /// <summary>Moves, skills or spells with all that a fan shows of them.</summary>
    public IEnumerable<SubButtonView> Views(string table, EQuickButtonType type, int count, Func<TableRow, string?>? refuse = null) =>
        World[table].Rows.Where(row => row["phase"] != "").Take(count).Select((row, i) => View(row, type, i, refuse?.Invoke(row)));

    /// <summary>
    /// The row must exist: an unknown number fails here instead of giving a blank text.
    /// </summary>
    public string Say(string table, int id, string column) => World[table].Find(id)!.Said(column, Language);

    /// <summary>
    /// Spells carry a side, by which they are later sorted into schools, and cost mana. Rows of
    /// other types become plain buttons that cost pluck.
    /// </summary>
    private SubButtonView View(TableRow row, EQuickButtonType type, int i, string? refusal)
    {
        var (name, image, atlases) = (row.Said("name", Language), on.Get<AtlasUtils>().GetQuickButtonSprite(type, row.Id, row.Id), on.Get<AtlasUtils>());
        var description = row.Said("about", Language).Replace("$effect", row["power"], StringComparison.Ordinal);
        if (type == EQuickButtonType.SPELL)
            return new SpellSubButtonView(row.Id, name, image, (ESpellSide)row.Int("side"))
            {
                Description = description, Cost = (atlases.GetManaIcon25x25(), row.Int("mana")), Refusal = refusal,
            };
        // The third button of the fan gets 0.4 and the others -1. The place is counted after Views
        // has filtered the rows, so it isn't the row's place in the table.
        return new(row.Id, name, image, i == 2 ? 0.4f : -1) { Description = description, Cost = (atlases.GetExpowerCostIcon25x25(), row.Int("pluck")), Refusal = refusal };
    }

    private static CharacterIndicatorsMessage Indicators(AbstractCharacter of, (int Now, int Most) life, (int Now, int Most) mana, int expower) => new()
    {
        UserId = of.UserId, CurrentLife = life.Now, MaxLife = life.Most, CurrentMana = mana.Now, MaxMana = mana.Most,
        CurrentStamina = 12, MaxStamina = 16, CurrentExpower = expower, MaxExpower = 20,
    };
}
