using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public sealed record SimpleHintDialogParams(string Text);

/// <summary>A few words on a small plate, no larger than they need. The next click beside it closes it.</summary>
public class SimpleHintDialog : BaseModalDialog<SimpleHintDialogParams>
{
    private const float MostWidth = 272;

    private Label _hintText = null!;

    /// <summary>The plate becomes as narrow as it can without another line.</summary>
    public void SetText(string text)
    {
        const float step = 8;
        _hintText.Text = text;
        var (width, height) = (MostWidth, _hintText.HeightAt(MostWidth));
        while (width > MostWidth / 2 && _hintText.HeightAt(width - step) <= height) width -= step;
        _hintText.Object.Get<LayoutItem>()!.MaximumWidth = width;
    }

    public void SetTextAligment(AlignX align) => _hintText.AlignX = align;

    internal static T Build<T>(SceneObject on) where T : SimpleHintDialog, new()
    {
        on.Add<Picture>().Sprite = on.Skin()["hint"];
        on.Add<Column>().Padding = new(14, 11);
        var fitter = on.Add<SizeFitter>();
        (fitter.Width, fitter.Height) = (Fit.Preferred, Fit.Preferred);
        on.Rect().At(new(0, 1), new(-10_000, -10_000), 0, 0);
        var dialog = on.Add<T>();
        dialog._hintText = on.WriteLong("", on.Skin().Body);
        dialog._hintText.Object.Add<LayoutItem>().MaximumWidth = MostWidth;
        on.Add<HintPositioner>();
        on.Add<WindowAutoclose>();
        return dialog;
    }

    protected override void InitializeDialog(SimpleHintDialogParams dialogParams) => SetText(dialogParams.Text);
    protected override bool NeedShowAnimation() => false;

    /// <summary>A hint takes no keys from a field, and does not count as an open dialog.</summary>
    protected override bool TakesKeys => false;
    protected override void AddCloseDelegateToList() { }

    /// <summary>Unlike other dialogs it keeps its own size, and its positioner places it.</summary>
    protected override void OnStarted() { }
}
