namespace Ostrel.Server;

/// <summary>
/// Lays long effects on heroes, takes them off, and shows them at the edge of the window:
/// <code>world.Part&lt;EffectsPart&gt;().Lay(hero, EffectsPart.Cleansed);</code>
/// </summary>
public sealed class EffectsPart(World world) : IWorldPart
{
    /// <summary>Rows of the table of effects.</summary>
    public const int Premium = 1, Cleansed = 2, Curse = 3, Injury = 4, HelpOfCastle = 5;

    private const int GoodFrame = 1;

    /// <summary>The client's names for the armour of a single part of the body: this number and that of the part.</summary>
    private const int ArmourOfPart = 30;

    /// <summary>The client's names for what changes.</summary>
    private static readonly Dictionary<string, int> Actions = new()
    {
        ["strength"] = 1, ["dexterity"] = 2, ["constitution"] = 3, ["intelligence"] = 4, ["wisdom"] = 5, ["luck"] = 6, ["reaction"] = 7,
        ["stamina"] = 9, ["armour"] = 13, ["experience"] = 16, ["pace"] = 26, ["recovery"] = 27, ["pluck"] = 28,
    };

    /// <summary>The effects that the hero's player has been told of.</summary>
    private sealed class Shown
    {
        public HashSet<int> Groups { get; } = [];
        public Appointment? Next { get; set; }
    }

    /// <summary>All effects on a person now.</summary>
    public IReadOnlyList<LongEffect> Of(Person who)
    {
        var all = AllOf(who);
        all.RemoveAll(effect => effect.Until <= world.Now);
        return all;
    }

    /// <param name="time">In place of what the table says, as the next one.</param>
    /// <param name="part">The part of the body that it is about.</param>
    public void Lay(Person who, int group, TimeSpan? time = null, string? gives = null, int part = 0)
    {
        var all = AllOf(who);
        all.RemoveAll(effect => effect.Group == group && effect.Part == part);
        all.Add(new(group, gives ?? world.Tables["effects"].Find(group)!["gives"], world.Now + (time ?? LengthOf(group)), part));
        Show(who.Hero);
    }

    /// <inheritdoc cref="Lay(Person, int, TimeSpan?, string?, int)"/>
    public void Lay(Hero hero, int group, TimeSpan? time = null, string? gives = null) => Lay(new Person(hero), group, time, gives);

    /// <summary>Tells a cursed hero what has hit him and who takes it off again, but never who asked for it.</summary>
    public void LayCurse(Person who, TimeSpan? time = null)
    {
        Lay(who, Curse, time);
        if (who.Hero is { } hero) world.Part<ChatPart>().Tell(hero, world.Words("curse_felt"), lasts: time ?? LengthOf(Curse));
    }

    private TimeSpan LengthOf(int group) => TimeSpan.FromHours(world.Tables["effects"].Find(group)!.Int("hours"));

    public void Lift(Person who, int group)
    {
        AllOf(who).RemoveAll(effect => effect.Group == group);
        Show(who.Hero);
    }

    private List<LongEffect> AllOf(Person who)
    {
        if (who.Hero is { } hero) return hero.Get<Effects>().All;
        var locals = world.Get<EffectsOnLocals>().All;
        return locals.TryGetValue(who.Id, out var all) ? all : locals[who.Id] = [];
    }

    public void Answer(RequestTable requests) => requests.On<TwoIntMessage>(USER_ENCHANTMENTS_HINT_BY_GROUP_REQUEST, (player, about, _) =>
    {
        var effects = Of(new(player.Hero)).Where(effect => effect.Group == about.Value2).ToArray();
        if (effects.Length == 0) return;
        player.Send(USER_ENCHANTMENTS_HINT_BY_GROUP_RESPONSE, new EnchantmentHintByGroupResponseMessage
        {
            UserId = player.UserId, Id = about.Value2, Frame = FrameOf(about.Value2), Items = [.. effects.Select(Explain)],
        });
    });

    public void Arrived(Player player)
    {
        player.Hero.Now<Shown>().Groups.Clear();
        Show(player.Hero);
    }

    private EnchantmentHintItem Explain(LongEffect effect) => new()
    {
        Id = effect.Part, Times = [(long)(effect.Until - world.Now).TotalSeconds],
        Actions = [.. effect.Changes().Select(change => new EnchantmentHintAction
        {
            Id = effect.Part > 0 ? ArmourOfPart + effect.Part : Actions[change.Word], Value = change.Value, Percent = change.IsPercent,
        })],
    };

    /// <summary>Tells the hero's player which effects have changed, and again when the next one ends.</summary>
    private void Show(Hero? hero)
    {
        if (hero is null) return;
        var (shown, effects) = (hero.Now<Shown>(), Of(new(hero)));
        shown.Next?.Cancel();
        hero.Recovery = Effects.On(hero, "recovery");
        if (hero.Player is not { } player) return;
        if (effects.Count > 0) shown.Next = world.Later(effects.Min(effect => effect.Until) - world.Now, () => Show(hero));
        var now = effects.Select(effect => effect.Group).ToHashSet();
        var changes = shown.Groups.Except(now).Select(group => (Group: group, Add: false)).Concat(now.Except(shown.Groups).Select(group => (Group: group, Add: true))).ToArray();
        if (changes.Length == 0) return;
        player.Send(REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE, new RefreshEnchantmentsPanelResponseMessage
        {
            Enchantments = [.. changes.Select(change => new EnchantmentData { Id = change.Group, Add = change.Add, Frame = FrameOf(change.Group) })],
        });
        shown.Groups.SymmetricExceptWith(changes.Select(change => change.Group));
    }

    /// <summary>Things that are used do good.</summary>
    private int FrameOf(int group) => world.Tables["effects"].Find(group)?.Int("frame") ?? GoodFrame;
}
