/*
 * Shows the danger of a fight as a coloured word with advice beside it. Build lays out the parts
 * with empty texts, and Show fills them from the odds. Say overwrites the advice alone, so it has
 * to follow Show, which would otherwise replace its words.
 */
namespace Ostrel.Client.Travel;

/// <summary>Says how dangerous the fight would be: a word on its colour, and beside it some advice.</summary>
public sealed class DangerPanel : Component
{
    private const float Height = 52;

    private Picture _complexityBackgroundImage = null!;
    private Label _complexityText = null!, _advice = null!;

    public static DangerPanel Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().PreferredHeight = Height;
        var panel = on.Add<DangerPanel>();
        var ground = on.Surface("sign", "Words");
        ground.Rect().Fill();
        panel._complexityBackgroundImage = ground.Show(skin["sign-ground"], "ComplexityBackgroundImage");
        panel._complexityBackgroundImage.Rect().Fill(1.5f);
        panel._complexityText = ground.Write("", skin.Heading.At(21).In(Colour.White), name: "ComplexityText");
        panel._complexityText.Rect().Fill(new Edges(16, 0, 0, 0));
        panel._advice = ground.Write("", skin.Strong.In(skin.Ivory), AlignX.Right, "Advice");
        panel._advice.Rect().Fill(new Edges(250, 0, 16, 0));
        return panel;
    }

    /// <summary>
    /// Without monsters the odds are not a number: the word becomes a question mark, the advice is
    /// the one for a hero, and colourOf isn't asked. Otherwise the danger, from 1 to 6, picks both
    /// texts and the colour.
    /// </summary>
    public void Show(Odds odds, Func<int, Colour> colourOf)
    {
        _complexityText.Text = $"{this.Text("gui.scoutingdialog.danger")} {(odds.AreKnown ? this.Text($"gui.scoutingdialog.danger.{odds.Danger}") : "?")}";
        _advice.Text = this.Text(odds.AreKnown ? $"gui.scoutingdialog.advice.{odds.Danger}" : "gui.scoutingdialog.advice.hero");
        _complexityBackgroundImage.Colour = odds.AreKnown ? colourOf(odds.Danger) : this.Skin().Tone("well");
    }

    /// <summary>Replaces the advice by something that matters more.</summary>
    public void Say(string words) => _advice.Text = words;
}
