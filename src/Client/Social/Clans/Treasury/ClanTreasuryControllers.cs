/*
 * Runs the window of the clan's vault, and the choice of the player's own things or crystals to
 * put into it. ClanTreasuryListThingsController asks for the clan, its members and its posts when
 * it builds the window. The answers come separately, so they are kept in fields, and ShowClan
 * draws the banner from what is known so far. The two controllers for putting things in leave the
 * work to OwnThingsController and give it only their context, purpose and page.
 */
using Ostrel.Client.Things;

namespace Ostrel.Client.Social;

/// <summary>The vault of the player's clan: its purse, and its things, which those with the keys sell, give out and have restored.</summary>
public sealed class ClanTreasuryListThingsController : TradeController
{
    private const string Donation = "messages.clantreasury.clandotation.";

    private readonly List<ClanPost> _posts = [];
    private ClanTreasuryPutCrystallsController? _crystals;
    private ClanMessage? _clan;
    private List<ClanMember> _members = [];

    /// <summary>
    /// Narrows the base property to this window's type. It is null when there is no window or one
    /// of another type, so the handlers have to allow for that.
    /// </summary>
    private new ClanTreasuryPanelContentWindow? Window => base.Window as ClanTreasuryPanelContentWindow;

    protected override void OnStarted()
    {
        On<ClanCashMessage>(CLAN_TREASURY_INFO_RESPONSE, cash =>
            Window.OrNull()?.CurrencyPanel.SetCash(new ClanCash(ClanTalls: cash.ClanTalls, ClanCrystals: cash.ClanCrystals)));
        On<ClanListResponseMessage>(CLAN_LIST_RESPONCE, list =>
        {
            // Until AskWhose has found the clan there is no Id to look for. Later, a list without
            // that clan leaves the known one in place.
            if (_clan is null) return;
            _clan = list.Clans.Find(clan => clan.Id == _clan.Id) ?? _clan; // with another emblem, perhaps
            ShowClan();
        });
        On<ClanPostsResponseMessage>(CLAN_POSTS_RESPONCE, message =>
        {
            // Cleared first, or a second answer would list the posts twice.
            _posts.Clear();
            _posts.AddRange(message.Posts);
            ShowClan();
        });
    }

    protected override string? Place => Stage.Text("bottompanel.treasury.list");
    protected override IPanelContentResolver<object?> BuildPage() => new ClanTreasuryListThingsContentResolver(Stage);

    protected override BasePanelContentWindow BuildWindow()
    {
        var window = Stage.Prefabs().Make<ClanTreasuryPanelContentWindow>();
        window.CurrencyPanel.DonateClickEvent += Donate;
        window.CurrencyPanel.PutCrystallsClickEvent += PutCrystals;
        AskWhose();
        return window;
    }

    private void PutCrystals()
    {
        // Made at the first click and used again after that. AtEnd stands in the same branch, so
        // OnDestroy is registered once and not at each click.
        if (_crystals is null)
        {
            _crystals = Stage.Resolve<ClanTreasuryPutCrystallsController>();
            AtEnd(_crystals.OnDestroy);
        }
        _crystals.Open();
    }

    private void Donate() => Stage.Dialogs().ShowConfirmMessageBoxWithCurrencyInput($"{Donation}caption", ECurrencyType.Talls, (answer, amount) =>
    {
        // Any answer but OK sends nothing. Success shows nothing from here: in this controller the
        // purse is set only by the handler for CLAN_TREASURY_INFO_RESPONSE.
        if (answer == EMessageBoxResult.MB_OK) Ask(new ClanDonateRequest(amount), result =>
        {
            if (!result.Success) Stage.ShowErrorNotification(result.Message);
        }, disableTwiceSendValue: 1);
    }, $"{Donation}promt");

    /// <summary>The banner and the names of those with the keys come from what is known of the clan.</summary>
    private void AskWhose()
    {
        // Sent without a callback; the posts are taken in by the handler for CLAN_POSTS_RESPONCE.
        Send(new ClanPostsRequest());
        // The requests are nested because the answer with the members carries the ClanId by which
        // the clan is then found in the list.
        Ask(new ClanMembersRequest(clanId: 0), members => Ask(new ClanListRequest(), list =>
        {
            (_clan, _members) = (list.Clans.Find(clan => clan.Id == members.ClanId), members.Members);
            ShowClan();
        }));
    }

    private void ShowClan()
    {
        // Nothing can be drawn without the clan. The posts may still be empty here, but their
        // handler calls this method again when they come.
        if (_clan is not null) Window.OrNull()?.ShowClan(new(_clan, _posts, _members));
    }
}

/// <summary>Chooses a thing of the hero's own and gives it to his clan.</summary>
public sealed class ClanTreasuryPutThingController : OwnThingsController
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_THINGS_IN_CLAN_TREASURY;
    protected override string Purpose => "things.actions.clantreasuryput";
    protected override IPanelContentResolver<object?> BuildPage(HintResolverContext context) => new ClanTreasuryPutThingContentResolver(Stage, context);
}

/// <summary>The same with crystals, which become the clan's money.</summary>
public sealed class ClanTreasuryPutCrystallsController : OwnThingsController
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_CRISTALLS_IN_CLAN_TREASURY;
    protected override string Purpose => "things.actions.clantreasuryput_crystalls";
    protected override IPanelContentResolver<object?> BuildPage(HintResolverContext context) => new ClanTreasuryPutCrystallsContentResolver(Stage, context);
}
