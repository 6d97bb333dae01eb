using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Knows who shows which hints. A feature adds the provider of what it knows itself, while it registers:
/// <code>container.Resolve&lt;HintManager&gt;().Add(EHintType.THING, new SimpleThingHintProvider(stage));</code>
/// </summary>
public sealed class HintManager : INotes
{
    private readonly Dictionary<EHintType, IHintProvider> _providers = [];

    public void Add(EHintType type, IHintProvider provider) => _providers[type] = provider;

    /// <summary>Null for a type without a provider.</summary>
    public IHintProvider? GetHintProvider(EHintType type) => _providers.GetValueOrDefault(type);

    /// <summary>The mouse may rest on one thing and the keyboard on another: only the one that came last speaks.</summary>
    internal HintHolder? RestsOn
    {
        get;
        set
        {
            if (field != value) field?.Hide();
            field = value;
        }
    }

    /// <summary>Lets an object show a hint when it is clicked. Calling it again changes which.</summary>
    public static HintHolder InitHint(SceneObject on, EHintType type, int id, int subId = 0)
    {
        if (on.Get<HintHolder>() is not { } holder)
        {
            // The pointer sees only what can be seen, and goes through what only decorates.
            if (on.Get<Graphic>() is { } seen) seen.TakesInput = true;
            else on.Add<Picture>().Colour = Colour.Clear;
            holder = on.Add<HintHolder>();
        }
        (holder.HintType, holder.Id, holder.SubId) = (type, id, subId);
        return holder;
    }
}
