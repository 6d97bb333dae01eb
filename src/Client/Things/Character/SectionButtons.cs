namespace Ostrel.Client.Things;

/// <summary>The sections of a page: large buttons with pictures, side by side. One of them is open.</summary>
public sealed class SectionButtons : Component
{
    public const float Height = 62;

    private readonly Dictionary<int, Toggle> _buttons = [];

    /// <summary>Another section is open now.</summary>
    public event Action<int>? Chosen;

    /// <summary>0 while none is.</summary>
    public int Current
    {
        get => _buttons.FirstOrDefault(static key => key.Value.IsOn).Key;
        set => _buttons[value].IsOn = true;
    }

    public static SectionButtons Build(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (on.Skin().Gap, true);
        on.Add<ToggleGroup>();
        on.Add<KeyGroup>();
        return on.Add<SectionButtons>();
    }

    /// <param name="group">What it belongs to, in small letters above its name.</param>
    public void Add(int id, string name, Sprite? icon, string? group = null)
    {
        const float picture = 46, margin = 8;
        var skin = this.Skin();
        var body = Object.Add($"Section{id}").Add<Picture>();
        body.Object.Add<LayoutItem>().PreferredWidth = 0;
        var button = body.Object.Add<Toggle>();
        body.Object.Add<ButtonClickSound>();
        button.Wear(body, skin.Looks.Tile);
        button.Object.Show(icon, "Icon").Rect().At(new(0, 0.5f), new(margin, 0), picture, picture);
        var words = button.Object.Add("Words");
        words.Rect().Fill(new Edges(picture + 2 * margin + 2, 6, margin, 6));
        words.Add<Column>().AlignY = AlignY.Middle;
        if (group is not null) words.Write(group, skin.Small.In(skin.Soft), name: "Group");
        words.Write(name, skin.Strong, name: "Name");
        button.Group = Object.Get<ToggleGroup>();
        button.Changed += on => { if (on) Chosen?.Invoke(id); };
        _buttons[id] = button;
    }
}
