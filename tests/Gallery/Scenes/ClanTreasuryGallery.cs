/*
 * Shows a clan's treasury, and over it the box in which a member gives money. The treasury is made
 * hidden, filled with title, clan, cash, tabs and things, and shown last. ClanDonationGallery runs
 * all of those steps through the base class and then opens its box on top, so a change to the
 * treasury changes both pictures.
 */
using Ostrel.Client.Social;
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What members have put together.</summary>
public class ClanTreasuryGallery : DialogGallery
{
    public override string Name => "clans-treasury";
    public override bool AlsoLarge => true;
    protected override string Place => "hall_of_banners";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Prefabs().Make<ClanTreasuryPanelContentWindow>();
        // Prepares the window without putting it on the screen; Show comes when the content is in
        // place.
        window.InitializeDialogWithoutShow(null);
        window.Title.NameBefore(on.Stage.Text("bottompanel.treasury.list"));
        window.ShowClan(on.Offices());
        window.CurrencyPanel.SetCash(new ClanCash(ClanTalls: 12450, ClanCrystals: 38));
        var pages = on.Stage.Prefabs().Make<StandardContentWindowPanel>();
        window.AddPanel(pages, BasePanelContentResolver.MainPanelId);
        // The second number of Range is a count, so this makes tabs 7 to 14. One number gives both
        // the text key and the EThingTabType, so the two must stay in step.
        pages.SetTabs([.. Enumerable.Range(7, 8).Select(tab => new TabView(tab, $"gui.tabs.thingtabs.tab{tab}", on.Get<AtlasUtils>().GetThingTabImage((EThingTabType)tab)))], 0, 0);
        // Keeps things with a hit_min or an armour value, then leaves out ids that divide by 3: 9
        // goes, 10 and 11 stay. ToList fixes the objects, so the CanUse set below is on the very
        // things handed to the panel.
        var things = ThingSamples.Bag(thing => thing["hit_min"] != "" || thing["armour"] != "").Where(thing => thing.ThingId % 3 != 0).ToList();
        foreach (var thing in things) thing.CanUse = 0;
        pages.AddPanelContent(InventoryPanelContent.Build).TabContent = new ListWrapper<InventoryThingTabContentDto>(things);
        window.Show(ECanvasType.Shop);
        yield return Wait.Seconds(1.2);
    }
}

/// <summary>The dialog in which a member gives money.</summary>
public sealed class ClanDonationGallery : ClanTreasuryGallery
{
    public override string Name => "clans-donation";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The base steps have to be passed on one by one, since calling Open alone would run none
        // of them. The box therefore opens after the treasury's own 1.2 seconds.
        for (var steps = base.Open(on); steps.MoveNext();) yield return steps.Current;
        const string texts = "messages.clantreasury.clandotation.";
        // The callback does nothing, as the picture needs the box and not a payment.
        on.Stage.Dialogs().ShowConfirmMessageBoxWithCurrencyInput($"{texts}caption", ECurrencyType.Talls, (_, _) => { }, $"{texts}promt");
        yield return Wait.Seconds(0.4);
    }
}
