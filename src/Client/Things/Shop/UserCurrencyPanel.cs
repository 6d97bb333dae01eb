namespace Ostrel.Client.Things;

/// <summary>What is in the hero's purse, above a window where it can be spent. Silver and gold are always there, the rest once he has some.</summary>
public class UserCurrencyPanel : Component
{
    private const float Height = 32, LeastWarrior = 0.01f, SecondsToCount = 0.5f;

    private static readonly ECurrencyType[]
        Money = [ECurrencyType.Talls, ECurrencyType.Gold], Sold = [.. Money, ECurrencyType.Artcrystal], Won = [ECurrencyType.Relict, ECurrencyType.Warrior, ECurrencyType.Trophy];

    private readonly Dictionary<ECurrencyType, DialogPrice> _currencyPanels = [];
    private readonly Dictionary<ECurrencyType, float> _shown = [];
    private UserCash _cash = null!;

    /// <summary>All others are left out.</summary>
    public IReadOnlyCollection<ECurrencyType> Currencies { get; set; } = [.. Sold, .. Won];

    /// <summary>Silver, gold or crystals were clicked: the player wants more of them.</summary>
    public event Action<ECurrencyType>? OnBuyClick;

    public static UserCurrencyPanel Build(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (4, AlignY.Middle, false);
        on.Add<KeyGroup>().IsLast = true;
        return on.Add<UserCurrencyPanel>();
    }

    /// <summary>For a window where only silver and gold count.</summary>
    public static UserCurrencyPanel BuildMoney(SceneObject on)
    {
        var purse = Build(on);
        purse.Currencies = Money;
        purse.LeadToPayments();
        return purse;
    }

    /// <summary>Lays it open beside the title of a large window: what is sold at the left, what can only be won at the right.</summary>
    public static UserCurrencyPanel BesideTitle(WindowFrame frame)
    {
        const float height = 34, width = 280, cross = 66, besideTitle = 350;
        var (purse, won) = (frame.Object.Build("UserCurrencyPanel", Build), frame.Object.Build("Won", Build));
        purse.LeadToPayments();
        (purse.Currencies, won.Currencies, won.Object.Get<Row>()!.AlignX) = (Sold, Won, AlignX.Right);
        purse.Rect().UpperLeft(frame.Object.Skin().Wide - 2, 13, width, height);
        won.Rect().UpperRight(cross, 13, width, height);
        frame.Title.Rect().AlongTop(44, top: 8, left: besideTitle, right: besideTitle);
        return purse;
    }

    protected override void OnStarted()
    {
        _cash = this.Resolve<IUserData>().Cash;
        _cash.UserCashChangedEvent += OnUserCashChanged;
        OnUserCashChanged(_cash);
    }

    protected override void OnDestroyed()
    {
        if (_cash is not null) _cash.UserCashChangedEvent -= OnUserCashChanged;
    }

    protected void OnUserCashChanged(ICash cash)
    {
        Show(ECurrencyType.Talls, cash.Talls, canCreate: true, addHint: false);
        Show(ECurrencyType.Gold, cash.Gold, canCreate: true, addHint: false);
        Show(ECurrencyType.Artcrystal, cash.ArtCrystals, cash.ArtCrystals > 0, addHint: false);
        Show(ECurrencyType.Relict, cash.Relicts, cash.Relicts > 0, addHint: true);
        Show(ECurrencyType.Warrior, cash.Warrior, cash.Warrior >= LeastWarrior, addHint: true);
        Show(ECurrencyType.Trophy, cash.Trophy, cash.Trophy > 0, addHint: true);
    }

    private void Show(ECurrencyType type, float amount, bool canCreate, bool addHint)
    {
        if (!Currencies.Contains(type)) return;
        if (_currencyPanels.TryGetValue(type, out var known)) Count(known, _shown[type], amount);
        else if (canCreate)
        {
            (_currencyPanels[type] = Add(type)).Initialize(type, amount, addHint);
            Purse.Sort(_currencyPanels.Select(static one => (one.Key, one.Value.Object.Parent!)));
        }
        else return;
        _shown[type] = amount;
    }

    /// <summary>Money that comes or goes is seen to do so.</summary>
    private static void Count(DialogPrice price, float from, float to)
    {
        if (from != to) price.Object.Count(from, to, SecondsToCount, value => price.UpdateValue(value == to ? to : MathF.Round(value)));
    }

    /// <summary>What can be bought for money stands on a button.</summary>
    private DialogPrice Add(ECurrencyType type)
    {
        var plate = Object.Surface("plate", $"{type}");
        plate.Add<LayoutItem>().PreferredHeight = Height;
        var row = plate.Add<Row>();
        row.Padding = new(6, 0, 8, 0);
        if (type is ECurrencyType.Talls or ECurrencyType.Gold or ECurrencyType.Artcrystal)
        {
            plate.Add<Button>().Clicked += () => OnBuyClick?.Invoke(type);
            plate.Add<ButtonClickSound>();
        }
        return plate.Build("Amount", static one => one.Amount<TopPanelDialogPrice>(one.Skin().Strong.At(15)));
    }
}
