using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public sealed record SimpleHintDialogParams(string Text);

/// <summary>A few words on a small plate. The next click beside it closes it.</summary>
public class SimpleHintDialog : BaseModalDialog<SimpleHintDialogParams>
{
    private const float Width = 300;

    private Label _hintText = null!;

    public void SetText(string text) => _hintText.Text = text;
    public void SetTextAligment(AlignX align) => _hintText.AlignX = align;

    internal static T Build<T>(SceneObject on) where T : SimpleHintDialog, new()
    {
        on.Add<Picture>().Sprite = on.Skin()["hint"];
        on.Add<Column>().Padding = new(14, 11);
        on.Add<SizeFitter>().Height = Fit.Preferred;
        on.Rect().At(new(0, 1), new(-10_000, -10_000), Width, 0);
        var dialog = on.Add<T>();
        dialog._hintText = on.WriteLong("", on.Skin().Body);
        on.Add<HintPositioner>();
        on.Add<WindowAutoclose>();
        return dialog;
    }

    protected override void InitializeDialog(SimpleHintDialogParams dialogParams) => SetText(dialogParams.Text);
    protected override bool NeedShowAnimation() => false;

    /// <summary>Whoever is writing goes on.</summary>
    protected override bool TakesKeys => false;

    /// <summary>It keeps its own size, and its positioner places it.</summary>
    protected override void OnStarted() { }
}
