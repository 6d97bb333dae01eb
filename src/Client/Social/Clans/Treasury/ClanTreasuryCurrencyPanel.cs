namespace Ostrel.Client.Social;

/// <summary>The common purse: what lies in it, and a button to put more into it.</summary>
public sealed class ClanTreasuryCurrencyPanel : Component
{
    private const float CardHeight = 124, IconSize = 52, SecondsToCount = 0.6f;

    private readonly Dictionary<ECurrencyType, (Label Text, float Shown)> _amounts = [];

    /// <summary>Raised when the player wants to give silver.</summary>
    public event Action? DonateClickEvent;

    /// <summary>Raised when the player wants to choose crystals from his bag.</summary>
    public event Action? PutCrystallsClickEvent;

    public static ClanTreasuryCurrencyPanel Build(SceneObject on)
    {
        var panel = on.Add<ClanTreasuryCurrencyPanel>();
        on.Add<Column>().Spacing = on.Skin().Gap;
        panel.Add(ECurrencyType.ClanTalls, () => panel.DonateClickEvent?.Invoke());
        panel.Add(ECurrencyType.ClanCrystal, () => panel.PutCrystallsClickEvent?.Invoke());
        return panel;
    }

    /// <summary>Sets both amounts. The numbers count up or down to them.</summary>
    public void SetCash(IClanCash cash)
    {
        Count(ECurrencyType.ClanTalls, cash.ClanTalls);
        Count(ECurrencyType.ClanCrystal, cash.ClanCrystals);
    }

    private void Add(ECurrencyType currency, Action give)
    {
        var skin = this.Skin();
        var card = Object.Surface("well", $"{currency}");
        card.Add<LayoutItem>().PreferredHeight = CardHeight;
        var icon = card.Show(this.Resolve<AtlasUtils>().GetCurrency(currency), "Icon");
        icon.KeepsShape = true;
        icon.Rect().UpperLeft(12, 10, IconSize, IconSize);
        var amount = card.Write("…", skin.Strong.At(24), name: "Amount");
        amount.Rect().AlongTop(30, 9, IconSize + 24, 10);
        card.Write(this.Text($"dialogs.currency_{(int)currency}"), skin.Small, name: "Name").Rect().AlongTop(18, 40, IconSize + 24, 10);
        var button = card.Button(this.Text("clans.treasury.give"), icon: skin.Icon("plus"), name: "GiveButton");
        button.Rect().AlongBottom(skin.ButtonHeight - 4, 8, 8, 8);
        button.Clicked += give;
        _amounts[currency] = (amount, 0);
    }

    private void Count(ECurrencyType currency, float amount)
    {
        var (text, shown) = _amounts[currency];
        _amounts[currency] = (text, amount);
        text.Object.Count(shown, amount, SecondsToCount, value => text.Text = ResourceStrings.FloatToString(value == amount ? value : MathF.Round(value)));
    }
}
