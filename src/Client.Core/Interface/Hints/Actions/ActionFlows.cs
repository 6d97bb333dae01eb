namespace Ostrel.Client.Interface;

/// <summary>
/// Actions of cards that take more steps than one request to the server. A feature adds its own while it registers:
/// <code>container.Resolve&lt;ActionFlows&gt;().Add(EThingActionButton.PUT_ON_MARKET, (context, action) => ...);</code>
/// </summary>
public sealed class ActionFlows : INotes
{
    private readonly Dictionary<EThingActionButton, Action<HintResolverContext, ThingHintAction>> _flows = [];

    public void Add(EThingActionButton action, Action<HintResolverContext, ThingHintAction> flow) => _flows[action] = flow;

    /// <summary>Null for what the server does at once.</summary>
    internal Action<HintResolverContext, ThingHintAction>? Find(EThingActionButton action) => _flows.GetValueOrDefault(action);
}
