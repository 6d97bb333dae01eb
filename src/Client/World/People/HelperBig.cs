/*
 * Build lays out the window once, and InitializeDialog then fills it with each HelperData, so one
 * open window can show several texts in turn. Whether ButtonsPanel is active is the state that the
 * rest goes by: without buttons a click or key closes the window, with them it stays until the
 * listener of OnHelperButtonClick acts. The variant with Skip also hides the main canvas of the
 * place before it shows, and gives it back when the window is destroyed.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>
/// Iskra as large as life with something to say, which a click anywhere closes. When she greets a newcomer, the place behind her is
/// darkened, and one large button is the first thing to do.
/// </summary>
public sealed class HelperBig : HelperBase, IClickHandler
{
    private const float Width = 1040, WordsWidth = 560, FigureWidth = 700, FigureMiddle = 230;

    /// <summary>
    /// Set only when this window has hidden the main canvas of the place, so that OnDestroyed gives
    /// back no more than was taken.
    /// </summary>
    private BaseLocationView? _place;

    public SceneObject ButtonsPanel { get; set; } = null!;

    /// <summary>Null when this greeting can't be skipped.</summary>
    public SkipTutorial? Skip { get; private set; }

    public event Action<EHelperButtonType>? OnHelperButtonClick;

    private bool AsksNothing => !ButtonsPanel.Active;

    bool IClickHandler.WantsClick => AsksNothing;
    void IClickHandler.OnClick(PointerEvent e) => CloseByKey();

    protected override bool TakesKeys => true;

    /// <summary>A question needs an answer.</summary>
    protected override void CloseByKey()
    {
        // Closing goes through the factory, which also drops its reference to this window.
        if (AsksNothing) this.Resolve<HelperFactory>().Hide();
    }

    protected override Button? MainButton => AsksNothing ? null : ButtonsPanel.GetInTree<Button>();

    protected override bool ConfirmByKey()
    {
        if (AsksNothing) CloseByKey();
        else base.ConfirmByKey();
        return true;
    }

    public static HelperBig Build(SceneObject on, bool canSkip)
    {
        on.Rect().Fill();
        var helper = on.Add<HelperBig>();
        var back = on.Add("Back").Add<Picture>();
        back.Colour = canSkip ? Colour.Black.Fade(0.5f) : Colour.Clear;
        back.Rect().Fill();
        if (canSkip) on.Shade("edges", 0.7f).Fill();
        var scene = on.Add("Scene");
        var transform = scene.Rect();
        (transform.AnchorMin, transform.AnchorMax) = (new(0.5f, 0), new(0.5f, 1));
        (transform.OffsetMin, transform.OffsetMax) = (new(-Width / 2, 0), new(Width / 2, 0));
        helper.HelperFigure = scene.Build("HelperFigureImage", Speaker.Build);
        helper.HelperFigure.Share = 0.78f;
        // The start is 230 - 700 / 2 = -120: the figure's box begins 120 units left of the scene,
        // so that its middle lies at 230.
        helper.HelperFigure.Rect().AlongLeft(FigureWidth, FigureMiddle - FigureWidth / 2);
        AddWords(scene, helper, canSkip);
        return helper;
    }

    private static void AddWords(SceneObject scene, HelperBig helper, bool canSkip)
    {
        var skin = scene.Skin();
        var column = scene.Add("Words");
        column.Rect().At(new(1, 0.5f), Vector2.Zero, WordsWidth, 0);
        column.Add<Column>().Spacing = skin.Space;
        column.Add<SizeFitter>().Height = Fit.Preferred;
        var papyrus = column.Surface("card", "Papyrus");
        papyrus.Add<Column>().Padding = new(32, 26, 32, 30);
        var tip = papyrus.Show(skin["speech-tip"], "Tip");
        tip.Rect().UpperLeft(-19, 70, 24, 32);
        // The tip hangs at the side of the card; left in the column, it would be laid out as a row
        // above the words.
        tip.Object.Add<LayoutItem>().LeftOut = true;
        helper.Text = papyrus.WriteLong("", skin.Paper.At(21));
        helper.ButtonsPanel = column.Add("ButtonsPanel");
        helper.ButtonsPanel.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight + 8;
        var row = helper.ButtonsPanel.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (skin.Space, true);
        if (canSkip) helper.Skip = column.Build("SkipTutorial", SkipTutorial.Build);
    }

    protected override void InitializeDialog(HelperData data)
    {
        base.InitializeDialog(data);
        // The factory hands new data to a window that is already open, so the buttons of the last
        // text must go first.
        ButtonsPanel.Empty();
        ButtonsPanel.Active = data.Buttons is { Count: > 0 };
        foreach (var kind in data.Buttons ?? [])
        {
            var button = ButtonsPanel.BigButton(this.Text(LabelOf(kind)), name: $"{kind}");
            // The event is read at the click, not here, so a listener may subscribe after the
            // window has been shown.
            button.Clicked += () => OnHelperButtonClick?.Invoke(kind);
        }
    }

    /// <summary>The buttons of the place are hidden while a newcomer is greeted.</summary>
    protected override void DoBeforeShowDialogModification(Canvas canvas)
    {
        canvas.TakesInput = true;
        if (Skip is null) return;
        _place = Stage.Location();
        _place?.DisableMainCanvas();
    }

    protected override void OnDestroyed()
    {
        // Null when nothing was hidden, and the place may itself be gone by now; both cases are
        // passed over.
        _place.OrNull()?.EnableMainCanvas();
        base.OnDestroyed();
    }

    /// <summary>
    /// A new kind of button needs its label here, or InitializeDialog throws while it fills the
    /// window.
    /// </summary>
    private static string LabelOf(EHelperButtonType buttonData) => buttonData switch
    {
        EHelperButtonType.Fight => "tutorial.tutorial_state_0_button",
        _ => throw new ArgumentOutOfRangeException(nameof(buttonData)),
    };
}
