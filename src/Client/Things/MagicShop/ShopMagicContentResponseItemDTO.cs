/*
 * Wraps the server's message for a spell so that the grid can treat it like other tab items;
 * values are read through from the message, not copied.
 */
namespace Ostrel.Client.Things;

/// <summary>A spell that is taught.</summary>
public sealed class ShopMagicContentResponseItemDTO(ShopMagicContentResponseItem message) : AbstractTabContentItem
{
    public int SpellId => message.SpellId;
    public int ManaCost => message.ManaCost;
    public UserCashMessage? Price => message.Price;
    public int Rarity => message.Rarity;
    public int Phase => message.Phase;
    public int Side => message.Side;
    public ActionEffectDescriptionMessage? ActionEffect => message.ActionEffect;
    public int? RequiredClass => message.RequiredClass;
    public int? RequiredMinClassLevel => message.RequiredMinClassLevel;
    /// <summary>
    /// The base class demands a setter, but a value written here is dropped: the server's mask
    /// stays.
    /// </summary>
    public override int CanUse { get => message.CanUse; set { } }

    /// <summary>Always 1: a spell is learned once.</summary>
    public override int Quantity { get => 1; set { } }
}
