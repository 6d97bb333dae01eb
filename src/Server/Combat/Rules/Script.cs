namespace Ostrel.Server;

/// <summary>
/// What a player sees of an action, as clients read it. Each action is a group that begins with one movement; all else hangs on
/// it, so that the groups keep their order.
/// </summary>
public sealed class Script
{
    private const int Act = 1, Change = 2, Word = 3, React = 4, NoHand = 4;

    private readonly List<AnimationGroupMessage> _groups = [];

    public bool IsEmpty => _groups.Count == 0;

    /// <summary>All that has happened since it was last asked.</summary>
    public AnimationResponseMessage Take(bool isEndOfPhase)
    {
        var message = new AnimationResponseMessage { EndBattlePhase = isEndOfPhase, Groups = [.. _groups] };
        _groups.Clear();
        return message;
    }

    /// <summary>Begins the pictures of an action.</summary>
    /// <param name="kind">The client's kinds of groups: 1 spell, 2 right hand, 3 left hand, 4 no hand.</param>
    /// <param name="effect">The client's visual effects, and which of them.</param>
    /// <param name="mana">What a spell takes: at once, or its caster would be offered another one for the same mana while this one is still seen.</param>
    public Shown Begin(int kind, Fighter who, Fighter whom, string movement, int? effect = null, int? id = null, int mana = 0)
    {
        var act = Item(Act, who, whom, movement, effect, id, -mana);
        var group = new AnimationGroupMessage { ActionType = kind, Items = [act] };
        _groups.Add(group);
        return new(group, act);
    }

    /// <summary>Shows a word over a fighter's head, for what no movement shows: "dazed", "distracted", "warded", "fizzle", "heavy", "rage".</summary>
    public void Say(Fighter who, string what) => _groups.Add(new() { ActionType = NoHand, Items = [Item(Word, who, who, what)] });

    /// <summary>What such an item says; null for all others.</summary>
    public static string? WordOf(AnimationItemMessage item) => item.Type == Word ? item.Animation : null;

    private static AnimationItemMessage Item(int type, Fighter who, Fighter whom, string movement, int? effect = null, int? id = null, int value = 0) => new()
    {
        Type = type, SourceUserId = who.Id, TargetUserId = whom.Id, Animation = movement, VisualEffect = effect, VisualEffectSubId = id, Value = value,
    };

    /// <summary>An action on its way into the script.</summary>
    public sealed class Shown(AnimationGroupMessage group, AnimationItemMessage act)
    {
        /// <summary>What hangs on it is seen after this.</summary>
        private AnimationItemMessage _last = act;

        /// <summary>The target answers at the moment that the blow lands: "wound", "block" or "evade".</summary>
        public Shown Answer(Fighter who, Fighter whom, string movement, int? effect = null)
        {
            _last = Item(React, who, whom, movement, effect);
            group.Items.Add(_last);
            return this;
        }

        /// <summary>The same word, after all this.</summary>
        public void Say(Fighter who, string what) => group.Items.Add(Item(Word, who, who, what));

        /// <summary>Shows a number over a fighter's head, and changes his bar: "life", "mana", "expower".</summary>
        /// <param name="isQuiet">True to change only the bar.</param>
        public Shown Number(Fighter who, Fighter whom, string what, int by, bool isQuiet = false)
        {
            if (by == 0) return this;
            var change = Item(Change, who, whom, "change_" + what, value: by);
            if (isQuiet) change.IgnoreByPlayAnimation = true;
            _last.Items.Add(change);
            return this;
        }
    }
}
