/*
 * Builds the hero's panel and keeps hold of the parts that change later. Build places everything
 * by fixed offsets: the round face with its medals on the left, the name and four bars to the
 * right of it. Show then writes life, mana, stamina and pluck from one set of indicators. Avatar,
 * level, login, leader mark and experience are left to the owner of the record, who sets them
 * through its properties.
 */
namespace Ostrel.Client.World;

/// <summary>The parts of the hero's panel.</summary>
public sealed record TopPanelLayout(
    Picture Avatar, Picture Pluck, Label Charges, Label Level, Label Login, SceneObject LeaderMark, ProgressBar Life, ProgressBar Mana, ProgressBar Stamina, ProgressBar Experience)
{
    /// <summary>How much of the ring is filled for 0 to 20 pluck, clockwise from the top. All of it lies on the left side.</summary>
    private static readonly float[] ChargesIndicatorPositions =
        [0.475f, 0.495f, 0.512f, 0.539f, 0.559f, 0.579f, 0.599f, 0.626f, 0.636f, 0.663f, 0.686f, 0.706f, 0.723f, 0.746f, 0.769f, 0.789f, 0.806f, 0.826f, 0.856f, 0.869f, 0.912f];

    /// <summary>
    /// The offsets depend on each other: Left is the ring's 112 plus 8, and Left + Width = 330 ends
    /// 12 before the panel's width of 342.
    /// </summary>
    private const float Face = 86, Ring = 112, Left = 120, Width = 210;

    public static TopPanelLayout Build(SceneObject panel)
    {
        var skin = panel.Skin();
        panel.Rect().UpperLeft(skin.Space, skin.Space, 342, Ring);
        panel.Surface("plate").Rect().Fill(new Edges(50, 0, 0, 0));

        var round = panel.Add("Face");
        round.Rect().UpperLeft(0, 0, Ring, Ring);
        var avatar = round.Show(null, "AvatarImage");
        avatar.Rect().Middle(Face, Face);
        round.Show(skin["portrait"]).Rect().Middle(Face, Face);
        round.Show(skin["pluck"]).Rect().Middle(Ring, Ring);
        var pluck = round.Show(skin["pluck-fill"], "ExpowerImage");
        pluck.Rect().Middle(Ring, Ring);
        // Filled is a share of the whole circle, so the values in the table hold only for this
        // direction.
        pluck.FillWay = FillWay.Clockwise;
        var charges = Medal(round, "ChargesTextBackground", 34, 10, skin.Material("fire").Light, "flaming heart");
        var level = Medal(round, "Level", 86, 96, skin.Gold);

        var name = panel.Add("Name").Add<Row>();
        name.Rect().UpperLeft(Left, 9, Width, 22);
        (name.Spacing, name.AlignY) = (skin.Gap, AlignY.Middle);
        var login = name.Object.Write("", skin.Strong.At(17), name: "LoginText");
        // A login is shown letter for letter, even if it contains something that looks like
        // markup.
        login.ReadsMarkup = false;
        var crown = name.Object.Show(skin.Icon("crown"), "TroopLeaderImage");
        crown.Object.Add<LayoutItem>().PreferredWidth = 20;
        // The crown is hidden until someone activates LeaderMark.
        crown.Object.Active = false;

        var experience = panel.Bar(Liquid.Green, thin: true, name: "Exp");
        experience.Rect().UpperLeft(Left, 100, Width, 8);
        Explain(experience.Object, EHintType.EXP_BAR, 3);
        Explain(round, EHintType.TOPPANEL, 5);
        // The label's parent is the medal, so the hint belongs to the whole medal and not just to
        // the digits.
        Explain(level.Object.Parent!, EHintType.TOPPANEL, 6);
        return new(avatar, pluck, charges, level, login, crown.Object,
            Bar(panel, "Life", 35, Liquid.Red, "heart", 1), Bar(panel, "Mana", 56, Liquid.Blue, "mana", 2), Bar(panel, "Stamina", 77, Liquid.Amber, "energy", 4), experience);
    }

    /// <summary>Brings bars, ring and number into step.</summary>
    public void Show(BaseIndicators now)
    {
        Life.Show(now.CurrentLife, now.MaxLife, $"{now.CurrentLife} / {now.MaxLife}");
        Mana.Show(now.CurrentMana, now.MaxMana, $"{now.CurrentMana} / {now.MaxMana}");
        Stamina.Show(now.CurrentStamina, now.MaxStamina, $"{now.CurrentStamina} / {now.MaxStamina}");
        // The table has 21 entries, so the index must stay within 0 to 20. With 25 pluck the ring
        // stops at entry 20, which is 0.912, while the text below still says 25.
        var pluck = Math.Clamp(now.CurrentExpower, 0, ChargesIndicatorPositions.Length - 1);
        Pluck.Filled = ChargesIndicatorPositions[pluck];
        // Hides the medal with its icon, not only the number, when there is no pluck.
        Charges.Object.Parent!.Active = pluck > 0;
        Charges.Text = $"{now.CurrentExpower}";
    }

    private static void Explain(SceneObject part, EHintType type, int id)
    {
        // A part with a graphic must take input for the pointer to find it. A part without one is
        // passed on as it is.
        if (part.Get<Graphic>() is { } graphic) graphic.TakesInput = true;
        HintManager.InitHint(part, type, id).Platform = EPlatform.Standalone;
    }

    private static ProgressBar Bar(SceneObject on, string name, float top, Liquid liquid, string icon, int hint)
    {
        on.Show(on.Skin().Icon(icon), $"{name}Icon").Rect().UpperLeft(Left, top, 18, 18);
        var bar = on.Bar(liquid, name: name);
        // The icon takes the first 24 of the row, so the bar runs from 144 to 330 and ends level
        // with the experience bar.
        bar.Rect().UpperLeft(Left + 24, top, Width - 24, 17);
        Explain(bar.Object, EHintType.TOPPANEL, hint);
        return bar;
    }

    /// <summary>A number on the rim of the face, as wide as it needs.</summary>
    private static Label Medal(SceneObject on, string name, float x, float y, Colour colour, string? icon = null)
    {
        var medal = on.Surface("medal", name);
        medal.Rect().Around(new(0, 1), new(x, -y), 26, 22);
        var line = medal.Add<Row>();
        (line.Padding, line.Spacing, line.AlignX, line.AlignY) = (new(6, 0), 2, AlignX.Middle, AlignY.Middle);
        // The width follows the row's content, while the minimum of 26 below keeps a single digit
        // from making the medal narrow.
        medal.Add<SizeFitter>().Width = Fit.Preferred;
        medal.Add<LayoutItem>().MinimumWidth = 26;
        if (icon is not null) medal.Show(on.Skin().Icon(icon), "Icon").Object.Add<LayoutItem>().PreferredWidth = 16;
        // The label must stay a direct child of the medal: Build and Show reach the medal through
        // the label's parent.
        return medal.Write("", on.Skin().Letters("number").In(colour), AlignX.Middle);
    }
}
