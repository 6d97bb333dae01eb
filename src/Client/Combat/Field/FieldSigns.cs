using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>All that is read over fighters while a script is played: numbers, and words such as "Missed".</summary>
public sealed class FieldSigns : Component
{
    private const int Order = -1; // above the fighters' names, below all panels, and below Iskra's words
    private const float Large = 40, Small = 27, OverTheName = 62, WordTime = 1.7f, ShrinkTime = 0.15f, WordWay = 34;

    private readonly List<(AbstractCharacter Who, double When)> _lately = [];

    public static FieldSigns Build(Stage stage, FightGround ground)
    {
        var canvas = Canvas.Create(stage, "FieldSigns", Order);
        canvas.TakesInput = false;
        var signs = canvas.Object.Add<FieldSigns>();
        ground.ChangeShown += signs.ShowChange;
        ground.EffectTextShown += (who, key, number) => signs.ShowText(who, number == 0 ? stage.Text(key) : $"{stage.Text(key)} {number}");
        return signs;
    }

    /// <summary>Life is told loudest. Losses of it are red, everything else has the colour of its bar.</summary>
    public void ShowChange(AbstractCharacter who, string? indicator, int by)
    {
        var (material, size) = indicator switch
        {
            AnimationItem.CHANGE_LIFE_ANIMATION => (by < 0 ? "crimson" : "leaf", Large), AnimationItem.CHANGE_MANA_ANIMATION => ("azure", Small),
            AnimationItem.CHANGE_EXPOWER => ("fire", Small), _ => ("amber", Small),
        };
        var label = Write("Change", material, size);
        var sign = label.Object.Parent!.Add<LifeChangeDisplay>();
        (sign.Character, sign.Words, sign.Value, sign.Aside) = (who, label, by, AsideOf(who) * size * 2);
    }

    /// <summary>A word that stays over a fighter for a moment.</summary>
    public void ShowText(AbstractCharacter who, string text)
    {
        if (Camera.Main(Stage) is not { } camera) return;
        _lately.Add((who, Stage.Time.Now)); // the number that follows rises beside it
        var label = Write("Word", "azure", Small);
        label.Text = text;
        var (sign, unit) = (label.Object.Parent!, Transform.Scale.X);
        var at = camera.ToScreen(who.Top);
        sign.Transform.Position = new(at.X, Math.Min(at.Y + OverTheName * unit, CombatInterfaceView.HighestFor(WordWay, unit, camera)), 0);
        sign.MoveTo(sign.Rect().AnchoredPosition + new Vector2(0, -WordWay), WordTime);
        sign.ScaleTo(0, ShrinkTime).After(WordTime - ShrinkTime).Then(() => sign.Destroy());
    }

    private Label Write(string name, string material, float size)
    {
        var (skin, sign) = (this.Skin(), Object.Add(name));
        sign.Rect().At(new(0.5f), Vector2.Zero, 260, size * 1.3f);
        var ramp = skin.Material(material);
        var label = sign.Write("", skin.Letters("number").At(size) with { Colour = ramp.Middle, Upper = ramp.Light, Rim = skin.Tone("night") }, AlignX.Middle);
        label.Rect().Fill();
        return label;
    }

    /// <summary>The second number within a moment stands beside the first, the third on its other side.</summary>
    private float AsideOf(AbstractCharacter who)
    {
        _lately.RemoveAll(sign => Stage.Time.Now - sign.When > 0.7);
        var others = _lately.Count(sign => sign.Who == who);
        _lately.Add((who, Stage.Time.Now));
        return others == 0 ? 0 : (others + 1) / 2 * (others % 2 == 0 ? -1 : 1);
    }
}
