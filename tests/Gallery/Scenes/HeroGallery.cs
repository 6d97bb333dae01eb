/*
 * Opens the hero's window on a chosen tab and fills it without the game's controllers.
 * HeroWindowGallery fixes the order: make the window unseen, add the main panel and its tabs, call
 * Fill, show the window, wait, then run Play. Derived scenes put content in through Fill, and do
 * in Play what needs an open window. The inventory scenes share the bag from AddBag, and the ones
 * with a dressed hero wait there until the figure has been loaded.
 */
using Ostrel.Client.Things;
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A page of the hero's own window, filled as his controllers would.</summary>
public abstract class HeroWindowGallery : DialogGallery
{
    protected abstract EUserMenuTabs Tab { get; }

    /// <summary>Only a figure needs a window.</summary>
    public override bool HasWorld => Tab == EUserMenuTabs.Inventory;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Prefabs().Make<UserMenuPanelContentWindow>();
        // Prepares the window without showing it, so that panels and content can be added before
        // it is seen.
        window.InitializeDialogWithoutShow(null);
        var panel = on.Stage.Prefabs().Make<StandardContentWindowPanel>(ThingsFeature.UserMenuPanel);
        window.AddPanel(panel, BasePanelContentResolver.MainPanelId);
        // The enum counts from one and the tabs from zero, hence the subtraction.
        panel.SetTabs(UserMenuPanelContentWindow.Tabs(on.Get<AtlasUtils>()), 0, (int)Tab - 1);
        Fill(on, window, panel);
        window.Show(ECanvasType.UserMenuWindow);
        yield return Wait.Seconds(0.5);
        for (var more = Play(on); more.MoveNext();) yield return more.Current;
    }

    /// <summary>
    /// Runs once per opening, before the window is shown. It cannot wait; whatever takes time
    /// belongs in Play.
    /// </summary>
    protected abstract void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel);

    /// <summary>What the player does then.</summary>
    protected virtual IEnumerator<Wait> Play(GalleryStage on)
    {
        // Makes this an iterator with no steps, so a scene without an override ends after the half
        // second in Open.
        yield break;
    }

    /// <summary>The bag beside the main panel.</summary>
    protected static InventoryPanelContent AddBag(GalleryStage on, UserMenuPanelContentWindow window)
    {
        EThingTabType[] tabs = [EThingTabType.EQUIPMENT_TAB, EThingTabType.NON_COMBAT_USED_TAB, EThingTabType.COMBAT_USED_TAB, EThingTabType.RECIPE_TAB, EThingTabType.COMPONENTS_TAB];
        var panel = on.Stage.Prefabs().Make<StandardContentWindowPanel>();
        panel.TakeWholeWidth();
        window.AddPanel(panel, 2);
        // All five tabs may be visible at once, and the last argument picks the first of them,
        // equipment, which fits the things put in below.
        panel.SetTabs([.. tabs.Select(tab => new TabView((int)tab, $"gui.tabs.thingtabs.tab{(int)tab}", on.Get<AtlasUtils>().GetThingTabImage(tab)))],
            maxVisibleTabsCount: 5, 0);
        var bag = panel.AddPanelContent(InventoryPanelContent.Build);
        // Takes things of tab 1. Those for which CanUse gives 0 all stay; of the others only ids
        // that leave 1 when divided by 9, such as 10 or 19, so that a few of them are mixed in and
        // don't crowd the bag.
        bag.TabContent = new(ThingSamples.Bag(thing => thing.Int("tab") == 1 && (ThingSamples.CanUse(thing) == 0 || thing.Id % 9 == 1)));
        // Returned so that a scene can replace the content, as the waiting one does.
        return bag;
    }
}

/// <summary>A sorceress with her bag.</summary>
public class HeroBagGallery : HeroWindowGallery
{
    public override string Name => "hero-bag";
    public override bool AlsoLarge => true;
    protected override EUserMenuTabs Tab => EUserMenuTabs.Inventory;

    /// <summary>
    /// Set by the wear engine's event and polled in Play; it joins the loading of the figure to the
    /// scene's waits.
    /// </summary>
    private bool _isDressed;

    /// <summary>
    /// Null until Fill has run. Dress and Play may rely on it, as both come later.
    /// </summary>
    protected UserMenuCharacterSlotsPanelContent Slots { get; private set; } = null!;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        // Cleared and subscribed before Dress asks for the figure. The other way round, a load
        // that ended at once would be missed, and Play would wait for an event that had already
        // passed.
        _isDressed = false;
        on.Get<CharacterWearEngine>().OnCharacterLoaded += _ => _isDressed = true;
        panel.TakeWidth(UserMenuPanelContentWindow.MainPanelWidth);
        Slots = panel.AddPanelContent(UserMenuCharacterSlotsPanelContent.Build);
        AddBag(on, window);
        Dress();
    }

    /// <summary>
    /// The one step that differs between heroes. The numbers are ids of the things worn, so they
    /// must be in the table of things.
    /// </summary>
    protected virtual void Dress() => Slots.UpdateView(EGender.FEMALE, ERaces.RACE_ELF, ThingSamples.Worn(231, 232, 233, 234, 236, 128, 303, 312, 341, 322));

    protected override IEnumerator<Wait> Play(GalleryStage on)
    {
        // Has no limit of its own: it goes on until the figure has been reported as loaded. The
        // second after it lets the figure settle.
        yield return Wait.Until(() => _isDressed);
        yield return Wait.Seconds(1);
    }
}

/// <summary>The largest of all heroes, with both sets of spare things open.</summary>
public sealed class HeroReserveGallery : HeroBagGallery
{
    public override string Name => "hero-reserve";
    public override bool AlsoLarge => false;

    protected override void Dress() => Slots.UpdateView(EGender.MALE, ERaces.RACE_TROLL,
        ThingSamples.Worn(211, 212, 213, 214, 215, 216, 123, 103, 142, 302, 311, 313, 314, 323, 331, 341, 342, 343));

    protected override IEnumerator<Wait> Play(GalleryStage on)
    {
        // This override is no iterator, so both sets open as soon as Play is called, before the
        // first wait for the figure. They therefore have the whole of the inherited waits to
        // unfold.
        Slots.AdditionalWeaponSlotsIsOpen = Slots.AdditionalReliquiaeSlotsIsOpen = true;
        return base.Play(on);
    }
}

/// <summary>Nothing has come from the server yet.</summary>
public sealed class HeroWaitingGallery : HeroWindowGallery
{
    public override string Name => "hero-waiting";
    protected override EUserMenuTabs Tab => EUserMenuTabs.Inventory;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        panel.TakeWidth(UserMenuPanelContentWindow.MainPanelWidth);
        panel.AddPanelContent(UserMenuCharacterSlotsPanelContent.Build);
        var bag = AddBag(on, window);
        // AddBag has already filled the bag, so its content is taken away again before the
        // indicator is shown.
        bag.TabContent = null;
        bag.ShowLoadingIndicator();
    }
}

/// <summary>A hat from the bag, beside what the hero wears.</summary>
public sealed class HeroThingGallery : HeroBagGallery
{
    public override string Name => "hero-thing";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Play(GalleryStage on)
    {
        for (var dressed = base.Play(on); dressed.MoveNext();) yield return dressed.Current;
        // Comes after the inherited waits, when the hero is dressed and the bag stands in its
        // place. The position is tied to the window's layout.
        on.Hand?.Click(1176, 204);
        yield return Wait.Seconds(0.1);
        // The hint is opened here with an answer made by hand, as if the server had sent it. The
        // mask joins two flags, so both dressing and selling are offered, and the armour delta of
        // -4 gives the comparison a loss to show.
        on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(ThingSamples.Describe(on, 221), new ContextInventoryThingHintResponseMessage
        {
            InventoryId = 1, ActionMask = (int)(EThingActionButton.DRESS | EThingActionButton.SELL), Wear = 50, ParamDeltas = new() { Armor = -4 },
        }, EThingContextWindow.WINDOW_INVENTORY));
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>The hero has just put on a better hat.</summary>
public sealed class HeroStatsGallery : HeroWindowGallery
{
    public override string Name => "hero-stats";
    protected override EUserMenuTabs Tab => EUserMenuTabs.Stats;

    private UserMenuStatsPanelContent _stats = null!;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        panel.TakeWidth(UserMenuPanelContentWindow.MainPanelWidth);
        _stats = panel.AddPanelContent(UserMenuStatsPanelContent.Build);
        AddBag(on, window);
        // The first values come with null as the earlier ones, so there is nothing to compare with
        // yet.
        _stats.Init(Stats(4, 38, 3), null);
    }

    protected override IEnumerator<Wait> Play(GalleryStage on)
    {
        // Runs with the window already open. The second argument must equal the values from Fill,
        // for the difference is what is shown: intelligence goes from 25 to 28, armour from 38 to
        // 46, luck from 8 to 7.
        _stats.Init(Stats(7, 46, 2), Stats(4, 38, 3));
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Wits and luck are added to a base and repeated alone in the Md fields, so the sum and its
    /// modifier always agree. Armour has no base: the same number stands in both, and also raises
    /// the rank.
    /// </summary>
    private static UserStatsMessage Stats(int wits, int armour, int luck) => new()
    {
        Strength = 5, Reaction = 9, Constitution = 12, Dexterity = 7, Intelligence = 21 + wits, Wisdom = 14, Luck = 5 + luck, Armor = armour, AstralMagicProtection = 12,
        BlackMagicProtection = 4, WhiteMagicProtection = 0, Rank = 180 + armour, MdIntelligence = wits, MdLuck = luck, MdStrength = -2, MdArmor = armour,
    };
}
