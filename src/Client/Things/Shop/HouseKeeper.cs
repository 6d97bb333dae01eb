namespace Ostrel.Client.Things;

/// <summary>The face, name and greeting of the person who keeps a house of the town.</summary>
public sealed class HouseKeeper : Component
{
    private Picture _face = null!;
    private Label _name = null!, _words = null!;
    private bool _isLarge;

    /// <summary>At the foot of a column: a small face and the name beside it, the words below.</summary>
    public static HouseKeeper Build(SceneObject on)
    {
        const float face = 62;
        var skin = on.Skin();
        var keeper = on.Add<HouseKeeper>();
        var column = on.Add<Column>();
        (column.Spacing, column.AlignY) = (skin.Gap, AlignY.Bottom);
        var head = on.Add("Head").Add<Row>();
        (head.Spacing, head.AlignY, head.StretchesAcross) = (12, AlignY.Middle, false);
        keeper.AddFace(head.Object, face);
        keeper._name = head.Object.Write("", skin.Heading, name: "Name");
        keeper._name.Object.Add<LayoutItem>().ShareOfWidth = 1;
        keeper._words = on.WriteLong("", skin.Body.At(14).In(skin.Soft), name: "Words");
        return keeper;
    }

    /// <summary>Where there is a whole column for them.</summary>
    public static HouseKeeper BuildLarge(SceneObject on)
    {
        const float face = 186;
        var skin = on.Skin();
        var keeper = on.Add<HouseKeeper>();
        keeper._isLarge = true;
        on.Add<Column>().Spacing = 10;
        keeper.AddFace(on, face);
        keeper._name = on.Write("", skin.Heading, AlignX.Middle, "Name");
        keeper._words = on.WriteLong("", skin.Body.At(14).In(skin.Soft), AlignX.Middle, "Words");
        return keeper;
    }

    /// <summary>Shows the keeper of a place. The corner stays empty when there is none in the table of keepers, or no greeting.</summary>
    /// <param name="house">What is done there, such as "shop" or "magic": each has a greeting of its own.</param>
    public void ShowKeeperOf(int place, string house)
    {
        if (this.Resolve<KeepersDatabase>().GetData(place) is not { Person: var person }) return;
        var greeting = $"trade.keeper.{house}.{person}";
        if (!this.Resolve<ResourceStrings>().IsKeyPresent(greeting)) return;
        var atlases = this.Resolve<AtlasUtils>();
        _face.Sprite = _isLarge ? atlases.GetBigNPCFaces($"npc_{person}") : atlases.GetNpcAvatar($"npc_{person}");
        _name.Text = this.Text($"npc.{person}.name");
        _words.Text = this.Text(greeting);
    }

    private void AddFace(SceneObject on, float length)
    {
        _face = on.Show(null, "Face");
        _face.KeepsShape = true;
        _face.Object.Fix(length);
    }
}
