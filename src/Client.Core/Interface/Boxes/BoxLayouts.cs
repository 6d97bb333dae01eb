/*
 * Builds the tree of scene objects for each kind of message box and hands its parts to the box's
 * properties, which InitializeDialog later fills with texts and pictures. Register gives the
 * builders to the prefab holder. A builder adds its box component first, because Box and Frame
 * write window, title and buttons into it, and then puts its own content into the column they
 * return. The price boxes go on through FillWithPrice, which relies on FillWithPicture having set
 * ContentText.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Builds the message boxes. They are as high as their text needs.</summary>
public static class BoxLayouts
{
    /// <summary>
    /// Widths are only a start: InitializeDialog multiplies them by 1.6 for a message over 200
    /// characters, so 386 becomes 617.6 and 500 becomes 800.
    /// </summary>
    private const float Width = 386, PictureWidth = 100, PictureHeight = 125, PriceWidth = 500;

    internal static void Register(VisualPrefabsHolder prefabs)
    {
        prefabs.Add(Message);
        prefabs.Add(WithHeader);
        prefabs.Add(static on => Confirm(on));
        prefabs.Add(WithDropDown);
        prefabs.Add(WithCurrencyInput);
        prefabs.Add(KnownPrice);
        prefabs.Add(AskedPrice);
    }

    private static MessageBox Message(SceneObject on)
    {
        var box = on.Add<MessageBox>();
        FillWithPicture(box, on.Box(box));
        return box;
    }

    private static MessageBoxWithHeader WithHeader(SceneObject on)
    {
        var box = on.Add<MessageBoxWithHeader>();
        // Calls Frame instead of Box because the picture on top belongs to the window, not to the
        // content column.
        var (window, inside) = on.Frame(box, Width);
        box.CaptionImage = window.Crown(null, name: "CaptionImage");
        box.ContentText = inside.Say(name: "ContentText");
        box.FinalizeText = inside.Say(AlignX.Middle, "FinalizeText");
        return box;
    }

    private static ConfirmMessageBox Confirm(SceneObject on)
    {
        var box = on.Add<ConfirmMessageBox>();
        FillWithPicture(box, on.Box(box));
        return box;
    }

    private static ConfirmMessageBoxWithDropDown WithDropDown(SceneObject on)
    {
        var box = on.Add<ConfirmMessageBoxWithDropDown>();
        var inside = on.Box(box);
        // MessageImage stays null here, so InitializeDialog skips its picture part and an icon
        // would not be shown.
        box.ContentText = inside.Say(name: "ContentText");
        box.DropDown = inside.DropDown();
        box.DropDown.Object.Add<LayoutItem>().PreferredHeight = on.Skin().FieldHeight;
        return box;
    }

    private static ConfirmMessageBoxWithCurrencyInput WithCurrencyInput(SceneObject on)
    {
        const float icon = 22, left = 13;
        var box = on.Add<ConfirmMessageBoxWithCurrencyInput>();
        var inside = on.Box(box);
        box.ContentText = inside.Say(name: "ContentText");
        box.InputField = inside.Field();
        box.InputField.Object.Add<LayoutItem>().PreferredHeight = on.Skin().FieldHeight;
        // Moves the typed text clear of the icon: it begins at 13 + 22 = 35 plus the skin's gap.
        box.InputField.Page.Rect().Fill(new Edges(left + icon + on.Skin().Gap, 0, left, 0));
        box.CurrencyIconImage = box.InputField.Object.Show(null, "CurrencyIcon");
        box.CurrencyIconImage.KeepsShape = true;
        box.CurrencyIconImage.Rect().At(new(0, 0.5f), new(left, 0), icon, icon);
        return box;
    }

    private static PriceConfirmMessageBox KnownPrice(SceneObject on)
    {
        var box = on.Add<PriceConfirmMessageBox>();
        FillWithPrice(box, on.Box(box, PriceWidth));
        return box;
    }

    private static PriceConfirmMessageBoxRefreshByNetwork AskedPrice(SceneObject on)
    {
        const float indicator = 76;
        var box = on.Add<PriceConfirmMessageBoxRefreshByNetwork>();
        var inside = on.Box(box, PriceWidth);
        FillWithPrice(box, inside);
        // The indicator goes into the text column, the parent of ContentText, which is hidden
        // until the price arrives. UpdateByPriceMessage then destroys the indicator and shows the
        // text.
        box.LoadingIndicator = box.ContentText!.Object.Parent!.LoadingIndicator(indicator).Object;
        // Left out of the layout, so that it doesn't push the column's other content aside.
        box.LoadingIndicator.Need<LayoutItem>().LeftOut = true;
        return box;
    }

    /// <summary>The frame of a box with its buttons. Returns the column between title and buttons.</summary>
    public static SceneObject Box<TParams>(this SceneObject on, BaseMessageBox<TParams> box, float width = Width)
        where TParams : MessageBoxShowDialogParams => on.Frame(box, width).Content;

    /// <summary>
    /// Sets DialogWindow, CaptionText and the buttons, which InitializeDialog uses without a null
    /// check. WithHeader also needs the window; the other builders take just the content through
    /// Box.
    /// </summary>
    private static (WindowFrame Window, SceneObject Content) Frame<TParams>(this SceneObject on, BaseMessageBox<TParams> box, float width)
        where TParams : MessageBoxShowDialogParams
    {
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("", hasCross: false).Grow();
        // The width is fixed here, while the height of 0 is left to grow with the content.
        frame.Object.Rect().Middle(width, 0);
        (box.DialogWindow, box.CaptionText) = (frame.Object, frame.Title);
        var content = frame.Inside.Add("Content");
        content.Add<Column>().Spacing = 12;
        content.Add<LayoutItem>().ShareOfHeight = 1;
        var buttons = frame.Inside.Answers();
        // Only confirm boxes get a cancel button. It is added before OK, so it comes first in the
        // row.
        if (box is BaseConfirmMessageBox<TParams> confirm) confirm.MbCancelButton = buttons.Answer("dialog.button.cancel", Role.Secondary, "MbCancelButton");
        box.MbOkButton = buttons.Answer("dialog.button.ok", Role.Primary, "MbOkButton");
        return (frame, content);
    }

    private static Label Say(this SceneObject on, AlignX align = AlignX.Left, string name = "Text") => on.WriteLong("", on.Skin().Body.At(16), align, name);

    /// <summary>A picture on the left, and the text beside it. Returns the column of the text.</summary>
    private static SceneObject FillWithPicture<TParams>(BaseMessageBox<TParams> box, SceneObject inside, float scale = 1) where TParams : MessageBoxShowDialogParams
    {
        var row = inside.Add("Message").Add<Row>();
        row.Spacing = 18;
        row.Object.Add<LayoutItem>().ShareOfHeight = 1;
        var picture = row.Object.Show(null, "MessageImage");
        (picture.KeepsShape, box.MessageImage) = (true, picture);
        // Minimum and preferred width are equal, so a long text can't squeeze the picture.
        // InitializeDialog derives the maximum height from PreferredWidth: at 100, an icon of 200
        // by 100 gets 100 * 100 / 200 = 50.
        var size = picture.Object.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.PreferredHeight) = (PictureWidth * scale, PictureWidth * scale, PictureHeight * scale);
        var column = row.Object.Add("Texts");
        column.Add<Column>().Spacing = inside.Skin().Space;
        column.Add<LayoutItem>().ShareOfWidth = 1;
        box.ContentText = column.Say(name: "ContentText");
        return column;
    }

    private static void FillWithPrice<TParams>(BasePriceConfirmMessageBox<TParams> box, SceneObject inside) where TParams : MessageBoxShowDialogParams
    {
        // Makes the picture 118 wide and 147.5 high.
        const float largerPicture = 1.18f;
        var column = FillWithPicture(box, inside, largerPicture);
        // The text takes the spare height, which keeps the price row at the bottom of the column.
        box.ContentText!.Object.Add<LayoutItem>().ShareOfHeight = 1;
        box.AddPrice(column);
        // Hidden until UpdatePrice shows it: during InitializeDialog for a known price, after the
        // server's answer for an asked one.
        box.PriceRow.Active = false;
    }

    /// <summary>The line that names the price, and below it what that leaves in the purse.</summary>
    public static void AddPrice<TParams>(this BasePriceConfirmMessageBox<TParams> box, SceneObject on) where TParams : MessageBoxShowDialogParams
    {
        // Sets PriceRow, PriceCaptionText, PricePanel and PurseText, and leaves the row visible;
        // FillWithPrice hides it afterwards.
        const float height = 58;
        var skin = on.Skin();
        box.PriceRow = on.Surface("well", "Price");
        box.PriceRow.Add<LayoutItem>().PreferredHeight = height;
        var row = box.PriceRow.Add<Row>();
        (row.Padding, row.Spacing) = (new(12, 0), skin.Gap);
        box.PriceCaptionText = box.PriceRow.Write("", skin.Body.In(skin.Muted), name: "PriceCaptionText");
        (box.PricePanel, box.PurseText) = box.PriceRow.PriceWithPurse();
    }

    /// <summary>At the right end of a row: a price, and below it room for what that leaves in the purse.</summary>
    public static (PricePanel Price, Label Purse) PriceWithPurse(this SceneObject on)
    {
        var amounts = on.Add("Amounts").Add<Column>();
        amounts.AlignY = AlignY.Middle;
        // Taking the remaining width moves the amounts to the right end, behind whatever the row
        // already holds.
        amounts.Object.Add<LayoutItem>().ShareOfWidth = 1;
        // Tuple parts are evaluated from left to right, so the price is added first and stands
        // above the purse line.
        return (amounts.Object.Price(), amounts.Object.Write("", on.Skin().Small, AlignX.Right, "PurseText"));
    }
}
