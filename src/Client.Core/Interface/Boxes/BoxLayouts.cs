using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What the boxes look like. They are as high as their text needs.</summary>
public static class BoxLayouts
{
    private const float Width = 386, Height = 296, PictureWidth = 100, PictureHeight = 125;

    internal static void Register(VisualPrefabsHolder prefabs)
    {
        prefabs.Add(Message);
        prefabs.Add(WithHeader);
        prefabs.Add(static on => Confirm(on));
        prefabs.Add(WithDropDown);
        prefabs.Add(WithCurrencyInput);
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

    /// <summary>The frame of a box with its keys. Gives the column for what stands between title and keys.</summary>
    public static SceneObject Box<TParams>(this SceneObject on, BaseMessageBox<TParams> box, float width = Width, float height = Height) where TParams : MessageBoxShowDialogParams
    {
        var skin = on.Skin();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("").Grow(height);
        frame.Object.Rect().Middle(width, height);
        (box.DialogWindow, box.CaptionText) = (frame.Object, frame.Title);
        var content = frame.Inside.Add("Content");
        content.Add<Column>().Spacing = skin.Gap;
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

    private static void FillWithPicture<TParams>(BaseMessageBox<TParams> box, SceneObject inside) where TParams : MessageBoxShowDialogParams
    {
        var row = inside.Add("Message").Add<Row>();
        (row.Spacing, row.StretchesAcross) = (18, false);
        box.MessageImage = row.Object.Show(null, "MessageImage");
        box.MessageImage.KeepsShape = true;
        var size = box.MessageImage.Object.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.PreferredHeight) = (PictureWidth, PictureWidth, PictureHeight);
        box.ContentText = row.Object.Say(name: "ContentText");
        box.ContentText.Object.Add<LayoutItem>().ShareOfWidth = 1;
    }
}
