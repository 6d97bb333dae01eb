/*
 * Lays out one row for each entry of ClanConsts.PostRights, with a sign and a name, and lights the
 * rows whose right is in a given list. Build makes the rows once and keeps them in _rights in the
 * order of PostRights; Show relies on that shared index to match a row with its right.
 */
namespace Ostrel.Client.Social;

/// <summary>All rights in words, in two columns. Those that come with a post are lit.</summary>
public sealed class RightList : Component
{
    private const float RowHeight = 28, SignSize = 22;

    private readonly List<(Picture Sign, Label Name)> _rights = [];

    public static RightList Build(SceneObject on)
    {
        var list = on.Add<RightList>();
        var count = ClanConsts.PostRights.Count;
        on.SurfaceOf("well");
        // Rounds up so that an odd count keeps its last row: 7 rights give 4 rows, 4 * 28 + 16 =
        // 128 high.
        on.Add<LayoutItem>().PreferredHeight = (count + 1) / 2 * RowHeight + 16;
        // Even indexes go left, odd ones right: i = 3 lies in the right column, 36 to 64 below the
        // top.
        for (var i = 0; i < count; i++)
        {
            var row = on.Add($"Right{ClanConsts.PostRights[i]}");
            (row.Rect().AnchorMin, row.Rect().AnchorMax, row.Rect().Pivot) = (new(i % 2 * 0.5f, 1), new(i % 2 * 0.5f + 0.5f, 1), new(0, 1));
            (row.Rect().OffsetMin, row.Rect().OffsetMax) = (new(i % 2 == 0 ? 12 : 4, -8 - (i / 2 + 1) * RowHeight), new(-6, -8 - i / 2 * RowHeight));
            var sign = row.Show(on.Skin().RightSign(ClanConsts.PostRights[i]), "Sign");
            sign.Rect().At(new(0, 0.5f), Vector2.Zero, SignSize, SignSize);
            var name = row.Write(on.Stage.Text(ClanConsts.RightKey(ClanConsts.PostRights[i])), on.Skin().Body.At(14), name: "Name");
            name.Rect().Fill(new Edges(SignSize + 8, 0, 0, 0));
            list._rights.Add((sign, name));
        }
        return list;
    }

    public void Show(IReadOnlyList<int> rights)
    {
        for (var i = 0; i < _rights.Count; i++)
        {
            var has = rights.Contains(ClanConsts.PostRights[i]);
            _rights[i].Sign.Colour = has ? Colour.White : Colour.White.Fade(0.2f);
            _rights[i].Name.Style = _rights[i].Name.Style.In(has ? this.Skin().Ivory : this.Skin().Muted.Fade(0.45f));
        }
    }
}
