using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>
/// A player's hero, in the world or not. Here stands what all parts need; each part keeps notes of its own with <see cref="Get{T}"/> and
/// <see cref="Now{T}"/>. Whatever changes is saved and told to the player by itself.
/// </summary>
public sealed class Hero
{
    private readonly Dictionary<Type, object> _present = [];

    public required int UserId { get; init; }
    public required int AccountId { get; init; }
    public required string Login { get; init; }
    public required ERaces Race { get; init; }
    public required EGender Gender { get; init; }
    public required ERPGClass Class { get; init; }

    /// <summary>The name of a picture.</summary>
    public required string Avatar { get; set; }
    /// <summary>All that was ever gained. The level follows from it.</summary>
    public long Experience { get; set; }

    /// <summary>Setting it gives the experience that it takes.</summary>
    [JsonIgnore] public int Level { get => Traits.LevelOf(Experience); set => Experience = Traits.ExperienceFor(value); }

    [JsonInclude] public Money Money { get; private init; } = new();
    [JsonInclude] internal Vitals Vitals { get; private init; } = new();
    public DateTimeOffset LastEntered { get; set; }
    [JsonInclude] internal Notes Notes { get; private init; } = new();

    [JsonIgnore] public World World { get; private set; } = null!;

    /// <summary>The player at this moment; null while the hero isn't in the world.</summary>
    [JsonIgnore] public Player? Player => World.Find(UserId);

    /// <summary>The player's language: "en" or "ru".</summary>
    [JsonIgnore] public string Language => Player?.Language ?? "en";

    /// <summary>The things in the bag.</summary>
    [JsonIgnore] public Shelf Things => World.Things.Shelf("bag", UserId);

    /// <summary>
    /// What a part remembers of this hero for ever: <c>hero.Get&lt;Quests&gt;()</c>. It is a plain class of the part's own with a
    /// name for the file, made at the first call.
    /// </summary>
    public T Get<T>() where T : class, new() => Notes.Get<T>();

    /// <summary>What a part remembers of the present: a fight, a talk. It isn't saved, but survives a lost line.</summary>
    public T Now<T>() where T : class, new()
    {
        if (!_present.TryGetValue(typeof(T), out var thing)) _present[typeof(T)] = thing = new T();
        return (T)thing;
    }

    /// <summary>Drops what <see cref="Now{T}"/> remembers.</summary>
    public void Forget<T>() => _present.Remove(typeof(T));

    /// <summary>Takes the whole price from the wallet, or refuses the request.</summary>
    public void Pay(Price price)
    {
        if (price.Amounts.Any(entry => entry.Amount < 0)) throw new ArgumentOutOfRangeException(nameof(price), "Whoever gives money calls Earn");
        var left = Money.All - price;
        foreach (var (currency, amount) in left.Amounts)
            if (amount < 0) throw new NotEnoughMoney(currency, -amount);
        Change(left);
    }

    public void Earn(Price price)
    {
        if (price.Amounts.Any(entry => entry.Amount < 0)) throw new ArgumentOutOfRangeException(nameof(price), "Whoever takes money calls Pay");
        Change(Money.All + price);
    }

    /// <summary>Gains experience, and with it levels. They count at once.</summary>
    public void Learn(int experience)
    {
        var before = Experience;
        World.OnFailure(() => Experience = before);
        Experience += experience;
    }

    /// <summary>The worn things.</summary>
    [JsonIgnore] public Body Body => new(this);

    [JsonIgnore] public Professions Professions => Get<Professions>();

    /// <summary>Learned skills and their levels.</summary>
    [JsonIgnore] public IReadOnlyDictionary<int, int> Skills => Learned.Of(this);

    /// <summary>The hero's qualities at this moment. It is worked out anew each time, so keep it while you need several numbers.</summary>
    [JsonIgnore] public HeroSheet Sheet => World.Traits.SheetOf(this);

    /// <summary>The highest possible life, mana and energy.</summary>
    [JsonIgnore] public Condition Most => Sheet.Most;

    /// <summary>Life, mana and energy at this moment.</summary>
    [JsonIgnore]
    public Condition Condition
    {
        get
        {
            var (most, share) = (Most, Vitals.Rest == Rest.Fighting ? 0 : (float)Math.Clamp((World.Now - Vitals.At) / Regeneration, 0, 1));
            return new(Grown(Vitals.Life, most.Life), Grown(Vitals.Mana, most.Mana), Grown(Vitals.Energy, most.Energy));

            float Grown(float value, float max) => MathF.Min(max, value + max * share);
        }
        set => (Vitals.Life, Vitals.Mana, Vitals.Energy, Vitals.At) = (MathF.Max(0, value.Life), MathF.Max(0, value.Mana), MathF.Max(0, value.Energy), World.Now);
    }

    /// <summary>Where the hero is: it decides how quickly life, mana and energy grow.</summary>
    [JsonIgnore]
    public Rest Rest
    {
        get => Vitals.Rest;
        set
        {
            if (value == Vitals.Rest) return;
            Condition = Condition; // as it has grown until now
            Vitals.Rest = value;
        }
    }

    /// <summary>How much faster they grow through skills and effects, in 100.</summary>
    [JsonIgnore]
    public int Recovery
    {
        get => Vitals.Recovery;
        set
        {
            if (value == Vitals.Recovery) return;
            Condition = Condition;
            Vitals.Recovery = value;
        }
    }

    /// <summary>The time from nothing to full.</summary>
    internal TimeSpan Regeneration => TimeSpan.FromSeconds(60 + 20 * Level) / (Vitals.Rest == Rest.InTown ? 3 : 1) / (1 + Vitals.Recovery / 100.0);

    internal void BelongTo(World world)
    {
        World = world;
        Notes.Log = world.Log;
    }

    private void Change(Price money)
    {
        var before = Money.All;
        Money.All = money;
        World.OnFailure(() => Money.All = before);
    }
}
