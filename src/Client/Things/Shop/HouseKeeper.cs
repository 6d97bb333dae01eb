namespace Ostrel.Client.Things;

/// <summary>Who keeps a house of the town, and says a word to whoever looks around there.</summary>
public sealed class HouseKeeper : Component
{
    /// <summary>People of the world by their ids.</summary>
    public const int Dobrush = 502, Aspen = 503, Tuppence = 504, Hummock = 505, Selvin = 506;

    /// <summary>By the ids of the places.</summary>
    private static readonly Dictionary<int, int> Keepers = new()
    {
        [2] = Tuppence, [13] = Dobrush, [16] = Aspen, [17] = Hummock, [18] = Selvin, [30] = 510, [31] = 509, [32] = 511, [33] = 513, [34] = 514,
    };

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

    /// <summary>Shows who keeps the house of a place. Where nobody does, the corner stays empty.</summary>
    /// <param name="house">"shop", "market"... Some have words of their own for it.</param>
    public void ShowKeeperOf(int place, string house)
    {
        if (Keepers.TryGetValue(place, out var person)) Show(person, OwnWords($"trade.keeper.{house}", place));
    }

    /// <summary>Tells where else there is something. Nobody is sent to where he stands.</summary>
    /// <param name="words">The key of a text.</param>
    public void Advise(int place, string words) => Say(OwnWords(words, place));

    private string OwnWords(string words, int place) => $"{words}.{Keepers.GetValueOrDefault(place)}" is var own && this.Resolve<ResourceStrings>().IsKeyPresent(own) ? own : words;

    /// <summary>Tells of something better that waits here for the next level.</summary>
    public void Promise(int level, bool isShown) => _words.Text = this.Text(isShown ? "trade.soon.shown" : "trade.soon", level);

    /// <param name="words">The key of what the keeper says.</param>
    public void Show(int person, string words)
    {
        var atlases = this.Resolve<AtlasUtils>();
        _face.Sprite = _isLarge ? atlases.GetBigNPCFaces($"npc_{person}") : atlases.GetNpcAvatar($"npc_{person}");
        _name.Text = this.Text($"npc.{person}.name");
        Say(words);
    }

    public void Say(string words) => _words.Text = this.Text(words);

    private void AddFace(SceneObject on, float length)
    {
        _face = on.Show(null, "Face");
        _face.KeepsShape = true;
        _face.Object.Fix(length);
    }
}
