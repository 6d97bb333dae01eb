/*
 * Lays out a price as a row of amounts, each a DialogPrice. UpdatePrice builds an amount when its
 * currency is first shown, keeps it by currency, and later changes, hides or shows that same
 * object. InitializeAsActionCost instead empties the panel and builds new amounts for mana,
 * stamina and expower, which are not kept. DialogPricePrefab must be set before either of them
 * builds anything.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A whole price, an amount for each currency in it; or what an action takes.</summary>
public sealed class PricePanel : Component
{
    private readonly Dictionary<ECurrencyType, DialogPrice> _createdDialogPrices = [];

    /// <summary>How one amount is built.</summary>
    public Func<SceneObject, DialogPrice> DialogPricePrefab { get; set; } = null!;

    public static bool NeedShowPrice(float? price) => price is not (null or 0);

    /// <summary>Shows what is not zero. What costs nothing costs "0" in silver.</summary>
    public void UpdatePrice(ICash cash)
    {
        // The single | runs every Update of the chain; with || the first amount shown would end
        // it, and later currencies would be neither shown nor hidden.
        var shown = cash is IClanCash clan ? UpdateClanPrice(clan)
            : Update(ECurrencyType.Talls, cash.Talls) | Update(ECurrencyType.Gold, cash.Gold) | Update(ECurrencyType.Artcrystal, cash.ArtCrystals)
            | Update(ECurrencyType.Warrior, cash.Warrior) | Update(ECurrencyType.Trophy, cash.Trophy) | Update(ECurrencyType.Relict, cash.Relicts);
        // Goes straight to Show, because Update would hide an amount of zero.
        if (!shown) Show(ECurrencyType.Talls, 0);
    }

    /// <param name="colour">Says that the hero has not enough of it.</param>
    public void InitializeAsActionCost(int? manaCost, int? staminaCost, int? expowerCost, Colour? colour = null)
    {
        Object.Empty();
        if (manaCost is { } mana and not 0) Add().InitializeAsManaCost(mana, colour);
        if (staminaCost is { } stamina and not 0) Add().InitializeAsStaminaCost(stamina, colour);
        if (expowerCost is { } expower and not 0) Add().InitializeAsExpowerCost(expower, colour);
    }

    private bool UpdateClanPrice(IClanCash clan)
    {
        if (clan.Crystalls != 0)
        {
            Show(ECurrencyType.Crystalls, clan.Crystalls);
            return true;
        }
        return Update(ECurrencyType.ClanCrystal, clan.ClanCrystals) | Update(ECurrencyType.ClanTalls, clan.ClanTalls);
    }

    private bool Update(ECurrencyType type, float amount)
    {
        if (NeedShowPrice(amount)) Show(type, amount);
        else if (_createdDialogPrices.TryGetValue(type, out var row)) row.Object.Active = false;
        return NeedShowPrice(amount);
    }

    private void Show(ECurrencyType type, float amount)
    {
        if (_createdDialogPrices.TryGetValue(type, out var known))
        {
            known.UpdateValue(amount);
            known.Object.Active = true;
        }
        else
        {
            (_createdDialogPrices[type] = Add()).Initialize(type, amount, addHint: true);
            // Needed only when a row is new: hidden rows are sorted as well, so one that is shown
            // again already stands in its place.
            Purse.Sort(_createdDialogPrices.Select(static one => (one.Key, one.Value.Object)));
        }
    }

    private DialogPrice Add() => Object.Build("Price", DialogPricePrefab);
}
