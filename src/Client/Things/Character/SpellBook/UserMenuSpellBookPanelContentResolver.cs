/*
 * Answers the choice of a section with its list, from the cache or by a request. A reply goes
 * through OnList, which turns it into sorted items, stores them by section and shows them if that
 * section is still open. A click on an item opens a hint, and a successful action there flips the
 * spell's visibility in the Spellbook and on the page. The constructor subscribes to the hint
 * context, and DestroyPanel has to undo that.
 */
using Ostrel.Client.Combat;

namespace Ostrel.Client.Things;

/// <summary>Asks for one school of spells, or for the moves.</summary>
public sealed class UserSpellbookDodgesListRequest(EUserMenuSpellBookSelectionButton selector)
    : BaseRequest(USER_SPELLBOOK_DODGES_LIST_REQUEST, new SingleIntMessage((int)selector));

/// <summary>Shows what the hero can cast and do in a fight. Each list is asked for once while the window is open.</summary>
public sealed class UserMenuSpellBookPanelContentResolver : UserMenuPageResolver<UserMenuSpellBookPanelContent>
{
    private readonly Dictionary<EUserMenuSpellBookSelectionButton, List<UserMenuSpellBookPanelContentDto>> _cache = [];
    private readonly HintResolverContext _hintResolverContext;

    public UserMenuSpellBookPanelContentResolver(Stage stage, HintResolverContext hintResolverContext) : base(stage, EUserMenuTabs.SpellBook)
    {
        _hintResolverContext = hintResolverContext;
        _hintResolverContext.OnThingHintActionSuccess += OnActionHintSuccess;
    }

    /// <summary>What of it stands on the panel of a fight.</summary>
    private Spellbook Book => Stage.Resolve<IUserData>().Get<Spellbook>();

    public override void DestroyPanel() => _hintResolverContext.OnThingHintActionSuccess -= OnActionHintSuccess;

    protected override UserMenuSpellBookPanelContent Build(SceneObject on) => UserMenuSpellBookPanelContent.Build(on);

    protected override void Begin(UserMenuSpellBookPanelContent page, MessageListeners listeners)
    {
        // Both this listener and the one for OnSelectedButton must be in place before
        // CurrentButton is set below, because setting it already asks for the first list.
        listeners.On<UserSpellbookDodgesListResponseMessage>(USER_SPELLBOOK_DODGES_LIST_RESPONSE, OnList);
        page.OnSelectedButton += section =>
        {
            // On a miss the page is left as it is; OnList fills it when the reply arrives.
            if (_cache.TryGetValue(section, out var known)) page.TabContent = new(known);
            else Connection.SendRequest(new UserSpellbookDodgesListRequest(section));
        };
        page.OnItemClick += cell => ShowHint(cell.Data!);
        // The first school of which the hero knows a spell: an empty page would look as if there were none.
        page.CurrentButton = (EUserMenuSpellBookSelectionButton)Book.Spells.Select(static spell => spell.Side).DefaultIfEmpty(ESpellSide.SPELL_SCHOOL_WHITE).Min();
    }

    private void ShowHint(UserMenuSpellBookPanelContentDto item)
    {
        if (item.ContentType == EUserMenuSpellBookSelectionButton.DODGES) _hintResolverContext.ShowQuickButtonHint(EHintType.DODGE, item.Id, item.SubId, null, null);
        else _hintResolverContext.ShowQuickButtonHint(EHintType.SPELL, item.Id, 0, null, null);
    }

    private void OnList(UserSpellbookDodgesListResponseMessage message)
    {
        var section = (EUserMenuSpellBookSelectionButton)message.Selector;
        // Sorted by the items' own CompareTo, which goes by character code, so capitals come
        // before small letters. An empty list is stored as well and counts as known.
        _cache[section] = [.. message.Items.Select(item => Read(section, item)).Order()];
        // If the player has gone to another section meanwhile, the list only waits in the cache.
        if (PanelContent is { } page && page.CurrentButton == section) page.TabContent = new(_cache[section]);
    }

    /// <summary>
    /// The third number depends on the section. Values 7, 2, 1 make a spell with Id 7, rarity 2,
    /// CanUse 1 and the name from spells.spell7.name, but a move with SubId 1 and the name from
    /// dodges.dodge1.name. A spell that is missing from the Spellbook counts as not hidden.
    /// </summary>
    private UserMenuSpellBookPanelContentDto Read(EUserMenuSpellBookSelectionButton section, ThreeIntMessage item)
    {
        var texts = Stage.Resolve<ResourceStrings>();
        return section == EUserMenuSpellBookSelectionButton.DODGES
            ? new(section, item.Value1, item.Value2, CanUse: 0, SubId: item.Value3, texts.GetString($"dodges.dodge{item.Value3}.name"))
            : new(section, item.Value1, item.Value2, CanUse: item.Value3, SubId: 0, texts.GetString($"spells.spell{item.Value1}.name"))
                { Hidden = Book.Spells.Any(spell => spell.Id == item.Value1 && !spell.Visible) };
    }

    private void OnActionHintSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        // Other pages share the hint context, so their actions arrive here too. Without this check
        // the id of some worn or carried thing could be taken for that of a spell.
        if (PanelContent is null) return;
        Book.InvertSpellVisibility(response.Id);
        // Hidden was worked out when the item was read, so it does not follow the Spellbook by
        // itself and is flipped separately, then redrawn.
        if (PanelContent.TabContent is not { } shown || shown.Content.Find(item => item.Id == response.Id) is not { } spell) return;
        spell.Hidden = !spell.Hidden;
        shown.Refresh();
    }
}
