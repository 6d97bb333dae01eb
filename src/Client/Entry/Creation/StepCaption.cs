namespace Ostrel.Client.Entry;

/// <summary>What is to be done now, and how far it is to the end: a stone for each step.</summary>
public sealed class StepCaption : Component
{
    private const int Steps = 3;
    private const float Distance = 30, Large = 18, Small = 12;

    private readonly List<Picture> _stones = [];
    private Label _text = null!;

    public static StepCaption Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var holder = canvas.Add("StepCaption");
        holder.Rect().AlongTop(70, top: 26);
        var caption = holder.Add<StepCaption>();
        var shade = holder.Spread("glow", "Shade"); // a long spear ends in it, not between the letters
        (shade.Colour, shade.KeepsShape) = (skin.Tone("night").Fade(0.95f), false);
        shade.Rect().Upper(-60, 620, 170);
        caption._text = holder.Write("", skin.Display, AlignX.Middle, "StepCaptionText");
        caption._text.Rect().AlongTop(44);
        var line = holder.Spread("glow", "Line"); // it fades at both ends
        line.Colour = skin.Material("bronze").Light;
        line.Rect().Upper(54.5f, 540, 3);
        for (var step = 1; step <= Steps; step++) caption._stones.Add(holder.Show(null, $"Stone{step}"));
        return caption;
    }

    public void Show(int step)
    {
        _text.Text = this.Text($"gui.create_new_character.caption_step_{step}");
        foreach (var (i, stone) in _stones.Index())
        {
            var size = i + 1 == step ? Large : Small;
            stone.Sprite = this.Skin()[i + 1 == step ? "stone-amber" : i + 1 < step ? "stone-teal" : "stone-steel"];
            stone.Rect().At(new(0.5f, 1), new((i - Steps / 2) * Distance, -56 + size / 2), size, size);
        }
    }
}
