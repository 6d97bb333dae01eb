/*
 * Lays out the window with its tabs, four cards and a footer, and switches between a waiting view
 * and the offers. It fetches nothing itself: a chosen tab and a pressed card go out as events, and
 * the owner answers with UpdateView. Null offers bring up the loading indicator, anything else
 * fills the cards and takes it away. The indicator also steers the routine that watches for an
 * error of the store, which ends once it is gone.
 */
namespace Ostrel.Client.Things;

/// <summary>Where money is made of money: gold, crystals, silver and days of premium, four offers of each. Filled from the tab to begin with.</summary>
public sealed class PaymentsDialog : BaseModalDialogWithCloseButton<EPaymentDialogType>
{
    /// <summary>
    /// The number of cards that are built; offers beyond the fourth are not shown.
    /// </summary>
    private const int Offers = 4;
    private const float Rail = 82, Between = 12, Footer = 48;

    private readonly List<PaymentDialogButton> _buttons = [];
    /// <summary>
    /// Not null just while offers are waited for; WaitForError reads it as that sign.
    /// </summary>
    private SceneObject? _loadingIndicator;
    private Routine? _waitForError;
    private Label _about = null!;

    public TabPanel TabsPanel { get; private set; } = null!;
    public SceneObject DialogContent { get; private set; } = null!;

    public event Action<TabView>? OnTabSelected;
    public event Action<EPaymentDialogType, int>? OnPaymentButtonClickEvent;

    public EPaymentDialogType SelectedDialogType
    {
        // Gives the value 0 as long as no tab is selected.
        get => (EPaymentDialogType)(TabsPanel.SelectedItem?.Id ?? 0);
        set => TabsPanel.SelectedItemIndex = GetTabIndexByDialogType(value);
    }

    public static PaymentsDialog Build(SceneObject on)
    {
        var (dialog, skin) = (on.Add<PaymentsDialog>(), on.Skin());
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("");
        // Four cards of 206 with three gaps of 12 take 860 in width, to which the rail and the
        // margins of the skin are added. The height is 94 + 326 + 48 + 22 = 490.
        window.Object.Rect().Middle(2 * skin.Wide + Rail + skin.Space + Offers * PaymentDialogButton.Width + (Offers - 1) * Between, 94 + PaymentDialogButton.Height + Footer + 22);
        dialog.CloseButton = window.Close;
        var tabs = window.Inside.Add("TabsPanel").Add<Column>();
        tabs.Spacing = skin.Gap + 2;
        tabs.Rect().UpperLeft(0, 14, Rail, PaymentDialogButton.Height);
        dialog.TabsPanel = tabs.Object.Add<TabPanel>();
        dialog.TabsPanel.TabPrefab = TabButton.BuildUpright;
        dialog.TabsPanel.SetTabNameText(window.Title);
        dialog.DialogContent = window.Inside.Add("DialogContent");
        dialog.DialogContent.Rect().Fill(new Edges(Rail + skin.Space, 14, 0, Footer));
        dialog.AddOffers(dialog.DialogContent);
        dialog.AddFooter(window.Inside.Add("Footer"), skin);
        return dialog;
    }

    /// <param name="buttons">Null while the server has not told them.</param>
    public void UpdateView(EPaymentDialogType dialogType, IReadOnlyList<PaymentDialogButtonMessage>? buttons)
    {
        // First throws for a kind that has no tab, so each kind shown here must be in
        // PaymentKinds.Tabs.
        _about.Text = this.Text($"gui.payment_dialog.about.{PaymentKinds.Tabs.First(tab => tab.Type == dialogType).Key}");
        if (buttons is null)
        {
            WaitView();
            return;
        }
        for (var i = 0; i < Offers; i++)
        {
            if (i < buttons.Count) _buttons[i].Init(dialogType, buttons[i]);
            else _buttons[i].Clear();
            // Moves every place by half of what is missing. With two offers the shift is one place
            // of 218, so they stand at 218 and 436; with three it is half a place, so they start
            // at 109.
            PutInPlace(i, of: Math.Min(Offers, buttons.Count));
        }
        DestroyLoadingIndicator();
        // Has to follow the loop, since it reads IsOffered, which Init and Clear have just set.
        SetButtonVisability(true);
    }

    public void WaitView()
    {
        const float size = 76;
        SetButtonVisability(false);
        // Waiting twice in a row keeps the one indicator instead of laying a second over it.
        _loadingIndicator ??= DialogContent.LoadingIndicator(size).Object;
    }

    /// <summary>As long as gold is waited for, asks every second whether something has gone wrong.</summary>
    public void TellWhenItFails(Func<string?> error)
    {
        // One routine is enough: while it runs, a further call changes nothing, and the function
        // given first stays in use.
        if (_waitForError is not { IsRunning: true }) _waitForError = Run(WaitForError(error));
    }

    public void SetButtonVisability(bool visible)
    {
        foreach (var button in _buttons) button.Object.Active = visible && button.IsOffered;
    }

    public void DestroyLoadingIndicator()
    {
        _loadingIndicator?.Destroy();
        // Besides allowing a new indicator later, the null ends WaitForError at its next look.
        _loadingIndicator = null;
    }

    /// <summary>
    /// Gives -1 for a kind without a tab.
    /// </summary>
    public static int GetTabIndexByDialogType(EPaymentDialogType type) => PaymentKinds.Tabs.ToList().FindIndex(tab => tab.Type == type);

    protected override bool IsAutoCloseDialog() => false;

    protected override void InitializeDialog(EPaymentDialogType dialogParams)
    {
        var atlases = this.Resolve<AtlasUtils>();
        // Subscribed before the tabs are set, so that the first selection is reported too and
        // brings the first offers.
        TabsPanel.OnTabSelected += tab => OnTabSelected.Tell(tab);
        TabsPanel.SetTabs([.. PaymentKinds.Tabs.Select(tab => new TabView((int)tab.Type, $"gui.payment_dialog.tabs.{tab.Key}", atlases.GetPaymentDialogTabImage(tab.Type)))],
            0, GetTabIndexByDialogType(dialogParams));
    }

    private IEnumerator<Wait> WaitForError(Func<string?> error)
    {
        // An error that comes while another tab is open is held back until the player returns to
        // gold, or dropped if the indicator has gone by then.
        while (error() is null || SelectedDialogType != EPaymentDialogType.DIALOG_TYPE_GOLD)
        {
            yield return Wait.Seconds(1);
            // The offers have arrived in the meantime, so there is nothing left to watch.
            if (_loadingIndicator is null) yield break;
        }
        DestroyLoadingIndicator();
        // The loop ends only when error() has given a text, and nothing is awaited in between, so
        // it is read again here without a check for null.
        Stage.Dialogs().ShowErrorMessageBox(error()!);
    }

    private void AddOffers(SceneObject on)
    {
        for (var i = 0; i < Offers; i++)
        {
            var button = on.Build($"PaymentDialogButton{i + 1}", PaymentDialogButton.Build);
            // Passed on through the dialog's own event, so listeners needn't know the single
            // cards.
            button.OnPaymentButtonClickEvent += (type, id) => OnPaymentButtonClickEvent?.Invoke(type, id);
            _buttons.Add(button);
            PutInPlace(i, of: Offers);
        }
    }

    /// <summary>Fewer offers stand in the middle.</summary>
    private void PutInPlace(int i, int of) => _buttons[i].Rect().UpperLeft(
        (i + (Offers - of) / 2f) * (PaymentDialogButton.Width + Between), 0, PaymentDialogButton.Width, PaymentDialogButton.Height);

    /// <summary>What the money is good for, and what is in the purse.</summary>
    private void AddFooter(SceneObject on, Skin skin)
    {
        on.Rect().AlongBottom(Footer - 12);
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY) = (skin.Space, AlignY.Middle);
        _about = on.Write("", skin.Body.In(skin.Soft), name: "About");
        // Takes the width that the purse leaves over, which pushes the purse to the end of the
        // row.
        _about.Object.Add<LayoutItem>().ShareOfWidth = 1;
        // A click in the purse changes the tab of this dialog instead of opening another. A
        // currency that isn't sold leaves the tab as it is.
        on.Build("Purse", UserCurrencyPanel.Build).OnBuyClick += currency => SelectedDialogType = currency.SoldIn() ?? SelectedDialogType;
    }
}
