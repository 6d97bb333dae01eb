namespace Ostrel.Client.Travel;

/// <summary>The strength of both sides against each other, and in words what that means.</summary>
public sealed class DangerPanel : Component
{
    private const float Height = 74, BarHeight = 14, SecondsToWeigh = 0.7f;

    private Picture _complexityBackgroundImage = null!;
    private Label _complexityText = null!, _advice = null!;
    private CanvasTransform _own = null!, _middle = null!;

    public static DangerPanel Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().PreferredHeight = Height;
        var panel = on.Add<DangerPanel>();
        panel.AddScales(on);
        var ground = on.Surface("sign", "Words");
        ground.Rect().AlongBottom(Height - BarHeight - 8);
        panel._complexityBackgroundImage = ground.Show(skin["sign-ground"], "ComplexityBackgroundImage");
        panel._complexityBackgroundImage.Rect().Fill(1.5f);
        panel._complexityText = ground.Write("", skin.Heading.At(21).In(Colour.White), name: "ComplexityText");
        panel._complexityText.Rect().Fill(new Edges(16, 0, 0, 0));
        panel._advice = ground.Write("", skin.Strong.In(skin.Ivory), AlignX.Right, "Advice");
        panel._advice.Rect().Fill(new Edges(250, 0, 16, 0));
        return panel;
    }

    public void Show(Odds odds, Func<int, Colour> colourOf)
    {
        _complexityText.Text = $"{this.Text("gui.scoutingdialog.danger")} {(odds.AreKnown ? this.Text($"gui.scoutingdialog.danger.{odds.Danger}") : "?")}";
        _advice.Text = this.Text(odds.AreKnown ? $"gui.scoutingdialog.advice.{odds.Danger}" : "gui.scoutingdialog.advice.hero");
        _complexityBackgroundImage.Colour = odds.AreKnown ? colourOf(odds.Danger) : this.Skin().Tone("well");
        Object.Count(0.5f, odds.Share, SecondsToWeigh, Weigh).After(0.25f);
        Weigh(0.5f);
    }

    /// <summary>Something that matters more than the advice.</summary>
    public void Say(string words) => _advice.Text = words;

    private void Weigh(float share)
    {
        _own.AnchorMax = new(share, 1);
        (_middle.AnchorMin, _middle.AnchorMax) = (new(share, 0.5f), new(share, 0.5f));
    }

    private void AddScales(SceneObject on)
    {
        var skin = on.Skin();
        var scales = on.Add("Scales");
        scales.Rect().AlongTop(BarHeight);
        Side("bar-thin-red").Rect().Fill();
        _own = Side("bar-thin-green").Rect().Fill();
        var middle = scales.Show(skin["stone-amber"], "Middle");
        _middle = middle.Rect().Middle(22, 22);

        Picture Side(string piece)
        {
            var side = scales.Show(skin[piece], piece);
            side.KeepsShape = false;
            return side;
        }
    }
}
