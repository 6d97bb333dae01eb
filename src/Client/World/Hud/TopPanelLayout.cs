using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.World;

/// <summary>The parts of the hero's panel.</summary>
public sealed record TopPanelLayout(
    Picture Avatar, Picture Pluck, Label Charges, Label Level, Label Login, SceneObject LeaderMark, ProgressBar Life, ProgressBar Mana, ProgressBar Stamina, ProgressBar Experience)
{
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
        pluck.FillWay = FillWay.Clockwise;
        var charges = Medal(round, "ChargesTextBackground", 34, 10, skin.Material("fire").Light, "flaming heart");
        var level = Medal(round, "Level", 86, 96, skin.Gold);

        var name = panel.Add("Name").Add<Row>();
        name.Rect().UpperLeft(Left, 9, Width, 22);
        (name.Spacing, name.AlignY) = (skin.Gap, AlignY.Middle);
        var login = name.Object.Write("", skin.Strong.At(17), name: "LoginText");
        login.ReadsMarkup = false;
        var crown = name.Object.Show(skin.Icon("crown"), "TroopLeaderImage");
        crown.Object.Add<LayoutItem>().PreferredWidth = 20;
        crown.Object.Active = false;

        var experience = panel.Bar(Liquid.Green, thin: true, name: "Exp");
        experience.Rect().UpperLeft(Left, 100, Width, 8);
        Explain(experience.Object, EHintType.EXP_BAR, 3);
        Explain(round, EHintType.TOPPANEL, 5);
        Explain(level.Object.Parent!, EHintType.TOPPANEL, 6);
        return new(avatar, pluck, charges, level, login, crown.Object,
            Bar(panel, "Life", 35, Liquid.Red, "heart", 1), Bar(panel, "Mana", 56, Liquid.Blue, "mana", 2), Bar(panel, "Stamina", 77, Liquid.Amber, "energy", 4), experience);
    }

    private static void Explain(SceneObject part, EHintType type, int id)
    {
        if (part.Get<Graphic>() is { } graphic) graphic.TakesInput = true;
        HintManager.InitHint(part, type, id).Platform = EPlatform.Standalone;
    }

    private static ProgressBar Bar(SceneObject on, string name, float top, Liquid liquid, string icon, int hint)
    {
        on.Show(on.Skin().Icon(icon), $"{name}Icon").Rect().UpperLeft(Left, top, 18, 18);
        var bar = on.Bar(liquid, name: name);
        bar.Rect().UpperLeft(Left + 24, top, Width - 24, 17);
        Explain(bar.Object, EHintType.TOPPANEL, hint);
        return bar;
    }

    /// <summary>A number on the rim of the face, as wide as it needs.</summary>
    private static Label Medal(SceneObject on, string name, float x, float y, Colour colour, string? icon = null)
    {
        var medal = on.Surface("medal", name);
        medal.Rect().At(new(0, 1), new(x, -y), 26, 22);
        medal.Rect().Pivot = new(0.5f);
        var line = medal.Add<Row>();
        (line.Padding, line.Spacing, line.AlignX, line.AlignY) = (new(6, 0), 2, AlignX.Middle, AlignY.Middle);
        medal.Add<SizeFitter>().Width = Fit.Preferred;
        medal.Add<LayoutItem>().MinimumWidth = 26;
        if (icon is not null) medal.Show(on.Skin().Icon(icon), "Icon").Object.Add<LayoutItem>().PreferredWidth = 16;
        return medal.Write("", on.Skin().Letters("number").In(colour), AlignX.Middle);
    }
}
