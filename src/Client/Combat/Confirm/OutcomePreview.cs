/*
 * Foretells the life of a target from the least and greatest change that an action can bring.
 * Build lays out face, name, bar and text, and puts two glowing strips on the bar. Show turns the
 * changes into two life values, nearest and farthest, from which bar, strips and text are all
 * drawn. OnUpdate only makes the strips pulse, so new numbers appear only when Show is called
 * again.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Shows the target of an action and how much life it will have afterwards. What it may lose or win glows on its bar.</summary>
public sealed class OutcomePreview : Component
{
    private const float Width = 232, Height = 96, Face = 60;

    private Picture _face = null!, _sure = null!, _perhaps = null!;
    private Label _name = null!, _change = null!;
    private ProgressBar _life = null!;
    private Group _glow = null!;
    /// <summary>
    /// Made by the first Show and used again by later ones; still null on destruction if nothing
    /// was ever shown.
    /// </summary>
    private SingleImageLoader? _loader;

    public static OutcomePreview Build(SceneObject on)
    {
        const float left = Face + 20;
        var skin = on.Skin();
        on.SurfaceOf("well");
        var size = on.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.PreferredHeight) = (Width, Width, Height);
        var preview = on.Add<OutcomePreview>();
        preview._face = on.Show(null, "Face");
        preview._face.Rect().At(new(0, 0.5f), new(10, 0), Face, Face);
        on.Show(skin["portrait"], "Ring").Rect().At(new(0, 0.5f), new(10, 0), Face, Face);
        preview._name = on.Write("", skin.Strong, name: "Name");
        preview._name.Rect().AlongTop(22, 11, left, 10);
        preview._life = on.Bar(Liquid.Red, name: "Life");
        preview._life.Rect().AlongTop(18, 38, left, 10);
        // Has to come after the bar is made, because the strips become its children.
        preview.AddGlow();
        preview._change = on.Write("", skin.Letters("number"), name: "Change");
        preview._change.Rect().AlongTop(22, 62, left, 10);
        return preview;
    }

    /// <param name="least">What the life changes by at least: less than 0 for harm.</param>
    /// <param name="greatest">What it changes by at most.</param>
    public void Show(AbstractCharacter target, bool isFriend, int least, int greatest)
    {
        Object.Active = true;
        _loader ??= new(_face);
        _loader.LoadAvatarImage(target.Race, (target as PlayerCharacter)?.Avatar ?? "", null, roundAvatar: true);
        // The label reads markup, so signs in a login that look like it must be escaped to appear
        // as they are.
        _name.Text = Markup.Escape(target.Login);
        _name.Style = _name.Style.In(this.Skin().Material(isFriend ? "teal" : "crimson").Light);
        // At least 1, since it divides in Span and is the upper bound of the clamps, which throw
        // if it is below 0.
        var (now, most) = (target.Indicators.CurrentLife, Math.Max(1, target.Indicators.MaxLife));
        // Nearest and farthest are meant from the present life, in either direction. With 60 of
        // 100, harm of -10 to -25 gives 50 and 35; healing of 10 to 25 gives 70 and 85.
        var (nearest, farthest) = (Math.Clamp(now + least, 0, most), Math.Clamp(now + greatest, 0, most));
        // The plain bar ends where life is certain to remain: at 35 for that harm, at 60 for that
        // healing. The strips fill the rest.
        _life.Show(Math.Min(now, farthest), most);
        Span(_sure, now, nearest);
        Span(_perhaps, nearest, farthest);
        var colour = greatest < 0 ? this.Skin().Bad : this.Skin().Good;
        (_sure.Colour, _perhaps.Colour) = (colour, colour.Fade(0.5f));
        // Harm makes farthest the smaller number, so the two are sorted to read 35–50. If both are
        // clamped to the same end, one number is enough.
        var after = nearest == farthest ? $"{nearest}" : $"{Math.Min(nearest, farthest)}–{Math.Max(nearest, farthest)}";
        _change.Text = farthest == 0 ? this.Text("combat.gui.confirm.may_fall", now, after) : this.Text("combat.gui.confirm.life", now, after);

        // Anchors are shares of the bar's width, and AddGlow sets the offsets to zero, so they
        // alone place the edges. Equal values give a strip without width.
        void Span(Picture part, int from, int to) =>
            (part.Rect().AnchorMin, part.Rect().AnchorMax) = (new(Math.Min(from, to) / (float)most, 0), new(Math.Max(from, to) / (float)most, 1));
    }

    /// <summary>
    /// Swings between 0.5 and 1.
    /// </summary>
    protected override void OnUpdate() => _glow.Opacity = 0.75f + 0.25f * MathF.Sin((float)Stage.Time.RealNow * 5);
    protected override void OnDestroyed() => _loader?.Dispose();

    private void AddGlow()
    {
        var glow = _life.Object.Add("Change");
        glow.Rect().Fill(2);
        glow.Add<Canvas>(); // it changes in every frame
        _glow = glow.Add<Group>();
        (_sure, _perhaps) = (Part("Sure"), Part("Perhaps"));

        Picture Part(string name)
        {
            var part = glow.Add(name).Add<Picture>();
            (part.TakesInput, part.Rect().OffsetMin, part.Rect().OffsetMax) = (false, Vector2.Zero, Vector2.Zero);
            return part;
        }
    }
}
