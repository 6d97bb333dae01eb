namespace Ostrel.Client.Things;

/// <summary>Asks for the tabs of a window of things.</summary>
public sealed class GetThingsTabsRequest(EThingContextWindow? window = null)
    : BaseRequest(GET_THINGS_TABS_REQUEST, new GetThingsTabsByLocationRequestMessage { WindowId = (int?)window });

/// <summary>Asks for what is in one of them. Each kind of window has an answer of its own.</summary>
public sealed class GetTabContentRequest(int tab, EThingContextWindow? window = null)
    : BaseRequest(GET_TAB_CONTENT_REQUEST, new GetTabContentRequestMessage(tab) { WindowId = (int?)window });
