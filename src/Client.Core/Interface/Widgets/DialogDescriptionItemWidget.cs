/*
 * Shows one gain or loss as an icon with a counter, a hint and a click action. Initialize picks
 * the picture and the form of the counter by the item type, then sets the frame and the click
 * handler for whatever type it was. A click goes through InteractiveIconClickHandle, which opens a
 * dialog for things only and passes it on through OnHintDialogCreated.
 */
using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Something that was won or lost: a thing, an effect, or so much karma, rating or practice.</summary>
public class DialogDescriptionItemWidget : Component, IWidget<DialogDescriptionItemMessage>
{
    private const int ClanRatingHint = 100, KarmaHint = 101;

    public InteractiveIcon InteractiveIcon { get; set; } = null!;
    public int Id { get; private set; }

    /// <summary>The hint of a thing was opened from here.</summary>
    public event Action<IDialog>? OnHintDialogCreated;

    public virtual int GetInteractiveIconId(DialogDescriptionItemMessage message) => message.Id;
    /// <summary>
    /// Same number as the icon's here. Subclasses can separate the two; this one becomes Id and is
    /// what a click looks up.
    /// </summary>
    public virtual int GetWidgetId(DialogDescriptionItemMessage message) => message.Id;

    public virtual void Initialize(DialogDescriptionItemMessage message)
    {
        var (type, atlases) = ((EDialogDescriptionItemType)message.ItemType, this.Resolve<AtlasUtils>());
        (Id, InteractiveIcon.Id) = (GetWidgetId(message), GetInteractiveIconId(message));
        // A type without a case leaves picture and counter as they were, but still gets the frame
        // colour and click handler below.
        switch (type)
        {
            case EDialogDescriptionItemType.ITEM_TYPE_CLAN_RATING:
                PrepareSimpleIcon(atlases.GetClanRatingIcon(), message.Value, EHintType.COMMON, ClanRatingHint);
                break;
            case EDialogDescriptionItemType.ITEM_TYPE_KARMA:
                PrepareSimpleIcon(atlases.GetKarmaIcon(), message.Value, EHintType.COMMON, KarmaHint);
                break;
            case EDialogDescriptionItemType.ITEM_TYPE_PROFESSION:
                PrepareSimpleIcon(atlases.GetProfessionIcon(message.Id), message.Value, EHintType.PROFESSIONS, message.Id);
                break;
            case EDialogDescriptionItemType.ITEM_TYPE_THING:
                InteractiveIcon.LoadThingImage(message.Image ?? "");
                // The cast drops any fraction, as things are counted in whole pieces.
                InteractiveIcon.SetCounter((int)message.Value, forceShow: true);
                InteractiveIcon.Object.ExplainThing(message.Id);
                break;
            case EDialogDescriptionItemType.ITEM_TYPE_ENCHANTMENT:
                InteractiveIcon.SetIcon(atlases.GetStateSprite(EStateType.GlobalEnchantment, message.Id));
                // For an enchantment Frame chooses a highlighting sprite, with 0 standing in for
                // null. For the other types it is a rarity that colours the frame.
                InteractiveIcon.SetFrameImage(atlases.GetStateHighlightingSprite((EHighlightingType)(message.Frame ?? 0)));
                InteractiveIcon.SetCounter(0);
                break;
        }
        // Without a Frame the colour isn't touched, so a widget that is filled again keeps the
        // earlier one.
        if (type != EDialogDescriptionItemType.ITEM_TYPE_ENCHANTMENT && message.Frame is { } rarity) InteractiveIcon.SetFrameColor(rarity);
        // Assigned, not added, so filling again replaces the handler. The type is fixed at this
        // moment, while Id is read at the click.
        InteractiveIcon.ButtonClickEvent = id => InteractiveIconClickHandle(type, Id, id);
    }

    /// <summary>Things have hints of their own; all else explains itself.</summary>
    protected virtual void InteractiveIconClickHandle(EDialogDescriptionItemType itemType, int widgetId, int interactiveIconId)
    {
        if (itemType == EDialogDescriptionItemType.ITEM_TYPE_THING)
            this.Resolve<IThingHintController>().ShowThingHint(widgetId, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null,
                dialog => OnHintDialogCreated?.Invoke(dialog), ECanvasType.ModalWindow);
    }

    private void PrepareSimpleIcon(Sprite? icon, double value, EHintType hintType, int hintId)
    {
        InteractiveIcon.SetIcon(icon);
        // The sign is always written: 2.5 gives +2.50, -1.5 gives -1.50, and 0 gives +0.00. The
        // invariant culture keeps the point in every language.
        InteractiveIcon.SetCounterAsText(value.ToString("+0.00;-0.00", CultureInfo.InvariantCulture));
        HintManager.InitHint(InteractiveIcon.Object, hintType, hintId);
    }
}

public sealed class DialogDescriptionItemWidgetManager : WidgetManager<DialogDescriptionItemWidget, DialogDescriptionItemMessage>;
