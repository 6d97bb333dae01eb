using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What the boxes look like. They are as high as their text needs.</summary>
public static class BoxLayouts
{
    private const float Width = 386, Height = 296, PictureWidth = 100, PictureHeight = 125, PriceWidth = 500, PriceHeight = 312;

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
        var inside = on.Box(box);
        box.CaptionImage = inside.Show(null, "CaptionImage");
        box.CaptionImage.KeepsShape = true;
        box.CaptionImage.Object.Add<LayoutItem>().PreferredHeight = PictureHeight;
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
        box.InputField.Page.Rect().Fill(new Edges(left + icon + on.Skin().Gap, 0, left, 0));
        box.CurrencyIconImage = box.InputField.Object.Show(null, "CurrencyIcon");
        box.CurrencyIconImage.KeepsShape = true;
        box.CurrencyIconImage.Rect().At(new(0, 0.5f), new(left, 0), icon, icon);
        return box;
    }

    private static PriceConfirmMessageBox KnownPrice(SceneObject on)
    {
        var box = on.Add<PriceConfirmMessageBox>();
        FillWithPrice(box, on.Box(box, PriceWidth, PriceHeight));
        return box;
    }

    private static PriceConfirmMessageBoxRefreshByNetwork AskedPrice(SceneObject on)
    {
        const float indicator = 76;
        var box = on.Add<PriceConfirmMessageBoxRefreshByNetwork>();
        var inside = on.Box(box, PriceWidth, PriceHeight);
        FillWithPrice(box, inside);
        box.LoadingIndicator = box.ContentText!.Object.Parent!.LoadingIndicator(indicator).Object;
        box.LoadingIndicator.Need<LayoutItem>().LeftOut = true;
        return box;
    }

    /// <summary>The frame of a box with its keys. Gives the column for what stands between title and keys.</summary>
    public static SceneObject Box<TParams>(this SceneObject on, BaseMessageBox<TParams> box, float width = Width, float height = Height) where TParams : MessageBoxShowDialogParams
    {
        var skin = on.Skin();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("", hasCross: false).Grow(height);
        frame.Object.Rect().Middle(width, height);
        (box.DialogWindow, box.CaptionText) = (frame.Object, frame.Title);
        var content = frame.Inside.Add("Content");
        content.Add<Column>().Spacing = 12;
        content.Add<LayoutItem>().ShareOfHeight = 1;
        var keys = frame.Inside.Add("Buttons");
        keys.Add<LayoutItem>().PreferredHeight = 52;
        var row = keys.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (12, true);
        if (box is BaseConfirmMessageBox<TParams> confirm) confirm.MbCancelButton = keys.Answer("dialog.button.cancel", Role.Secondary, "MbCancelButton");
        box.MbOkButton = keys.Answer("dialog.button.ok", Role.Primary, "MbOkButton");
        return content;
    }

    private static Button Answer(this SceneObject keys, string text, Role role, string name)
    {
        var key = keys.Key(keys.Stage.Text(text), role, letters: keys.Skin().Letters("big-button"), name: name);
        key.Object.Add<LayoutItem>().PreferredWidth = 0;
        return key;
    }

    private static Label Say(this SceneObject on, AlignX align = AlignX.Left, string name = "Text") => on.WriteLong("", on.Skin().Body.At(16), align, name);

    /// <summary>A picture on the left, and the text beside it. Gives the column of the text.</summary>
    private static SceneObject FillWithPicture<TParams>(BaseMessageBox<TParams> box, SceneObject inside, float scale = 1) where TParams : MessageBoxShowDialogParams
    {
        var row = inside.Add("Message").Add<Row>();
        row.Spacing = 18;
        row.Object.Add<LayoutItem>().ShareOfHeight = 1;
        var picture = row.Object.Show(null, "MessageImage");
        (picture.KeepsShape, box.MessageImage) = (true, picture);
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
        const float largerPicture = 1.18f, height = 58;
        var skin = inside.Skin();
        var column = FillWithPicture(box, inside, largerPicture);
        box.ContentText!.Object.Add<LayoutItem>().ShareOfHeight = 1;
        box.PriceRow = column.Surface("well", "Price");
        box.PriceRow.Add<LayoutItem>().PreferredHeight = height;
        var row = box.PriceRow.Add<Row>();
        (row.Padding, row.Spacing) = (new(12, 0), skin.Gap);
        box.PriceCaptionText = box.PriceRow.Write("", skin.Body.In(skin.Muted), name: "PriceCaptionText");
        box.PricePanel = box.PriceRow.Price();
        box.PricePanel.Object.Add<LayoutItem>().ShareOfWidth = 1;
        box.PriceRow.Active = false;
    }
}
