/*
 * Runs the page on which spells are bought: the controller only creates the resolver, which does
 * the work. Content answers become rows of the grid, a click on a row opens a hint with the
 * spell's price, and a success reported by that hint takes the spell off the list.
 */
namespace Ostrel.Client.Things;

/// <summary>The shop where spells are taught.</summary>
public sealed class MagicShopController : TradeController
{
    protected override IPanelContentResolver<object?> BuildPage() => new MagicShopPanelContentResolver(Stage);
}

public sealed class MagicShopPanelContentResolver : BaseThingTabPanelResolver<ShopMagicContentResponseItemDTO, object?>
{
    private readonly HintResolverContext _hintResolverContext;

    public MagicShopPanelContentResolver(Stage stage) : base(stage)
    {
        _hintResolverContext = new(stage, ContextWindow);
        // Paired with DestroyPanel, which takes the same handler off again; otherwise the context
        // would go on calling a page that is gone.
        _hintResolverContext.OnThingHintActionSuccess += OnHintResolverActionSuccess;
    }

    protected override EThingContextWindow ContextWindow => EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION;
    protected override int MaxTabCount => 11;

    public override void DestroyPanel() => _hintResolverContext.OnThingHintActionSuccess -= OnHintResolverActionSuccess;

    protected override BaseGridContentPanel<ShopMagicContentResponseItemDTO> InitializeGridContentPanel(StandardContentWindowPanel panel)
    {
        var page = panel.AddPanelContent(MagicShopPanelContent.Build);
        page.Keeper.ShowKeeperOf(Stage.Resolve<IUserData>().CurrentLocationId, "magic");
        return page;
    }

    protected override void Listen(MessageListeners listeners) => listeners.On<ShopMagicContentResponseMessage>(MAGIC_CONTENT_RESPONCE, OnReceiveTabContent);

    /// <summary>
    /// CurrentTab goes along with the spell, and the answer's TabId is later compared with the tab
    /// that is open then.
    /// </summary>
    protected override void GridItemClicked(ShopMagicContentResponseItemDTO spell) =>
        _hintResolverContext.ShowQuickButtonHint(EHintType.SPELL, spell.SpellId, null, spell.Price, CurrentTab);

    private void OnReceiveTabContent(ShopMagicContentResponseMessage message)
    {
        // The list is replaced only if the answer's tab and window pass the check.
        if (ValidateContentResponse(message.TabNumber, message.WindowId))
            SetTabContent(new([.. message.Items.Select(static item => new ShopMagicContentResponseItemDTO(item))]), message.TabNumber, contentFiltered: false);
    }

    /// <summary>Removes the learned spell from the list.</summary>
    private void OnHintResolverActionSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        // On an inactive page nothing happens at all, neither sound nor notice.
        if (!PanelActive) return;
        // If the player learned on tab 2 and has since opened tab 3, the list is left alone, but
        // sound and notice still follow. The Id of a change is matched with the SpellId here.
        if (response.TabId == CurrentTab)
            ChangeTab(() => response.ChangesInTab.ForEach(change => RemoveItem(spell => spell.SpellId == change.Id)));
        Stage.Resolve<AudioManager>().PlayUISound("CoinsSound");
        Stage.ShowSuccessNotification("messages.shop.magiclearnsuccess");
    }
}
