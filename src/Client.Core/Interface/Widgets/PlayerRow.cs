using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A player's face, name, class, level and clan in one row. What else a list tells stands at the right.</summary>
public sealed class PlayerRow : Component
{
    public const float Height = 56;

    private const float Face = 44, Icon = 24;

    private RoundFace _face = null!;
    private Picture _class = null!;
    private ClanEmblem _clan = null!;
    private Label _login = null!, _level = null!, _note = null!;

    /// <summary>The rest of the row.</summary>
    public SceneObject Right { get; private set; } = null!;

    /// <summary>A second line below the name; empty in most lists.</summary>
    public string Note
    {
        set => (_note.Text, _note.Object.Active) = (value, value != "");
    }

    public static PlayerRow Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<PlayerRow>();
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(8, 0, 14, 0), 10, AlignY.Middle, false);
        row._face = RoundFace.Build(on, Face);
        row._class = on.Sign("ClassImage", Icon);
        var words = on.Add("Words");
        words.Add<Column>();
        words.Add<LayoutItem>().ShareOfWidth = 1;
        row.AddName(words.Add("Name"));
        row._note = words.Write("", skin.Body.At(14).In(skin.Gold), name: "Note");
        row.Note = "";
        row.Right = on.Add("Right");
        var right = row.Right.Add<Row>();
        (right.Spacing, right.AlignY) = (12, AlignY.Middle);
        return row;
    }

    public void Show(UserRowInfoMessage user)
    {
        (_login.Text, _level.Text) = (user.Login ?? "", $"[{user.Level}]");
        _class.Sprite = user.ClassId is { } trade ? this.Resolve<AtlasUtils>().GetSmallClassIcon((ERPGClass)trade) : null;
        _class.Object.Active = user.ClassId is not null;
        _clan.Show(user.ClanIcon, user.ClanIconCode);
        _face.Show(user.Race, user.Avatar);
    }

    private void AddName(SceneObject on)
    {
        var skin = on.Skin();
        var line = on.Add<Row>();
        (line.Spacing, line.AlignY) = (6, AlignY.Middle);
        _login = on.Write("", skin.Strong.At(17), name: "LoginText");
        _login.ReadsMarkup = false;
        _level = on.Write("", skin.Body.In(skin.Muted), name: "LevelText");
        _level.Shrinks = false;
        _clan = on.Emblem(Icon);
        _clan.Object.Fix(Icon);
    }
}
